#pragma once

// The two patterns of copies. Each is one edit of the selected art, which does nothing if it would make more than a
// quarter of a million objects. Lengths are real-world lengths.

#include "foundation/geometry/Angle.h"

namespace kel::dv {

struct GridRepeat {
    /// One axis of the grid. The selection itself is the first piece.
    struct Axis {
        double count, spacing;
        /// Whether the copies go to the right, or down.
        bool forwards;
    };

    Axis columns, rows;
    /// If this is set, the spacing is the gap between the pieces, not the distance from one to the next.
    bool betweenEdges;
};

/// The centre of the selection lies on the circle at the lesser of the two angles, and the copies go counter-clockwise
/// from there to the other. Two angles of one direction, such as 15° and 375°, make a full turn.
struct CircleRepeat {
    double count;
    geo::Angle start, end;
    double radius;
    /// Each piece is turned by its angle.
    bool rotate;
};

void repeatSelection(const GridRepeat&);
void repeatSelection(CircleRepeat);

}  // namespace kel::dv
