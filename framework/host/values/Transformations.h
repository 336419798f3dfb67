#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/host/values/TransformMatrix.h"

#include <cmath>

namespace kel::plugin {

/// Returns the matrix that takes a point to another place, and scales and then turns all else around it.
inline TransformMatrix placement(const ArtboardPoint& from, const ArtboardPoint& to, const Angle& turn = {},
                                 double sx = 1, double sy = 1) {
    TransformMatrix matrix;
    matrix.setTranslate(-from.x, -from.y);
    matrix.concatScale(sx, sy);
    matrix.concatRotate(turn);
    matrix.concatTranslate(to.x, to.y);
    return matrix;
}

/// Returns where a point of some art lands when the host transforms the art. In the matrix, y grows upwards.
inline ArtboardPoint transformedOnPage(const ArtboardPoint& point, const TransformMatrix& matrix) {
    const ArtboardPoint there = ArtboardPoint(point.x, -point.y).transform(matrix);
    return {there.x, -there.y};
}

/// Art can be transformed by a matrix, and back again, only if the matrix is finite and not degenerate.
inline bool isReversible(const TransformMatrix& m) {
    return std::isfinite(m.a + m.b + m.c + m.d + m.tx + m.ty) && !m.degenerate();
}

}  // namespace kel::plugin
