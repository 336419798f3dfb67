#include "framework/art/paths/Bezier.h"

#include "framework/art/paths/Circles.h"
#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <iterator>
#include <optional>

namespace kel::plugin {

namespace {

constexpr double flatness = 0.01f;

double clamped(double t) { return utils::checkRange(t, 0, 1); }

/// Turned by a quarter.
ArtboardPoint perpendicular(const ArtboardPoint& way) { return {0 - way.y, way.x}; }

/// Whether a handle leaves the direction in which the next leg of the control polygon runs on.
bool bends(const ArtboardPoint& anchor, const ArtboardPoint& handle, const ArtboardPoint& next) {
    const double legLength = handle | next;
    if (legLength == 0) return false;
    return !(handle - anchor).closeTo((next - handle) * ((anchor | handle) / legLength), 0.01);
}

/// The radius when the segment is an arc of a circle: its end normals meet in a point that is as far from the whole
/// segment, but for a twenty-fourth.
std::optional<double> arcRadius(const Bezier& segment) {
    const ArtboardPoint &start = segment.startPoint(), &end = segment.endPoint();
    const ArtboardPoint startHandle = segment.startOutPoint() - start, endHandle = segment.endInPoint() - end;
    const ArtboardPoint chord = end - start;
    const bool bothOnOneSide = cross(chord, startHandle) * cross(chord, endHandle) > 0;
    ArtboardPoint middle;
    if (!bothOnOneSide || !findIntersectionPoint(start, start + perpendicular(startHandle),  //
                                                 end, end + perpendicular(endHandle), middle)) {
        return {};
    }
    const double radius = start | middle;
    // Nearly parallel normals meet so far away that every short segment would look like an arc.
    const double tolerance = std::min(radius, start | end) / 24;
    const Cubic curve = segment.cubic();
    for (const double t : {0.25, 0.5, 0.75, 1.0}) {
        if (std::abs((curve.at(t) | middle) - radius) > tolerance) return {};
    }
    return radius;
}

/// The fitting circle at t. An arc's radius, where known, stands in for the measured one.
bool fitCircle(const Cubic& curve, double t, const std::optional<double>& arcRadius, double& radius,
               ArtboardPoint& center) {
    const ArtboardPoint velocity = curve.firstDerivative(t);
    const double turn = cross(velocity, curve.secondDerivative(t));
    if (turn * turn < 1e-12) return false;
    radius = arcRadius ? *arcRadius : radiusOfCurvature(curve, t);
    const double speed = std::sqrt(velocity.dotProduct(velocity));
    center = curve.at(t) + perpendicular(velocity) * (std::copysign(radius, turn) / speed);
    return true;
}

}  // namespace

ArtboardPoint Bezier::evaluate(double t) const {
    const AIRealBezier curve = toAIRealBezier();
    AIRealPoint point;
    host::realBezier()->point(&curve, clamped(t), &point);
    return point;
}

double Bezier::length() const {
    const AIRealBezier curve = toAIRealBezier();
    double length = 0;
    host::realBezier()->length(&curve, flatness, &length);
    return length;
}

double Bezier::sublength(double t1, double t2) const {
    Bezier before, after, rest;
    divide(std::min(t1, t2), before, rest);
    divide(std::max(t1, t2), rest, after);
    return length() - before.length() - after.length();
}

double Bezier::tAtLength(double length) const {
    const double total = this->length();
    if (length < 0) return 0;
    if (length > total) return 1;
    const AIRealBezier curve = toAIRealBezier();
    double t = 0;
    host::realBezier()->tAtLength(&curve, length, total, flatness, &t);
    return t;
}

bool Bezier::divide(double t, Bezier& first, Bezier& second) const {
    const AIRealBezier curve = toAIRealBezier();
    AIRealBezier upToT, fromT;
    if (host::realBezier()->divide(&curve, clamped(t), &upToT, &fromT) != error::none) return false;
    first = upToT;
    second = fromT;
    return true;
}

Bezier Bezier::section(double t1, double t2) const {
    Bezier fromStart, toEnd, rest;
    divide(std::min(t1, t2), rest, fromStart);
    divide(std::max(t1, t2), toEnd, rest);
    const double length = sublength(t1, t2);
    const auto scaled = [length](const ArtboardPoint& anchor, const ArtboardPoint& handle, double wholeLength) {
        return wholeLength > 0 ? anchor + (handle - anchor) * (length / wholeLength) : anchor;
    };
    return {fromStart.p0_, scaled(fromStart.p0_, fromStart.p1_, fromStart.length()),
            scaled(toEnd.p3_, toEnd.p2_, toEnd.length()), toEnd.p3_};
}

short Bezier::adjustThruPoint(const ArtboardPoint& point, double t) {
    AIRealBezier curve = toAIRealBezier();
    const AIRealPoint target = point.toAIRealPoint();
    const Error result = host::realBezier()->adjust(&curve, clamped(t), &target);
    setPoints(curve);
    return static_cast<short>(result);
}

std::optional<double> Bezier::tNear(const ArtboardPoint& point, double distance) const {
    // A curve is no longer than the way along its handles, which saves the search for most points.
    const double longest = (p0_ | p1_) + (p1_ | p2_) + (p2_ | p3_);
    if ((p0_ | point) + (point | p3_) > longest + 2 * distance) return {};
    const double t = cubic().nearestT(point);
    return (cubic().at(t) | point) < distance ? std::optional(t) : std::nullopt;
}

Angle Bezier::tangentAngle(double t) const {
    constexpr double retracted = 1e-4;
    if (t <= 0) {
        if (!p0_.closeTo(p1_, retracted)) return p0_ ^ p1_;
        return p0_ ^ (p0_.closeTo(p2_, retracted) ? p3_ : p2_);
    }
    if (t >= 1) {
        if (!p3_.closeTo(p2_, retracted)) return p2_ ^ p3_;
        return (p3_.closeTo(p1_, retracted) ? p0_ : p1_) ^ p3_;
    }
    return ArtboardPoint() ^ cubic().firstDerivative(t);
}

Angle Bezier::normalAngle(double t) const { return tangentAngle(t) + Angle::Pi() / 2; }

bool Bezier::curved() const {
    // Two handles in one place have no leg between them: each is held against the far end.
    const bool met = p1_ == p2_;
    if (!p0_.closeTo(p1_, 0.01) && bends(p0_, p1_, met ? p3_ : p2_)) return true;
    return !p2_.closeTo(p3_, 0.01) && bends(p3_, p2_, met ? p0_ : p1_);
}

bool Bezier::radiusAndCenter(double t, double& radius, ArtboardPoint& center) const {
    radius = 0;
    center = {};
    return curved() && fitCircle(cubic(), clamped(t), arcRadius(*this), radius, center);
}

bool Bezier::radius(double t, double& radius) const {
    ArtboardPoint center;
    return radiusAndCenter(t, radius, center);
}

bool Bezier::center(double t, ArtboardPoint& center) const {
    double radius;
    return radiusAndCenter(t, radius, center);
}

bool Bezier::isCircularArc() const {
    if (p0_.closeTo(p1_, 1e-4) || p3_.closeTo(p2_, 1e-4) || !curved()) return false;
    constexpr int samples = 10;
    constexpr double firstT = 0.07;  // off the places where symmetric curves repeat themselves
    const Cubic curve = cubic();
    const std::optional<double> known = arcRadius(*this);
    double first = 0;
    for (int i = 0; i < samples; ++i) {
        double radius;
        ArtboardPoint center;
        if (!fitCircle(curve, firstT + i * (1 - firstT) / samples, known, radius, center)) return false;
        if (i == 0) first = radius;
        if (!utils::equalWithinTol(radius, first, 1e-4)) return false;
    }
    return true;
}

ArtboardRect Bezier::bounds() const {
    ArtboardRect box(p0_, Size());
    for (const ArtboardPoint& point : {p1_, p3_, p2_}) box.enclosePoint(point);
    return box;
}

bool Bezier::sameAs(const Bezier* other) const {
    constexpr double tolerance = 1e-4;
    return other && p0_.closeTo(other->p0_, tolerance) && p1_.closeTo(other->p1_, tolerance) &&
           p2_.closeTo(other->p2_, tolerance) && p3_.closeTo(other->p3_, tolerance);
}

std::vector<Bezier> reversed(const std::vector<Bezier>& path) {
    std::vector<Bezier> back;
    back.reserve(path.size());
    std::transform(path.rbegin(), path.rend(), std::back_inserter(back), [](const Bezier& segment) {
        return Bezier(segment.endPoint(), segment.endInPoint(), segment.startOutPoint(), segment.startPoint());
    });
    return back;
}

}  // namespace kel::plugin
