/*
 * Builds drawing scales from a table, from typed text or from the menu types of version 7, and
 * turns them back into text, a factor and a key. The ways in meet in setFromData and setToData,
 * which fill a side's value and its units together. The factor is not stored: scaler derives it
 * from both sides on every call. The signs between the sides come from the product's texts, for
 * reading as well as for writing.
 */
#include "product/units/Scale.h"

#include "foundation/numbers/Numbers.h"
#include "foundation/text/Base64.h"
#include "foundation/text/Strings.h"
#include "product/settings/Languages.h"
#include "product/settings/Version.h"
#include "product/units/Formatting.h"
#include "product/units/Parsing.h"
#include "product/units/Precision.h"
#include "product/units/UnitConversion.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

using Builtins = Scale::BuiltinScaleType;

// The defaults suit whole numbers, as in the ratios; toFoot sets format and precision for its
// inches.
struct Side {
    double value;
    UnitType unit;
    ValueFormatType format = ValueFormatType::decimal;
    PrecisionType precision = PrecisionType::whole;
};

struct Builtin {
    Side from;
    Scale::Relationship relationship;
    Side to;
};

/// So much of an inch on the page is one foot in reality.
constexpr Builtin toFoot(double inches, int denominator) {
    // The denominator becomes the precision code, so it has to be a power of two up to 32 that
    // shows the inches exactly: 0.09375 is 3/32.
    return {{inches, UnitType::inch, ValueFormatType::fractional, PrecisionType{denominator}},
            Scale::Relationship::equalsSign,
            {1, UnitType::decimalFeet}};
}
constexpr Builtin ratio(double from, double to) {
    return {{from, UnitType::none}, Scale::Relationship::colon, {to, UnitType::none}};
}

// The index is the BuiltinScaleType, so the order is fixed: the quarter inch stands at 4, 1:1 at
// 21 and 100:1 at 27. FromDV7Scale also counts on the twelve equations standing before the sixteen
// ratios.
constexpr Builtin builtins[] = {
    toFoot(0.0625, 16), toFoot(0.09375, 32),
    toFoot(0.125, 8),   toFoot(0.1875, 16),
    toFoot(0.25, 4),    toFoot(0.375, 8),
    toFoot(0.5, 2),     toFoot(0.75, 4),
    toFoot(1, 1),       toFoot(1.5, 2),
    toFoot(3, 1),       {{1, UnitType::inch}, Scale::Relationship::equalsSign, {1, UnitType::inch}},
    ratio(1, 100),      ratio(1, 50),
    ratio(1, 25),       ratio(1, 20),
    ratio(1, 10),       ratio(1, 5),
    ratio(1, 4),        ratio(1, 3),
    ratio(1, 2),        ratio(1, 1),
    ratio(2, 1),        ratio(3, 1),
    ratio(4, 1),        ratio(5, 1),
    ratio(10, 1),       ratio(100, 1)};

/// The marks for feet and inches, the common labels of all others.
UnitLengthType labelOf(UnitType unit) {
    return isOneOf(unit, UnitFamily::imperial) ? UnitLengthType::shortLabel : UnitLengthType::commonLabel;
}

/// 0 unless the side can divide and be divided by.
double pointsOf(double value, const UnitsStyle& units) {
    const double points = convertUnitsToPoints(value, units.units());
    return std::isfinite(points) ? points : 0;
}

void setUnits(UnitsStyle& units, UnitType unit, UnitLengthType length, PrecisionType precision,
              ValueFormatType format) {
    units.setUnits(unit);
    units.setUnitLength(length);
    units.setPrecision(precision);
    units.setValueFormat(format);
}

}  // namespace

// What a side starts with: a bare number with one decimal, as half stands for one place in decimal
// format.
std::unique_ptr<UnitsStyle> Scale::sideUnits() {
    return std::make_unique<UnitsStyle>(UnitType::none, UnitLengthType::commonLabel, ValueFormatType::decimal,
                                        PrecisionType::half, recordVersion);
}

void Scale::setFromData(double value, UnitType unit, UnitLengthType length, PrecisionType precision,
                        ValueFormatType format) {
    setFromValue(value);
    setUnits(*fromUnits(), unit, length, precision, format);
}

void Scale::setToData(double value, UnitType unit, UnitLengthType length, PrecisionType precision,
                      ValueFormatType format) {
    setToValue(value);
    setUnits(*toUnits(), unit, length, precision, format);
}

std::unique_ptr<Scale> Scale::FromEnum(BuiltinScaleType type, bool rot13Names) {
    // The check keeps the index inside the table, as callers may cast any number to the type.
    if (type < Builtins::first || type > Builtins::last) return nullptr;
    const auto& [from, relationship, to] = builtins[static_cast<int>(type)];
    auto scale = std::make_unique<Scale>(recordVersion, rot13Names);
    scale->setFromData(from.value, from.unit, labelOf(from.unit), from.precision, from.format);
    scale->setRelationship(relationship);
    scale->setToData(to.value, to.unit, labelOf(to.unit), to.precision, to.format);
    return scale;
}

