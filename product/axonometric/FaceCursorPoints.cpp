/*
 * Works out substitute cursor points by plane geometry: a length is measured in one direction,
 * scaled, and applied again in another. The functions share no state.
 */
#include "product/axonometric/FaceCursorPoints.h"

#include "framework/host/values/DraftingGeometry.h"

namespace kel::dv::draw {

namespace {

constexpr Angle quarter = Angle::Pi() / 2;

// The angle must not be upright, because its cosine is a divisor. With scales of 1, 30 degrees,
// `p` at (0, 0) and `q` at (10, 0), the right face gives (-1.55, -5.77).
ArtboardPoint onSideFace(const ArtboardPoint& p, const ArtboardPoint& q, const Angle& angle, double cosine,
                         double scale1, double scale2) {
    const double width = q.x - p.x;
    return {q.x - width / scale1 / cosine, (width * (Angle::Pi() - angle).tan() + (p.y - q.y)) / scale2 + q.y};
}

}  // namespace

ArtboardPoint findInitialFakeCursorPt(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                      const ArtboardPoint& p4, const Angle& direction, const Angle& flatDirection,
                                      double scale) {
    ArtboardPoint crossing;
    if (!plugin::findIntersectionPoint(p1, p2, p3, p3.move(10, direction), crossing)) return {};
    const double distance = p3 | crossing;
    // The distance has no sign, so it is walked back from the crossing. With 40, this ends at `p3`
    // if the crossing lies ahead, or 80 away from it if it lies behind.
    const bool ahead = crossing.move(distance, direction + Angle::Pi()).closeTo(p3, 2);
    return p4.move((ahead ? distance : -distance) / scale, flatDirection);
}

ArtboardPoint fakeCursorPtRFaceTBSides(const ArtboardPoint& p, const ArtboardPoint& q, const Angle& angle,
                                       double scale1, double scale2) {
    return onSideFace(p, q, angle, angle.cos(), scale1, scale2);
}

// The cosine of the supplement is the negative one, so the horizontal correction goes the other
// way than on the right face.
ArtboardPoint fakeCursorPtLFaceTBSides(const ArtboardPoint& p, const ArtboardPoint& q, const Angle& angle,
                                       double scale1, double scale2) {
    return onSideFace(p, q, angle, (Angle::Pi() - angle).cos(), scale1, scale2);
}

ArtboardPoint adjustTBFaceLRSidesYLoc(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                      const ArtboardPoint& p4, const Angle& angle, double scale1, double scale2) {
    const ArtboardPoint side = p4.move((p2.x - p3.x) * scale1, angle + Angle::Pi());
    const double distance = side | p1;
    // The distance is unsigned again; the heights of `side` and `p1` decide its direction.
    return p2.move((side.y > p1.y ? -distance : distance) / scale2, -quarter);
}

ArtboardPoint adjustTBFaceTBSidesXLoc(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                      const ArtboardPoint& p4, const Angle& angle, double scale1, double scale2) {
    const ArtboardPoint side = p4.move((p2.y - p3.y) * scale1, angle + Angle::Pi());
    const double distance = side | p1;
    return p2.move((side.x > p1.x ? -distance : distance) / scale2, Angle());
}

}  // namespace kel::dv::draw
