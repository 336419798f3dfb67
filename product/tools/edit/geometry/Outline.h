#pragma once

#include "framework/art/paths/Bezier.h"
#include "framework/art/paths/PathCrossings.h"

#include <cstddef>
#include <vector>

namespace kel::dv {

using SegPoints = std::vector<plugin::PathSegPoint>;

/// A path as a value. Edits are worked out on outlines, without the host, so that a refused one changes nothing.
struct Outline {
    SegPoints points;
    bool closed = false;

    std::size_t segmentCount() const { return closed || points.empty() ? points.size() : points.size() - 1; }
    /// A segment is curved when one of its handles is extended.
    bool curved(std::size_t segment) const { return points[segment].curved(point(segment + 1)); }
    /// A straight segment runs at even speed here, so its t is the share of its length.
    plugin::Bezier curve(std::size_t segment) const;

    /// Where the last segment ends. On a closed outline that is the first point again.
    plugin::PathPlace end() const { return {segmentCount(), 0}; }
    /// The points that draw the stretch between two places, with its shape.
    SegPoints between(const plugin::PathPlace& from, const plugin::PathPlace& to) const;

    /// The closed outline of points that end where they start.
    static Outline loop(SegPoints);

private:
    const plugin::PathSegPoint& point(std::size_t index) const { return points[index % points.size()]; }
    plugin::PathSegPoint pointAt(const plugin::PathPlace&) const;
};

/// The part of a curve between two parameters. It runs backwards when the second is the smaller.
plugin::Bezier partOf(const plugin::Bezier&, double from, double to);

/// Appends points that start where the others end. The two points that meet become one.
void continueWith(SegPoints& points, const SegPoints& more);

}  // namespace kel::dv
