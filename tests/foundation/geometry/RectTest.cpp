/*
 * Checks rectangles, sizes and points: arithmetic on all four numbers of a rectangle, tests of the
 * area that it covers, the diagonal of a size and the position of a point in a polygon. Sizes may
 * be negative, and the tests of extent must then cover the same area as the equivalent positive
 * rectangle.
 */
#include "foundation/geometry/Rect.h"

#include <cmath>

#include <gtest/gtest.h>

namespace kel::geo {
namespace {

void expectRect(const Rect& rect, double x, double y, double width, double height) {
    EXPECT_DOUBLE_EQ(rect.origin.x, x);
    EXPECT_DOUBLE_EQ(rect.origin.y, y);
    EXPECT_DOUBLE_EQ(rect.size.width, width);
    EXPECT_DOUBLE_EQ(rect.size.height, height);
}

TEST(Rect, ChangesInPlaceOrGivesANewOne) {
    Rect rect(0, 0, 10, 10);
    // Negative insets grow the rectangle on both sides: the width becomes 10 + 2 * 2 = 14 and the
    // height 10 + 2 * 3 = 16.
    expectRect(rect.inset(-2, -3), -2, -3, 14, 16);
    expectRect(rect, 0, 0, 10, 10);
    rect.offset(1, 2);
    rect.resize(3, 4);
    expectRect(rect, 1, 2, 3, 4);
    // The operand is the rectangle itself, and each of its four numbers doubles.
    rect += rect;
    expectRect(rect, 2, 4, 6, 8);
    expectRect(rect - Rect(1, 1, 1, 1), 1, 3, 5, 7);
}

TEST(Rect, TestsTheExtentThatItCovers) {
    // Extends back from its origin and so covers 5 to 10 on both axes.
    const Rect negative(10, 10, -5, -5);
    EXPECT_TRUE(negative.containsPoint({7, 7}));
    EXPECT_TRUE(negative.containsPoint({10, 5})) << "edges are inside";
    EXPECT_FALSE(negative.containsPoint({7, 10.1}));
    EXPECT_DOUBLE_EQ(negative.area(), 25);
    EXPECT_DOUBLE_EQ(negative.perimeter(), 20);

    const Rect square(0, 0, 10, 10);
    // Touching counts as overlapping, even for a rectangle without size. The one at 15 with width
    // -4.9 ends at 10.1 and misses the square. Each pair is tested both ways round.
    const struct {
        Rect other;
        bool overlaps;
    } cases[] = {
        {{10, 10, 5, 5}, true}, {{10.001, 0, 5, 5}, false}, {{15, 15, -5, -5}, true}, {{15, 15, -4.9, -9}, false},
        {{2, 2, 1, 1}, true},   {{-5, -5, 30, 30}, true},   {{10, 5, 0, 0}, true},    {{5, -3, 1, 2.9}, false},
    };
    for (const auto& [other, overlaps] : cases) {
        EXPECT_EQ(square.overlaps(other), overlaps) << other.origin.x << " " << other.origin.y;
        EXPECT_EQ(other.overlaps(square), overlaps) << other.origin.x << " " << other.origin.y;
    }
}

TEST(Size, MeasuresItsDiagonal) {
    EXPECT_DOUBLE_EQ(Size(3, 4).diagonalLength(), 5);
    EXPECT_DOUBLE_EQ(Size(10, 10).diagonalAngle().asDegrees(), -45);
    // A width of 0 is replaced by 1e-5, so the angle is just short of a right angle.
    EXPECT_DOUBLE_EQ(Size(0, 10).diagonalAngle().asRadians(), std::atan2(-10, 1e-5));
    EXPECT_EQ(Size(0, 0).diagonalAngle().asRadians(), 0);
}

TEST(Point, LiesInAPolygon) {
    const Point square[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    EXPECT_TRUE(Point(0.5, 0.5).insidePolygon(square, 4));
    EXPECT_TRUE(Point(0, 0.5).insidePolygon(square, 4)) << "the left edge is inside";
    EXPECT_FALSE(Point(1, 0.5).insidePolygon(square, 4)) << "the right one is not";
    EXPECT_FALSE(Point(0.5, 0.5).insidePolygon(square, 0));

    // The outline dips to (5, 2). At height 5 the gap runs from x = 3.125 to 6.875, so the middle
    // is outside while 1 and 9 are inside.
    const Point notched[] = {{0, 0}, {10, 0}, {10, 10}, {5, 2}, {0, 10}};
    EXPECT_FALSE(Point(5, 5).insidePolygon(notched, 5));
    EXPECT_TRUE(Point(1, 5).insidePolygon(notched, 5));
    EXPECT_TRUE(Point(9, 5).insidePolygon(notched, 5));
}

}  // namespace
}  // namespace kel::geo
