#pragma once

#include "product/tools/walls/geometry/WallOutline.h"

namespace kel::dv {

/// Takes away the run that a face or an end cap belongs to, and closes the outline. That works for a run with one free
/// end, and for one with two that carries a single branch. A wall's only run leaves an outline without points.
WallEdit removeRun(const WallOutline&, int segment);

}  // namespace kel::dv
