#include "framework/art/paths/Circles.h"

#include <algorithm>

namespace kel::plugin {

namespace {

/// The curve that was cut into these two; nothing when they never were one.
std::optional<Bezier> joined(const Bezier& first, const Bezier& second) {
    const ArtboardPoint &joint = first.endPoint(), &start = first.startPoint(), &end = second.endPoint();
    const double before = first.endInPoint() | joint, after = joint | second.startOutPoint();
    if (before == 0 || after == 0) return {};

    const double t = before / (before + after);
    const Bezier whole(start, start + (first.startOutPoint() - start) / t,  //
                       end + (second.endInPoint() - end) / (1 - t), end);
    const Cubic curve = whole.cubic();
    const ArtboardPoint handle = curve.firstDerivative(t) / 3;
    constexpr double tolerance = 0.01;
    const bool sameShape = curve.at(t).closeTo(joint, tolerance) &&
                           (joint - handle * t).closeTo(first.endInPoint(), tolerance) &&
                           (joint + handle * (1 - t)).closeTo(second.startOutPoint(), tolerance);
    return sameShape ? std::optional(whole) : std::nullopt;
}

}  // namespace

DrawnCurves::DrawnCurves(const std::vector<Bezier>& segments, bool closed) {
    for (const Bezier& segment : segments) {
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
    std::ranges::replace(ofSegment, curves.size(), std::size_t{0});
}

bool formCircle(const std::vector<Bezier>& segments) {
    ArtboardPoint middle;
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
