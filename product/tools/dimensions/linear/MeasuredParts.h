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
/// 4. a single line, also beneath a shape, that leads from end to end of the row; but not if it only carries shapes, as
///    the ground does houses: at both its ends a shape has a corner too, and no wall meets it;
/// 5. a single line, also beneath a shape, that leads to the click before or after it, unless that click already means
///    something other than a single line;
/// 6. if any click means one of these: what has a straight side that starts at the corner and runs the way that is
///    measured, as the wall beyond a door does. But no shape beside a partition: a single line that leads away square
///    to the row, and along which the shape has a shorter side. The line may lie on top; any other counts as a
///    partition only if some click already means a single line;
/// 7. if any click means one of these: that partition;
/// 8. what lies on top.
DrawRequest withMeasuredParts(const DrawRequest&, DimensionType);

}  // namespace kel::dv
