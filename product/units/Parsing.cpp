#include "product/units/Parsing.h"

#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"
#include "product/units/NumberMarks.h"
#include "product/units/Precision.h"
#include "product/units/TextPattern.h"
#include "product/units/UnitConversion.h"
#include "product/units/UnitLabels.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <optional>
#include <span>

namespace kel::dv {

namespace {

using Fit = TextPattern::Fit;

bool isDigit(char character) { return character >= '0' && character <= '9'; }

/// Behind the sign of the whole text, a hyphen only separates, as in 5'-3 1/2". It is a minus sign in exponents alone.
void replaceHyphens(std::string& text) {
    for (std::size_t at = text.find('-'); at != std::string::npos; at = text.find('-', at + 1))
        if (at < 2 || (text[at - 1] | 0x20) != 'e' || !isDigit(text[at - 2])) text[at] = ' ';
}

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
        replaceHyphens(text);
    }

    bool isFraction() const { return text.find('/') != std::string::npos; }
};

/// How the numbers of a length may stand together. What comes first counts: later ones fit too.
struct LengthForm {
    TextPattern pattern;
    /// None: that of the word behind the numbers, or the one that goes without saying.
    UnitType unit = UnitType::none;
};

constexpr LengthForm decimalForms[] = {
    {{"# <'fetFET> #"}, UnitType::feetAndInches},
    {{"#< > #"}},
    {{"# <pP> #"}, UnitType::pica},
    {{"#"}},
};

constexpr LengthForm fractionForms[] = {
    {{"# <'fetFET> # # </> #"}, UnitType::feetAndInches},
    {{"#< > # # </> #"}, UnitType::feetAndInches},
    {{"# <'fetFET> # </> #"}, UnitType::feetAndInches},
    {{"# # </> #"}},
    {{"# </> #"}},
};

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
UnitType unitOfWord(std::string_view typed) {
    const std::string word = utils::stringLower(typed);
    for (const auto& known : unitWords) {
        if (known.isBeginning ? word.starts_with(known.word) : word == known.word) return known.unit;
    }
    return UnitType::none;
}

/// Of the numbers behind the first.
UnitType smallerUnit(UnitType unit) {
    if (unit == UnitType::feetAndInches) return UnitType::inch;
    return unit == UnitType::pica ? UnitType::point : unit;
}

/// Null when the text tells no unit, or one that cannot be meant: 1 500 mm are no feet and inches.
std::optional<UnitType> unitOf(const LengthForm& form, const Fit& fit, bool isFraction, UnitType defaultUnit,
                               FormattingDimType dim) {
    const UnitType named = unitOfWord(fit.word);
    const bool isUnknown = named == UnitType::none && !fit.word.empty();
    // An area in acres must not shrink the art to as many square inches.
    if (isUnknown && dim == FormattingDimType::area) return std::nullopt;

    UnitType unit = form.unit;
    if (unit == UnitType::none && !isFraction && fit.count == 2)
        unit = defaultUnit == UnitType::pica ? UnitType::pica : UnitType::feetAndInches;
    if (unit != UnitType::none)
        return named == UnitType::none || named == smallerUnit(unit) ? std::optional(unit) : std::nullopt;

    if (named != UnitType::none) return named;
    if (isFraction && isOneOf(defaultUnit, UnitFamily::imperial)) return UnitType::inch;
    if (isFraction && defaultUnit != UnitType::none) return std::nullopt;
    return defaultUnit == UnitType::feetAndInches && !isUnknown ? UnitType::inch : defaultUnit;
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
    for (const char* sign : {"^2", "²"}) text = utils::stringReplaceAll(text, sign, "");
    // As in 12 m2.
    if (text.size() > 1 && text.back() == '2' && std::isalpha(static_cast<unsigned char>(text[text.size() - 2])))
        text.pop_back();
}

/// What stands between two numbers, with the abbreviation of a label that the product itself writes.
std::string withAbbreviation(std::string between) {
    const std::size_t first = between.find_first_not_of(' ');
    if (first == std::string::npos) return between;
    const std::size_t size = between.find_last_not_of(' ') + 1 - first;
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
    // A number too many, as in 1 234 567 mm, must not be dropped.
    if (form == forms.end() || (!fit.word.empty() && isDigit(fit.word.front()))) return false;

    const double denominator = fit.numbers[fit.count - 1];
    if (isFraction && !fit.divide()) return false;
    const std::optional<UnitType> found = unitOf(*form, fit, isFraction, defaultUnit, dim);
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
