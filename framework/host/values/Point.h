#pragma once

#include "foundation/geometry/Point.h"
#include "platform/interface/Types.h"

namespace kel::plugin {

/// A position in a view: pixels, y growing downwards.
struct Point : geo::Point {
    using geo::Point::Point;
    constexpr Point(const geo::Point& point) : geo::Point(point) {}
    constexpr Point(const CGPoint& point) : geo::Point(point.x, point.y) {}
    constexpr Point(const ADMPoint& point) : geo::Point(point.h, point.v) {}

    constexpr CGPoint toNSPoint() const { return {x, y}; }
    /// Rounds to whole pixels, halves away from zero.
    AIPoint toAIPoint() const;
};

}  // namespace kel::plugin
