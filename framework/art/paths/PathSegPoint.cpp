/*
 * Tells whether a segment has extended handles, and turns a list of points round.
 */
#include "framework/art/paths/PathSegPoint.h"

#include <algorithm>
#include <utility>

namespace kel::plugin {

bool PathSegPoint::curved(const PathSegPoint& next) const {
    return !out.closeTo(anchor, 0.01) || !next.in.closeTo(next.anchor, 0.01);
}

std::vector<PathSegPoint> reversed(std::vector<PathSegPoint> points) {
    std::ranges::reverse(points);
    // What led to the next point now leads to the previous one.
    for (PathSegPoint& point : points) std::swap(point.in, point.out);
    return points;
}

}  // namespace kel::plugin
