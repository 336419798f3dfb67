#pragma once

#include "product/units/UnitType.h"

#include <string>

namespace kel::dv {

/// The label of a unit, in the language that the units panel is set to. Empty for no unit.
std::string stringForUnitType(UnitType, UnitLengthType, FormattingDimType);

}  // namespace kel::dv
