#include "product/settings/panels/DovguidesSettings.h"

#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/units/UnitConversion.h"

#include <algorithm>
#include <iterator>

namespace kel::dv {

namespace {

/// Null before the settings are loaded.
const UnitsStyle* rulerUnits() {
    const DovunitsSettings* units = userSettings().units.get();
    return units ? units->ruler() : nullptr;
}

}  // namespace

double DovguidesSettings::gridSpacing() const {
    constexpr double inch = 72;
    const UnitsStyle* ruler = rulerUnits();
    switch (ruler ? ruler->units() : UnitType::inch) {
        case UnitType::millimeter:
        case UnitType::centimeter:
            return convertUnitsToPoints(50, UnitType::millimeter);
        case UnitType::meter:
        case UnitType::kilometer:
        case UnitType::shaku:
            return convertUnitsToPoints(100, UnitType::millimeter);
        case UnitType::pixel:
            return inch / convertUnitsToPoints(1, UnitType::pixel);
        case UnitType::mil:
        case UnitType::thousandth:
            return inch / 2;
        default:
            return inch;
    }
}

int DovguidesSettings::gridSubdivisions() const {
    struct Row {
        PrecisionType precision;
        int fractions, points, others;
    };
    static constexpr Row rows[] = {{PrecisionType::whole, 1, 1, 1},        {PrecisionType::half, 2, 3, 2},
                                   {PrecisionType::quarter, 4, 6, 5},      {PrecisionType::eighth, 8, 12, 10},
                                   {PrecisionType::sixteenth, 16, 24, 20}, {PrecisionType::thirtySecond, 32, 48, 40}};

    const UnitsStyle* ruler = rulerUnits();
    const auto row = ruler ? std::ranges::find(rows, ruler->precision(), &Row::precision) : std::end(rows);
    if (row == std::end(rows)) return 10;
    if (ruler->isAmerican() && ruler->valueFormat() == ValueFormatType::fractional) return row->fractions;
    const UnitType unit = ruler->units();
    const bool isTypographic = unit == UnitType::pixel || unit == UnitType::point || unit == UnitType::pica;
    return isTypographic ? row->points : row->others;
}

}  // namespace kel::dv
