#pragma once

#include "product/tools/base/DimensionType.h"
#include "product/tools/base/DrawRequest.h"

namespace kel::dv {

/// Gives each click of a row what it means. `ClickedArt.h` decides that a click takes a corner, and not a line that
/// runs across it; here it is decided whose corner that is. Parts that touch share corners, and signs, such as the
/// lines that tell how a door opens, run into these.
///
/// Some art is never meant: art at another scale than what lies on top; a mere colour under a plan in single lines
/// (`isMereColor`); and a part that goes straight on there, while a single line on top leads away square to the row, as
/// a glazing bar does from its frame (`isFrame`). But a part with a side along that line stays, since the line may be
/// the leaf of a door.
///
/// - An open line is *aslant* if its straight sides at the corner lead neither along the row nor square to it, neither
///   level nor upright. An arc alone is not aslant.
/// - A *sign* is an open line that is aslant, or has an arc anywhere.
/// - A *part* has a corner at two clicks, and is no single line. An open line counts only if it has no arc, and if it
///   is not aslant at both, or a side leads straight from the one to the other, as that of a dart does.
/// - An *addition* is such an open line if no side of it leads straight from any click of the row to another: it leaves
///   a part and only comes back to it, as the outline of a terrace does at its house.
/// - A *door* has its hinge at one click and its lock at the click beside it. Its leaf has a corner at the hinge. Its
///   swing is a sign, and leads in one segment from the lock to another anchor of the leaf.
///
/// A click means the first of these that there is, and of several the likeliest hit. By the rules 1 and 2, it means an
/// addition only if nothing else suits the same rule.
///
/// What leads along the row:
///
/// 1. `isPartOfBothEnds`: at an end of the row, a part with a corner at both ends; unless at both ends some part leads
///    to the click beside it;
/// 2. `leadsToNext`: a part that also has a corner at the click before or after it; or a single line that leads there,
///    unless a part leads from there to the click beyond;
/// 3. `isLineFromEndToEnd`: a single line from end to end of the row, unless it only carries things, as the ground does
///    houses: on one side of it something stands at both ends of the row and between them, and no wall meets it. A beam
///    on supports does so too: at both ends, a shape without a side along the row lies on top.
///
/// What stands across the row:
///
/// 4. `isDivision`: if any click means something by the rules 1 to 3: a single line, not beneath a shape, that leads
///    square to the row and straight across a closed path that some click means. But not where an opening ends at it:
///    between this click and one beside it lies a door, one and the same art, or two lines that are alike, as jambs
///    are, and do not lead along the row. Where the path has a corner or a division at both, there is no opening;
/// 5. `isLineAcross`: if none does: as under 9;
/// 6. `runsAsMeasured`: what has a straight side along the row, as the wall beyond a door does; but no line beneath a
///    shape, and no furniture: a shape with a shorter side along a single line that leads away square to the row. If
///    that line lies beneath a shape, the shape is furniture only where some click already means a single line;
/// 7. `isBesideFurniture`: that single line.
///
/// Where no click means anything by the rules 1 to 3, the rules 5 to 7 hold for the whole row or not at all: only if
/// every click finds something by them, and the row measures no door.
///
/// The rest:
///
/// 8. `isLeafOfDoor`: the leaf of a door, if the click at its swing has hit nothing else;
/// 9. `isLineAcross`: a single line square to the row that lies on top, or beneath nothing but its own signs: aslant
///    lines with another anchor on it, as those that tell how a door is hung;
/// 10. what lies on top.
DrawRequest withMeasuredParts(const DrawRequest&, DimensionType);

}  // namespace kel::dv
