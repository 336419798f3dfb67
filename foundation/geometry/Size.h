#pragma once

#include "foundation/geometry/Angle.h"

namespace kel::geo {

/// Extents may be negative.
struct Size {
    double width = 0, height = 0;

    constexpr Size() = default;
    constexpr Size(double width, double height) : width(width), height(height) {}

    constexpr Size operator+(const Size& other) const { return {width + other.width, height + other.height}; }
    constexpr Size operator-(const Size& other) const { return {width - other.width, height - other.height}; }
    constexpr Size& operator+=(const Size& other) { return *this = *this + other; }
    constexpr Size& operator-=(const Size& other) { return *this = *this - other; }
    constexpr bool operator==(const Size&) const = default;

    /// The direction from the top left corner to the bottom right one: negative, since y grows downwards.
    Angle diagonalAngle() const;
    double diagonalLength() const;
};

}  // namespace kel::geo
