/*
 * Counts how a segment passes the level of a point on its left, in halves. The curve is cut in two
 * until a piece lies clear of the point or is as good as straight; then its chord gives the count,
 * and the counts of the pieces add up.
 */
#include "framework/art/paths/CurveWinding.h"

#include "framework/art/paths/Hull.h"

#include <algorithm>
#include <cmath>

namespace kel::plugin {

namespace {

int halfCrossings(const ArtboardPoint& point, const ArtboardPoint& p, const ArtboardPoint& q) {
    if (p.y == q.y || !utils::inRange(point.y, p.y, q.y)) return 0;
    // An end on the level gives 1 or -1: two segments going on downwards add up to 2, while a turn
    // back up cancels to 0.
    const int weight = (p.y < q.y ? 2 : -2) / (point.y == p.y || point.y == q.y ? 2 : 1);
    if (point.x < std::min(p.x, q.x)) return 0;
    if (point.x > std::max(p.x, q.x)) return weight;
    // Compares with the chord's x at that level: from (0, 0) to (10, 10) it is 5 at y = 5, so x =
    // 8 counts and x = 5 does not.
    return point.x > (point.y - q.y) * (p.x - q.x) / (p.y - q.y) + q.x ? weight : 0;
}

/// Whether the control points lie in order along the line between the ends, and on it.
bool isFlat(const Bezier& curve, double tolerance) {
    const ArtboardPoint &p0 = curve.startPoint(), &p3 = curve.endPoint();
    // The ends must differ, or this divides by 0; the caller checks that first.
    const ArtboardPoint along = (p3 - p0) / (p0 | p3);
    const double start = along.dotProduct(p0), first = along.dotProduct(curve.startOutPoint()),
                 second = along.dotProduct(curve.endInPoint()), end = along.dotProduct(p3);
    if (!(start < first && first < second && second < end)) return false;
    const ArtboardPoint across(-along.y, along.x);
    return std::abs(across.dotProduct(curve.startOutPoint() - p3)) < tolerance &&
           std::abs(across.dotProduct(curve.endInPoint() - p3)) < tolerance;
}

int halfCrossings(const ArtboardPoint& point, const Bezier& curve, int depth) {
    constexpr int deepest = 40;
    const ArtboardPoint &p0 = curve.startPoint(), &p3 = curve.endPoint();
    const auto [left, right, top, bottom] = Hull(curve);
    if (point.y < top || point.y > bottom || point.x < left) return 0;
    const bool retracted = p0 == curve.startOutPoint() && p3 == curve.endInPoint();
    // With the whole box to the left, only the levels of the ends matter, however the curve winds
    // between them.
    if (point.x > right || depth >= deepest || retracted) return halfCrossings(point, p0, p3);

    // Grows with the coordinates: sides at 100, 200, 100 and 200 give 0.000015.
    const double tolerance = (std::abs(left) + std::abs(right) + std::abs(top) + std::abs(bottom)) / 4e7;
    if (tolerance == 0) return 0;
    const bool isPoint = right - left < tolerance && bottom - top < tolerance;
    if (p0 == p3 && isPoint) return 0;
    if (p0 != p3 && isFlat(curve, tolerance)) return halfCrossings(point, p0, p3);
    const auto [first, second] = curve.halves();
    return halfCrossings(point, first, depth + 1) + halfCrossings(point, second, depth + 1);
}

}  // namespace

int halfCrossingsLeftOf(const ArtboardPoint& point, const Bezier& segment) { return halfCrossings(point, segment, 0); }

}  // namespace kel::plugin
