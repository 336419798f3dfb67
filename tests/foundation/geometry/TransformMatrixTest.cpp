/*
 * Checks the flat and the spatial matrix: setters, appended steps, products and inverses. Setters
 * overwrite entries, while the `concat` methods add a step that acts after those already there.
 * The flat matrix flips the sign of vertical translation and the spatial one does not, so numbers
 * can't be carried over from one to the other unchanged.
 */
#include "foundation/geometry/Point3D.h"
#include "foundation/geometry/TransformMatrix.h"
#include "foundation/geometry/TransformMatrix3D.h"

#include <gtest/gtest.h>

namespace kel::geo {
namespace {

const Angle rightAngle(90, Angle::degrees);

void expectNear(const TransformMatrix& m, const TransformMatrix& expected) {
    for (const auto entry : {&TransformMatrix::a, &TransformMatrix::b, &TransformMatrix::c, &TransformMatrix::d,
                             &TransformMatrix::tx, &TransformMatrix::ty}) {
        EXPECT_NEAR(m.*entry, expected.*entry, 1e-12);
    }
}

void expectNear(const Point3D& point, const Point3D& expected) {
    EXPECT_NEAR(point.x, expected.x, 1e-9);
    EXPECT_NEAR(point.y, expected.y, 1e-9);
    EXPECT_NEAR(point.z, expected.z, 1e-9);
}

TEST(TransformMatrix, SetsOnlyTheEntriesOfAStep) {
    TransformMatrix m;
    m.setTranslate(10, 20);
    EXPECT_EQ(m, TransformMatrix(1, 0, 0, 1, 10, -20)) << "down on the artboard is down for the host";
    m.setRotate(rightAngle);
    EXPECT_EQ(m, TransformMatrix(0, 1, -1, 0, 10, -20)) << "exactly 0, and the translation stays";
    m.setScale(2, 3);
    // Scaling writes only `a` and `d`. The 1 and -1 of the rotation stay, so the result is no pure
    // scale.
    EXPECT_EQ(m, TransformMatrix(2, 1, -1, 3, 10, -20));
    EXPECT_FALSE(m.isIdentity());
    m.setIdentity();
    EXPECT_TRUE(m.isIdentity());
}

TEST(TransformMatrix, AddsStepsBehindTheOthers) {
    TransformMatrix m;
    m.concatTranslate(10, 20);
    m.concatScale(2, 2);
    // The scale comes after the translation and doubles it too, from (10, -20) to (20, -40). The
    // right angle then maps (x, y) to (-y, x), which gives (40, 20).
    EXPECT_EQ(m, TransformMatrix(2, 0, 0, 2, 20, -40));
    m.concatRotate(rightAngle);
    EXPECT_EQ(m, TransformMatrix(0, 2, -2, 0, 40, 20));
}

TEST(TransformMatrix, Inverts) {
    TransformMatrix inverse;
    const TransformMatrix scaled(2, 0, 0, 4, 10, -20);
    ASSERT_TRUE(scaled.invert(inverse));
    // The inverse translation is divided by the scale: -10 / 2 = -5 and 20 / 4 = 5.
    expectNear(inverse, {0.5, 0, 0, 0.25, -5, 5});

    TransformMatrix m(1, 2, -3, 4, 5, 6);
    const TransformMatrix before = m;
    // Source and result are the same object, so no entry may be overwritten while it is still
    // needed.
    ASSERT_TRUE(m.invert(m)) << "into itself";
    expectNear(before * m, {});

    // A refused inversion sets the result to the identity instead of leaving the old one.
    EXPECT_FALSE(TransformMatrix(5e-7, 0, 0, 1, 3, 3).invert(inverse));
    EXPECT_TRUE(inverse.isIdentity());
    EXPECT_TRUE(TransformMatrix(2e-6, 0, 0, 1, 3, 3).invert(inverse));
    // Its determinant is only 1e-10, below the 5e-7 refused above, so the determinant alone does
    // not decide.
    EXPECT_TRUE(TransformMatrix(0, 1e-5, -1e-5, 0, 3, 3).invert(inverse)) << "small, but not flat";
    EXPECT_FALSE(TransformMatrix(0, 0, 0, 0, 3, 3).invert(inverse));
}

TEST(TransformMatrix3D, TurnsAboutEachAxis) {
    TransformMatrix3D x, y, z, all;
    x.setRotateX(rightAngle);
    y.setRotateY(rightAngle);
    z.setRotateZ(rightAngle);
    expectNear(Point3D(0, 1, 0).transform(x), {0, 0, 1});
    expectNear(Point3D(0, 0, 1).transform(y), {1, 0, 0});
    expectNear(Point3D(1, 0, 0).transform(z), {0, 1, 0});
    all.setTranslate(9, 9, 9);
    // In space, setting a rotation also clears the translation, unlike in the flat matrix. The
    // result equals turning about x, then y, then z.
    all.setRotate(rightAngle, Angle(0.3), Angle(-0.7));
    const Point3D point(1, 2, 3);
    TransformMatrix3D about_y, about_z;
    about_y.setRotateY(Angle(0.3));
    about_z.setRotateZ(Angle(-0.7));
    expectNear(point.transform(all), point.transform(x).transform(about_y).transform(about_z));
}

TEST(TransformMatrix3D, MultipliesAndInverts) {
    TransformMatrix3D m, inverse;
    m.concatTranslate(1, 2, 3);
    EXPECT_EQ(m.ty, 2) << "no sign change in space";
    m.concatRotate(Angle(0.4), Angle(1.1), Angle(-2));
    m.concatScale(2, 0.5, 3);
    m.concatTranslate(-4, 5, 0.25);
    // Rotations and translations leave the determinant alone, so it is the product of the scales:
    // 2 * 0.5 * 3 = 3.
    EXPECT_NEAR(m.determinant(), 3, 1e-12);
    ASSERT_TRUE(m.invert(inverse));
    const Point3D point(7, -8, 9);
    expectNear(point.transform(m).transform(inverse), point);
    expectNear(point.transform(m * inverse), point);

    m.setScale(0, 0, 0);
    TransformMatrix3D flat;
    // Flattens everything onto z = 0. The lost depth can't be restored, so there is no inverse.
    flat.setScale(1, 1, 0);
    EXPECT_FALSE(flat.invert(inverse));
    EXPECT_TRUE(inverse.isIdentity());
}

}  // namespace
}  // namespace kel::geo
