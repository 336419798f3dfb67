#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::plugin {

/// A cubic curve as a polynomial, a·t³ + b·t² + c·t + d, for work that looks at many places of it. No host call.
struct Cubic {
    ArtboardPoint a, b, c, d;

    constexpr Cubic(const ArtboardPoint& p0, const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3)
        : a(p3 - p0 + (p1 - p2) * 3), b((p0 - p1 + p2 - p1) * 3), c((p1 - p0) * 3), d(p0) {}

    constexpr ArtboardPoint at(double t) const { return ((a * t + b) * t + c) * t + d; }
    constexpr ArtboardPoint firstDerivative(double t) const { return (a * (3 * t) + b * 2) * t + c; }
    constexpr ArtboardPoint secondDerivative(double t) const { return a * (6 * t) + b * 2; }

    /// Returns the parameter of the place on the curve that is nearest to a point; of equally near places, the first.
    double nearestT(const ArtboardPoint& point) const;
    double distanceTo(const ArtboardPoint& point) const { return at(nearestT(point)) | point; }
};

}  // namespace kel::plugin
