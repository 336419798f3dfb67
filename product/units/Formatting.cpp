/*
 * Writes numbers, lengths, areas and angles as text. A value with a unit is made finite, then a
 * writer for its kind of unit splits and rounds it and adds the labels, and at the end the user's
 * marks are put in. The writers share a form with the unit, precision and label length, which is
 * settled beforehand. Values in points are converted first and then take the same path. The
 * pattern builder joins its parts with the same connecting texts as the writers.
 */
#include "product/units/Formatting.h"

#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"
#include "product/settings/Languages.h"
#include "product/styles/UnitsStyle.h"
#include "product/units/NumberMarks.h"
#include "product/units/Precision.h"
#include "product/units/UnitConversion.h"
#include "product/units/UnitLabels.h"

#include <array>
#include <charconv>

namespace kel::dv {

namespace {

/// What is the same for all parts of a text.
struct Form {
    UnitType unit;
    UnitLengthType length;
    PrecisionType precision;
    FormattingDimType dim;
    bool labelled;

    int places() const { return decimalPlacesForPrecision(precision); }
    bool isArea() const { return dim == FormattingDimType::area; }
    /// Inches in a foot and points in a pica, or their squares.
    double partsOfWhole() const { return isArea() ? 144 : 12; }
};

/// Only inches and feet have marks for short labels.
Form formOf(UnitType unit, UnitLengthType length, PrecisionType precision, FormattingDimType dim, bool labelled) {
    const bool hasMark = isOneOf(unit, UnitFamily::imperial);
    // Other units fall back to the common label, which also makes `gap` put a space before it.
    if (length == UnitLengthType::shortLabel && !hasMark) length = UnitLengthType::commonLabel;
    return {unit, length, precision, dim, labelled};
}

// Other units, decimal feet among them, are written with decimals even if the format is
// fractional.
bool showsFraction(UnitType unit, ValueFormatType format) {
    return format == ValueFormatType::fractional &&
           (unit == UnitType::none || unit == UnitType::inch || unit == UnitType::feetAndInches);
}

double rounded(double value, int places) {
    // From 2 to the power of 52 on, a double has no decimals left, so there is nothing to round.
    constexpr double withoutDecimals = 4503599627370496;
    return std::abs(value) < withoutDecimals ? utils::roundToDecimals(value, places) : value;
}

/// Whatever the locale of the process.
std::string digits(double value, int places) {
    // The largest double has 309 digits, which leaves room for a sign, the point and 89 decimals.
    // The value must be finite, or words would come out instead of digits.
    std::array<char, 400> text;
    const auto end = std::to_chars(text.begin(), text.end(), value, std::chars_format::fixed, places).ptr;
    return {text.begin(), end};
}

std::string decimal(double value, int places) { return digits(rounded(value, places), places); }

/// Marks stand right behind the number.
std::string gap(const Form& form) { return form.length == UnitLengthType::shortLabel ? "" : " "; }

/// With the gap before it.
std::string label(const Form& form, UnitType unit, FormattingDimType dim) {
    if (!form.labelled) return {};
    const std::string text = stringForUnitType(unit, form.length, dim);
    return text.empty() ? text : gap(form) + text;
}

std::string squareEnding(const Form& form) { return form.isArea() ? " " + squareWord(form.length) : ""; }

// What stands between the whole units and their parts, and behind the parts.

std::string afterPicas(const Form& form) {
    // The space keeps the two numbers apart when no label does.
    return form.labelled ? stringForUnitType(UnitType::pica, form.length, FormattingDimType::length) : " ";
}

std::string afterFeet(const Form& form) { return label(form, UnitType::decimalFeet, FormattingDimType::length) + " "; }

std::string afterFeetWithDash(const Form& form) {
    const std::string foot =
        form.labelled ? stringForUnitType(UnitType::decimalFeet, form.length, FormattingDimType::length) : "";
    return gap(form) + foot + (form.length == UnitLengthType::shortLabel ? "-" : " - ");
}

std::string afterInches(const Form& form) {
    return label(form, UnitType::inch, FormattingDimType::length) + squareEnding(form);
}

/// A size in whole units and the rest in parts, none of which rounds to another whole.
struct Split {
    double wholes, parts;

