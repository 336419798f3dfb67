/*
 * Checks the functions that carry a cursor's distance from one side of a face over to another,
 * using a table of calls and expected points.
 */
#include "product/axonometric/FaceCursorPoints.h"

#include <gtest/gtest.h>

namespace kel::dv::draw {

TEST(FaceCursorPointsTest, CarryDistancesOver) {
    const Angle right, up(90, Angle::degrees), down(-90, Angle::degrees), slope(60, Angle::degrees);
    const ArtboardPoint q(7, 8);
    // In the first row the cursor is 20 from the base line; divided by 2 that is 10, which takes x
    // from 1 to 11, or to -9 for the opposite angle. Parallel directions give the origin. The
    // right and left face results mirror each other about x = 10.
    const struct {
        ArtboardPoint found, expected;
    } cases[] = {
        {findInitialFakeCursorPt({0, 0}, {10, 0}, {5, 20}, {1, 1}, up, right, 2), {11, 1}},
        {findInitialFakeCursorPt({0, 0}, {10, 0}, {5, 20}, {1, 1}, down, right, 2), {-9, 1}},
        {findInitialFakeCursorPt({0, 0}, {10, 0}, {5, 20}, {1, 1}, right, right, 2), {0, 0}},
        {fakeCursorPtRFaceTBSides(q, q, right, 1, 1), q},
        {fakeCursorPtRFaceTBSides({0, 0}, {10, 0}, slope, 0.5, 1), {-30, -17.3205}},
        {fakeCursorPtLFaceTBSides({0, 0}, {10, 0}, slope, 0.5, 1), {50, -17.3205}},
        {adjustTBFaceLRSidesYLoc({0, 10}, {10, 0}, {4, 0}, {6, 30}, right, 1, 2), {10, -10}},
        {adjustTBFaceTBSidesXLoc({10, 0}, {0, 10}, {0, 4}, {30, -6}, up, 1, 2), {-10, 10}},
    };
    for (const auto& [found, expected] : cases) {
        EXPECT_TRUE(found.closeTo(expected, 1e-4))
            << found.x << ", " << found.y << " for " << expected.x << ", " << expected.y;
    }
}

}  // namespace kel::dv::draw
