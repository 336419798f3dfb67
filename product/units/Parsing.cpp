/*
 * Reads typed text as a value with a unit, a plain number or an angle, and a version as one
 * integer. For a value with a unit, `TypedText` supplies the numbers with the words behind them.
 * The words and the default unit settle the unit, and the numbers are then summed in it. Text that
 * fits no unit or gives no finite value is refused. `parseStringToPoints` builds on this and
 * converts the result.
 */
#include "product/units/Parsing.h"

#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"
#include "product/units/Precision.h"
#include "product/units/TypedText.h"
#include "product/units/UnitConversion.h"
#include "product/units/UnitLabels.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <optional>

namespace kel::dv {

namespace {

/// Abbreviations, also with their letters swapped. Whole words count by their first letters, in any number.
constexpr struct {
    std::string_view word;
    UnitType unit;
    bool isBeginning = false;
} unitWords[] = {
    {"\"", UnitType::inch, true},
    {"in", UnitType::inch, true},
    {"ni", UnitType::inch},
    {"'", UnitType::decimalFeet, true},
    {"f", UnitType::decimalFeet, true},
    {"mile", UnitType::mile, true},
    {"milli", UnitType::millimeter, true},
    {"mil", UnitType::mil, true},
    {"p", UnitType::pica},
    {"pica", UnitType::pica, true},
    {"thou", UnitType::thousandth, true},
    {"pt", UnitType::point},
    {"tp", UnitType::point},
    {"point", UnitType::point, true},
    {"px", UnitType::pixel},
    {"xp", UnitType::pixel},
    {"pixel", UnitType::pixel, true},
    {"cm", UnitType::centimeter},
    {"mc", UnitType::centimeter},
    {"centi", UnitType::centimeter, true},
    {"mm", UnitType::millimeter},
    {"m", UnitType::meter},
    {"met", UnitType::meter, true},
    {"km", UnitType::kilometer},
    {"mk", UnitType::kilometer},
    {"kilo", UnitType::kilometer, true},
    {"yd", UnitType::yard},
    {"dy", UnitType::yard},
    {"yard", UnitType::yard, true},
    {"mi", UnitType::mile},
    {"im", UnitType::mile},
    {"nmi", UnitType::nauticalMile},
    {"nautical", UnitType::nauticalMile, true},
    {"尺", UnitType::shaku},
};

/// None for a word that names no unit.
UnitType unitOfWord(const std::string& typed) {
    if (typed.empty()) return UnitType::none;
    const std::string abbreviation = abbreviationOfLabel(typed);
    const std::string word = utils::stringLower(abbreviation.empty() ? typed : abbreviation);
    // The first match wins, so mile and milli must stand before mil, which begins both. Short
    // entries such as m and p match only as a whole, or they would claim longer words.
    for (const auto& known : unitWords) {
        if (known.isBeginning ? word.starts_with(known.word) : word == known.word) return known.unit;
    }
    return UnitType::none;
}

/// Two numbers are feet and inches, or picas and points. None when the word behind the first tells another unit.
UnitType unitOfTwo(const std::string& word, UnitType defaultUnit) {
    const UnitType pica = UnitType::pica;
    // Without a word the default unit decides: 5 3 is picas and points if that is pica, and feet
    // and inches for any other unit.
    if (word.empty()) return defaultUnit == pica ? pica : UnitType::feetAndInches;
    const UnitType named = unitOfWord(word);
    if (named == UnitType::decimalFeet) return UnitType::feetAndInches;
    return named == pica ? pica : UnitType::none;
}

UnitType smallerUnit(UnitType unit) { return unit == UnitType::pica ? UnitType::point : UnitType::inch; }

/// Null when the text tells no unit, or one that cannot be meant: 1 500 mm are no feet and inches.
std::optional<UnitType> unitOf(const TypedText& typed, UnitType defaultUnit, FormattingDimType dim) {
    const std::string& word = typed.parts[typed.count - 1].word;
    const UnitType named = unitOfWord(word);
    const bool isUnknown = named == UnitType::none && !word.empty();
    // An area in acres must not shrink the art to as many square inches, nor may the half be lost of 5 and a half.
    if (isUnknown && (dim == FormattingDimType::area || word.find(' ') != std::string::npos)) return std::nullopt;

    if (typed.count == 2) {
        const UnitType unit = unitOfTwo(typed.parts[0].word, defaultUnit);
        // The second number may lack a unit, but a known one must suit the first: 5 ft 3 in fits,
        // 5 ft 3 mm does not.
        const bool fits = named == UnitType::none || named == smallerUnit(unit);
        return fits && unit != UnitType::none ? std::optional(unit) : std::nullopt;
    }
    if (named != UnitType::none) return named;
    // A fraction without a known unit counts as inches if the default is imperial. It stays a
    // plain number if there is no default unit, and is refused for others such as millimeters.
    if (typed.isFraction() && isOneOf(defaultUnit, UnitFamily::imperial)) return UnitType::inch;
    if (typed.isFraction() && defaultUnit != UnitType::none) return std::nullopt;
    // A lone 6 where feet and inches are the default means 6 inches.
    return defaultUnit == UnitType::feetAndInches && !isUnknown ? UnitType::inch : defaultUnit;
}

double sumIn(UnitType unit, FormattingDimType dim, const TypedText& typed) {
    const auto convert = dim == FormattingDimType::area ? convertSqUnitsToSqUnits : convertUnitsToUnits;
    const double rest = typed.count == 2 ? convert(typed.parts[1].number, smallerUnit(unit), unit) : 0;
    // The sign covers the whole sum, so -5 ft 6 in is -5.5 and not -4.5. In an area, 72 square
    // inches add half a square foot.
    return typed.sign * (typed.parts[0].number + rest);
}

void removeSquareWords(std::string& text) {
    for (const char* key : {"LongSquareStrKey", "CommonSquareStrKey"}) {
        // Each spelling is removed as given and in upper case, so that the word for the unit
        // itself is left to look up.
        for (const std::string& word : spellings(key)) {
            text = utils::stringReplaceAll(text, word, "");
            text = utils::stringReplaceAll(text, utils::stringUpper(word), "");
        }
    }
    for (const char* sign : {"^2", "²"}) text = utils::stringReplaceAll(text, sign, "");
    // As in 12 m2.
    if (text.size() > 1 && text.back() == '2' && std::isalpha(static_cast<unsigned char>(text[text.size() - 2])))
        text.pop_back();
}

}  // namespace

bool parseStringToUnits(const std::string& text, UnitType defaultUnit, FormattingDimType dim, double& value,
                        UnitType& unit, PrecisionType& precision, ValueFormatType& format) {
    TypedText typed(text);
    if (typed.text.empty()) return false;
    const bool isFraction = typed.isFraction();
    // The format is set before the text is read, so it may change even if the result is false.
    // Value, unit and precision are written only on success.
    format = isFraction ? ValueFormatType::fractional : ValueFormatType::decimal;
    // This must come before `read`, which works on the text that is left.
    if (dim == FormattingDimType::area) removeSquareWords(typed.text);
    if (!typed.read()) return false;

    const std::optional<UnitType> found = unitOf(typed, defaultUnit, dim);
    if (!found) return false;
    const double sum = sumIn(*found, dim, typed);
    if (!std::isfinite(sum)) return false;
    value = sum;
    unit = *found;
    precision = isFraction ? precisionForDenominator(typed.denominator) : precisionForDecimals(text);
    return true;
}

bool parseStringToPoints(const std::string& text, UnitType defaultUnit, FormattingDimType dim, double& points) {
    // Unlike in `parseStringToUnits`, a failure leaves 0 here and not the former value.
    points = 0;
    double value;
    UnitType unit;
    PrecisionType precision;
    ValueFormatType format;
    if (!parseStringToUnits(text, defaultUnit, dim, value, unit, precision, format)) return false;
    const double size =
        dim == FormattingDimType::area ? convertSqUnitsToSqPoints(value, unit) : convertUnitsToPoints(value, unit);
    // A finite value can still overflow in the conversion to points, so the size is checked again.
    if (!std::isfinite(size)) return false;
    points = size;
    return true;
}

bool parseStringToNumber(const std::string& text, double& value) {
    TypedText typed(text);
    if (!typed.readOne()) return false;
    value = typed.sign * typed.parts[0].number;
    return true;
}

bool parseStringToAngle(const std::string& text, geo::Angle& angle) {
    angle = {};
    TypedText typed(text);
    if (!typed.readOne()) return false;
    const auto& [number, word] = typed.parts[0];
    // A word that begins with one of these letters means radians, and so does a known spelling of
    // the label. Other words, such as deg, mean degrees.
    const bool inRadians =
        word.find_first_of("ranisRANIS") == 0 || std::ranges::count(spellings("RadiansUnitStrKey"), word) > 0;
    angle = geo::Angle(typed.sign * number, inRadians ? geo::Angle::radians : geo::Angle::degrees);
    return true;
}

int versionAsNumber(const std::string& version) {
    std::vector<std::string> parts;
    if (!utils::stringSplit(version, ".", parts)) return 0;
    constexpr std::numeric_limits<int> range;
    long long number = 0;
    for (const std::string& part : parts) {
        // A part that does not begin with a number counts as 0.
        const long long size = utils::checkRange(std::strtoll(part.c_str(), nullptr, 10), range.min(), range.max());
        // Each part weighs a hundred times the next: 1.2.3 goes from 1 to 102 to 10203. Holding
        // the number to the range of an int at every step keeps the next product within `long
        // long`.
        number = utils::checkRange(100 * number + size, range.min(), range.max());
    }
    return static_cast<int>(number);
}

}  // namespace kel::dv