    // The size must not be negative: callers pass the absolute value and add the sign themselves.
    Split(double size, const Form& form) : wholes(std::trunc(size)) {
        // Rounding comes before the comparison: 5.9999 feet with two places leave 11.9988 inches,
        // which round to 12.00, so the result is 6 and 0 instead of 5 and 12.
        parts = rounded((size - wholes) * form.partsOfWhole(), form.places());
        if (parts < form.partsOfWhole()) return;
        parts = 0;
        ++wholes;
    }
};

std::string simple(double value, const Form& form) {
    return decimal(value, form.places()) + label(form, form.unit, form.dim);
}

std::string picasAndPoints(double value, const Form& form) {
    const auto [picas, points] = Split(std::abs(value), form);
    // A size that rounds to zero gets no minus: -0.0001 picas are 0.0012 points, which two places
    // show as 0.00.
    const bool isNegative = value < 0 && (picas != 0 || points != 0);
    return (isNegative ? "-" : "") + digits(picas, 0) + afterPicas(form) + digits(points, form.places()) +
           squareEnding(form);
}

std::string feetAndInches(double value, Form form) {
    const auto [feet, inches] = Split(std::abs(value), form);
    // Below one foot only the inches are shown: 0.5 becomes 6 inches, or 72 square inches for an
    // area.
    if (feet == 0) {
        form.unit = UnitType::inch;
        return simple(value < 0 ? -inches : inches, form);
    }
    return (value < 0 ? "-" : "") + digits(feet, 0) + afterFeet(form) + digits(inches, form.places()) +
           afterInches(form);
}

/// A size with a fraction that is less than a whole. In feet and inches the fraction is that of the inches.
struct Mixed {
    double feet = 0, whole;
    long long numerator, denominator;

    // Splits off the whole units, turns the rest into a fraction of the given precision, and then
    // carries upwards what has rounded to a whole. The size must not be negative.
    Mixed(double size, const Form& form) : whole(std::trunc(size)) {
        double rest = size - whole;
        const bool inFeet = form.unit == UnitType::feetAndInches;
        if (inFeet) {
            const double inches = rest * form.partsOfWhole();
            feet = whole;
            // Rounding lets inches that lie a hair below 7, as floating-point arithmetic may leave
            // them, count as 7. The rest would then be negative, so it is held at zero.
            whole = std::trunc(rounded(inches, form.places()));
            rest = std::max(inches - whole, 0.0);
        }
        fractionForPrecision(rest, form.precision, numerator, denominator);
        // Equal terms mean that the rest has rounded up to a whole: in sixteenths, 0.99 is nearest
        // to 16/16.
        if (numerator == denominator) {
            ++whole;
            numerator = 0;
        }
        // The carry can go on into the feet: 5 feet and 11.99 inches in sixteenths become 5 feet
        // 12, and then 6 feet 0.
        if (inFeet && whole == form.partsOfWhole()) {
            ++feet;
            whole = 0;
        }
    }

