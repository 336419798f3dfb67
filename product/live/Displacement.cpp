/*
 * Compares two boxes corner by corner to tell how far something has moved, and tells a move from a
 * change of size.
 */
#include "product/live/Displacement.h"

#include "foundation/numbers/Numbers.h"

namespace kel::dv {

using plugin::ArtboardPoint;

ArtboardPoint displacement(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to) {
    constexpr double equal = 1e-6;
    ArtboardPoint farthest;
    double distance = -1;
    for (const ArtboardPoint way : {to.bottomLeft() - from.bottomLeft(), to.bottomRight() - from.bottomRight(),
                                    to.topRight() - from.topRight(), to.topLeft() - from.topLeft()}) {
        const double length = ArtboardPoint() | way;
        // The first corner passes since -1 is below any length. Later ones must be longer by 1e-6,
        // so a plain move yields the way of the lower left corner.
        if (length < distance + equal) continue;
        farthest = way;
        distance = length;
    }
    return farthest;
}

ArtboardPoint movedBy(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to) {
    constexpr double tolerance = 0.1;
    const bool whole = utils::equalWithinTol(from.size.width, to.size.width, tolerance) &&
                       utils::equalWithinTol(from.size.height, to.size.height, tolerance);
    // A resized box gives zero, just like one at rest.
    return whole ? displacement(from, to) : ArtboardPoint();
}

}  // namespace kel::dv
