#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::dv {

/// Rounds a length on the page so that its real-world length is a whole number of input units.
double inWholeUnits(double length, double scale);
/// Returns the end of the line after its length is rounded in that way.
plugin::ArtboardPoint atWholeUnits(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, double scale);

}  // namespace kel::dv
