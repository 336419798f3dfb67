#pragma once

#include "foundation/geometry/TransformMatrix.h"
#include "platform/interface/Types.h"

namespace kel::plugin {

/// A matrix that converts to and from the host's.
struct TransformMatrix : geo::TransformMatrix {
    using geo::TransformMatrix::TransformMatrix;
    constexpr TransformMatrix(const geo::TransformMatrix& matrix) : geo::TransformMatrix(matrix) {}
    constexpr TransformMatrix(const AIRealMatrix& m) : geo::TransformMatrix(m.a, m.b, m.c, m.d, m.tx, m.ty) {}

    constexpr AIRealMatrix toAIRealMatrix() const { return {a, b, c, d, tx, ty}; }
};

}  // namespace kel::plugin
