#include "product/tools/axonometric/solids/CylinderBody.h"

#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::cross;
using plugin::PathPlace;
using plugin::PathSegPoint;

namespace {

/// The anchors, and the places between them where the outline runs parallel to the axis.
std::vector<PathPlace> turningPlaces(const Outline& outline, const ArtboardPoint& axis) {
    // A turning place this close to an anchor would only repeat the anchor.
    constexpr double margin = 1e-6;
    std::vector<PathPlace> places;
    for (std::size_t segment = 0; segment < outline.segmentCount(); ++segment) {
        places.push_back({segment, 0});
        const plugin::Cubic curve = outline.curve(segment).cubic();
        const double a = 3 * cross(axis, curve.a), b = 2 * cross(axis, curve.b), c = cross(axis, curve.c);
        // The roots of a·t² + b·t + c, in the form that holds when a vanishes. Those that are no numbers are left out.
        const double q = -(b + std::copysign(std::sqrt(b * b - 4 * a * c), b)) / 2;
        for (const double t : {q / a, c / q})
            if (t > margin && t < 1 - margin) places.push_back({segment, t});
    }
    return places;
}

/// The half of the outline that looks along the axis. It starts where the outline runs along the axis, and ends where
/// it runs against it.
SegPoints halfTowards(const Outline& outline, const ArtboardPoint& axis) {
    const auto curveAt = [&](const PathPlace& place) { return outline.curve(place.index).cubic(); };
    const auto aside = [&](const PathPlace& place) { return cross(axis, curveAt(place).at(place.t)); };
    const auto outermost = std::ranges::minmax(turningPlaces(outline, axis), {}, aside);
    PathPlace from = outermost.min, to = outermost.max;
    if (curveAt(from).firstDerivative(from.t).dotProduct(axis) < 0) std::swap(from, to);
    if (from < to) return outline.between(from, to);

    SegPoints half = outline.between(from, outline.end());
    continueWith(half, outline.between({}, to));
    return half;
}

}  // namespace

SegPoints cylinderBody(const Outline& end, const ArtboardPoint& axis, double length) {
    if (end.points.empty()) return {};
    SegPoints half = halfTowards(end, axis);
    half.front().in = half.front().anchor;
    half.back().out = half.back().anchor;

    const ArtboardPoint shift = axis * length;
    SegPoints body;
    for (const PathSegPoint& point : half)
        body.emplace_back(point.anchor + shift, point.in + shift, point.out + shift, false);
    for (auto point = half.rbegin(); point != half.rend(); ++point)
        body.emplace_back(point->anchor, point->out, point->in, false);
    // The path starts with a straight side.
    std::rotate(body.begin(), body.end() - 1, body.end());
    return body;
}

}  // namespace kel::dv
