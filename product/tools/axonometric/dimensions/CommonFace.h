#pragma once

#include "product/axonometric/FacePlane.h"
#include "product/tools/base/DimensionType.h"
#include "product/tools/base/DrawRequest.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// The face on which the first two clicks both lie, so that a dimension between them tells a true length there. Each
/// click moves over to what it measures there. There are at least two, and they hit outlines.
///
/// Of several faces, the first of these tells which:
/// 1. The dimension has a length there, and not 0.
/// 2. The two places belong together: things that lie there as a whole have a side in line, one plate lies under both,
///    or one can walk along edges from the one to the other, from corner to corner.
/// 3. More edges that meet at the clicks run along the face. At the far end of an edge they count twice.
/// 4. The way between the clicks runs along an axis of the face.
/// 5. One can walk there if edges may also end in the middle of others, as posts on a beam do.
///
/// A face is out if both clicks hit one drawn line and no way along edges joins them there. So is one that a click only
/// touches, unless a plate of that face lies under both.
std::optional<FacePlane> commonFace(std::vector<HitData>& clicks, DimensionType);

}  // namespace kel::dv
