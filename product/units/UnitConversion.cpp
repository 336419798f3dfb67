/*
 * Converts lengths and areas between units by way of points, 72 to the inch. All conversions rest
 * on the one factor from pointsPer, which areas use squared. The factors are constant except for
 * pixels, whose size is read from the user's preferences at each call, so a pixel value converts
 * differently once that preference changes.
 */
#include "product/units/UnitConversion.h"

#include "product/settings/UserSettings.h"

#include <cmath>

namespace kel::dv {

namespace {

double pointsPerPixel() {
    const PluginPrefs* prefs = userSettings().prefs.get();
    // Without preferences a pixel is a point. At 144 pixels per inch it is half a point.
    const double pixelsPerInch = prefs ? prefs->pixelsPerInch() : 72;
    // Guards the division: zero, negative or non-finite settings also make a pixel one point.
    return pixelsPerInch > 0 && std::isfinite(pixelsPerInch) ? 72 / pixelsPerInch : 1;
}

double pointsPer(UnitType unit) {
    constexpr double inch = 72, millimeter = inch / 25.4, meter = 1000 * millimeter;
    switch (unit) {
        case UnitType::pixel:
            return pointsPerPixel();
        case UnitType::pica:
            return 12;
        case UnitType::millimeter:
            return millimeter;
        case UnitType::centimeter:
            return 10 * millimeter;
        case UnitType::meter:
            return meter;
        case UnitType::kilometer:
            return 1000 * meter;
        case UnitType::mil:
        case UnitType::thousandth:
            return inch / 1000;
        case UnitType::inch:
            return inch;
        // Both count in feet; they differ in how they are written, not in size.
        case UnitType::feetAndInches:
        case UnitType::decimalFeet:
            return 12 * inch;
        case UnitType::yard:
            return 36 * inch;
        case UnitType::mile:
            return 63360 * inch;
        case UnitType::nauticalMile:
            return 1852 * meter;
        case UnitType::shaku:
            return meter * 10 / 33;
        // Points, no unit and unlisted units pass through unchanged.
        default:
            return 1;
    }
}

double square(double x) { return x * x; }

}  // namespace

double convertUnitsToPoints(double value, UnitType unit) { return value * pointsPer(unit); }
double convertPointsToUnits(double points, UnitType unit) { return points / pointsPer(unit); }
double convertUnitsToUnits(double value, UnitType from, UnitType to) {
    // The same unit skips the way through points, so the value comes back without rounding errors.
    return from == to ? value : convertPointsToUnits(convertUnitsToPoints(value, from), to);
}

// One square inch is 72 * 72, or 5184 square points.
double convertSqUnitsToSqPoints(double value, UnitType unit) { return value * square(pointsPer(unit)); }
double convertSqPointsToSqUnits(double value, UnitType unit) { return value / square(pointsPer(unit)); }
double convertSqUnitsToSqUnits(double value, UnitType from, UnitType to) {
    return from == to ? value : convertSqPointsToSqUnits(convertSqUnitsToSqPoints(value, from), to);
}

}  // namespace kel::dv
