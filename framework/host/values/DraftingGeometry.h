#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::plugin {

/// The cross product is positive when `b` turns clockwise from `a`, as seen on the screen, and 0 when they are
/// parallel.
constexpr double cross(const ArtboardPoint& a, const ArtboardPoint& b) { return a.x * b.y - a.y * b.x; }

/// The crossing of the infinite lines p1-p2 and p3-p4. Parallel lines answer false and leave the output alone.
bool findIntersectionPoint(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                           const ArtboardPoint& p4, ArtboardPoint& out);

/// Also tells whether the crossing lies on both segments; up to half a point beyond an end still counts.
bool findIntersectionPointWithin(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                 const ArtboardPoint& p4, ArtboardPoint& out, bool& within);

/// The foot of the perpendicular from `through` on the line that leaves `from` in a direction.
ArtboardPoint triangulate(const ArtboardPoint& from, const ArtboardPoint& through, const Angle& angle);

/// The angle at `a` of the triangle a, b, c.
Angle cosineLawGetAngle(const ArtboardPoint& a, const ArtboardPoint& b, const ArtboardPoint& c);

}  // namespace kel::plugin
