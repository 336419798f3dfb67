#include "framework/host/values/DraftingGeometry.h"

namespace kel::plugin {

bool findIntersectionPoint(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                           const ArtboardPoint& p4, ArtboardPoint& out) {
    const ArtboardPoint first = p1 - p2, second = p3 - p4, between = p4 - p2;
    const double denominator = cross(second, first), sizes = (p1 | p2) * (p3 | p4);
    // The sine of the angle between them. Sides of turned art are parallel but for the last digits.
    constexpr double leastSine = 1e-6;
    if (std::abs(denominator) <= leastSine * sizes) return false;
    const double share = cross(second, between) / denominator;
    out = p1 * share + p2 * (1 - share);
    return true;
}

bool findIntersectionPointWithin(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                 const ArtboardPoint& p4, ArtboardPoint& out, bool& within) {
    within = false;
    if (!findIntersectionPoint(p1, p2, p3, p4, out)) return false;
    const auto onSegment = [&out](const ArtboardPoint& from, const ArtboardPoint& to) {
        const double detour = (from | out) + (to | out) - (from | to);
        return utils::inRange(detour, -0.001, 1.001);
    };
    within = onSegment(p1, p2) && onSegment(p3, p4);
    return true;
}

ArtboardPoint triangulate(const ArtboardPoint& from, const ArtboardPoint& through, const Angle& angle) {
    return from.move((from | through) * (angle - (from ^ through)).cos(), angle);
}

Angle cosineLawGetAngle(const ArtboardPoint& a, const ArtboardPoint& b, const ArtboardPoint& c) {
    const double ab = a | b, ac = a | c, bc = b | c;
    return Angle::acos((ab * ab + ac * ac - bc * bc) / (2 * ac * ab));
}

}  // namespace kel::plugin
