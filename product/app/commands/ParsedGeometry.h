#pragma once

#include "foundation/containers/Vector.h"
#include "framework/host/values/ArtboardPoint.h"

namespace kel::dv {

/// What the tools for curves draw at the clicked place.
enum class BezierToolDrawDir : int { none = 0, tangent = 10, normal = 20, perpendicular = 30 };

/// The values of a typed command. Each counts only if it is marked as given. Lengths are in points.
struct ParsedGeometry {
    enum Side : int { noSide = 0, left = 1, top = 2, right = 4, bottom = 8 };

    /// Points may have been typed and still not count: some tools need exactly two.
    bool pointsGiven = false;
    utils::Vector<plugin::ArtboardPoint> points;
    /// Width and height are also the two distances of a chamfer, and the radii of a polygon.
    bool widthGiven = false, heightGiven = false, depthGiven = false;
    double width = 0, height = 0, depth = 0;
    bool radiusGiven = false, lengthGiven = false;
    double radius = 0, length = 0;
    bool angleGiven = false, secondAngleGiven = false;
    geo::Angle angle, secondAngle;
    bool sideGiven = false;
    Side side = noSide;
    bool drawDirGiven = false;
    BezierToolDrawDir drawDir = BezierToolDrawDir::none;
    bool numSidesGiven = false;
    short numSides = 0;

    bool anythingGiven() const {
        return pointsGiven || widthGiven || heightGiven || depthGiven || radiusGiven || lengthGiven || angleGiven ||
               secondAngleGiven || sideGiven || drawDirGiven || numSidesGiven;
    }
};

}  // namespace kel::dv
