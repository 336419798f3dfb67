#pragma once

#include "foundation/geometry/Box.h"
#include "foundation/geometry/Point.h"
#include "foundation/geometry/Size.h"

namespace kel::geo {

struct Rect : Box<Rect, Point, Size> {
    using Box::Box;
    constexpr Rect(double x, double y, double width, double height) : Box({x, y}, {width, height}) {}

    constexpr Rect operator+(const Rect& other) const { return {origin + other.origin, size + other.size}; }
    constexpr Rect operator-(const Rect& other) const { return {origin - other.origin, size - other.size}; }
    constexpr Rect& operator+=(const Rect& other) { return *this = *this + other; }
    constexpr Rect& operator-=(const Rect& other) { return *this = *this - other; }

    /// Changes this rectangle, unlike `inset`, which returns a new one.
    constexpr void offset(double dx, double dy) { origin += Point(dx, dy); }
    /// Changes the size of this rectangle and keeps its origin.
    constexpr void resize(double width, double height) { size = Size(width, height); }
};

}  // namespace kel::geo
