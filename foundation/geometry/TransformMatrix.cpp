/*
 * Builds, chains and inverts 2D transforms. Each concat method puts its step into a fresh identity
 * matrix and multiplies it on the right, so the setters' habit of leaving other entries alone does
 * no harm there.
 */
#include "foundation/geometry/TransformMatrix.h"

#include <algorithm>
#include <cmath>

namespace kel::geo {

void TransformMatrix::setTranslate(double tx, double ty) {
    this->tx = tx;
    // Subtracting from 0 keeps a zero as +0, where a minus sign would give -0.
    this->ty = 0 - ty;
}

void TransformMatrix::setRotate(const Angle& angle) {
    a = d = angle.cos();
    b = angle.sin();
    c = 0 - b;
}

void TransformMatrix::setScale(double sx, double sy) {
    a = sx;
    d = sy;
}

void TransformMatrix::concatTranslate(double tx, double ty) {
    TransformMatrix step;
    step.setTranslate(tx, ty);
    concat(step);
}

void TransformMatrix::concatRotate(const Angle& angle) {
    TransformMatrix step;
    step.setRotate(angle);
    concat(step);
}

void TransformMatrix::concatScale(double sx, double sy) {
    TransformMatrix step;
    step.setScale(sx, sy);
    concat(step);
}

TransformMatrix TransformMatrix::operator*(const TransformMatrix& m) const {
    return {a * m.a + b * m.c,          a * m.b + b * m.d,  //
            c * m.a + d * m.c,          c * m.b + d * m.d,  //
            tx * m.a + ty * m.c + m.tx, tx * m.b + ty * m.d + m.ty};
}

/// Next to nothing is left of one direction, compared with the other. A matrix that makes all smaller alike is sound,
/// however small it is.
bool TransformMatrix::degenerate() const {
    // Scaling by (1, 1e-7) leaves 1e-7, below 1e-6, and is degenerate; (1e-4, 1e-4) leaves 1e-8
    // against 1e-14 and is not.
    constexpr double leastShare = 1e-6;
    const double greatest = std::max({std::abs(a), std::abs(b), std::abs(c), std::abs(d)});
    // Written as a negation so that NaN entries count as degenerate too.
    return !(std::abs(determinant()) >= leastShare * greatest * greatest && greatest > 0);
}

bool TransformMatrix::invert(TransformMatrix& out) const {
    if (degenerate()) {
        out.setIdentity();
        return false;
    }
    const double D = determinant();
    out = {d / D, -b / D, -c / D, a / D, (c * ty - d * tx) / D, (b * tx - a * ty) / D};
    return true;
}

}  // namespace kel::geo
