/*
 * Finds the words and marks for units in the language chosen for units, and recognises such labels
 * again. One table links each unit to its fixed abbreviation and to the keys of its localised
 * labels. For output, stringForUnitType looks up the label and adds the word for square. For
 * input, abbreviationOfLabel goes through the same table backwards, comparing a label with its
 * spellings in several languages.
 */
#include "product/units/UnitLabels.h"

#include "localisation/Localizer.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"

#include <algorithm>

namespace kel::dv {

namespace {

/// Keys of texts. Only inches and feet have short labels.
struct Labels {
    // A unit without a row has no label and yields an empty text. Feet and inches have none
    // because their label is put together from two rows.
    UnitType unit;
    const char *abbreviation, *longKey, *commonKey, *shortKey = nullptr;
};

constexpr Labels allLabels[] = {
    {UnitType::point, "pt", "LongPointUnitStrKey", "CommonPointUnitStrKey"},
    {UnitType::pixel, "px", "LongPixelUnitStrKey", "CommonPixelUnitStrKey"},
    {UnitType::pica, "p", "LongPicaUnitStrKey", "CommonPicaUnitStrKey"},
    {UnitType::millimeter, "mm", "LongMillimeterUnitStrKey", "CommonMillimeterUnitStrKey"},
    {UnitType::centimeter, "cm", "LongCentimeterUnitStrKey", "CommonCentimeterUnitStrKey"},
    {UnitType::meter, "m", "LongMeterUnitStrKey", "CommonMeterUnitStrKey"},
    {UnitType::kilometer, "km", "LongKilometerUnitStrKey", "CommonKilometerUnitStrKey"},
    {UnitType::mil, "mil", "LongMilUnitStrKey", "CommonMilUnitStrKey"},
    {UnitType::thousandth, "thou", "LongThousandthUnitStrKey", "CommonThousandthUnitStrKey"},
    {UnitType::inch, "in", "LongInchUnitStrKey", "CommonInchUnitStrKey", "ShortInchUnitStrKey"},
    {UnitType::decimalFeet, "ft", "LongFootUnitStrKey", "CommonFootUnitStrKey", "ShortFootUnitStrKey"},
    {UnitType::yard, "yd", "LongYardUnitStrKey", "CommonYardUnitStrKey"},
    {UnitType::mile, "mi", "LongMileUnitStrKey", "CommonMileUnitStrKey"},
    {UnitType::nauticalMile, "nmi", "LongNauticalMileUnitStrKey", "CommonNauticalMileUnitStrKey"},
    {UnitType::shaku, "尺", "LongShakuUnitStrKey", "LongShakuUnitStrKey"},
};

// The localizer has to exist before any label is asked for, as the pointer is not checked.
const plugin::Localizer& localizer() { return *plugin::Localizer::instance(); }

/// That of the units panel; null before it is there.
const DovunitsSettings* labelSettings() { return userSettings().units.get(); }

const char* squareKey(UnitLengthType length) {
    return length == UnitLengthType::longLabel ? "LongSquareStrKey" : "CommonSquareStrKey";
}

std::string lengthLabel(UnitType unit, UnitLengthType length) {
    if (unit == UnitType::feetAndInches) {
        // Both halves use the same length, feet first.
        return lengthLabel(UnitType::decimalFeet, length) + " " + lengthLabel(UnitType::inch, length);
    }
    const auto labels = std::ranges::find(allLabels, unit, &Labels::unit);
    if (labels == std::end(allLabels)) return {};
    if (length == UnitLengthType::longLabel) return labelText(labels->longKey);
    // A unit without a short label falls back to its common one, so asking for short labels is
    // fine for every row.
    return labelText(length == UnitLengthType::commonLabel || !labels->shortKey ? labels->commonKey : labels->shortKey);
}

}  // namespace

// Until the units panel has settings, the text comes in the language of the product.
std::string labelText(const char* key) {
    const DovunitsSettings* settings = labelSettings();
    return settings ? localizer().getString(key, settings->unitsLanguage()) : productText(key);
}

// For areas the word for square goes before the label, but behind foot and inch marks and behind
// the pair of feet and inches. An empty label stays empty, so a value without a unit does not end
// up with a lone word for square.
std::string stringForUnitType(UnitType unit, UnitLengthType length, FormattingDimType dim) {
    const std::string label = lengthLabel(unit, length);
    // What is shown in picas gets the word behind its points.
    if (dim != FormattingDimType::area || label.empty() || unit == UnitType::pica) return label;

    const std::string square = labelText(squareKey(length));
    const bool isMark = length == UnitLengthType::shortLabel && isOneOf(unit, UnitFamily::imperial);
    return isMark || unit == UnitType::feetAndInches ? label + " " + square : square + " " + label;
}

std::string squareWord(UnitLengthType length) { return productText(squareKey(length)); }

// English, the product's language and the language for units, in that order. They may coincide, so
// the list can hold duplicates.
std::vector<std::string> spellings(const char* key) {
    return {localizer().getString(key, plugin::english), productText(key), labelText(key)};
}

// The label must match a whole spelling exactly, including case. If two units share a spelling,
// the earlier row wins. The result is empty when nothing matches.
std::string abbreviationOfLabel(const std::string& label) {
    for (const Labels& labels : allLabels) {
        for (const char* key : {labels.longKey, labels.commonKey, labels.shortKey}) {
            // Tests the key first, since most rows have no short one.
            if (key && std::ranges::count(spellings(key), label)) return labels.abbreviation;
        }
    }
    return {};
}

}  // namespace kel::dv
