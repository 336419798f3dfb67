#pragma once

#include "product/axonometric/FacePlane.h"
#include "product/tools/base/DimensionType.h"
#include "product/tools/base/DrawRequest.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// The face on which the first two clicks both lie, so that a dimension between them tells a true length there. Each
/// click moves over to what it measures there. There are at least two, and they hit outlines.
std::optional<FacePlane> commonFace(std::vector<HitData>& clicks, DimensionType);

}  // namespace kel::dv
