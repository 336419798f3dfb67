/*
 * Checks how lengths in points become text: unit conversion, precisions and their decimals,
 * patterns, numbers with units, angles, label numbers and whole dimensions. A precision is the
 * denominator of the smallest fraction shown, and decimal output takes its number of places from
 * the same value. Most cases are table rows that pair inputs with the exact text. Number format,
 * resolution, language and dimension style come from the preferences and settings of the running
 * plugin, so a test that changes them affects the expectations after it.
 */
#include "product/app/Plugin.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/units/DimensionText.h"
#include "product/units/Formatting.h"
#include "product/units/LabelNumbering.h"
#include "product/units/Precision.h"
#include "product/units/UnitConversion.h"
#include "tests/product/ProductTest.h"

#include <limits>

namespace kel::dv {

using enum UnitType;
using enum UnitLengthType;
using enum PrecisionType;
using enum ValueFormatType;
using enum FormattingDimType;

struct FormattingTest : ProductTest {};

IN_HOST(FormattingTest, ConvertsUnits) {
    // The length of one unit in points. Unknown codes such as 3 and 0x8000 count as points, and
    // feetAndInches measures in feet, 12 times 72.
    const std::pair<UnitType, double> points[] = {{none, 1},
                                                  {UnitType{3}, 1},
                                                  {UnitType{0x8000}, 1},
                                                  {point, 1},
                                                  {pixel, 1},
                                                  {pica, 12},
                                                  {millimeter, 2.834645669291339},
                                                  {centimeter, 28.34645669291339},
                                                  {meter, 2834.645669291339},
                                                  {kilometer, 2834645.669291339},
                                                  {mil, 0.072},
                                                  {thousandth, 0.072},
                                                  {inch, 72},
                                                  {feetAndInches, 864},
                                                  {decimalFeet, 864},
                                                  {yard, 2592},
                                                  {mile, 4561920},
                                                  {nauticalMile, 5249763.779527559},
                                                  {shaku, 858.9835361488905}};
    for (const auto& [unit, length] : points) {
        // Dividing by the expected length makes the tolerance relative; an absolute 1e-14 would be
        // out of reach for a mile of 4561920 points.
        EXPECT_NEAR(convertUnitsToPoints(1, unit) / length, 1, 1e-14) << static_cast<int>(unit);
        EXPECT_NEAR(convertPointsToUnits(3 * length, unit), 3, 1e-14);
        // Areas use the factor twice and keep a negative sign.
        EXPECT_NEAR(convertSqUnitsToSqPoints(-2, unit) / length / length, -2, 1e-13);
        EXPECT_NEAR(convertSqPointsToSqUnits(-2 * length * length, unit), -2, 1e-13);
    }
    // A pixel is 72 divided by the resolution, here 72 / 144 = 0.5. Zero or a negative resolution
    // is ignored and a pixel is one point again.
    prefs().setPixelsPerInch(144);
    EXPECT_EQ(convertUnitsToPoints(1, pixel), 0.5);
    for (const double useless : {0.0, -72.0}) {
        prefs().setPixelsPerInch(useless);
        EXPECT_EQ(convertUnitsToPoints(1, pixel), 1);
    }
}

IN_HOST(FormattingTest, KnowsPrecisions) {
    // A denominator goes up to the next power of two, so 3 gives 4 and 17 gives 32. The sign is
    // ignored and values below 1 give 1. Above 32, for zero and for no number at all, the finest
    // precision 32 is used.
    const std::pair<double, int> denominators[] = {{0.5, 1}, {1, 1},   {3, 4},
                                                   {-8, 8},  {16, 16}, {17, 32},
                                                   {64, 32}, {0, 32},  {std::numeric_limits<double>::quiet_NaN(), 32}};
    for (const auto& [denominator, code] : denominators) {
        EXPECT_EQ(precisionForDenominator(denominator), PrecisionType{code}) << denominator;
    }
    // One thirty-second is 0.03125, which needs five places. A code that is no precision gets
    // none.
    EXPECT_EQ(decimalPlacesForPrecision(thirtySecond), 5);
    EXPECT_EQ(decimalPlacesForPrecision(PrecisionType{12}), 0);

    // The places after the last decimal separator set the precision, doubling with each: one gives
    // 2, three give 8, and seven stop at 32. Trailing text does not count. A comma is no decimal
    // separator at first, so "12,25" has no places until the number format changes below.
    const std::pair<const char*, int> texts[] = {{"12.5", 2},    {"12.125 mm", 8}, {"3.", 1},
                                                 {"1.5.123", 8}, {"12,25", 1},     {"0.1234567", 32}};
    for (const auto& [text, code] : texts) EXPECT_EQ(precisionForDecimals(text), PrecisionType{code}) << text;
    prefs().setNumberFormat(PluginPrefs::dotComma);
    EXPECT_EQ(precisionForDecimals("12,25"), quarter);
}

IN_HOST(FormattingTest, TellsItsPatterns) {
    // The slots are filled in order: feet or picas, then inches or points, then numerator and
    // denominator. Millimetres show decimals even when a fraction is asked for, and precision 1
    // drops the fraction slots.
    const struct {
        UnitType unit;
        UnitLengthType length;
        PrecisionType precision;
        ValueFormatType format;
        FormattingDimType dim;
        bool labelled;
        const char* pattern;
    } cases[] = {
        {millimeter, commonLabel, quarter, decimal, length, true, "%.2lf mm"},
        {millimeter, shortLabel, half, fractional, area, true, "%.1lf sq mm"},
        {millimeter, commonLabel, quarter, decimal, length, false, "%.2lf"},
        {none, commonLabel, half, fractional, length, true, "%lld %lld/%lld"},
        {pica, commonLabel, quarter, decimal, area, true, "%lldp%.2lf"},
        {pica, commonLabel, quarter, decimal, length, false, "%lld %.2lf"},
        {inch, shortLabel, PrecisionType{1}, fractional, length, true, "%lld\""},
        {feetAndInches, commonLabel, quarter, decimal, area, true, "%lld ft %.2lf in sq"},
        {feetAndInches, commonLabel, quarter, decimal, length, false, "%lld %.2lf"},
        {feetAndInches, commonLabel, half, fractional, length, true, "%lld ft - %lld %lld/%lld in"},
        {feetAndInches, shortLabel, half, fractional, length, true, "%lld'-%lld %lld/%lld\""},
    };
    for (const auto& c : cases)
        EXPECT_EQ(formatterStringForUnitType(c.unit, c.length, c.precision, c.format, c.dim, c.labelled), c.pattern);
}

IN_HOST(FormattingTest, ShowsValues) {
    // Small enough to round to zero at any precision, which shows that a negative value then loses
    // its minus sign.
    constexpr double tiny = 1e-9;
    // Halves round away from zero, also where the stored binary value is slightly below: 2.675
    // gives 2.68. In two-part units the remainder is turned into the smaller unit, for lengths by
    // 12 and for areas by 144, so 5.25 feet are 5 ft 3 in but 5.25 square feet are 5 ft 36 in. A
    // part that rounds up to a full unit is carried: 5.999 feet leave 11.99 inches, which become
    // 12 and so 6'-0".
    const struct {
        double value;
        UnitType unit;
        UnitLengthType length;
        PrecisionType precision;
        ValueFormatType format;
        FormattingDimType dim;
        bool labelled;
        const char* text;
    } cases[] = {
        {12.5, millimeter, commonLabel, quarter, decimal, length, true, "12.50 mm"},
        {12.5, millimeter, shortLabel, quarter, fractional, length, true, "12.50 mm"},
        {12.5, millimeter, longLabel, whole, decimal, length, true, "13 millimeter"},
        {12.5, millimeter, commonLabel, quarter, decimal, length, false, "12.50"},
        {12.5, millimeter, commonLabel, half, decimal, area, true, "12.5 sq mm"},
        {12.5, millimeter, longLabel, half, decimal, area, true, "12.5 square millimeter"},
        {-tiny, millimeter, commonLabel, quarter, decimal, length, true, "0.00 mm"},
        {-1234.5, none, commonLabel, half, decimal, length, true, "-1,234.5"},
        {1e30, none, commonLabel, whole, decimal, length, true, "1,000,000,000,000,000,019,884,624,838,656"},
        {2.675, UnitType{3}, commonLabel, quarter, decimal, area, true, "2.68"},
        {0.375 * 25.4, millimeter, commonLabel, quarter, decimal, length, true, "9.53 mm"},

        {0.5, inch, commonLabel, half, fractional, length, true, "1/2 in"},
        {-0.5, inch, commonLabel, half, fractional, length, true, "-1/2 in"},
        {-3.25, inch, shortLabel, eighth, fractional, length, true, "-3 1/4\""},
        {0.97, inch, commonLabel, eighth, fractional, length, true, "1 in"},
        {-tiny, inch, commonLabel, eighth, fractional, length, true, "0 in"},
        {2.5, inch, shortLabel, half, fractional, area, true, "2 1/2\" sq"},
        {0.5, none, commonLabel, half, fractional, length, true, "1/2"},
        {1e30, inch, commonLabel, half, fractional, length, false, "1,000,000,000,000,000,019,884,624,838,656"},

        {5.25, feetAndInches, commonLabel, quarter, decimal, length, true, "5 ft 3.00 in"},
        {5.25, feetAndInches, shortLabel, quarter, decimal, length, true, "5' 3.00\""},
        {5.25, feetAndInches, longLabel, quarter, decimal, length, true, "5 foot 3.00 inch"},
        {5.25, feetAndInches, commonLabel, quarter, decimal, length, false, "5 3.00"},
        {5.25, feetAndInches, commonLabel, quarter, decimal, area, true, "5 ft 36.00 in sq"},
        {-0.25, feetAndInches, commonLabel, quarter, decimal, length, true, "-3.00 in"},
        {0.9999, feetAndInches, commonLabel, quarter, decimal, length, true, "1 ft 0.00 in"},
        {1234567, feetAndInches, commonLabel, quarter, decimal, length, true, "1,234,567 ft 0.00 in"},
        {-5.2917, feetAndInches, shortLabel, half, fractional, length, true, "-5'-3 1/2\""},
        {5.2917, feetAndInches, commonLabel, half, fractional, length, true, "5 ft - 3 1/2 in"},
        {5.999, feetAndInches, shortLabel, half, fractional, length, true, "6'-0\""},
        {11.97 / 12, feetAndInches, shortLabel, eighth, fractional, length, true, "1'-0\""},
        {0.5 / 12, feetAndInches, shortLabel, half, fractional, length, true, "1/2\""},
        {5.5 / 12, feetAndInches, shortLabel, half, fractional, length, false, "5 1/2"},

        {1.5, pica, commonLabel, quarter, decimal, length, true, "1p6.00"},
        {1.5, pica, longLabel, quarter, decimal, length, true, "1pica6.00"},
        {1.5, pica, commonLabel, quarter, decimal, length, false, "1 6.00"},
        {1.5, pica, commonLabel, quarter, decimal, area, true, "1p72.00 sq"},
        {1.99999, pica, commonLabel, quarter, decimal, length, true, "2p0.00"},
        {-0.5, pica, commonLabel, quarter, decimal, length, true, "-0p6.00"},
        {-tiny, pica, commonLabel, quarter, decimal, length, true, "0p0.00"},
    };
    // Zero feet are left out, so -0.25 feet show as -3.00 in, while zero picas stay, as in
    // -0p6.00. With feet and fractional inches, a minus sign is repeated before the inches.
    for (const auto& c : cases) {
        EXPECT_EQ(formatNumber(c.value, c.unit, c.length, c.precision, c.format, c.dim, c.labelled), c.text);
    }
    for (const UnitType unit : {none, inch, feetAndInches, pica}) {
        // The largest double has 309 digits before the point, so the text must not be cut to a
        // fixed short buffer. Infinity has to give a text as long.
        for (const double size : {std::numeric_limits<double>::infinity(), std::numeric_limits<double>::max()}) {
            EXPECT_GT(formatNumber(-size, unit, shortLabel, half, fractional, length, true).size(), 300);
        }
    }

    prefs().setNumberFormat(PluginPrefs::dotComma);
    EXPECT_EQ(formatNumber(1234.5, millimeter, commonLabel, quarter, decimal, length, true), "1.234,50 mm");
    // The format still has a comma for decimals; only the grouping point goes.
    prefs().setUseThousandsSeparator(false);
    EXPECT_EQ(formatNumber(1234.5, millimeter, commonLabel, quarter, decimal, length, true), "1234,50 mm");
}

IN_HOST(FormattingTest, NamesUnitsInTheLanguageOfTheirPanel) {
    // The language belongs to the settings of the units panel. With 9 the unit names come out in
    // Chinese, while the area mark after feet and inches stays "sq".
    Plugin::instance()->Dovunits()->settings()->setUnitsLanguage(9);
    EXPECT_EQ(formatNumber(2, millimeter, commonLabel, whole, decimal, area, true), "2 平方 毫米");
    EXPECT_EQ(formatNumber(2, feetAndInches, commonLabel, whole, decimal, area, true), "2 英尺 0 英寸 sq");
}

IN_HOST(FormattingTest, ShowsAngles) {
    EXPECT_EQ(formatAngle(geo::Angle(45, geo::Angle::degrees), geo::Angle::degrees, quarter), "45.00°");
    // The tiny shortfall below 22.5 is taken as rounding noise, so the angle still goes up to 23.
    EXPECT_EQ(formatAngle(geo::Angle(22.4999999999, geo::Angle::degrees), geo::Angle::degrees, whole), "23°");
    EXPECT_EQ(formatAngle(geo::Angle(-1234.5, geo::Angle::degrees), geo::Angle::degrees, half), "-1,234.5°");
    // Pi / 4 is 0.7854, and an eighth stands for three places.
    EXPECT_EQ(formatAngle(geo::Angle::Pi() / 4, geo::Angle::radians, eighth), "0.785 rad");
    // Turns have no text form here, so the result is empty.
    EXPECT_EQ(formatAngle(geo::Angle::Pi(), geo::Angle::turns, eighth), "");
}

IN_HOST(FormattingTest, NumbersLabels) {
    // Counts like spreadsheet columns: 26 gives AA, 52 gives BA and 701 ZZ, after which 702 begins
    // again at AA. Without rollover only one letter is used, so 27 gives B. A negative index gives
    // A.
    const std::tuple<long long, bool, const char*> letters[] = {{0, true, "A"},    {25, true, "Z"},  {26, true, "AA"},
                                                                {27, true, "AB"},  {52, true, "BA"}, {701, true, "ZZ"},
                                                                {702, true, "AA"}, {27, false, "B"}, {-1, true, "A"}};
    for (const auto& [index, rollover, text] : letters) EXPECT_EQ(formatLabelAlpha(index, rollover), text);

    // The width counts digits alone, so the minus sign comes on top of the three. Without padding
    // it has no effect.
    EXPECT_EQ(formatLabelNumber(7, true, 3), "007");
    EXPECT_EQ(formatLabelNumber(-7, true, 3), "-007");
    EXPECT_EQ(formatLabelNumber(7, false, 3), "7");
    EXPECT_EQ(formatLabelNumber(0, false, 0), "0");
    // A huge width is cut so that the text stays at 255 characters.
    EXPECT_EQ(formatLabelNumber(7, true, std::numeric_limits<int>::max()).size(), 255);
}

IN_HOST(FormattingTest, ShowsDimensions) {
    // A reference into the plugin's settings, so the changes below also reach the two functions
    // that take no style.
    DimensionStyle& style = *Plugin::instance()->Radodedavuruz()->settings()->style();
    const UnitsStyle millimeters(millimeter, commonLabel, decimal, half, ""),
        inches(inch, shortLabel, fractional, half, "");
    style.setUnits(&millimeters);
    style.setLowerUnits(&inches);
    // The 72 points are 25.4 mm, and dividing by the scale of 0.1 gives 254. The lower units are
    // set but not shown until dual units are on.
    EXPECT_EQ(formatDimension(72, 0.1, style), "254.0 mm");

    style.setDualUnits(true);
    style.setUpperUnitsAppendTolerance(true);
    style.setUpperUnitsToleranceValue("0.5");
    style.setUpperUnitsAddReferenceParens(true);
    style.setLowerUnitsAppendLabels(false);
    // At full scale 36 points are 12.7 mm or half an inch. The parentheses enclose label and
    // tolerance, and the lower line follows a line break without its inch mark.
    EXPECT_EQ(formatDimension(36, 1, style), "(12.7 mm ±0.5)\n1/2");

    // This style is the current one.
    EXPECT_EQ(formatUpperDimension(36, 1), "(12.7 mm ±0.5)");
    EXPECT_EQ(formatLowerDimension(36, 1), "1/2");
    // Halving the scale doubles both lengths, but the tolerance is fixed text and stays at 0.5.
    EXPECT_EQ(formatDimension(36, 0.5), "(25.4 mm ±0.5)\n1");
}

}  // namespace kel::dv
