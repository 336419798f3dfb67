/*
 * Measures and changes a path by treating each pair of neighbouring points as a cubic curve.
 * Length, area and extent all run over `curveCount` and `curve`, so the closing curve is included
 * exactly when the path is closed.
 */
#include "platform/host/document/Path.h"

#include <algorithm>

namespace platform::host {

bool Path::operator==(const Path& other) const {
    return closed == other.closed && guide == other.guide && same(points, other.points);
}

AIRealBezier Path::curve(std::size_t index) const {
    // After the last point comes the first: in a closed path of three points, curve 2 runs from
    // point 2 to point 0.
    const AIPathSegment &from = points[index], &to = points[index + 1 == points.size() ? 0 : index + 1];
    return {from.p, from.out, to.in, to.p};
}

double Path::length() const {
    double sum = 0;
    for (std::size_t i = 0; i < curveCount(); ++i) sum += Curve(curve(i)).length();
    return sum;
}

double Path::area() const {
    if (points.empty()) return 0;
    // Seen from the first point a straight closing line adds nothing.
    double sum = 0;
    for (std::size_t i = 0; i < curveCount(); ++i) sum += Curve(curve(i)).area(points.front().p);
    return sum;
}

Extent Path::extent(const AIRealMatrix* matrix) const {
    Extent extent;
    if (points.size() == 1) host::include(extent, matrix ? apply(*matrix, points.front().p) : points.front().p);
    if (points.size() < 2) return extent;
    for (std::size_t i = 0; i < curveCount(); ++i) {
        AIRealBezier c = curve(i);
        // Moving the four control points moves the curve exactly, so the extent is that of the
        // transformed curve and not of a transformed box.
        if (matrix) c = {apply(*matrix, c.p0), apply(*matrix, c.p1), apply(*matrix, c.p2), apply(*matrix, c.p3)};
        Curve(c).include(extent);
    }
    return extent;
}

void Path::reverse() {
    std::ranges::reverse(points);
    // What led into a point now leads out of it; without the swap the curves would change shape.
    for (AIPathSegment& point : points) std::swap(point.in, point.out);
}

void Path::transform(const AIRealMatrix& matrix) {
    for (AIPathSegment& point : points) {
        point.p = apply(matrix, point.p);
        point.in = apply(matrix, point.in);
        point.out = apply(matrix, point.out);
    }
}

}  // namespace platform::host
