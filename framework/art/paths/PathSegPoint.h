#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "platform/interface/suites/Art.h"

#include <vector>

namespace kel::plugin {

/// One point of a path. A handle on its anchor is retracted.
struct PathSegPoint {
    ArtboardPoint anchor;
    /// The handle towards the previous point.
    ArtboardPoint in;
    /// The handle towards the next point.
    ArtboardPoint out;
    bool corner = false;

    constexpr PathSegPoint() = default;
    constexpr PathSegPoint(const ArtboardPoint& anchor, const ArtboardPoint& in, const ArtboardPoint& out, bool corner)
        : anchor(anchor), in(in), out(out), corner(corner) {}
    constexpr PathSegPoint(const ArtboardPoint& anchor, bool corner) : PathSegPoint(anchor, anchor, anchor, corner) {}
    constexpr PathSegPoint(const AIPathSegment& segment)
        : PathSegPoint(segment.p, segment.in, segment.out, segment.corner != 0) {}

    constexpr AIPathSegment toAIPathSegment() const {
        return {anchor.toAIRealPoint(), in.toAIRealPoint(), out.toAIRealPoint(), corner};
    }

    /// Tests whether the segment to the next point has an extended handle. Handles that lie on the chord count here;
    /// `Bezier::curved()` tells whether it visibly bends.
    bool curved(const PathSegPoint& next) const;
};

/// Returns the points of the same path in the opposite direction.
std::vector<PathSegPoint> reversed(std::vector<PathSegPoint>);

}  // namespace kel::plugin
