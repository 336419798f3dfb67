#pragma once

#include "framework/host/values/ArtboardPoint.h"

/// Cursor points for gestures that are drawn again on the faces of a cube.
namespace kel::dv::draw {

using plugin::Angle;
using plugin::ArtboardPoint;

/// The distance from `p3` along `direction` to the line through `p1` and `p2`, divided by the scale and carried over
/// to `p4`. The origin when the two never meet.
ArtboardPoint findInitialFakeCursorPt(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                      const ArtboardPoint& p4, const Angle& direction, const Angle& flatDirection,
                                      double scale);

// These give the cursor point for the upper and lower sides of the right and the left face.
ArtboardPoint fakeCursorPtRFaceTBSides(const ArtboardPoint& p, const ArtboardPoint& q, const Angle&, double scale1,
                                       double scale2);
ArtboardPoint fakeCursorPtLFaceTBSides(const ArtboardPoint& p, const ArtboardPoint& q, const Angle&, double scale1,
                                       double scale2);

// These give the cursor point on the top face: the first for its left and right sides, the second for its upper and
// lower ones.
ArtboardPoint adjustTBFaceLRSidesYLoc(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                      const ArtboardPoint& p4, const Angle&, double scale1, double scale2);
ArtboardPoint adjustTBFaceTBSidesXLoc(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3,
                                      const ArtboardPoint& p4, const Angle&, double scale1, double scale2);

}  // namespace kel::dv::draw
