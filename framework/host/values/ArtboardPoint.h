#pragma once

#include "foundation/geometry/Angle.h"
#include "foundation/geometry/Polygon.h"
#include "foundation/geometry/TransformMatrix.h"
#include "foundation/numbers/Numbers.h"
#include "platform/interface/Types.h"

namespace kel::plugin {

using geo::Angle;

/// A position in the document: points, y growing downwards. The host's y grows upwards, so it is negated at every
/// crossing (as 0 - y, which makes no negative zeros).
struct ArtboardPoint {
    double x = 0, y = 0;

    constexpr ArtboardPoint() = default;
    constexpr ArtboardPoint(double x, double y) : x(x), y(y) {}
    constexpr ArtboardPoint(const AIRealPoint& point) : x(point.h), y(0 - point.v) {}
    constexpr AIRealPoint toAIRealPoint() const { return {x, 0 - y}; }

    /// The vector of that length and direction.
    static ArtboardPoint LengthAngle(double length, const Angle& angle);

    /// The direction to another point, -π to π (without π itself).
    Angle operator^(const ArtboardPoint& other) const;
    /// The distance to another point.
    double operator|(const ArtboardPoint& other) const {
        const ArtboardPoint way = other - *this;
        return std::sqrt(way.dotProduct(way));
    }
    /// The tolerance is for each coordinate, not for the distance.
    bool closeTo(const ArtboardPoint& other, double tolerance) const {
        return utils::equalWithinTol(x, other.x, tolerance) && utils::equalWithinTol(y, other.y, tolerance);
    }
    constexpr double dotProduct(const ArtboardPoint& other) const { return x * other.x + y * other.y; }
    constexpr bool insidePolygon(const ArtboardPoint* corners, unsigned int count) const {
        return geo::insidePolygon(*this, corners, count);
    }

    [[nodiscard]] constexpr ArtboardPoint offset(double dx, double dy) const { return {x + dx, y + dy}; }
    [[nodiscard]] ArtboardPoint move(double length, const Angle& angle) const;
    /// A positive angle turns counter-clockwise on the screen.
    [[nodiscard]] ArtboardPoint rotate(const ArtboardPoint& center, const Angle& angle) const;
    /// Applies the matrix to the coordinates as they are, without turning y over.
    [[nodiscard]] constexpr ArtboardPoint transform(const geo::TransformMatrix& m) const {
        return {m.a * x + m.c * y + m.tx, m.b * x + m.d * y + m.ty};
    }

    constexpr bool operator==(const ArtboardPoint&) const = default;
    // Both coordinates must satisfy the relation, so of two points neither may be the lesser.
    constexpr bool operator<(const ArtboardPoint& other) const { return x < other.x && y < other.y; }
    constexpr bool operator<=(const ArtboardPoint& other) const { return x <= other.x && y <= other.y; }
    constexpr bool operator>(const ArtboardPoint& other) const { return other < *this; }
    constexpr bool operator>=(const ArtboardPoint& other) const { return other <= *this; }

    constexpr ArtboardPoint operator+(double n) const { return {x + n, y + n}; }
    constexpr ArtboardPoint operator-(double n) const { return {x - n, y - n}; }
    constexpr ArtboardPoint operator*(double n) const { return {x * n, y * n}; }
    constexpr ArtboardPoint operator/(double n) const { return {x / n, y / n}; }
    constexpr ArtboardPoint operator+(const ArtboardPoint& other) const { return {x + other.x, y + other.y}; }
    constexpr ArtboardPoint operator-(const ArtboardPoint& other) const { return {x - other.x, y - other.y}; }
    constexpr ArtboardPoint operator*(const ArtboardPoint& other) const { return {x * other.x, y * other.y}; }
    constexpr ArtboardPoint operator/(const ArtboardPoint& other) const { return {x / other.x, y / other.y}; }

    // The amount may be a number or a point.
    constexpr ArtboardPoint& operator+=(const auto& amount) { return *this = *this + amount; }
    constexpr ArtboardPoint& operator-=(const auto& amount) { return *this = *this - amount; }
    constexpr ArtboardPoint& operator*=(const auto& amount) { return *this = *this * amount; }
    constexpr ArtboardPoint& operator/=(const auto& amount) { return *this = *this / amount; }
};

}  // namespace kel::plugin
