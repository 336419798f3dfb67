#pragma once

#include "platform/host/document/Values.h"

namespace platform::host {

/// Measures of one cubic curve. Lengths are true to 0.001 at least.
class Curve {
public:
    explicit Curve(const AIRealBezier& points) : points_(points) {}

    const AIRealBezier& points() const { return points_; }
    AIRealPoint at(double t) const;
    /// Never zero unless all four points coincide, retracted handles or not.
    AIRealPoint tangent(double t) const;
    std::pair<AIRealBezier, AIRealBezier> divided(double t) const;
    bool isStraight() const;
    double length() const { return lengthTo(1); }
    double lengthTo(double t) const;
    double parameterAt(double length) const;
    /// Signed area between the curve and the origin: summed over a closed path it is the path's.
    double area() const;
    void include(Extent&) const;
    /// Moves the two handles as little as needed for the curve to pass the point at t.
    AIRealBezier through(double t, const AIRealPoint&) const;

private:
    AIRealPoint derivative(double t) const;

    AIRealBezier points_;
};

}  // namespace platform::host
