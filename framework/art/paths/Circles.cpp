/*
 * Joins segments that were cut by added anchors back into one curve, and finds the circles that
 * curves follow. DrawnCurves merges neighbours wherever a single cubic reproduces both;
 * drawnCircle runs it first, so that formCircle can look for four arcs however often these were
 * cut. fittingCircle works on one segment and needs no joining.
 */
#include "framework/art/paths/Circles.h"

#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace kel::plugin {

namespace {

/// The curve that was cut into these two; nothing when they never were one.
std::optional<Bezier> joined(const Bezier& first, const Bezier& second) {
    const ArtboardPoint &joint = first.endPoint(), &start = first.startPoint(), &end = second.endPoint();
    const double before = first.endInPoint() | joint, after = joint | second.startOutPoint();
    if (before == 0 || after == 0) return {};

    // A cut at t leaves the joint's handles with lengths in the ratio t to 1 - t, so 2 and 6 give
    // t = 0.25. Neither is 0 here, which keeps both divisions below defined.
    const double t = before / (before + after);
    const Bezier whole(start, start + (first.startOutPoint() - start) / t,  //
                       end + (second.endInPoint() - end) / (1 - t), end);
    const Cubic curve = whole.cubic();
    const ArtboardPoint handle = curve.firstDerivative(t) / 3;
    constexpr double tolerance = 0.01;
    // The outer handles fit by construction, so the joint and its own two handles have to show
    // that it was one curve.
    const bool sameShape = curve.at(t).closeTo(joint, tolerance) &&
                           (joint - handle * t).closeTo(first.endInPoint(), tolerance) &&
                           (joint + handle * (1 - t)).closeTo(second.startOutPoint(), tolerance);
    return sameShape ? std::optional(whole) : std::nullopt;
}

}  // namespace

DrawnCurves::DrawnCurves(const std::vector<Bezier>& segments, bool closed) {
    for (const Bezier& segment : segments) {
        // The last curve may itself be a joined one, so a curve cut several times grows back piece
        // by piece.
        if (const auto whole = curves.empty() ? std::nullopt : joined(curves.back(), segment))
            curves.back() = *whole;
        else
            curves.push_back(segment);
        ofSegment.push_back(curves.size() - 1);
    }
    // The first anchor of a closed path may be one that was added.
    const auto overStart = closed && curves.size() > 1 ? joined(curves.back(), curves.front()) : std::nullopt;
    if (!overStart) return;
    curves.front() = *overStart;
    curves.pop_back();
    // The popped curve had the index that is now the size: of five curves, index 4 becomes 0.
    std::ranges::replace(ofSegment, curves.size(), std::size_t{0});
}

double radiusOfCurvature(const Cubic& curve, double t) {
    const ArtboardPoint velocity = curve.firstDerivative(t);
    return std::pow(velocity.dotProduct(velocity), 1.5) / std::abs(cross(velocity, curve.secondDerivative(t)));
}

std::optional<Circle> fittingCircle(const Bezier& segment, double t) {
    Circle circle;
    if (!segment.radiusAndCenter(t, circle.radius, circle.center)) return {};
    // Along a quarter circle the curvature of a cubic curve is off by up to 2 %.
    constexpr double roundness = 0.03;
    const Cubic curve = segment.cubic();
    // An infinite or NaN radius fails this comparison, so a straight place or a retracted handle
    // rules out the circle of the whole segment.
    const auto fits = [&](double place) {
        return std::abs(radiusOfCurvature(curve, place) / circle.radius - 1) < roundness;
    };
    if (std::ranges::all_of(std::array{0.0, 0.25, 0.5, 0.75, 1.0}, fits)) return circle;

    const double measured = radiusOfCurvature(curve, t);
    const ArtboardPoint point = curve.at(t);
    // The centre moves along its line through the point: with radius 10 and 12 measured, it ends
    // up 12 away.
    return Circle{point + (circle.center - point) * (measured / circle.radius), measured};
}

bool formCircle(const std::vector<Bezier>& segments) {
    ArtboardPoint middle;
    // The order matters: front() needs the size test, and all_of needs the middle that center()
    // has set.
    return segments.size() == 4 && segments.front().center(0.5, middle) &&
           std::ranges::all_of(segments, [&](const Bezier& segment) {
               ArtboardPoint center;
               return segment.isCircularArc() && segment.center(0.5, center) && center.closeTo(middle, 1);
           });
}

std::optional<Circle> drawnCircle(const std::vector<Bezier>& segments, bool closed) {
    const std::vector<Bezier> arcs = closed ? DrawnCurves(segments, closed).curves : std::vector<Bezier>();
    if (!formCircle(arcs)) return {};
    // The curves bulge a little between their ends, so a box about them would change as the circle is turned.
    const ArtboardPoint &a = arcs[0].startPoint(), &b = arcs[1].startPoint(), &c = arcs[2].startPoint(),
                        &d = arcs[3].startPoint();
    return Circle{(a + b + c + d) / 4, std::max(a | c, b | d) / 2};
}

}  // namespace kel::plugin
