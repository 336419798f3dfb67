/*
 * Builds, chains and inverts 3D transforms for row vectors. The concat methods fill a fresh
 * identity matrix through a setter and multiply it on the right, and the combined rotation runs
 * through the three single ones. Inversion depends on the degeneracy test, which keeps it from
 * dividing by a determinant near 0.
 */
#include "foundation/geometry/TransformMatrix3D.h"

#include "foundation/numbers/Numbers.h"

namespace kel::geo {

void TransformMatrix3D::setTranslate(double tx, double ty, double tz) {
    this->tx = tx;
    // Stored as given, unlike in the 2D matrix, which negates ty.
    this->ty = ty;
    this->tz = tz;
}

// A positive angle turns y towards z. Entries that tie x to the other axes are not cleared, so the
// result is a pure rotation only if they were 0 before.
void TransformMatrix3D::setRotateX(const Angle& angle) {
    m11 = 1;
    m22 = m33 = angle.cos();
    m23 = angle.sin();
    m32 = 0 - m23;
}

void TransformMatrix3D::setRotateY(const Angle& angle) {
    m22 = 1;
    m11 = m33 = angle.cos();
    // The signs are mirrored against X and Z, because a positive angle turns z towards x.
    m31 = angle.sin();
    m13 = 0 - m31;
}

void TransformMatrix3D::setRotateZ(const Angle& angle) {
    m33 = 1;
    m11 = m22 = angle.cos();
    m12 = angle.sin();
    m21 = 0 - m12;
}

void TransformMatrix3D::setScale(double sx, double sy, double sz) {
    m11 = sx;
    m22 = sy;
    m33 = sz;
}

void TransformMatrix3D::setRotate(const Angle& x, const Angle& y, const Angle& z) {
    // Clears translation and scale as well.
    setIdentity();
    concatRotate(x, y, z);
}

void TransformMatrix3D::concatTranslate(double tx, double ty, double tz) {
    TransformMatrix3D step;
    step.setTranslate(tx, ty, tz);
    concat(step);
}

void TransformMatrix3D::concatRotateX(const Angle& angle) {
    TransformMatrix3D step;
    step.setRotateX(angle);
    concat(step);
}

void TransformMatrix3D::concatRotateY(const Angle& angle) {
    TransformMatrix3D step;
    step.setRotateY(angle);
    concat(step);
}

void TransformMatrix3D::concatRotateZ(const Angle& angle) {
    TransformMatrix3D step;
    step.setRotateZ(angle);
    concat(step);
}

// The order matters: with 90° about X and Z, (0, 1, 0) goes to (0, 0, 1) and stays there, while Z
// first would end at (-1, 0, 0).
void TransformMatrix3D::concatRotate(const Angle& x, const Angle& y, const Angle& z) {
    concatRotateX(x);
    concatRotateY(y);
    concatRotateZ(z);
}

void TransformMatrix3D::concatScale(double sx, double sy, double sz) {
    TransformMatrix3D step;
    step.setScale(sx, sy, sz);
    concat(step);
}

TransformMatrix3D TransformMatrix3D::operator*(const TransformMatrix3D& m) const {
    return {m11 * m.m11 + m12 * m.m21 + m13 * m.m31, m11 * m.m12 + m12 * m.m22 + m13 * m.m32,
            m11 * m.m13 + m12 * m.m23 + m13 * m.m33,
            //
            m21 * m.m11 + m22 * m.m21 + m23 * m.m31, m21 * m.m12 + m22 * m.m22 + m23 * m.m32,
            m21 * m.m13 + m22 * m.m23 + m23 * m.m33,
            //
            m31 * m.m11 + m32 * m.m21 + m33 * m.m31, m31 * m.m12 + m32 * m.m22 + m33 * m.m32,
            m31 * m.m13 + m32 * m.m23 + m33 * m.m33,
            //
            tx * m.m11 + ty * m.m21 + tz * m.m31 + m.tx, tx * m.m12 + ty * m.m22 + tz * m.m32 + m.ty,
            tx * m.m13 + ty * m.m23 + tz * m.m33 + m.tz};
}

double TransformMatrix3D::determinant() const {
    return m11 * (m22 * m33 - m23 * m32) - m12 * (m21 * m33 - m23 * m31) + m13 * (m21 * m32 - m22 * m31);
}

bool TransformMatrix3D::degenerate() const { return utils::equalWithinTol(determinant(), 0, 1e-6); }

bool TransformMatrix3D::invert(TransformMatrix3D& out) const {
    if (degenerate()) {
        out.setIdentity();
        return false;
    }
    const double D = determinant();
    // The transposed cofactors over the determinant; the translation stays 0.
    TransformMatrix3D linear{(m22 * m33 - m23 * m32) / D, (m13 * m32 - m12 * m33) / D, (m12 * m23 - m13 * m22) / D,
                             (m23 * m31 - m21 * m33) / D, (m11 * m33 - m13 * m31) / D, (m13 * m21 - m11 * m23) / D,
                             (m21 * m32 - m22 * m31) / D, (m12 * m31 - m11 * m32) / D, (m11 * m22 - m12 * m21) / D};
    TransformMatrix3D back;
    back.setTranslate(-tx, -ty, -tz);
    // Undoes the translation first, as it was applied last: with scale 2 and tx 10, 3 became 16,
    // and (16 - 10) / 2 is 3 again.
    out = back * linear;
    return true;
}

}  // namespace kel::geo
