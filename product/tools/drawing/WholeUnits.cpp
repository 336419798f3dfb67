/*
 * Rounds page lengths to whole input units of the real world, and moves the end of a line to match
 * without changing its direction.
 */
#include "product/tools/drawing/WholeUnits.h"

#include "foundation/numbers/Numbers.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/units/UnitConversion.h"

namespace kel::dv {

using plugin::ArtboardPoint;

double inWholeUnits(double length, double scale) {
    const UnitType unit = userSettings().units->input()->units();
    // With inches and a scale of 0.5, 100 points are 2.78 inches, which become 3 and then 108
    // points.
    const auto units = static_cast<double>(utils::round(convertPointsToUnits(length, unit) / scale));
    return convertUnitsToPoints(units, unit) * scale;
}

ArtboardPoint atWholeUnits(const ArtboardPoint& from, const ArtboardPoint& to, double scale) {
    return from.move(inWholeUnits(from | to, scale), from ^ to);
}

}  // namespace kel::dv