std::unique_ptr<Scale> Scale::FromDV7Scale(int type, double, const std::string& text, bool rot13Names) {
    // Types are the lines of a menu: ten custom scales, and after a separator each the equations and the ratios.
    constexpr int beforeEquations = 10, beforeRatios = 23, last = 39;
    // Custom scales are known by their text alone, so this may return null, unlike the branches
    // below.
    if (type >= 0 && type < beforeEquations) return FromString(text, rot13Names);
    if (type < 0 || type > last || type == beforeEquations || type == beforeRatios)
        return std::make_unique<Scale>(recordVersion, rot13Names);

    // Ratios have both separators before them, equations just the first. Type 11 becomes built-in
    // 0, 22 becomes 11, 24 becomes 12 and 39 becomes 27.
    const int separators = type > beforeRatios ? 2 : 1;
    // Never null here, as the checks above leave just types that map to 0 to 27.
    auto scale = FromEnum(Builtins{type - beforeEquations - separators}, rot13Names);
    // Affects 1 and 3 inches to the foot, which toFoot makes fractional although they have no
    // fraction to show.
    if (scale->fromUnits()->precision() == PrecisionType::whole)
        scale->fromUnits()->setValueFormat(ValueFormatType::decimal);
    return scale;
}

std::vector<std::unique_ptr<Scale>> Scale::builtinScales(bool rot13Names) {
    std::vector<std::unique_ptr<Scale>> scales;
    for (int type = 0; type <= static_cast<int>(Builtins::last); ++type) {
        scales.push_back(FromEnum(Builtins{type}, rot13Names));
    }
    return scales;
}

std::string Scale::entryKeyFromEnum(BuiltinScaleType type) {
    const auto scale = FromEnum(type, false);
    return scale ? scale->hash() : "";
}

std::unique_ptr<Scale> Scale::FromString(const std::string& text, bool rot13Names) {
    // The colon goes first. A text with one colon is settled in that pass, and the equals sign is
    // tried just when the colon is missing or repeated.
    for (const Relationship relationship : {Relationship::colon, Relationship::equalsSign}) {
        const std::string sign = strForRelationship(relationship);
        // Exactly one sign may stand in the text, so 1:2:3 is no ratio.
        if (utils::stringSubstrCount(text, sign) != 1) continue;
        std::vector<std::string> sides;
        utils::stringSplit(text, sign, sides);
        if (sides.size() != 2) return nullptr;

        auto scale = std::make_unique<Scale>(recordVersion, rot13Names);
        scale->setRelationship(relationship);
        const auto read = [](const std::string& side, auto set) {
            double value = 0;
            UnitType unit{};
            PrecisionType precision{};
            ValueFormatType format{};
            // With none as the default, a side without a unit stays a bare number, so 1:50 needs
            // no units.
            if (!parseStringToUnits(side, UnitType::none, FormattingDimType::length, value, unit, precision, format))
                return false;
            set(value, unit, labelOf(unit), precision, format);
            // A side of zero or infinity is refused, since scaler could get no factor from it.
            return value != 0 && std::isfinite(value);
        };
        // Both sides write into the scale before either result is looked at; a half-filled one is
        // dropped below.
        const bool from = read(sides[0], [&](auto... data) { scale->setFromData(data...); });
        const bool to = read(sides[1], [&](auto... data) { scale->setToData(data...); });
        return from && to ? std::move(scale) : nullptr;
    }
    return nullptr;
}

double Scale::scaler() const {
    // Both sides are brought to points first, so their units may differ: 1/4 in = 1 ft is 18 /
    // 864, or 1/48. A zero side ends in 0, infinity or NaN, and the next line turns each into 1.
    const double factor = pointsOf(fromValue(), *fromUnits()) / pointsOf(toValue(), *toUnits());
    return std::isfinite(factor) && factor > 0 ? factor : 1;
}

// For 1:100 and 1:50 the tolerance is 2e-8, as the larger factor is 0.02. From a factor of 1
// upwards it stays at 1e-6.
bool Scale::sameFactor(double a, double b) { return utils::equalWithinTol(a, b, 1e-6 * std::min(1.0, std::max(a, b))); }

std::string Scale::strForRelationship(Relationship relationship) {
    if (relationship == Relationship::colon) return productText("ScaleColonKey");
    return relationship == Relationship::equalsSign ? productText("ScaleEqualKey") : "";
}

std::string Scale::description() const {
    // Equations are written with blanks around the sign, ratios without, as in 1:50.
    const std::string gap = relationship() == Relationship::equalsSign ? " " : "";
    return formatNumber(fromValue(), fromUnits(), FormattingDimType::length, true) + gap +
           strForRelationship(relationship()) + gap +
           formatNumber(toValue(), toUnits(), FormattingDimType::length, true);
}

std::string Scale::nameAndDescription() const {
    return name().empty() ? description() : name() + " (" + description() + ")";
}

// Made from the name and the text the user sees, so renaming a scale or changing how its sides are
// shown changes the key. Built-in scales are shown exactly and get no factor appended.
std::string Scale::hash() const {
    // Asks for each side whether its own precision and format hide part of the value.
    const auto isRounded = [](double value, const UnitsStyle& units) {
        return !showsExactly(value, units.precision(), units.valueFormat());
    };
    std::string text = name() + " " + description();
    // Scales of different factors may read the same once they are rounded.
    if (isRounded(fromValue(), *fromUnits()) || isRounded(toValue(), *toUnits()))
        text += " " + std::to_string(std::log(scaler()));
    return utils::base64Encode(text);
}

}  // namespace kel::dv
