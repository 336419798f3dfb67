#pragma once

#include "foundation/geometry/Rect.h"
#include "framework/host/values/Point.h"
#include "framework/host/values/Size.h"

namespace kel::plugin {

/// A box in a view: pixels, y growing downwards.
struct Rect : geo::Rect {
    constexpr Rect() = default;
    constexpr Rect(double x, double y, double width, double height) : geo::Rect(x, y, width, height) {}
    constexpr Rect(const Point& origin, const Size& size) : geo::Rect(origin, size) {}
    constexpr Rect(const geo::Rect& rect) : geo::Rect(rect) {}
    constexpr Rect(const CGRect& rect) : Rect(Point(rect.origin), Size(rect.size)) {}
    constexpr Rect(const ADMRect& rect)
        : Rect(rect.left, rect.top, double(rect.right) - rect.left, double(rect.bottom) - rect.top) {}

    constexpr CGRect toNSRect() const { return {{origin.x, origin.y}, {size.width, size.height}}; }
    /// Rounds to whole pixels: each edge is rounded on its own, not the size.
    AIRect toAIRect() const;
};

}  // namespace kel::plugin
