#pragma once

#include "foundation/geometry/Angle.h"

namespace kel::geo {

/// Points are row vectors: x' = a·x + c·y + tx, y' = b·x + d·y + ty. The matrix works in the host's sense of y, which
/// grows upwards.
struct TransformMatrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr TransformMatrix() = default;
    constexpr TransformMatrix(double a, double b, double c, double d, double tx, double ty)
        : a(a), b(b), c(c), d(d), tx(tx), ty(ty) {}

    void setIdentity() { *this = {}; }
    bool isIdentity() const { return *this == TransformMatrix(); }

    // Each sets its own entries and leaves the others as they are.
    /// Takes artboard amounts: a positive ty moves down, so it is stored negated.
    void setTranslate(double tx, double ty);
    void setRotate(const Angle& angle);
    void setScale(double sx, double sy);

    // Each adds a step that applies after the present ones.
    void concatTranslate(double tx, double ty);
    void concatRotate(const Angle& angle);
    void concatScale(double sx, double sy);
    void concat(const TransformMatrix& next) { *this *= next; }

    /// The product applies this matrix first, then `next`.
    TransformMatrix operator*(const TransformMatrix& next) const;
    TransformMatrix& operator*=(const TransformMatrix& next) { return *this = *this * next; }
    bool operator==(const TransformMatrix&) const = default;

    double determinant() const { return a * d - b * c; }
    bool degenerate() const;
    /// Returns false and gives the identity when the matrix is degenerate.
    bool invert(TransformMatrix& out) const;
};

}  // namespace kel::geo
