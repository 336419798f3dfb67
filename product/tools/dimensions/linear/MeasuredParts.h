#pragma once

#include "product/tools/base/DimensionType.h"
#include "product/tools/base/DrawRequest.h"

namespace kel::dv {

/// Gives each click of a row what it means. `ClickedArt.h` decides that a click takes a corner, and not a line that
/// runs across it; here it is decided whose corner that is. Parts that touch share corners, and signs, such as the
/// lines that tell how a door opens, run into these. At such a corner, a click means the first of the following that
/// there is, and of several the likeliest hit:
///
/// 1. `isPartToNext`: a part that also has a corner at the click before or after it. An open line counts only if one
///    of its straight sides leads there: others are mostly signs, which run from corner to corner;
/// 2. `isSectionToNext`: an open line without an arc and with more than three anchors that also has a corner there,
///    such as stairs in section;
/// 3. `choosePartOfBothEnds`: if one end of the row has neither: a part with a corner at both ends, as under 1. Both
///    ends then mean it;
/// 4. `isLineFromEndToEnd`: a single line, also beneath a shape, that leads from end to end of the row; but not if it
///    only carries shapes, as the ground does houses: on one side of it, a shape has a corner at both ends of the row
///    and something has one at a click between them, and no wall meets it;
/// 5. `isLineToNext`: a single line, also beneath a shape, that leads to the click before or after it, unless that
///    click already means something other than a single line;
/// 6. `isDivision`: a division of what the row measures: a single line, not beneath a shape, that leads square to the
///    row and straight across a closed path that some click means already, from its outline to its outline;
/// 7. `runsAsMeasured`: if any click means one of these: what has a straight side that starts at the corner and runs
///    the way that is measured, as the wall beyond a door does. But no shape beside a partition: a single line that
///    leads away square to the row, and along which the shape has a shorter side. A line beneath a shape counts as a
///    partition only if some click already means a single line;
/// 8. `isPartition`: if any click means one of these: that partition;
/// 9. what lies on top.
///
/// Where a click would mean a part, a single line on top that leads straight across this to its other side is meant
/// itself, as a glazing bar is (`isBarAcross`). But the part is meant at its real corners, such as the eaves of a
/// gable, and where it has a side along the line, which may then be the leaf of a door.
DrawRequest withMeasuredParts(const DrawRequest&, DimensionType);

}  // namespace kel::dv
