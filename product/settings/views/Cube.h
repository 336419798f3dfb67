#pragma once

#include "foundation/geometry/Point.h"
#include "foundation/geometry/Point3D.h"
#include "foundation/geometry/TransformMatrix3D.h"

#include <array>
#include <cstddef>

namespace kel::dv {

template <class Point, std::size_t count, class Function>
auto eachOf(const std::array<Point, count>& points, const Function& function) {
    std::array<decltype(function(points[0])), count> results;
    for (std::size_t i = 0; i < count; ++i) results[i] = function(points[i]);
    return results;
}

/// Points on the screen, y growing downwards.
template <std::size_t count>
struct Figure2D {
    std::array<geo::Point, count> points;

    [[nodiscard]] Figure2D translate(double dx, double dy) const {
        return {eachOf(points, [&](const geo::Point& point) { return point.offset(dx, dy); })};
    }
};

/// Points in space, y growing upwards and z towards the eye.
template <std::size_t count>
struct Figure3D {
    std::array<geo::Point3D, count> points;

    /// The cube of that edge around the origin. Corners 0 and 2 lie along x, 0 and 1 along y, 0 and 6 along z.
    void intializeCubeAroundOrigin(double edge) requires(count == 8) {
        const double h = edge / 2;
        points = {{{-h, h, h}, {-h, -h, h}, {h, h, h}, {h, -h, h}, {h, h, -h}, {h, -h, -h}, {-h, h, -h}, {-h, -h, -h}}};
    }

    [[nodiscard]] Figure3D translate(double dx, double dy, double dz) const {
        return {eachOf(points, [&](const geo::Point3D& point) { return point.offset(dx, dy, dz); })};
    }
    [[nodiscard]] Figure3D transform(const geo::TransformMatrix3D& matrix) const {
        return {eachOf(points, [&](const geo::Point3D& point) { return point.transform(matrix); })};
    }
    /// Projects the figure as it is seen from the front.
    Figure2D<count> project() const {
        return {eachOf(points, [](const geo::Point3D& point) { return geo::Point(point.x, 0 - point.y); })};
    }
};

using Cube3D = Figure3D<8>;
using Cube2D = Figure2D<8>;
/// The origin, then the ends of the axes.
using Axis3D = Figure3D<4>;
using Axis2D = Figure2D<4>;

}  // namespace kel::dv
