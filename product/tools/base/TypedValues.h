#pragma once

#include "foundation/geometry/Angle.h"

#include <string>

namespace kel::dv {

// What the fields in the dialogs of tools show and take. Lengths are in points here, and in the units for input there.
std::string shownLength(double points);
std::string shownAngle(const geo::Angle&);

// 0 for a text that is no value.
double typedLength(const std::string& text);
geo::Angle typedAngle(const std::string& text);

}  // namespace kel::dv
