/*
 * Checks the geometry of artboard points and rectangles, first against the host's own types and
 * then in plain arithmetic, and after that the helpers for crossing lines and solving triangles.
 * Artboard y grows downwards while the host's grows upwards, so the expected values turn on the
 * sign of y: up on the screen is a negative y, and angles still count anticlockwise as seen there.
 * Helpers that return a bool or a count hand their points back through reference arguments, which
 * the tests reuse from call to call, so the order of the checks matters.
 */
#include "framework/host/values/ArtboardRect.h"
#include "framework/host/values/DraftingGeometry.h"

#include <cmath>
#include <numbers>

#include <gtest/gtest.h>

namespace kel::plugin {
namespace {

constexpr double pi = std::numbers::pi;

// The tolerance takes up the rounding of sines and cosines: a quarter turn leaves an x of about
// 6e-17 instead of 0.
void expectPoint(const ArtboardPoint& point, double x, double y) {
    EXPECT_NEAR(point.x, x, 1e-9);
    EXPECT_NEAR(point.y, y, 1e-9);
}

// Compares the stored origin and size, not the edges, so a negative width shows up as such.
void expectRect(const ArtboardRect& rect, double x, double y, double width, double height) {
    expectPoint(rect.origin, x, y);
    EXPECT_NEAR(rect.size.width, width, 1e-9);
    EXPECT_NEAR(rect.size.height, height, 1e-9);
}

TEST(ArtboardPoint, TurnsYOverBetweenHostAndArtboard) {
    expectPoint(AIRealPoint{10, 20}, 10, -20);
    EXPECT_EQ(ArtboardPoint(10, -20).toAIRealPoint().v, 20);
    // Turning 0 over by a plain minus gives -0.0, which compares equal to 0, so only the sign bit
    // reveals it.
    EXPECT_FALSE(std::signbit(ArtboardPoint(AIRealPoint{10, 0}).y));

    // The host lists left, top, right, bottom. Top 100 becomes y -100, and the height is 100 - 20
    // = 80.
    const ArtboardRect rect(AIRealRect{0, 100, 50, 20});
    expectRect(rect, 0, -100, 50, 80);
    const AIRealRect back = rect.toAIRealRect();
    EXPECT_EQ(back.top, 100);
    EXPECT_EQ(back.right, 50);
    EXPECT_EQ(back.bottom, 20);
}

TEST(ArtboardPoint, MeasuresDirectionAndDistance) {
    const ArtboardPoint zero;
    EXPECT_DOUBLE_EQ((zero ^ ArtboardPoint(10, -10)).asRadians(), pi / 4) << "up and to the right";
    // Straight left is -pi for both zeros. An arc tangent tells 0 from -0.0 and would give pi for
    // one and -pi for the other, so the sign of zero must not get through.
    EXPECT_DOUBLE_EQ((zero ^ ArtboardPoint(-1, 0)).asRadians(), -pi);
    EXPECT_DOUBLE_EQ((zero ^ ArtboardPoint(-1, -0.0)).asRadians(), -pi);
    EXPECT_DOUBLE_EQ(zero | ArtboardPoint(3, 4), 5);
    // Closeness is measured per axis: the distance here is about 0.0127, more than the tolerance.
    // The limit itself no longer counts as close, as the next check shows.
    EXPECT_TRUE(zero.closeTo({0.009, 0.009}, 0.01));
    EXPECT_FALSE(zero.closeTo({0.01, 0}, 0.01));
}

TEST(ArtboardPoint, MovesAndTurnsAsSeenOnTheScreen) {
    const Angle quarter(90, Angle::degrees);
    expectPoint(ArtboardPoint().move(10, quarter), 0, -10);
    expectPoint(ArtboardPoint(10, 0).rotate({0, 0}, quarter), 0, -10);
    expectPoint(ArtboardPoint(6, 5).rotate({5, 5}, Angle(180, Angle::degrees)), 4, 5);
    expectPoint(ArtboardPoint::LengthAngle(2, Angle::Pi()), -2, 0);
    // The matrix reads a, b, c, d, tx, ty: x = 0 * 1 - 1 * 2 + 10 = 8 and y = 1 * 1 + 0 * 2 + 20 =
    // 21.
    expectPoint(ArtboardPoint(1, 2).transform({0, 1, -1, 0, 10, 20}), 8, 21);
}

TEST(ArtboardPoint, CalculatesWithNumbersAndPoints) {
    ArtboardPoint point(1, 2);
    EXPECT_TRUE(point < ArtboardPoint(2, 6));
    // A point is less only if both coordinates are. (1, 7) and (2, 6) are therefore unordered
    // either way, which makes the operator unfit for sorting.
    EXPECT_FALSE(ArtboardPoint(1, 7) < ArtboardPoint(2, 6));
    EXPECT_FALSE(ArtboardPoint(2, 6) < ArtboardPoint(1, 7));
    // Step by step: (4, 5), then (8, 50), (5, 40) and (1, 8).
    point += 3;
    point *= ArtboardPoint(2, 10);
    point -= ArtboardPoint(3, 10);
    point /= 5;
    EXPECT_EQ(point, ArtboardPoint(1, 8));
}

TEST(ArtboardRect, KeepsTheOppositeEdge) {
    ArtboardRect rect = ArtboardRect::XYWidthHeight(0, 0, 10, 10);
    // Moving an edge changes the size and leaves the edge across from it: left -5 with right still
    // 10 gives a width of 15.
    rect.setLeft(-5);
    rect.setBottom(30);
    expectRect(rect, -5, 0, 15, 30);
    rect.setTop(10);
    rect.setRight(20);
    expectRect(rect, -5, 10, 25, 20);
}

TEST(ArtboardRect, GivesItsPinPoints) {
    const ArtboardRect rect = ArtboardRect::XYWidthHeight(0, 0, 10, 20);
    for (int pin = 1; pin <= 9; ++pin) {
        // Pins run row by row from the top left. Pin 6 gives 5 % 3 * 5 = 10 and 5 / 3 * 10 = 10,
        // the middle of the right edge.
        expectPoint(rect.pointFromPinPoint(BoundsPinPointType(pin)), (pin - 1) % 3 * 5, (pin - 1) / 3 * 10);
    }
    // A number outside 1 to 9 falls back to the top left corner.
    expectPoint(rect.pointFromPinPoint(BoundsPinPointType(0)), 0, 0);
}

TEST(ArtboardRect, EnclosesPoints) {
    ArtboardRect box(ArtboardPoint(10, 10), Size());
    // The result tells whether the box had to grow, and its own corner is already inside.
    EXPECT_FALSE(box.enclosePoint({10, 10}));
    EXPECT_TRUE(box.enclosePoint({5, 20}));
    // The origin stays at 10 and the width turns negative to reach x = 5, so code that reads the
    // size must allow for either sign.
    expectRect(box, 10, 10, -5, 10);
    EXPECT_TRUE(box.enclosePoint({30, 0}));
    EXPECT_TRUE(box.enclosePoint({-1, 11}));
    for (const ArtboardPoint& point : {ArtboardPoint(10, 10), {5, 20}, {30, 0}, {-1, 11}}) {
        EXPECT_TRUE(box.containsPoint(point)) << point.x;
    }
}

TEST(ArtboardRect, UnitesAndIntersects) {
    const auto rect = ArtboardRect::XYWidthHeight;
    ArtboardRect out = rect(1, 2, 3, 4);
    EXPECT_TRUE(rect(0, 0, 10, 10).intersection(rect(5, 5, 10, 10), out));
    expectRect(out, 5, 5, 5, 5);
    // A shared edge counts as an intersection, here with a width of 0.
    EXPECT_TRUE(rect(0, 0, 10, 10).intersection(rect(10, 2, 5, 5), out)) << "touching";
    expectRect(out, 10, 2, 0, 5);
    EXPECT_FALSE(rect(0, 0, 10, 10).intersection(rect(20, 20, 1, 1), out));
    // Without an intersection the output is cleared, not left at the result before.
    expectRect(out, 0, 0, 0, 0);
    expectRect(rect(0, 0, 10, 10).unionRects(rect(20, -5, 1, 1)), 0, -5, 21, 15);
}

TEST(ArtboardRect, IsCrossedByLines) {
    const ArtboardRect square = ArtboardRect::XYWidthHeight(0, 0, 10, 10);
    ArtboardPoint first, second;
    EXPECT_EQ(square.lineIntersectionPoints({-5, 5}, {15, 5}, first, second), 2);
    expectPoint(first, 0, 5);
    expectPoint(second, 10, 5);
    // The diagonal meets all four sides, two at each corner, so equal hits have to be merged.
    EXPECT_EQ(square.lineIntersectionPoints({0, 0}, {10, 10}, first, second), 2) << "each corner once";
    expectPoint(first, 0, 0);
    expectPoint(second, 10, 10);
    // This is the line y = x + 0.008. It passes each of the two corners within a hundredth, where
    // hits on neighbouring sides must merge too; the distance below proves that the two points
    // left are not from the same corner.
    EXPECT_EQ(square.lineIntersectionPoints({-10, -9.992}, {20, 20.008}, first, second), 2) << "close to two corners";
    EXPECT_NEAR(first | second, 14.14, 0.02);
    EXPECT_EQ(square.lineIntersectionPoints({-5, 20}, {15, 20}, first, second), 0);
    // Only the piece between the two points counts: it starts inside and leaves once.
    EXPECT_EQ(square.lineIntersectionPoints({5, 5}, {15, 5}, first, second), 1);

    // The first crossing equals what the output already holds, so a stale value must not be taken
    // for a hit that was already found.
    first = {0, 0};
    const ArtboardRect wide = ArtboardRect::XYWidthHeight(-10, 0, 20, 10);
    EXPECT_EQ(wide.lineIntersectionPoints({0, -5}, {0, 15}, first, second), 2);
    expectPoint(second, 0, 10);
    // Turned by 90 degrees about its centre (0, 5), the box reaches from y -5 to 15, hence the
    // longer line and the distance of 20.
    EXPECT_EQ(wide.lineIntersectionPoints({0, -15}, {0, 25}, Angle(90, Angle::degrees), first, second), 2);
    EXPECT_NEAR(first | second, 20, 1e-9) << "along the long side of the turned box";
}

TEST(DraftingGeometry, CrossesLines) {
    // Recognisable values, to see that parallel lines leave the point alone but still reset the
    // flag.
    ArtboardPoint out(7, 7);
    bool within = true;
    EXPECT_FALSE(findIntersectionPointWithin({0, 0}, {10, 0}, {0, 5}, {10, 5}, out, within));
    EXPECT_FALSE(within);
    // The directions differ by 1e-10 over a length of 1000. An exact test for zero would call them
    // crossing and return a point absurdly far away.
    EXPECT_FALSE(findIntersectionPoint({0, 0}, {600, 800}, {50, 0}, {650, 800 + 1e-10}, out)) << "sides of turned art";
    expectPoint(out, 7, 7);
    EXPECT_TRUE(findIntersectionPoint({0, 0}, {10, 0}, {5, -5}, {5, 5}, out));
    expectPoint(out, 5, 0);
    // The lines are extended without end, so a crossing is returned in each case. The flag alone
    // tells whether it lies on both pieces, with some slack past the end: 0.2 is accepted and 0.6
    // is not.
    for (const auto& [x, onBoth] : {std::pair(10.0, true), {10.2, true}, {10.6, false}}) {
        EXPECT_TRUE(findIntersectionPointWithin({0, 0}, {10, 0}, {x, -5}, {x, 5}, out, within));
        expectPoint(out, x, 0);
        EXPECT_EQ(within, onBoth) << x;
    }
}

TEST(DraftingGeometry, SolvesTriangles) {
    // The result is the corner with the right angle: on the line through the first point at the
    // given angle, level with the second point. It may also lie backwards along that line, as in
    // the next check.
    expectPoint(triangulate({0, 0}, {10, -10}, Angle::Zero()), 10, 0);
    expectPoint(triangulate({0, 0}, {-10, -10}, Angle::Zero()), -10, 0);
    // The angle is the one at the first point, between the directions to the other two.
    EXPECT_NEAR(cosineLawGetAngle({0, 0}, {1, 0}, {0, 1}).asDegrees(), 90, 1e-9);
    EXPECT_NEAR(cosineLawGetAngle({0, 0}, {1, 0}, {1, 1}).asDegrees(), 45, 1e-9);
    // One side has length 0, by which the cosine law would divide, so a fixed 90 degrees comes
    // back.
    EXPECT_NEAR(cosineLawGetAngle({0, 0}, {0, 0}, {1, 1}).asDegrees(), 90, 1e-9) << "no triangle";
}

}  // namespace
}  // namespace kel::plugin
