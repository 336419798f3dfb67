/*
 * Compares two positions of a box by its corners, either for the largest movement of one corner or
 * for a move of the box as a whole.
 */
#include "product/markup/Displacement.h"

namespace kel::dv {

using plugin::ArtboardPoint;

ArtboardPoint displacement(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to) {
    constexpr double equal = 1e-6;
    ArtboardPoint farthest;
    double distance = -1;
    for (const ArtboardPoint way : {to.bottomLeft() - from.bottomLeft(), to.bottomRight() - from.bottomRight(),
                                    to.topRight() - from.topRight(), to.topLeft() - from.topLeft()}) {
        const double length = ArtboardPoint() | way;
        // A later corner must be farther by more than 1e-6, so of 5 and 5.0000001 the first stays.
        // The start at -1 lets even a length of 0 count.
        if (length < distance + equal) continue;
        farthest = way;
        distance = length;
    }
    return farthest;
}

std::optional<ArtboardPoint> wayOfBox(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to) {
    constexpr double tolerance = 0.1;
    const ArtboardPoint way = to.topLeft() - from.topLeft();
    return way.closeTo(to.bottomRight() - from.bottomRight(), tolerance) ? std::optional(way) : std::nullopt;
}

ArtboardPoint movedBy(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to) {
    return wayOfBox(from, to) ? displacement(from, to) : ArtboardPoint();
}

}  // namespace kel::dv