    bool isZero() const { return feet == 0 && whole == 0 && numerator == 0; }
    /// All but the feet.
    std::string show() const {
        if (numerator == 0) return digits(whole, 0);
        // Without whole units the fraction stands alone, as in 1/2, but behind feet the zero is
        // kept, as in 5 ft - 0 1/2 in.
        const std::string fraction = std::to_string(numerator) + "/" + std::to_string(denominator);
        return whole == 0 && feet == 0 ? fraction : digits(whole, 0) + " " + fraction;
    }
};

std::string fractional(double value, const Form& form) {
    const Mixed size(std::abs(value), form);
    const std::string sign = value < 0 && !size.isZero() ? "-" : "";
    if (size.feet == 0) {
        const UnitType unit = form.unit == UnitType::none ? UnitType::none : UnitType::inch;
        return sign + size.show() + label(form, unit, form.dim);
    }
    return sign + digits(size.feet, 0) + afterFeetWithDash(form) + size.show() + afterInches(form);
}

/// Only the first number gets thousands separators.
std::string withMarks(std::string text) {
    const NumberMarks marks = NumberMarks::preferred();
    // The decimal mark is replaced first, since the thousands mark may be a point itself and would
    // otherwise be replaced too.
    std::ranges::replace(text, '.', marks.decimal);
    if (!marks.showsThousands) return text;
    constexpr auto figures = "0123456789";
    const std::size_t start = text.find_first_of(figures);
    if (start == std::string::npos) return text;
    const std::size_t end = std::min(text.find_first_not_of(figures, start), text.size());
    // Working from the right keeps the positions still to come valid: 1234567 gets a mark at 4 and
    // then at 1, for 1,234,567. The run of figures ends at the decimal mark, so decimals are not
    // grouped.
    for (std::size_t at = end; at > start + 3;) text.insert(at -= 3, 1, marks.thousands);
    return text;
}

}  // namespace

std::string formatNumber(double value, UnitType unit, UnitLengthType length, PrecisionType precision,
                         ValueFormatType format, FormattingDimType dim, bool appendLabel) {
    const Form form = formOf(unit, length, precision, dim, appendLabel);
    value = utils::toFinite(value);

    // Fractions are tested first, because feet and inches can be written either way.
    if (showsFraction(unit, format)) return withMarks(fractional(value, form));
    if (unit == UnitType::pica) return withMarks(picasAndPoints(value, form));
    if (unit == UnitType::feetAndInches) return withMarks(feetAndInches(value, form));
    return withMarks(simple(value, form));
}

std::string formatNumber(double value, const UnitsStyle* style, FormattingDimType dim, bool appendLabel) {
    return formatNumber(value, style->units(), style->unitLength(), style->precision(), style->valueFormat(), dim,
                        appendLabel);
}

std::string formatterStringForUnitType(UnitType unit, UnitLengthType length, PrecisionType precision,
                                       ValueFormatType format, FormattingDimType dim, bool appendLabel) {
    const Form form = formOf(unit, length, precision, dim, appendLabel);
    // A percent sign in a label is doubled, or printf would take it for the start of a conversion.
    const auto literal = [](const std::string& text) { return utils::stringReplaceAll(text, "%", "%%"); };
    const bool isFraction = showsFraction(unit, format);
    // A precision without decimal places has no fraction to show, so the pattern then takes a
    // single number.
    const std::string whole = "%lld", mixed = form.places() == 0 ? whole : "%lld %lld/%lld";
    const std::string number = isFraction ? mixed : "%." + std::to_string(form.places()) + "lf";

    if (unit == UnitType::pica) return whole + literal(afterPicas(form)) + number;
    if (unit != UnitType::feetAndInches) return number + literal(label(form, unit, dim));
    return whole + literal(isFraction ? afterFeetWithDash(form) : afterFeet(form)) + number +
           literal(afterInches(form));
}

std::string convertPointsAndFormatNumber(double points, UnitType unit, UnitLengthType length, PrecisionType precision,
                                         ValueFormatType format, FormattingDimType dim, bool appendLabel) {
    // Areas have a conversion of their own, because the factor between two units counts twice
    // there.
    const double value =
        dim == FormattingDimType::area ? convertSqPointsToSqUnits(points, unit) : convertPointsToUnits(points, unit);
    return formatNumber(value, unit, length, precision, format, dim, appendLabel);
}

std::string convertPointsAndFormatNumber(double points, const UnitsStyle* style, FormattingDimType dim,
                                         bool appendLabel) {
    if (!style) return {};
    return convertPointsAndFormatNumber(points, style->units(), style->unitLength(), style->precision(),
                                        style->valueFormat(), dim, appendLabel);
}

std::string formatAngle(const geo::Angle& angle, geo::Angle::Units units, PrecisionType precision) {
    if (units != geo::Angle::degrees && units != geo::Angle::radians) return {};
    // The value is made finite here, since an angle does not pass through `formatNumber`.
    const std::string number =
        decimal(utils::toFinite(angle.valueInUnits(units)), decimalPlacesForPrecision(precision));
    return withMarks(units == geo::Angle::degrees ? number + productText("DegreesUnitStrKey")
                                                  : number + " " + productText("RadiansUnitStrKey"));
}

}  // namespace kel::dv
