#pragma once

#include "product/units/UnitType.h"

namespace kel::dv {

// Everything is held in points, or square points. A value in no unit stays as it is.
double convertUnitsToPoints(double value, UnitType);
double convertPointsToUnits(double points, UnitType);
double convertUnitsToUnits(double value, UnitType from, UnitType to);

double convertSqUnitsToSqPoints(double value, UnitType);
double convertSqPointsToSqUnits(double value, UnitType);
double convertSqUnitsToSqUnits(double value, UnitType from, UnitType to);

}  // namespace kel::dv
