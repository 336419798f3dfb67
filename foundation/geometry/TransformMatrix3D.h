#pragma once

#include "foundation/geometry/Angle.h"

namespace kel::geo {

/// Points are row vectors: x' = x·m11 + y·m21 + z·m31 + tx, and so on.
struct TransformMatrix3D {
    double m11 = 1, m12 = 0, m13 = 0;
    double m21 = 0, m22 = 1, m23 = 0;
    double m31 = 0, m32 = 0, m33 = 1;
    double tx = 0, ty = 0, tz = 0;

    void setIdentity() { *this = {}; }
    bool isIdentity() const { return *this == TransformMatrix3D(); }

    // Each sets its own entries and leaves the others as they are.
    void setTranslate(double tx, double ty, double tz);
    void setRotateX(const Angle& angle);
    void setRotateY(const Angle& angle);
    void setRotateZ(const Angle& angle);
    void setScale(double sx, double sy, double sz);
    /// Replaces the whole matrix by a rotation about X first, then Y, then Z.
    void setRotate(const Angle& x, const Angle& y, const Angle& z);

    // Each adds a step that applies after the present ones.
    void concatTranslate(double tx, double ty, double tz);
    void concatRotateX(const Angle& angle);
    void concatRotateY(const Angle& angle);
    void concatRotateZ(const Angle& angle);
    void concatRotate(const Angle& x, const Angle& y, const Angle& z);
    void concatScale(double sx, double sy, double sz);
    void concat(const TransformMatrix3D& next) { *this *= next; }

    /// The product applies this matrix first, then `next`.
    TransformMatrix3D operator*(const TransformMatrix3D& next) const;
    TransformMatrix3D& operator*=(const TransformMatrix3D& next) { return *this = *this * next; }
    bool operator==(const TransformMatrix3D&) const = default;

    double determinant() const;
    bool degenerate() const;
    /// Returns false and gives the identity when the matrix is degenerate.
    bool invert(TransformMatrix3D& out) const;
};

}  // namespace kel::geo
