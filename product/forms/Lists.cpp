/*
 * Builds the entry lists for precisions, units, font sizes, scales, views and layers, and
 * translates between entry identifiers and the values they stand for. For precisions and units,
 * the same constant tables feed the lists and the lookups, so both use the same keys. The layer
 * functions read the current document on each call and match layers by the identifier of their
 * group. The popup functions at the end wrap a newly built list in a widget and pass on the
 * identifier to select.
 */
#include "product/forms/Lists.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/persistence/UID.h"
#include "framework/ui/entries/ComboBox.h"
#include "framework/ui/entries/EntryDataObj.h"
#include "framework/ui/entries/PopupMenu.h"
#include "product/markup/DocumentData.h"
#include "product/settings/EntryKeys.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/settings/Version.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/settings/views/AxoView.h"
#include "product/units/Formatting.h"
#include "product/units/Precision.h"
#include "product/units/Scale.h"

#include <utility>
#include <vector>

namespace kel::dv {

using plugin::Entries;
using plugin::Point;

namespace {

using enum UnitType;
using enum UnitLengthType;
using enum ValueFormatType;

// One key serves both the decimal and the fractional list, so an identifier chosen in one also
// finds its entry in the other.
constexpr EntryKey<PrecisionType> precisions[] = {
    {PrecisionType::whole, "BuiltInDecPrec_0_0"},        {PrecisionType::half, "BuiltInDecPrec_1_1/2"},
    {PrecisionType::quarter, "BuiltInDecPrec_2_1/4"},    {PrecisionType::eighth, "BuiltInDecPrec_3_1/8"},
    {PrecisionType::sixteenth, "BuiltInDecPrec_4_1/16"}, {PrecisionType::thirtySecond, "BuiltInDecPrec_5_1/32"},
};

// A row that names just a unit stands for the common label and decimal format.
struct UnitsEntry {
    const char* key;
    UnitType unit;
    UnitLengthType length = commonLabel;
    ValueFormatType format = decimal;
};

// The order here is the order of the list. A unit has one row for each offered combination of
// label and format: `inch` has four, `decimalFeet` two. `entryKeyForUnits` returns the first
// match, so a combination must not appear twice.
constexpr UnitsEntry unitsEntries[] = {
    {"BuiltInUnits_pt", point},
    {"BuiltInUnits_px", pixel},
    {"BuiltInUnits_p", pica},
    {"BuiltInUnits_mm", millimeter},
    {"BuiltInUnits_cm", centimeter},
    {"BuiltInUnits_m", meter},
    {"BuiltInUnits_km", kilometer},
    {"BuiltInUnits_mil", mil},
    {"BuiltInUnits_\"_dec", inch, shortLabel},
    {"BuiltInUnits_\"_frac", inch, shortLabel, fractional},
    {"BuiltInUnits_in_dec", inch},
    {"BuiltInUnits_in_frac", inch, commonLabel, fractional},
    {"BuiltInUnits_'_\"_dec", feetAndInches, shortLabel},
    {"BuiltInUnits_'_\"_frac", feetAndInches, shortLabel, fractional},
    {"BuiltInUnits_ft_in_dec", feetAndInches},
    {"BuiltInUnits_ft_in_frac", feetAndInches, commonLabel, fractional},
    {"BuiltInUnits_'_dec", decimalFeet, shortLabel},
    {"BuiltInUnits_ft_dec", decimalFeet},
    {"BuiltInUnits_yd", yard},
    {"BuiltInUnits_mi", mile},
    {"BuiltInUnits_nmi", nauticalMile},
    {"BuiltInUnits_shaku", shaku},
};

struct ScaleUnit {
    const char* symbol;
    UnitType unit;
    const char* textKey;
};

// The symbol doubles as the entry's identifier. Feet are present as `decimalFeet`; `feetAndInches`
// has no row and therefore gets an empty key.
constexpr ScaleUnit scaleUnits[] = {
    {"pt", point, "CommonPointUnitStrKey"},
    {"px", pixel, "CommonPixelUnitStrKey"},
    {"p", pica, "CommonPicaUnitStrKey"},
    {"mm", millimeter, "CommonMillimeterUnitStrKey"},
    {"cm", centimeter, "CommonCentimeterUnitStrKey"},
    {"m", meter, "CommonMeterUnitStrKey"},
    {"km", kilometer, "CommonKilometerUnitStrKey"},
    {"mil", mil, "CommonMilUnitStrKey"},
    {"in", inch, "CommonInchUnitStrKey"},
    {"ft", decimalFeet, "CommonFootUnitStrKey"},
    {"yd", yard, "CommonYardUnitStrKey"},
    {"mi", mile, "CommonMileUnitStrKey"},
    {"nmi", nauticalMile, "CommonNauticalMileUnitStrKey"},
    {"尺", shaku, "CommonShakuUnitStrKey"},
};

// Each number also becomes part of an identifier, so changing one changes the key of its entry.
constexpr int fontSizes[] = {6, 7, 8, 9, 10, 11, 12, 14, 18, 21, 24, 36, 48, 60, 72};

bool isOffered(UnitType unit) { return unit != shaku || userPrefs().runtimeLanguage() == japaneseLanguage; }

// `thousandth` has no row in either units table, so lookups replace it with `mil` first.
UnitType listedUnit(UnitType unit) { return unit == thousandth ? mil : unit; }

template <class T>
void append(Entries& list, const std::string& entryID, const std::string& text, T value) {
    list.push_back(std::make_unique<plugin::EntryData<T>>(entryID, text, value));
}

// Chosen over the overload above when the argument is a `unique_ptr` variable, as the more
// specialized template. The object is handed to the entry, so the caller must not use its pointer
// afterwards.
template <class T>
void append(Entries& list, const std::string& entryID, const std::string& text, std::unique_ptr<T>& object) {
    list.push_back(std::make_unique<plugin::EntryDataObj<T>>(entryID, text, std::move(object)));
}

Entries precisionList(ValueFormatType format) {
    Entries list;
    for (const auto& [precision, key] : precisions) {
        // The text of an entry is a formatted sample. A fractional list shows the smallest step:
        // with a denominator of 8 the sample is 1.0 / 8 = 0.125. `whole` has no fraction to show,
        // so it uses 0, as all decimal entries do.
        const bool asFraction = format == fractional && precision != PrecisionType::whole;
        const double sample = asFraction ? 1.0 / denominatorForPrecision(precision) : 0;
        append(list, key, formatNumber(sample, none, commonLabel, precision, format, FormattingDimType::length, false),
               precision);
    }
    return list;
}

std::string fontSizeText(double size) {
    return formatNumber(size, point, commonLabel, PrecisionType::whole, decimal, FormattingDimType::length, true);
}

template <class T>
Entries namedEntries(std::vector<std::unique_ptr<T>> objects) {
    Entries list;
    // `append` takes the pointer by reference and moves it inside its body, so the hash and the
    // name are read while the object is still here. Null objects are skipped.
    for (std::unique_ptr<T>& object : objects)
        if (object) append(list, object->hash(), object->nameAndDescription(), object);
    return list;
}

// The key is empty if the layer has no group or the group has no identifier.
std::string layerKey(const plugin::Layer& layer) {
    const plugin::Art* group = layer.group();
    const auto identifier = group ? group->uid() : nullptr;
    return identifier ? identifier->name() : std::string();
}

/// From the front; no list without a document or a layer.
std::optional<std::vector<LayerData*>> drawingLayers() {
    DocumentData* data = DocumentData::instance();
    // The document is asked for its layers only if there is document data; a count of 0 covers
    // both reasons for having no list.
    const int count = data ? plugin::currentDocument()->layerCount() : 0;
    if (count == 0) return std::nullopt;
    std::vector<LayerData*> records;
    const plugin::Layer* dimensionLayer = data->dimLayer();
    for (int i = 0; i < count; ++i) {
        const auto layer = plugin::currentDocument()->layerAtIndex(i);
        // A document whose only layer is the dimension layer thus gives an empty list, not
        // `nullopt`.
        if (!layer || layer->sameAs(dimensionLayer)) continue;
        // Layers without a record are left out, so callers can use each pointer without a null
        // check.
        if (LayerData* record = data->dataForLayer(layer.get())) records.push_back(record);
    }
    return records;
}

OwnedPopup popup(const Point& origin, double width, Entries list, const std::string& selectedID) {
    return plugin::makeOwned<plugin::PopupMenu>(origin, width, std::move(list), selectedID);
}

}  // namespace

std::string notation() {
    return userSettings().units->__unitsLanguageEntryKey() + std::to_string(userPrefs().numberFormat());
}

Entries decimalPrecisionListData() { return precisionList(decimal); }
Entries fractionalPrecisionListData() { return precisionList(fractional); }
std::string entryKeyForPrecision(PrecisionType precision) { return entryKey(precisions, precision); }

Entries unitsListData() {
    Entries list;
    for (const UnitsEntry& entry : unitsEntries) {
        if (!isOffered(entry.unit)) continue;
        // All entries carry the same precision. `entryKeyForUnits` does not compare it, so styles
        // that differ only in precision share an entry.
        auto style =
            std::make_unique<UnitsStyle>(entry.unit, entry.length, entry.format, PrecisionType::eighth, recordVersion);
        append(list, entry.key, style->description(FormattingDimType::length), style);
    }
    return list;
}

std::string entryKeyForUnits(const UnitsStyle* style) {
    if (!style) return {};
    const UnitType unit = listedUnit(style->units());
    // Label and format count only for units in the matching family; for others both flags stay
    // false, which fits their single common, decimal row. If `inch` is in both families, a short
    // fractional style sets both flags and finds the row ending in `_frac` with the inch mark.
    const bool isShort = isOneOf(unit, UnitFamily::imperial) && style->unitLength() == shortLabel;
    const bool isFraction = isOneOf(unit, UnitFamily::fractional) && style->valueFormat() == fractional;
    for (const UnitsEntry& entry : unitsEntries) {
        // Comparing the flags rather than the values makes any label other than `shortLabel` count
        // as common, and any format other than `fractional` as decimal.
        if (entry.unit == unit && (entry.length == shortLabel) == isShort && (entry.format == fractional) == isFraction)
            return entry.key;
    }
    return {};
}

Entries fontSizesListData() {
    Entries list;
    // The cast decides the entry's type, since `append` deduces it: the entries hold a `double`,
    // not an `int`. Size 12 gets the identifier `BuiltInFontSize_12Pts`.
    for (const int size : fontSizes)
        append(list, "BuiltInFontSize_" + std::to_string(size) + "Pts", fontSizeText(size), double(size));
    return list;
}

Entries scaleUnitsListData() {
    Entries list;
    for (const ScaleUnit& entry : scaleUnits)
        if (isOffered(entry.unit)) append(list, entry.symbol, productText(entry.textKey), entry.unit);
    return list;
}

std::string entryKeyForScaleUnits(UnitType unit) {
    // `thousandth` gives `mil`. The shaku gives an empty result unless the runtime language is
    // Japanese.
    for (const ScaleUnit& entry : scaleUnits)
        if (entry.unit == listedUnit(unit) && isOffered(unit)) return entry.symbol;
    return {};
}

UnitType scaleUnitsForEntryKey(const std::string& symbol) {
    for (const ScaleUnit& entry : scaleUnits)
        if (entry.symbol == symbol && isOffered(entry.unit)) return entry.unit;
    // `thou` is accepted as another spelling of `mil`, though no entry has it. The shaku's symbol
    // also ends up as inches where that unit is not offered.
    return symbol == "thou" ? mil : inch;
}

Entries builtinScaleEntries() { return namedEntries(Scale::builtinScales(false)); }
Entries builtinAxoViewEntries() { return namedEntries(AxoView::builtinViews(false)); }

std::optional<Entries> layerScaleListData() {
    const auto records = drawingLayers();
    if (!records) return std::nullopt;
    Entries list;
    for (const LayerData* record : *records) {
        const std::string key = layerKey(*record->layer());
        // The key is both identifier and value, so the entry stays usable after the records are
        // replaced. A layer named Plan reads "Plan @ " followed by its scale.
        append(list, key, record->layer()->name() + " @ " + record->scale()->nameAndDescription(), key);
    }
    return list;
}

LayerData* layerDataForEntryKey(const std::string& entryID) {
    // Reads the layers again, so the result belongs to the current document. `value_or` returns
    // the vector by value, which keeps it alive for the whole loop; without a document the loop is
    // empty and the result null.
    for (LayerData* record : drawingLayers().value_or(std::vector<LayerData*>()))
        if (layerKey(*record->layer()) == entryID) return record;
    return nullptr;
}

// A key from `entryKeyForPrecision` fits this popup and the fractional one alike.
OwnedPopup decimalPrecisionPopup(const Point& origin, double width, const std::string& selectedID) {
    return popup(origin, width, decimalPrecisionListData(), selectedID);
}

OwnedPopup fractionalPrecisionPopup(const Point& origin, double width, const std::string& selectedID) {
    return popup(origin, width, fractionalPrecisionListData(), selectedID);
}

OwnedPopup unitsPopup(const Point& origin, double width, const std::string& selectedID) {
    return popup(origin, width, unitsListData(), selectedID);
}

// The identifier has the form `BuiltInFontSize_12Pts`; a plain number matches no entry.
OwnedPopup fontSizesPopup(const Point& origin, double width, const std::string& selectedID) {
    return popup(origin, width, fontSizesListData(), selectedID);
}

OwnedPopup scaleUnitsPopup(const Point& origin, double width, const std::string& selectedID) {
    return popup(origin, width, scaleUnitsListData(), selectedID);
}

// These entries are identified by `hash()`, so `selectedID` must be a hash and not the name shown.
OwnedPopup builtinScalesPopup(const Point& origin, double width, const std::string& selectedID) {
    return popup(origin, width, builtinScaleEntries(),
                 selectedID.empty() ? Scale::entryKeyFromEnum(Scale::BuiltinScaleType::fullSize) : selectedID);
}

OwnedPopup axoViewsPopup(const Point& origin, double width, const std::string& selectedID) {
    return popup(origin, width, builtinAxoViewEntries(),
                 selectedID.empty() ? AxoView::entryKeyFromEnum(AxoView::BuiltinViewType::isometricAbove) : selectedID);
}

// Takes a size instead of an identifier. The text comes from the function that also writes the
// entries, so a listed size such as 12 reads exactly like its entry.
plugin::Owned<plugin::ComboBox> fontSizesComboBox(const Point& origin, double width, double size) {
    return plugin::ComboBox::ComboBoxWithValue(origin, width, fontSizesListData(), fontSizeText(size));
}

}  // namespace kel::dv
