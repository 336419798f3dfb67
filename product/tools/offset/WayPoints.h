#pragma once

#include "framework/art/paths/PathSegPoint.h"
#include "product/tools/offset/ParallelWay.h"

namespace kel::dv {

/// The points of the path that a way leads along. Beside an open path it is open, and may end where it starts.
std::vector<plugin::PathSegPoint> pointsAlong(const ParallelWay&, const Circuit&, const ParallelRing&);

}  // namespace kel::dv
