/*
 * Cuts stretches out of a path and strings stretches together, keeping the shape of the curves.
 * Places are a segment index with a t, and a cut segment gets new handles from partOf. Stretches
 * include both end points, so joining or closing them merges two points into one.
 */
#include "product/tools/edit/geometry/Outline.h"

#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::PathPlace;
using plugin::PathSegPoint;

Bezier Outline::curve(std::size_t segment) const {
    const PathSegPoint &from = points[segment], &to = point(segment + 1);
    if (from.curved(to)) return {from, to};
    // Handles at the thirds make t run evenly along a straight segment, so a share of its length
    // is also its t.
    const ArtboardPoint third = (to.anchor - from.anchor) / 3;
    return {from.anchor, from.anchor + third, to.anchor - third, to.anchor};
}

PathSegPoint Outline::pointAt(const PathPlace& place) const {
    // At an anchor the path's own point is returned with its handles and corner flag; within a
    // segment a new smooth point is made.
    return place.t == 0 ? point(place.index) : PathSegPoint(curve(place.index).cubic().at(place.t), false);
}

SegPoints Outline::between(const PathPlace& from, const PathPlace& to) const {
    SegPoints stretch{pointAt(from)};
    for (PathPlace here = from; here < to;) {
        const bool endsInside = here.index == to.index;
        const PathPlace next = endsInside ? to : PathPlace{here.index + 1, 0};
        PathSegPoint reached = pointAt(next);
        // Only a curved segment cut at its start or end needs new handles. Whole segments keep
        // theirs, and straight ones get none.
        if (curved(here.index) && (here.t > 0 || endsInside)) {
            const Bezier part = partOf(curve(here.index), here.t, endsInside ? to.t : 1);
            stretch.back().out = part.startOutPoint();
            reached.in = part.endInPoint();
        }
        stretch.push_back(reached);
        here = next;
    }
    return stretch;
}

// The last point must repeat the first, which takes over its incoming handle before it is dropped.
Outline Outline::loop(SegPoints points) {
    if (points.size() > 1) {
        points.front().in = points.back().in;
        points.front().corner = points.front().corner || points.back().corner;
        points.pop_back();
    }
    return {std::move(points), true};
}

Bezier partOf(const Bezier& curve, double from, double to) {
    const plugin::Cubic cubic = curve.cubic();
    const ArtboardPoint start = cubic.at(from), end = cubic.at(to);
    // When to is less than from, this is negative and the part runs backwards.
    const double third = (to - from) / 3;
    return {start, start + cubic.firstDerivative(from) * third, end - cubic.firstDerivative(to) * third, end};
}

// The first point of more must lie on the last of points; only its outgoing handle and corner flag
// are used.
void continueWith(SegPoints& points, const SegPoints& more) {
    auto rest = more.begin();
    if (!points.empty() && !more.empty()) {
        PathSegPoint& joint = points.back();
        // A retracted handle stays exactly on its anchor.
        joint.out = joint.anchor + (rest->out - rest->anchor);
        joint.corner = joint.corner || rest->corner;
        ++rest;
    }
    points.insert(points.end(), rest, more.end());
}

}  // namespace kel::dv
