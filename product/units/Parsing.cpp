#include "product/units/Parsing.h"

#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"
#include "product/units/NumberMarks.h"
#include "product/units/Precision.h"
#include "product/units/TextPattern.h"
#include "product/units/UnitConversion.h"
#include "product/units/UnitLabels.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <optional>
#include <span>

namespace kel::dv {

namespace {

using Fit = TextPattern::Fit;

/// A text without its signs and thousands separators, and with a decimal point.
struct Typed {
    std::string text;
    double sign = 1;

    explicit Typed(const std::string& typed) : text(utils::stringTrim(typed)) {
        const NumberMarks marks = NumberMarks::preferred();
        std::erase(text, marks.thousands);
        std::ranges::replace(text, marks.decimal, '.');
        const std::size_t signs = std::min(text.find_first_not_of('-'), text.size());
        if (signs % 2) sign = -1;
        text.erase(0, signs);
    }

    bool isFraction() const { return text.find('/') != std::string::npos; }
};

/// How a length may be written. What comes first counts: later ones fit too.
struct LengthForm {
    TextPattern pattern;
    /// None: that of the word, or the one that goes without saying.
    UnitType unit = UnitType::none;
};

constexpr LengthForm decimalForms[] = {
    {{"# <'ftFT><- > # <\"inIN>"}, UnitType::feetAndInches},
    {{"#<- > #"}},
    {{"# <'ftFT> # <\"inIN>"}, UnitType::feetAndInches},
    {{"# <'fF>"}, UnitType::decimalFeet},
    {{"# <\">"}, UnitType::inch},
    {{"# <pP> #"}, UnitType::pica},
    {{"# @"}},
    {{"#"}},
};

constexpr LengthForm fractionForms[] = {
    {{"# <'ftFT><- > # # </> # <\"inIN>"}, UnitType::feetAndInches},
    {{"#<- > # # </> #"}, UnitType::feetAndInches},
    {{"# <'ftFT> # # </> # <\"inIN>"}, UnitType::feetAndInches},
    {{"# # </> # <\"inIN>"}, UnitType::inch},
    {{"# # </> # <'ftFT>"}, UnitType::decimalFeet},
    {{"# # </> #"}},
    {{"# <'ftFT> # </> # <\"inIN>"}, UnitType::feetAndInches},
    {{"# </> # <\"inIN>"}, UnitType::inch},
    {{"# </> # <'ftFT>"}, UnitType::decimalFeet},
    {{"# </> #"}},
};

/// Abbreviations, also with their letters swapped. Some count by their first letters alone.
constexpr struct {
    std::string_view word;
    UnitType unit;
    bool isBeginning = false;
} unitWords[] = {
    {"in", UnitType::inch},
    {"ni", UnitType::inch},
    {"mil", UnitType::mil, true},
    {"p", UnitType::pica},
    {"thou", UnitType::thousandth, true},
    {"pt", UnitType::point},
    {"tp", UnitType::point},
    {"px", UnitType::pixel},
    {"xp", UnitType::pixel},
    {"cm", UnitType::centimeter},
    {"mc", UnitType::centimeter},
    {"mm", UnitType::millimeter},
    {"m", UnitType::meter},
    {"km", UnitType::kilometer},
    {"mk", UnitType::kilometer},
    {"yd", UnitType::yard},
    {"dy", UnitType::yard},
    {"mi", UnitType::mile},
    {"im", UnitType::mile},
    {"nmi", UnitType::nauticalMile},
    {"尺", UnitType::shaku},
};

UnitType unitOfWord(std::string_view typed, UnitType otherwise) {
    const std::string word = utils::stringLower(typed);
    for (const auto& known : unitWords) {
        if (known.isBeginning ? word.starts_with(known.word) : word == known.word) return known.unit;
    }
    return otherwise;
}

/// Of numbers without a word. Null for fractions of units that are not shown so.
std::optional<UnitType> unitOfBareNumbers(int count, bool isFraction, UnitType defaultUnit) {
    if (isFraction) {
        if (isOneOf(defaultUnit, UnitFamily::imperial)) return UnitType::inch;
        return defaultUnit == UnitType::none ? std::optional(defaultUnit) : std::nullopt;
    }
    if (count == 2) return defaultUnit == UnitType::pica ? UnitType::pica : UnitType::feetAndInches;
    return defaultUnit == UnitType::feetAndInches ? UnitType::inch : defaultUnit;
}

std::optional<UnitType> unitOf(const LengthForm& form, const Fit& fit, bool isFraction, UnitType defaultUnit) {
    if (form.unit != UnitType::none) return form.unit;
    if (!fit.word.empty()) return unitOfWord(fit.word, defaultUnit);
    return unitOfBareNumbers(fit.count, isFraction, defaultUnit);
}

/// Of the numbers behind the first.
UnitType smallerUnit(UnitType unit) {
    if (unit == UnitType::feetAndInches) return UnitType::inch;
    return unit == UnitType::pica ? UnitType::point : unit;
}

double sumIn(UnitType unit, FormattingDimType dim, const Fit& fit) {
    const auto convert = dim == FormattingDimType::area ? convertSqUnitsToSqUnits : convertUnitsToUnits;
    double sum = fit.numbers[0];
    for (int i = 1; i < fit.count; ++i) sum += convert(fit.numbers[i], smallerUnit(unit), unit);
    return sum;
}

void removeSquareWords(std::string& text) {
    for (const char* key : {"LongSquareStrKey", "CommonSquareStrKey"}) {
        for (const std::string& word : spellings(key)) {
            text = utils::stringReplaceAll(text, word, "");
            text = utils::stringReplaceAll(text, utils::stringUpper(word), "");
        }
    }
    text = utils::stringReplaceAll(text, "^2", "");
}

/// What stands between two numbers, with the abbreviation of a label that the product itself writes.
std::string withAbbreviation(std::string between) {
    constexpr auto aroundLabels = " -";
    const std::size_t first = between.find_first_not_of(aroundLabels);
    if (first == std::string::npos) return between;
    const std::size_t size = between.find_last_not_of(aroundLabels) + 1 - first;
    const std::string abbreviation = abbreviationOfLabel(between.substr(first, size));
    return abbreviation.empty() ? between : between.replace(first, size, abbreviation);
}

/// As far as any form looks.
std::string withAbbreviations(const std::string& text) {
    constexpr auto ofNumbers = "0123456789./";
    constexpr int mostLabels = 4;
    std::string result;
    std::size_t at = 0;
    for (int labels = 0; labels < mostLabels && at < text.size(); ++labels) {
        const std::size_t start = std::min(text.find_first_not_of(ofNumbers, at), text.size());
        const std::size_t end = std::min(text.find_first_of(ofNumbers, start), text.size());
        result += text.substr(at, start - at) + withAbbreviation(text.substr(start, end - start));
        at = end;
    }
    return result;
}

}  // namespace

bool parseStringToUnits(const std::string& text, UnitType defaultUnit, FormattingDimType dim, double& value,
                        UnitType& unit, PrecisionType& precision, ValueFormatType& format) {
    Typed typed(text);
    if (typed.text.empty()) return false;
    const bool isFraction = typed.isFraction();
    format = isFraction ? ValueFormatType::fractional : ValueFormatType::decimal;
    if (dim == FormattingDimType::area) removeSquareWords(typed.text);
    typed.text = withAbbreviations(typed.text);

    Fit fit;
    const auto forms = isFraction ? std::span<const LengthForm>(fractionForms) : decimalForms;
    const auto form =
        std::ranges::find_if(forms, [&](const LengthForm& form) { return form.pattern.fits(typed.text, fit); });
    if (form == forms.end()) return false;

    const double denominator = fit.numbers[fit.count - 1];
    if (isFraction && !fit.divide()) return false;
    const std::optional<UnitType> found = unitOf(*form, fit, isFraction, defaultUnit);
    if (!found) return false;

    const double sum = typed.sign * sumIn(*found, dim, fit);
    if (!std::isfinite(sum)) return false;
    value = sum;
    unit = *found;
    precision = isFraction ? precisionForDenominator(denominator) : precisionForDecimals(text);
    return true;
}

bool parseStringToPoints(const std::string& text, UnitType defaultUnit, FormattingDimType dim, double& points) {
    points = 0;
    double value;
    UnitType unit;
    PrecisionType precision;
    ValueFormatType format;
    if (!parseStringToUnits(text, defaultUnit, dim, value, unit, precision, format)) return false;
    const double size =
        dim == FormattingDimType::area ? convertSqUnitsToSqPoints(value, unit) : convertUnitsToPoints(value, unit);
    if (!std::isfinite(size)) return false;
    points = size;
    return true;
}

bool parseStringToNumber(const std::string& text, double& value) {
    const Typed typed(text);
    Fit fit;
    if (typed.isFraction()) {
        if (!TextPattern{"# # </> #"}.fits(typed.text, fit) && !TextPattern{"# </> #"}.fits(typed.text, fit))
            return false;
        if (!fit.divide()) return false;
    } else if (!TextPattern{"#"}.fits(typed.text, fit)) {
        return false;
    }
    const double sum = typed.sign * (fit.numbers[0] + (fit.count > 1 ? fit.numbers[1] : 0));
    if (!std::isfinite(sum)) return false;
    value = sum;
    return true;
}

bool parseStringToAngle(const std::string& text, geo::Angle& angle) {
    angle = {};
    Typed typed(text);
    for (const std::string& word : spellings("RadiansUnitStrKey")) {
        typed.text = utils::stringReplaceAll(typed.text, word, "rad");
    }
    Fit fit;
    const bool inRadians = TextPattern{"# <ranisRANIS>"}.fits(typed.text, fit);
    if (!inRadians && !TextPattern{"#"}.fits(typed.text, fit)) return false;
    const geo::Angle found(typed.sign * fit.numbers[0], inRadians ? geo::Angle::radians : geo::Angle::degrees);
    if (!std::isfinite(found.asRadians())) return false;
    angle = found;
    return true;
}

int versionAsNumber(const std::string& version) {
    std::vector<std::string> parts;
    if (!utils::stringSplit(version, ".", parts)) return 0;
    constexpr std::numeric_limits<int> range;
    long long number = 0;
    for (const std::string& part : parts) {
        const long long size = utils::checkRange(std::strtoll(part.c_str(), nullptr, 10), range.min(), range.max());
        number = utils::checkRange(100 * number + size, range.min(), range.max());
    }
    return static_cast<int>(number);
}

}  // namespace kel::dv
