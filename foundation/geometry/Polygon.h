#pragma once

namespace kel::geo {

/// Tests whether a point lies in a closed polygon, by the even-odd rule. The left and top edges count as inside, the
/// right and bottom edges do not.
template <class Point>
constexpr bool insidePolygon(const Point& point, const Point* corners, unsigned int count) {
    bool inside = false;
    for (unsigned int i = 0; i < count; ++i) {
        const Point& from = corners[i];
        const Point& to = corners[i == 0 ? count - 1 : i - 1];
        if ((point.y < from.y) == (point.y < to.y)) continue;
        if (from.x + (to.x - from.x) * (point.y - from.y) / (to.y - from.y) > point.x) inside = !inside;
    }
    return inside;
}

}  // namespace kel::geo
