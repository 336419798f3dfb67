/*
 * Holds a 2D position that doubles as an offset in sums and differences; the polygon test hands
 * the point itself to the shared template.
 */
#pragma once

#include "foundation/geometry/Polygon.h"

namespace kel::geo {

struct Point {
    double x = 0, y = 0;

    constexpr Point() = default;
    constexpr Point(double x, double y) : x(x), y(y) {}

    constexpr Point operator+(const Point& other) const { return {x + other.x, y + other.y}; }
    constexpr Point operator-(const Point& other) const { return {x - other.x, y - other.y}; }
    constexpr Point& operator+=(const Point& other) { return *this = *this + other; }
    constexpr Point& operator-=(const Point& other) { return *this = *this - other; }

    [[nodiscard]] constexpr Point offset(double dx, double dy) const { return {x + dx, y + dy}; }
    constexpr bool insidePolygon(const Point* corners, unsigned int count) const {
        // The `geo::` is needed, since the member's own name hides the free function here.
        return geo::insidePolygon(*this, corners, count);
    }
};

}  // namespace kel::geo
