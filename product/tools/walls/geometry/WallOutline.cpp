/*
 * Answers questions about the shape of a wall, and translates between segments, numbered round the
 * outline, and the pairs of anchors that the record holds. Changes to the points affect the
 * numbering differently: setCorner leaves it alone, insertCorners shifts it in the outline only,
 * and eraseAnchors shifts it in outline and record together. Edits test their result with
 * keepsDirection and isTangled.
 */
#include "product/tools/walls/geometry/WallOutline.h"

#include "framework/art/paths/Bezier.h"
#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;
using plugin::cross;

namespace {

/// Walls may be a small fraction of a point thick, so this allows for rounding and no more.
constexpr double noLength = 1e-6;

double length(const ArtboardPoint& way) { return std::hypot(way.x, way.y); }

/// Whether the ends of one segment lie on different sides of the other's line.
bool straddles(const WallOutline& wall, int segment, int line) {
    const ArtboardPoint way = wall.way(line), &base = wall.anchor(line);
    const double start = cross(way, wall.anchor(segment) - base), end = cross(way, wall.anchor(segment + 1) - base);
    // A cross product is the distance from the line times the length of way, so the limit is
    // scaled to match. An end that merely touches the line does not count.
    return start * end < 0 && std::min(std::abs(start), std::abs(end)) > noLength * length(way);
}

}  // namespace

WallOutline WallOutline::straight(const ArtboardPoint& from, const ArtboardPoint& to, double thickness) {
    const ArtboardPoint left = ArtboardPoint::LengthAngle(thickness / 2, (from ^ to) + rightAngle);
    WallOutline wall{{{from + left, true}, {to + left, true}, {to - left, true}, {from - left, true}}, {}};
    wall.record.endCapArray() = {{0, 3}, {1, 2}};
    wall.record.addWallFaceArray({{0, 1}, {2, 3}});
    return wall;
}

const ArtboardPoint& WallOutline::anchor(int index) const {
    return points[static_cast<std::size_t>(wrapped(index))].anchor;
}

WallSegments::SegNumPair WallOutline::pair(int segment) const {
    return WallSegments::SegNumPair{wrapped(segment), wrapped(segment + 1)}.sorted();
}

int WallOutline::segmentOf(const WallSegments::SegNumPair& ends) const {
    // In a wall of four anchors, the pair 0 and 3 is segment 3, because 0 is followed by 1.
    return wrapped(ends.first + 1) == ends.second ? ends.first : ends.second;
}

bool WallOutline::isEndCap(int segment) const {
    return std::ranges::count(record.endCapArray(), pair(segment), &WallSegments::SegNumPair::sorted) > 0;
}

Angle WallOutline::turnOutwards() const {
    double clockwiseArea = 0;
    // Each product is twice the signed area of a triangle with its tip at anchor 0. Only the sign
    // of the sum matters.
    for (int i = 1; i < size(); ++i) clockwiseArea += cross(anchor(i) - anchor(0), way(i));
    return clockwiseArea < 0 ? -rightAngle : rightAngle;
}

ArtboardPoint WallOutline::nearestPoint(int segment, const ArtboardPoint& point) const {
    const auto start = static_cast<std::size_t>(segment), end = static_cast<std::size_t>(wrapped(segment + 1));
    const plugin::Cubic line = plugin::Bezier(points[start], points[end]).cubic();
    return line.at(line.nearestT(point));
}

int WallOutline::pressedSegment(const ArtboardPoint& press, int hit, double reach) const {
    const auto distance = [&](int segment) { return nearestPoint(segment, press) | press; };
    constexpr double rounding = 1e-4;
    int pressed = hit;
    // At a corner the face and the cap are equally near, and the margin lets the cap win. In all
    // other cases a segment has to be clearly nearer to take over, so a tie leaves the one that
    // was hit.
    for (int i = 0; i < size(); ++i)
        if (distance(i) < distance(pressed) + (isEndCap(i) && !isEndCap(pressed) ? rounding : -rounding)) pressed = i;
    if (isEndCap(pressed)) return pressed;
    const int before = wrapped(pressed - 1), after = wrapped(pressed + 1);
    // The nearer neighbour is tried first, so of two caps within reach the closer one is returned.
    for (const int end : distance(before) < distance(after) ? std::array{before, after} : std::array{after, before})
        if (isEndCap(end) && distance(end) <= reach) return end;
    return pressed;
}

bool WallOutline::isTangled() const {
    for (const WallSegments::Pairs& faces : record.wallGroupArray()) {
        for (std::size_t i = 0; i < faces.size(); ++i) {
            for (std::size_t j = 0; j < i; ++j) {
                const int one = segmentOf(faces[i]), other = segmentOf(faces[j]);
                if (straddles(*this, one, other) && straddles(*this, other, one)) return true;
            }
        }
    }
    return false;
}

void WallOutline::setCorner(int index, const ArtboardPoint& point) {
    points[static_cast<std::size_t>(wrapped(index))] = {point, true};
}

void WallOutline::insertCorners(int after, const std::vector<ArtboardPoint>& corners) {
    auto place = points.begin() + after;
    // Inserting may reallocate the points, so each step goes on from the iterator that emplace
    // returns.
    for (const ArtboardPoint& corner : corners) place = points.emplace(place + 1, corner, true);
}

void WallOutline::eraseAnchors(std::vector<int> indices) {
    // Going from the highest down, erasing 5 leaves 2 in its place. An index must not occur twice,
    // or a second anchor would go with it.
    std::ranges::sort(indices, std::greater());
    for (const int index : indices) {
        points.erase(points.begin() + index);
        record.incrementWallPairs(index, index, -1);
    }
}

bool keepsDirection(const ArtboardPoint& wayBefore, const ArtboardPoint& wayAfter) {
    // An unchanged segment passes even if it has no length.
    return wayBefore == wayAfter || wayAfter.dotProduct(wayBefore) > noLength * length(wayBefore);
}

std::optional<ArtboardPoint> crossing(const ArtboardPoint& a, const Angle& ofA, const ArtboardPoint& b,
                                      const Angle& ofB) {
    const ArtboardPoint first = ArtboardPoint::LengthAngle(1, ofA), second = ArtboardPoint::LengthAngle(1, ofB);
    const double sine = cross(first, second);
    if (std::abs(sine) < noLength) return {};
    // Taking the cross product of a + first * t = b + second * s with second removes s and leaves
    // t.
    return a + first * (cross(b - a, second) / sine);
}

}  // namespace kel::dv
