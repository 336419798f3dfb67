/*
 * Checks how typed text is read as lengths, areas, angles, plain numbers, letter labels and
 * versions, and that reading agrees with writing. Tables of texts go through Reading, whose
 * constructor calls the parser, and expectRead compares the outcome with each row. Two further
 * tests sweep units, precisions and formats: they write a value, read the text and write it again.
 * The parser depends on the number format and the units language, so a test sets these before the
 * texts that need them.
 */
#include "product/app/Plugin.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/units/Formatting.h"
#include "product/units/LabelNumbering.h"
#include "product/units/Parsing.h"
#include "product/units/Precision.h"
#include "product/units/UnitConversion.h"
#include "tests/product/ProductTest.h"

#include <cmath>
#include <limits>
#include <span>

namespace kel::dv {

using enum UnitType;
using enum UnitLengthType;
using enum PrecisionType;
using enum ValueFormatType;
using enum FormattingDimType;

struct ParsingTest : ProductTest {};

struct Reading {
    double value = 0;
    UnitType unit{};
    PrecisionType precision{};
    ValueFormatType format{};
    // Must stay the last member. Members are initialized in the order of declaration, and the
    // parser runs in this one's initializer; a member declared after it would have its default
    // written over the parser's result.
    bool accepted;

    Reading(const std::string& text, UnitType defaultUnit, FormattingDimType dim = length)
        : accepted(parseStringToUnits(text, defaultUnit, dim, value, unit, precision, format)) {}
};

// One row of expectations. The value counts in the unit of the row, so feetAndInches holds feet
// (5'3 is 5.25) and pica holds picas (1p6 is 1.5).
struct Length {
    const char* text;
    UnitType defaultUnit;
    double value;
    UnitType unit;
    PrecisionType precision;
};

void expectRead(std::span<const Length> cases, ValueFormatType format) {
    for (const Length& c : cases) {
        const Reading reading(c.text, c.defaultUnit);
        EXPECT_TRUE(reading.accepted) << c.text;
        // Twelfths and thirds have no exact double, hence the tolerance.
        EXPECT_NEAR(reading.value, c.value, 1e-12) << c.text;
        EXPECT_EQ(reading.unit, c.unit) << c.text;
        EXPECT_EQ(reading.precision, c.precision) << c.text;
        EXPECT_EQ(reading.format, format) << c.text;
    }
}

IN_HOST(ParsingTest, ReadsLengths) {
    // A label in the text beats the default unit, and an unknown one ("5 xyz") leaves the default.
    // Two numbers without labels are feet and inches, 5 + 3 / 12 = 5.25, or picas and points if
    // the default is pica. A bare "12" under feetAndInches means inches. Precision follows the
    // decimals written: none is whole, one half, two quarter, three eighth; an exponent adds none,
    // so "25e-1" stays whole.
    constexpr Length cases[] = {
        {"12", millimeter, 12, millimeter, whole},
        {" 12.125 in\n", millimeter, 12.125, inch, eighth},
        {"1,234.5 mm", inch, 1234.5, millimeter, half},
        {"1,5", millimeter, 15, millimeter, whole},
        {"-0.5 in", inch, -0.5, inch, half},
        {"--0.5 in", inch, 0.5, inch, half},
        {"12", feetAndInches, 12, inch, whole},
        {"5 xyz", feetAndInches, 5, feetAndInches, whole},
        {"5 xyz", centimeter, 5, centimeter, whole},
        {"5 feet", millimeter, 5, decimalFeet, whole},
        {"5 thou", millimeter, 5, thousandth, whole},
        {"5 mils", millimeter, 5, mil, whole},
        {"5 miles", millimeter, 5, mile, whole},
        {"5 millimetres", inch, 5, millimeter, whole},
        {"5 inches", millimeter, 5, inch, whole},
        {"5 MM", inch, 5, millimeter, whole},
        {"5 ni", millimeter, 5, inch, whole},
        {"5 尺", millimeter, 5, shaku, whole},

        {"5 3", millimeter, 5.25, feetAndInches, whole},
        {"5-3", millimeter, 5.25, feetAndInches, whole},
        {"5'3.0\"", millimeter, 5.25, feetAndInches, half},
        {"5' - 3 in", millimeter, 5.25, feetAndInches, whole},
        {"5'3", millimeter, 5.25, feetAndInches, whole},
        {"5 feet 3 inches", millimeter, 5.25, feetAndInches, whole},
        {"5 ft. 3 in.", millimeter, 5.25, feetAndInches, whole},
        {"5' .5\"", millimeter, 5 + 0.5 / 12, feetAndInches, half},
        {"2 nautical miles", millimeter, 2, nauticalMile, whole},
        {"1p6", millimeter, 1.5, pica, whole},
        {"1 P 6.00", millimeter, 1.5, pica, quarter},

        // What the product writes
        {"12.50 millimeter", inch, 12.5, millimeter, quarter},
        {"3 nautical mile", inch, 3, nauticalMile, whole},
        {"5 foot 3.0 inch", inch, 5.25, feetAndInches, half},
        {"5 inch", millimeter, 5, inch, whole},
        {"1 6.00", pica, 1.5, pica, quarter},
        {"25e-1 mm", inch, 2.5, millimeter, whole},
    };
    expectRead(cases, decimal);

    // Swaps the roles of comma and dot, so it has to come after the table, where "1,5" reads as 15
    // because the comma only groups digits.
    prefs().setNumberFormat(PluginPrefs::dotComma);
    EXPECT_EQ(Reading("1.234,5 mm", inch).value, 1234.5);
    EXPECT_EQ(Reading("12,125 in", inch).precision, eighth);
}

IN_HOST(ParsingTest, ReadsFractions) {
    // Precision comes from the denominator: 5/16 gives sixteenth, while 1/3 is put down as
    // quarter. A leading minus covers the whole length, so "-5 3 1/2" is -(5 + 3.5 / 12), and
    // "-2-1/4" is -2.25 because the second hyphen merely separates. A bare "3 1/2" under
    // decimalFeet means inches.
    constexpr Length cases[] = {
        {"5 ft - 3 1/2 in", millimeter, 5 + 3.5 / 12, feetAndInches, half},
        {"5'3 1/2\"", millimeter, 5 + 3.5 / 12, feetAndInches, half},
        {"-5 3 1/2", millimeter, -5 - 3.5 / 12, feetAndInches, half},
        {"5 foot - 3 1/2 inch", millimeter, 5 + 3.5 / 12, feetAndInches, half},
        {"3 5/16 in", millimeter, 3.3125, inch, sixteenth},
        {"5 1/2 ft", millimeter, 5.5, decimalFeet, half},
        {"3 1/2", none, 3.5, none, half},
        {"3 1/2", decimalFeet, 3.5, inch, half},
        {"1' 1/2\"", millimeter, 1 + 0.5 / 12, feetAndInches, half},
        {"1/3 in", millimeter, 1.0 / 3, inch, quarter},
        {"1/2 ft", millimeter, 0.5, decimalFeet, half},
        {"1/2", inch, 0.5, inch, half},
        {"1/2 mm", inch, 0.5, millimeter, half},
        {"3 1/2 p", inch, 3.5, pica, half},

        // A hyphen separates.
        {"3-1/2\"", millimeter, 3.5, inch, half},
        {"-2-1/4", inch, -2.25, inch, quarter},
        {"5'-1/2\"", millimeter, 5 + 0.5 / 12, feetAndInches, half},
        {"5'-3-1/2\"", millimeter, 5 + 3.5 / 12, feetAndInches, half},

        // As they are copied from drawings and letters
        {"5’ 3½”", millimeter, 5 + 3.5 / 12, feetAndInches, half},
        {"5′ 3⅜″", millimeter, 5 + 3.375 / 12, feetAndInches, eighth},
        {"-2¼’’", millimeter, -2.25, inch, quarter},
        {"¾ in", millimeter, 0.75, inch, quarter},
    };
    expectRead(cases, fractional);
}

IN_HOST(ParsingTest, ReadsAreas) {
    // Each spelling of the square reports the plain length unit; that it is an area is known only
    // from the dimension passed in.
    for (const char* text :
         {"12.5 sq mm", "12.5 mm^2", "12.5 SQ MM", "12.5 square millimeters", "12.5 mm sq", "12.5 mm²", "12.5 mm2"}) {
        const Reading reading(text, inch, area);
        EXPECT_EQ(reading.value, 12.5) << text;
        EXPECT_EQ(reading.unit, millimeter) << text;
    }
    double points;
    EXPECT_TRUE(parseStringToPoints("5 ft 6 in", millimeter, area, points));
    // Each part is squared in its own unit: a foot is 864 points and an inch 72, so this is
    // 3732480 + 31104 = 3763584. Reading 5.5 square feet instead would give 4105728.
    EXPECT_NEAR(points, 5 * 864 * 864 + 6 * 72 * 72, 1e-6);
    EXPECT_TRUE(parseStringToPoints("-2 sq in", millimeter, area, points));
    EXPECT_EQ(points, -10368);
}

IN_HOST(ParsingTest, RefusesWhatIsNoLength) {
    // The bare fractions are refused because the default unit is millimeter; under inch "1/2" is
    // read, and so is "1/2 mm" with its label.
    const std::vector<std::string> texts = {
        "",    "  ",     ",",      "--",    "mm",  "/",   ".",        "1/2",          "3 1/2",
        "3/0", "3/0 in", "0/0 in", "1e400", "inf", "nan", "1 500 mm", "1 500 1/2 mm", std::string(100000, '1')};
    for (const std::string& text : texts) {
        // Starts at 7 to show that a refusal sets the result to 0 and does not just leave it
        // alone.
        double points = 7;
        EXPECT_FALSE(parseStringToPoints(text, millimeter, length, points)) << text;
        EXPECT_EQ(points, 0) << text;
    }
    double points;
    // The number in "1e308 km" still fits a double, but its conversion to points overflows. A
    // second labelled part is refused here unless the pair is feet and inches.
    for (const char* text : {"1e308 km", "1 234 567 mm", "3 m 50 cm", "10+5", "10 in 5 cm", "5 1/2 ft 3 m", "1.5.2 mm",
                             "3/", "12 km/h", "5 and a half inches"})
        EXPECT_FALSE(parseStringToPoints(text, millimeter, length, points)) << text;
    for (const char* text : {"sq", "0.2 acres"}) EXPECT_FALSE(parseStringToPoints(text, millimeter, area, points));

    // Unlike parseStringToPoints, this function leaves its result untouched on refusal, so the 7
    // must outlast all the texts.
    double number = 7;
    for (const char* text : {"", "mm", "1/0", "1e400", "inf", "-", "10+5"})
        EXPECT_FALSE(parseStringToNumber(text, number)) << text;
    EXPECT_EQ(number, 7);

    // "1 inch" reads well alone, but 100000 of them in a row have to be refused, and without
    // running out of stack.
    std::string labels;
    for (int i = 0; i < 100000; ++i) labels += "1 inch ";
    EXPECT_FALSE(parseStringToPoints(labels, millimeter, length, points));

    ValueFormatType format{};
    double value = 7;
    UnitType unit{};
    PrecisionType precision{};
    // A zero denominator is noticed after the format is settled: format already says fractional
    // although value keeps its 7. Callers can't take an unchanged format for granted after a
    // refusal.
    EXPECT_FALSE(parseStringToUnits("3/0", inch, length, value, unit, precision, format));
    EXPECT_EQ(format, fractional);
    EXPECT_EQ(value, 7);
}

/// Every text of a value reads back as this value, to the precision shown.
IN_HOST(ParsingTest, ReadsWhatTheProductWrites) {
    constexpr UnitType units[] = {none,        point,     pixel, pica,         millimeter, centimeter,
                                  meter,       kilometer, mil,   thousandth,   inch,       feetAndInches,
                                  decimalFeet, yard,      mile,  nauticalMile, shaku};
    // Among these, 0.04 vanishes at coarse precision, -0.5 has a sign but no whole part, and
    // 11.9999 rounds up to the next whole number.
    constexpr double values[] = {0.04, -0.5, 5.2917, 11.9999, 123456.789};
    for (const ai::Locale::ID language : {3, 8, 9, 10}) {
        Plugin::instance()->Dovunits()->settings()->setUnitsLanguage(language);
        // Writing and reading must share one number format; languages 3 and 8 run with a decimal
        // dot, 9 and 10 with a decimal comma.
        prefs().setNumberFormat(language < 9 ? PluginPrefs::commaDot : PluginPrefs::dotComma);
        for (const UnitType unit : units) {
            for (const double value : values) {
                // The variant is a number of mixed radix, one digit for each choice, 144 in all.
                // Variant 100 gives precision 1 << 4, labels 1 << 1, format 2, dimension 1, and a
                // label since 100 / 72 is 1.
                for (int variant = 0; variant < 6 * 3 * 2 * 2 * 2; ++variant) {
                    const PrecisionType precision{1 << variant % 6};
                    const UnitLengthType labels{1 << variant / 6 % 3};
                    const ValueFormatType format{1 + variant / 18 % 2};
                    const FormattingDimType dim{1 + variant / 36 % 2};
                    const bool labelled = variant / 72;
                    const std::string text = formatNumber(value, unit, labels, precision, format, dim, labelled);

                    // With its label a text may stand in a field of any unit.
                    const UnitType field = labelled && unit != none ? yard : unit;
                    double points;
                    ASSERT_TRUE(parseStringToPoints(text, field, dim, points)) << text;
                    // Compares texts, not numbers, since the first writing has rounded the value.
                    // Writing what was read must not round it any further.
                    ASSERT_EQ(convertPointsAndFormatNumber(points, unit, labels, precision, format, dim, labelled),
                              text)
                        << static_cast<int>(unit) << " in " << language;
                }
            }
        }
    }
}

/// Whether a length is a half of the last place or all but that, it goes to the upper neighbour, which reads back.
IN_HOST(ParsingTest, WritesHalvesAlikeInEveryUnit) {
    constexpr UnitType units[] = {point,        pixel, pica,       millimeter,    centimeter, meter,
                                  kilometer,    mil,   thousandth, inch,          yard,       mile,
                                  nauticalMile, shaku, none,       feetAndInches, decimalFeet};
    for (const UnitType unit : units) {
        for (int variant = 0; variant < 6 * 2; ++variant) {
            const PrecisionType precision{1 << variant % 6};
            const ValueFormatType format{1 + variant / 6};
            // Writes a length given as a count of the smallest steps that the unit, precision and
            // format can show.
            const auto write = [&](double steps) {
                // Other units keep decimal places even when fractions are asked for, so their step
                // is a power of ten.
                const bool hasFractions = isOneOf(unit, UnitFamily::fractional) || unit == none;
                const double places = format == fractional && hasFractions
                                          ? denominatorForPrecision(precision)
                                          : std::pow(10, decimalPlacesForPrecision(precision));
                // Feet and picas are split into twelfths, and the last place belongs to the
                // smaller unit. With eighths of an inch a foot has 96 steps: step 95 is 11 7/8
                // inches, and step 96 carries into a full foot.
                const double parts = places * (unit == pica || unit == feetAndInches ? 12 : 1);
                return convertPointsAndFormatNumber(convertUnitsToPoints(steps / parts, unit), unit, commonLabel,
                                                    precision, format, length, true);
            };
            for (const double step : {0, 1, 7, 95, 1151}) {
                const std::string lower = write(step), upper = write(step + 1);
                // If neighbours looked the same, the checks of the halves below would prove
                // nothing.
                ASSERT_NE(lower, upper);
                // Conversion to points and back may shift a half slightly, so a ten-millionth of a
                // step below it must still go up: 7.4999999 is written as 8 steps.
                for (const double half : {step + 0.5 - 1e-7, step + 0.5, step + 0.5 + 1e-7})
                    ASSERT_EQ(write(half), upper) << half << " steps";
                // Bounds that leniency from below: 7.499 steps still go down to 7.
                ASSERT_EQ(write(step + 0.499), lower);

                double points;
                ASSERT_TRUE(parseStringToPoints(upper, unit, length, points)) << upper;
                ASSERT_EQ(convertPointsAndFormatNumber(points, unit, commonLabel, precision, format, length, true),
                          upper);
            }
        }
    }
}

IN_HOST(ParsingTest, ReadsAngles) {
    // Without a label an angle is in degrees; "3 s" counts as radians.
    const std::tuple<const char*, double, geo::Angle::Units> cases[] = {
        {"90", 90, geo::Angle::degrees},        {"45 deg", 45, geo::Angle::degrees},
        {"-45.5°", -45.5, geo::Angle::degrees}, {"1.57 rad", 1.57, geo::Angle::radians},
        {"2 RADIANS", 2, geo::Angle::radians},  {"3 s", 3, geo::Angle::radians},
        {"22 1/2", 22.5, geo::Angle::degrees},
    };
    for (const auto& [text, value, units] : cases) {
        geo::Angle angle;
        EXPECT_TRUE(parseStringToAngle(text, angle)) << text;
        EXPECT_NEAR(angle.valueInUnits(units), value, 1e-12) << text;
    }
    for (const char* text : {"abc", "", "inf", "1e999", "45° 30'"}) {
        // Starts at Pi to show that a refused text sets the angle to 0.
        geo::Angle angle = geo::Angle::Pi();
        EXPECT_FALSE(parseStringToAngle(text, angle)) << text;
        EXPECT_EQ(angle.asRadians(), 0) << text;
    }
    // The label below is a word of this language, so the setting has to come first.
    Plugin::instance()->Dovunits()->settings()->setUnitsLanguage(9);
    geo::Angle angle;
    EXPECT_TRUE(parseStringToAngle("2 弧度", angle));
    EXPECT_EQ(angle.asRadians(), 2);
}

IN_HOST(ParsingTest, ReadsNumbersLettersAndVersions) {
    // The hyphen in "1-1/2" joins whole and fraction and does not subtract, and a unit after the
    // number is ignored.
    const std::pair<const char*, double> numbers[] = {
        {"-1 1/2", -1.5}, {"1-1/2", 1.5}, {"3/4", 0.75}, {"1,000.5 mm", 1000.5}};
    for (const auto& [text, value] : numbers) {
        double number = 0;
        EXPECT_TRUE(parseStringToNumber(text, number)) << text;
        EXPECT_EQ(number, value) << text;
    }

    // 702 is 26 + 26 * 26, the count of labels with one or two letters; indexes start at 0. The
    // blanks around each label must be skipped.
    for (long long index = 0; index < 702; ++index) {
        long long read = -1;
        EXPECT_TRUE(parseStringToLabelAlpha(" " + formatLabelAlpha(index, true) + " ", read));
        EXPECT_EQ(read, index);
    }
    long long index = -1;
    for (const char* text : {"A1", "", "é"}) EXPECT_FALSE(parseStringToLabelAlpha(text, index)) << text;
    EXPECT_EQ(index, -1);
    // A label too long for the index is accepted and stops at the largest value, whereas an
    // overflowing number is refused.
    EXPECT_TRUE(parseStringToLabelAlpha(std::string(1000, 'z'), index));
    EXPECT_EQ(index, std::numeric_limits<long long>::max());

    // Each further part multiplies by 100: 9.0.2 is 9 * 10000 + 0 * 100 + 2, but 10.1 has two
    // parts and is 10 * 100 + 1. "9" and the empty text give 0, and overflow stops at the largest
    // int.
    const std::pair<const char*, int> versions[] = {
        {"9.0.2", 90002}, {"8.0.0", 80000}, {"10.1", 1001},
        {"9", 0},         {"", 0},          {"99999999999999999999.1.1.1", std::numeric_limits<int>::max()}};
    for (const auto& [text, number] : versions) EXPECT_EQ(versionAsNumber(text), number) << text;
}

}  // namespace kel::dv
