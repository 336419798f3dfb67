#pragma once

#include "framework/art/paths/Bezier.h"

#include <algorithm>
#include <limits>

namespace kel::plugin {

/// The box of a segment's four points, which the curve never leaves.
struct Hull {
    static constexpr double infinity = std::numeric_limits<double>::infinity();
    double left = infinity, right = -infinity, top = infinity, bottom = -infinity;

    /// An empty one, which meets nothing.
    constexpr Hull() = default;
    /// That of a line.
    constexpr Hull(const ArtboardPoint& from, const ArtboardPoint& to) : Hull(from, from, to, to) {}
    constexpr explicit Hull(const Bezier& curve)
        : Hull(curve.startPoint(), curve.startOutPoint(), curve.endInPoint(), curve.endPoint()) {}

    /// Boxes also meet when they are no more than `distance` apart.
    constexpr bool meets(const Hull& other, double distance = 0) const {
        return left - distance <= other.right && other.left - distance <= right && top - distance <= other.bottom &&
               other.top - distance <= bottom;
    }
    double distanceTo(const ArtboardPoint& point) const {
        return point | ArtboardPoint(std::clamp(point.x, left, right), std::clamp(point.y, top, bottom));
    }
    constexpr void include(const Hull& other) {
        left = std::min(left, other.left);
        right = std::max(right, other.right);
        top = std::min(top, other.top);
        bottom = std::max(bottom, other.bottom);
    }

private:
    constexpr Hull(const ArtboardPoint& p0, const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& p3)
        : left(std::min(std::min(p0.x, p1.x), std::min(p2.x, p3.x))),
          right(std::max(std::max(p0.x, p1.x), std::max(p2.x, p3.x))),
          top(std::min(std::min(p0.y, p1.y), std::min(p2.y, p3.y))),
          bottom(std::max(std::max(p0.y, p1.y), std::max(p2.y, p3.y))) {}
};

}  // namespace kel::plugin
