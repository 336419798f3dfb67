#pragma once

#include <algorithm>
#include <cmath>

namespace kel::geo {

/// What rectangles of every kind have in common. A box grows to the right and down from its origin; a negative width or
/// height stays as it was given, and the tests look at the extent that it covers.
template <class Self, class PointType, class SizeType>
struct Box {
    PointType origin;
    SizeType size;

    constexpr Box() = default;
    constexpr Box(const PointType& origin, const SizeType& size) : origin(origin), size(size) {}

    constexpr double left() const { return origin.x; }
    constexpr double top() const { return origin.y; }
    constexpr double right() const { return origin.x + size.width; }
    constexpr double bottom() const { return origin.y + size.height; }

    constexpr PointType topLeft() const { return {left(), top()}; }
    constexpr PointType topCenter() const { return {centerX(), top()}; }
    constexpr PointType topRight() const { return {right(), top()}; }
    constexpr PointType midLeft() const { return {left(), centerY()}; }
    constexpr PointType midCenter() const { return {centerX(), centerY()}; }
    constexpr PointType midRight() const { return {right(), centerY()}; }
    constexpr PointType bottomLeft() const { return {left(), bottom()}; }
    constexpr PointType bottomCenter() const { return {centerX(), bottom()}; }
    constexpr PointType bottomRight() const { return {right(), bottom()}; }

    /// Negative amounts grow the box.
    [[nodiscard]] constexpr Self inset(double dx, double dy) const {
        return Self(PointType(origin.x + dx, origin.y + dy), SizeType(size.width - 2 * dx, size.height - 2 * dy));
    }

    double area() const { return std::abs(size.width * size.height); }
    double perimeter() const { return std::abs(2 * size.width) + std::abs(2 * size.height); }

    // Edges count as inside.
    constexpr bool spansX(double x) const { return std::min(left(), right()) <= x && x <= std::max(left(), right()); }
    constexpr bool spansY(double y) const { return std::min(top(), bottom()) <= y && y <= std::max(top(), bottom()); }
    constexpr bool containsPoint(const PointType& point) const { return spansX(point.x) && spansY(point.y); }
    constexpr bool overlaps(const Box& other) const {
        return std::min(left(), right()) <= std::max(other.left(), other.right()) &&
               std::min(other.left(), other.right()) <= std::max(left(), right()) &&
               std::min(top(), bottom()) <= std::max(other.top(), other.bottom()) &&
               std::min(other.top(), other.bottom()) <= std::max(top(), bottom());
    }

private:
    constexpr double centerX() const { return origin.x + size.width / 2; }
    constexpr double centerY() const { return origin.y + size.height / 2; }
};

}  // namespace kel::geo
