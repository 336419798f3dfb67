#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::dv {

/// Where a line ends that is as long as a whole number of the units for input, in reality.
plugin::ArtboardPoint atWholeUnits(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, double scale);

}  // namespace kel::dv
