/*
 * Turns lengths into the number, unit and format that one side of a scale shows, and back from
 * typed text. Both ways in end with a single unit, and text() writes the number without it.
 */
#include "product/panels/scale/ScaleSide.h"

#include "product/styles/UnitsStyle.h"
#include "product/units/Formatting.h"
#include "product/units/Parsing.h"
#include "product/units/Precision.h"
#include "product/units/UnitConversion.h"

#include <cmath>

namespace kel::dv {

namespace {

ScaleSide inOneUnit(ScaleSide side) {
    if (side.unit != UnitType::feetAndInches) return side;
    // The value is converted before the unit is overwritten, because the conversion needs the old
    // unit.
    side.value = convertUnitsToUnits(side.value, side.unit, UnitType::inch);
    side.unit = UnitType::inch;
    return side;
}

}  // namespace

ScaleSide ScaleSide::of(double value, const UnitsStyle& style) {
    return inOneUnit({value, style.units(), style.precision(), style.valueFormat()});
}

ScaleSide ScaleSide::read(const std::string& text) {
    constexpr double least = 1e-5;
    ScaleSide side;
    if (!parseStringToUnits(text, UnitType::none, FormattingDimType::length, side.value, side.unit, side.precision,
                            side.format))
        return {};
    // Without this, -4 would fall below the least value and read as 1; now it reads as 4.
    side.value = std::abs(side.value);
    if (side.value < least) return {.unit = inOneUnit(side).unit};
    side = inOneUnit(side);
    // A third or a sixty-fourth must not become the nearest fraction that can be shown.
    if (!showsExactly(side.value, side.precision, side.format))
        return {side.value, side.unit, PrecisionType::thirtySecond, ValueFormatType::decimal};
    return side;
}

std::string ScaleSide::text() const {
    return formatNumber(value, UnitType::none, UnitLengthType::commonLabel, precision, format,
                        FormattingDimType::length, false);
}

}  // namespace kel::dv
