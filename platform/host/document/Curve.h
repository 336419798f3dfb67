#pragma once

#include "platform/host/document/Values.h"

#include <utility>

namespace platform::host {

/// The handle length of a quarter ellipse, as a share of the half axis. With it, four curves come closest to the whole.
inline constexpr double quarterHandle = 0.5522847498;

/// Measures of one cubic curve. Lengths are true to 0.001 and better.
class Curve {
public:
    explicit Curve(const AIRealBezier& points) : points_(points) {}

    const AIRealBezier& points() const { return points_; }
    AIRealPoint at(double t) const;
    /// The tangent is never near zero, even with retracted handles, unless all four points coincide.
    AIRealPoint tangent(double t) const;
    std::pair<AIRealBezier, AIRealBezier> divided(double t) const;
    /// A curve is straight when it runs from end to end on a line without turning back.
    bool isStraight() const;
    double length() const { return lengthTo(1); }
    double lengthTo(double t) const;
    double parameterAt(double length) const;
    /// Returns the area between the curve and the lines from `origin` to its ends. It is positive when the curve runs
    /// counter-clockwise about the origin.
    double area(const AIRealPoint& origin) const;
    void include(Extent&) const;
    /// Moves the two handles as little as needed for the curve to pass the point at t; not possible at the ends.
    AIRealBezier through(double t, const AIRealPoint&) const;

private:
    AIRealPoint derivative(double t) const;
    double speed(double t) const { return host::length(derivative(t)); }
    double lengthBetween(double from, double to) const;
    double refined(double from, double to, double whole, int depth) const;
    double estimate(double from, double to) const;

    AIRealBezier points_;
};

}  // namespace platform::host
