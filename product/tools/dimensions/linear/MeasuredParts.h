#pragma once

#include "product/tools/base/DimensionType.h"
#include "product/tools/base/DrawRequest.h"

namespace kel::dv {

/// Gives each click of a row what it means. Parts that touch share corners, and signs, such as the lines that tell how
/// a door opens, run into these. At such a corner, a click means the first of the following that there is, and of
/// several the likeliest hit:
///
/// 1. a part that also has a corner at the click before or after it. An open line counts only if one of its straight
///    sides leads there: others are mostly signs, which run from corner to corner;
/// 2. an open line without an arc and with more than three anchors that also has a corner there, such as stairs in
///    section;
/// 3. if one end of the row has neither: a part with a corner at both ends, as under 1. Both ends then mean it;
/// 4. a single line, also beneath a shape, that leads from end to end of the row; or to the click before or after it,
///    unless that click already means something other than a single line;
/// 5. if any click means one of these: what has a straight side that starts at the corner and runs the way that is
///    measured, as the wall beyond a door does. But a single line on top that leads away square to the row is meant
///    itself if a shape at that corner has a shorter side along it, as a wardrobe at a partition has;
/// 6. what lies on top.
DrawRequest withMeasuredParts(const DrawRequest&, DimensionType);

}  // namespace kel::dv
