/*
 * Keeps a branch clear of the face that it starts from, and tells on which side of a line a point
 * lies. Sides go by the vertical offset from the line. An upright line has no usable slope, so
 * there x alone decides.
 */
#include "product/tools/walls/geometry/WallConstraints.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/drawing/WholeUnits.h"
#include "product/tools/walls/geometry/WallOutline.h"

#include <cmath>

namespace kel::dv::draw {

using plugin::Angle;
using plugin::ArtboardPoint;

namespace {

bool isUpright(const ArtboardPoint& direction) { return std::abs(direction.x) < 0.01; }

// The offset is vertical, not square to the line: at a slope of 60°, a point 0.25 away has an
// offset of 0.5. Upright directions must be ruled out first, because the slope divides by x.
double depthBelow(const ArtboardPoint& direction, const ArtboardPoint& base, const ArtboardPoint& test) {
    return test.y - base.y - direction.y / direction.x * (test.x - base.x);
}

}  // namespace

double constrainWallAngle(const ArtboardPoint& start, double angle, const ArtboardPoint& faceStart,
                          const ArtboardPoint& faceEnd, bool constrain, ArtboardPoint& end) {
    const Angle face = faceStart ^ faceEnd;
    Angle run(angle);
    if (constrain) {
        run = face + (run - face).nearest45();
        end = start.move(start | plugin::triangulate(start, end, run), run);
    }
    const ArtboardPoint left = ArtboardPoint::LengthAngle(1, face + rightAngle);
    // An end 3 points behind the face is missing 4. If left is (0.6, 0.8), y then changes by 4 /
    // 0.8 = 5.
    const double missing = 1 - (end - faceStart).dotProduct(left);
    if (missing <= 0) return run.asRadians();
    // The end moves along the axis that crosses the face more steeply.
    if (std::abs(left.x) > std::abs(left.y))
        end.x += missing / left.x;
    else
        end.y += missing / left.y;
    return (start ^ end).asRadians();
}

double wallConstrainLength(double length, double scale) { return inWholeUnits(length, scale); }

int whichSideOfBezier(const ArtboardPoint& direction, const ArtboardPoint& base, const ArtboardPoint& test) {
    return (isUpright(direction) ? test.x > base.x : depthBelow(direction, base, test) > 0) ? 1 : -1;
}

int whichSideOfBezierWithinTol(const ArtboardPoint& direction, const ArtboardPoint& base, const ArtboardPoint& test,
                               double tolerance) {
    if (!isUpright(direction) && std::abs(depthBelow(direction, base, test)) <= tolerance) return 0;
    return whichSideOfBezier(direction, base, test);
}

}  // namespace kel::dv::draw
