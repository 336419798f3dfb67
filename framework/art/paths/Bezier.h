#pragma once

#include "framework/art/paths/Cubic.h"
#include "framework/art/paths/PathSegPoint.h"
#include "framework/host/values/ArtboardRect.h"

#include <optional>
#include <utility>
#include <vector>

namespace kel::plugin {

/// One curved or straight segment of a path: start, its handle, the end's handle, end. Parameters run from 0 at the
/// start to 1 at the end; others are taken as the nearer of the two.
class Bezier {
public:
    constexpr Bezier() = default;
    constexpr Bezier(const ArtboardPoint& p0, const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3)
        : p0_(p0), p1_(p1), p2_(p2), p3_(p3) {}
    constexpr Bezier(const PathSegPoint& from, const PathSegPoint& to)
        : Bezier(from.anchor, from.out, to.in, to.anchor) {}
    constexpr Bezier(const AIRealBezier& curve) : Bezier(curve.p0, curve.p1, curve.p2, curve.p3) {}

    constexpr const ArtboardPoint& startPoint() const { return p0_; }
    constexpr const ArtboardPoint& startOutPoint() const { return p1_; }
    constexpr const ArtboardPoint& endInPoint() const { return p2_; }
    constexpr const ArtboardPoint& endPoint() const { return p3_; }
    void setPoints(const ArtboardPoint& p0, const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3) {
        *this = Bezier(p0, p1, p2, p3);
    }
    void setPoints(const AIRealBezier& curve) { *this = curve; }
    constexpr AIRealBezier toAIRealBezier() const {
        return {p0_.toAIRealPoint(), p1_.toAIRealPoint(), p2_.toAIRealPoint(), p3_.toAIRealPoint()};
    }
    constexpr Cubic cubic() const { return {p0_, p1_, p2_, p3_}; }
    /// Where the curve is nearest to a point; nothing when it does not come as near as that distance.
    std::optional<double> tNear(const ArtboardPoint&, double distance) const;
    /// Cuts the segment at t = 0.5 without calling the host.
    constexpr std::pair<Bezier, Bezier> halves() const {
        const ArtboardPoint first = (p0_ + p1_) / 2, top = (p1_ + p2_) / 2, last = (p2_ + p3_) / 2;
        const ArtboardPoint in = (first + top) / 2, out = (top + last) / 2, middle = (in + out) / 2;
        return {Bezier(p0_, first, in, middle), Bezier(middle, out, last, p3_)};
    }

    // These functions call the host.
    ArtboardPoint evaluate(double t) const;
    double length() const;
    double sublength(double t1, double t2) const;
    /// Lengths beyond the ends give 0 and 1.
    double tAtLength(double length) const;
    /// Returns false when the host refuses; then both are left alone.
    bool divide(double t, Bezier& first, Bezier& second) const;
    /// Approximates the part between two parameters: its ends and their directions are exact, its handles are scaled by
    /// the share of the length.
    Bezier section(double t1, double t2) const;
    /// Bends the curve to pass the point at t. Returns the host's result.
    short adjustThruPoint(const ArtboardPoint& point, double t);

    /// The direction of travel, also where a handle is retracted.
    Angle tangentAngle(double t) const;
    /// The normal points to the left of the direction of travel, as seen on the screen.
    Angle normalAngle(double t) const;

    /// Tells whether the segment bends. Handles on the chord leave it straight.
    bool curved() const;
    // The circle that fits the curve at t. False, with zeros, where the curve is straight.
    bool radiusAndCenter(double t, double& radius, ArtboardPoint& center) const;
    bool radius(double t, double& radius) const;
    bool center(double t, ArtboardPoint& center) const;
    bool isCircularArc() const;

    /// The box of the four points, not of the curve. Width and height may be negative.
    ArtboardRect bounds() const;
    bool sameAs(const Bezier* other) const;

private:
    ArtboardPoint p0_, p1_, p2_, p3_;
};

/// Returns the segments of the same path in the opposite direction.
std::vector<Bezier> reversed(const std::vector<Bezier>&);

}  // namespace kel::plugin
