/*
 * Holds a 3D position with its arithmetic; the matrix type is merely declared here, which is
 * enough for a reference and keeps its header out.
 */
#pragma once

namespace kel::geo {

struct TransformMatrix3D;

struct Point3D {
    double x = 0, y = 0, z = 0;

    constexpr Point3D() = default;
    constexpr Point3D(double x, double y, double z) : x(x), y(y), z(z) {}

    constexpr double dotProduct(const Point3D& other) const { return x * other.x + y * other.y + z * other.z; }
    [[nodiscard]] constexpr Point3D offset(double dx, double dy, double dz) const { return {x + dx, y + dy, z + dz}; }
    [[nodiscard]] Point3D transform(const TransformMatrix3D& matrix) const;
};

}  // namespace kel::geo
