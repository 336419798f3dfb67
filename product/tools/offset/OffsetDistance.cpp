#include "product/tools/offset/OffsetDistance.h"

#include "framework/art/paths/Hull.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::Hull;

namespace {

/// Directions that differ by less than this, in radians, count as the same.
constexpr double sameDirection = 0.01;

/// How far the way from one point to another leads in a direction.
double along(const Angle& direction, const ArtboardPoint& from, const ArtboardPoint& to) {
    return (to - from).dotProduct(ArtboardPoint::LengthAngle(1, direction));
}

/// The distance of the cursor from the place at t, with the sign of its side.
double signedDistance(const Bezier& segment, double t, const ArtboardPoint& cursor) {
    const ArtboardPoint place = segment.cubic().at(t);
    return std::copysign(place | cursor, along(segment.normalAngle(t), place, cursor));
}

/// How far the cursor lies ahead of the normal at t; negative if it lies behind.
double lead(const Bezier& segment, double t, const ArtboardPoint& cursor) {
    return along(segment.tangentAngle(t), segment.cubic().at(t), cursor);
}

/// The places whose normal may meet the cursor: both ends, and wherever the normal sweeps over it.
std::vector<double> possibleFeet(const Bezier& segment, const ArtboardPoint& cursor) {
    constexpr int steps = 64, halvings = 32;
    std::vector<double> feet{0, 1};
    bool wasAhead = lead(segment, 0, cursor) > 0;
    for (int step = 1; step <= steps; ++step) {
        double from = (step - 1.0) / steps, to = static_cast<double>(step) / steps;
        if ((lead(segment, to, cursor) > 0) == wasAhead) continue;
        for (int i = 0; i < halvings; ++i) {
            const double middle = (from + to) / 2;
            ((lead(segment, middle, cursor) > 0) == wasAhead ? from : to) = middle;
        }
        feet.push_back(to);
        wasAhead = !wasAhead;
    }
    return feet;
}

/// How many times longer than the distance the mitre at the start of a segment is. A path that doubles back has no
/// mitre.
double mitreFactor(const Bezier& before, const Bezier& segment) {
    const double turn = before.tangentAngle(1).delta(segment.tangentAngle(0)).asRadians();
    return Angle::Pi().asRadians() - turn < sameDirection ? 1 : 1 / std::cos(turn / 2);
}

/// Whether the cursor lies on the inside of the bend, further away than its centre.
bool isBeyondCenter(const Bezier& segment, double t, const ArtboardPoint& cursor) {
    double radius;
    ArtboardPoint center;
    const ArtboardPoint place = segment.cubic().at(t);
    return segment.radiusAndCenter(t, radius, center) && (place | cursor) > radius &&
           (center - place).dotProduct(cursor - place) > 0;
}

/// Whether the cursor lies outside a slight corner, between the normals of the two segments. Curves of rounded
/// coordinates meet in such corners.
bool isOutsideSlightCorner(const Bezier& segment, const Bezier& next, const ArtboardPoint& cursor) {
    constexpr double slight = 0.35;  // radians
    return segment.endPoint().closeTo(next.startPoint(), 1e-6) && lead(segment, 1, cursor) > 0 &&
           lead(next, 0, cursor) < 0 && segment.tangentAngle(1).delta(next.tangentAngle(0)).asRadians() < slight;
}

/// The distance of the cursor from the nearest place of the path, with the sign of its side.
double distanceFromPath(const std::vector<Bezier>& segments, bool closed, const ArtboardPoint& cursor) {
    std::size_t nearest = 0;
    double nearestT = 0, distance = std::numeric_limits<double>::infinity();
    for (std::size_t i = 0; i < segments.size(); ++i) {
        if (Hull(segments[i]).distanceTo(cursor) >= distance) continue;
        const plugin::Cubic curve = segments[i].cubic();
        const double t = curve.nearestT(cursor), size = curve.at(t) | cursor;
        if (size >= distance) continue;
        distance = size;
        nearest = i;
        nearestT = t;
    }
    // Beside an anchor, the side is that of the corner and not of one segment.
    const std::size_t last = segments.size() - 1, next = nearest < last ? nearest + 1 : closed ? 0 : last;
    const std::size_t previous = nearest > 0 ? nearest - 1 : closed ? last : 0;
    const Angle way = segments[nearest].tangentAngle(nearestT);
    const Angle otherWay = nearestT == 0   ? segments[previous].tangentAngle(1)
                           : nearestT == 1 ? segments[next].tangentAngle(0)
                                           : way;
    const Angle normal = way.bisect(otherWay) + Angle::Pi() / 2;
    return std::copysign(distance, along(normal, segments[nearest].cubic().at(nearestT), cursor));
}

}  // namespace

std::optional<double> distanceBeside(const std::vector<Bezier>& segments, const ArtboardPoint& cursor, double reach) {
    std::optional<double> nearest;
    for (std::size_t i = 0; i < segments.size(); ++i) {
        const Bezier &segment = segments[i], &next = segments[(i + 1) % segments.size()];
        if (Hull(segment).distanceTo(cursor) >= reach) continue;
        for (const double t : possibleFeet(segment, cursor)) {
            const double distance = signedDistance(segment, t, cursor), size = std::abs(distance);
            if (size >= reach) continue;
            const bool meets = std::abs(lead(segment, t, cursor)) <= sameDirection * size + 1e-6;
            const bool isFoot = meets && !isBeyondCenter(segment, t, cursor);
            if (!isFoot && !(t == 1 && isOutsideSlightCorner(segment, next, cursor))) continue;
            nearest = distance;
            reach = size;
        }
    }
    return nearest;
}

OffsetDistance measureOffset(const std::vector<Bezier>& segments, bool closed, std::size_t clicked, double t,
                             const ArtboardPoint& cursor) {
    const Bezier& segment = segments[clicked];
    if (segment.curved()) {
        const double fromClick = signedDistance(segment, std::clamp(t, 0.0, 1.0), cursor);
        const double distance = distanceBeside(segments, cursor, 2 * std::abs(fromClick)).value_or(fromClick);
        return {distance, distance};
    }
    constexpr double tooShort = 2;  // no click can aim at one side among many of this length
    if ((segment.startPoint() | segment.endPoint()) < tooShort) {
        const double distance = distanceFromPath(segments, closed, cursor);
        return {distance, distance};
    }
    const Angle normal = (segment.startPoint() ^ segment.endPoint()) + Angle::Pi() / 2;
    const double distance = along(normal, segment.startPoint(), cursor);
    if (clicked == 0 && !closed) return {distance, distance};
    return {distance, distance * mitreFactor(clicked == 0 ? segments.back() : segments[clicked - 1], segment)};
}

}  // namespace kel::dv
