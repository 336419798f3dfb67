/*
 * Pins down how angles are converted, folded into ranges, compared and snapped. Values without a
 * unit are radians, and `degrees` keeps the other cases readable. Most tables sit on the ends of a
 * range or on exact halves, where a change of a comparison or of the rounding would show first.
 */
#include "foundation/geometry/Angle.h"

#include <cmath>
#include <limits>
#include <numbers>

#include <gtest/gtest.h>

namespace kel::geo {
namespace {

constexpr double pi = std::numbers::pi;

Angle degrees(double value) { return Angle(value, Angle::degrees); }

TEST(Angle, ConvertsBetweenUnits) {
    for (const auto& [value, units] :
         {std::pair(180.0, Angle::degrees), {200.0, Angle::gradians}, {0.5, Angle::turns}}) {
        EXPECT_DOUBLE_EQ(Angle(value, units).asRadians(), pi);
        EXPECT_DOUBLE_EQ(Angle::Pi().valueInUnits(units), value);
    }
    EXPECT_EQ(Angle(5, Angle::Units(7)).asRadians(), 5) << "unknown units are radians";
}

TEST(Angle, FoldsIntoFullTurns) {
    // Both ends of a range can come out. A full turn stays 2 pi while minus a full turn becomes 0,
    // and 3 pi folds to pi while -3 pi folds to -pi.
    const struct {
        double angle, upTo2Pi, upToPi;
    } cases[] = {
        {0, 0, 0},           {-pi / 2, 3 * pi / 2, -pi / 2},
        {2 * pi, 2 * pi, 0}, {-2 * pi, 0, 0},
        {3 * pi, pi, pi},    {-pi, pi, -pi},
        {-3 * pi, pi, -pi},
    };
    for (const auto& [angle, upTo2Pi, upToPi] : cases) {
        EXPECT_DOUBLE_EQ(Angle(angle).range0To2Pi().asRadians(), upTo2Pi) << angle;
        EXPECT_DOUBLE_EQ(Angle(angle).rangeNegPiToPi().asRadians(), upToPi) << angle;
    }
}

TEST(Angle, FoldsWhatDocumentsMayHold) {
    const double infinity = std::numeric_limits<double>::infinity();
    // Values that are not finite have no direction and fold to 0.
    for (const double broken : {infinity, -infinity, std::nan("")}) {
        EXPECT_EQ(Angle(broken).range0To2Pi().asRadians(), 0);
        EXPECT_EQ(Angle(broken).rangeNegPiToPi().asRadians(), 0);
    }
    for (const double huge : {3.4e38, -3.4e38, 1e300}) {
        const double folded = Angle(huge).range0To2Pi().asRadians();
        // `fmod` keeps the sign of its input, so its result may lie a full turn away from the
        // folded one. Their sines agree all the same.
        EXPECT_NEAR(std::sin(folded), std::sin(std::fmod(huge, 2 * pi)), 1e-9);
        EXPECT_TRUE(folded >= 0 && folded <= 2 * pi);
    }
    EXPECT_NEAR(Angle(1000 * pi + 1).rangeNegPiToPi().asRadians(), 1, 1e-9);
}

TEST(Angle, ComparesDirections) {
    EXPECT_EQ(Angle::Zero(), Angle::TwoPi());
    // Equality treats 0 and a full turn as one direction, but the order uses the value folded to 0
    // to 2 pi, where a full turn stays the largest. Sorting code can't rely on just one of the two
    // holding.
    EXPECT_GT(Angle::TwoPi(), Angle::Zero()) << "equal and greater at the same time";
    EXPECT_EQ(Angle(0.1), Angle(0.1 + 2 * pi));
    EXPECT_NE(Angle(0.1), Angle(0.1 + 1e-9));
    EXPECT_LE(Angle(1), Angle(1));
    EXPECT_LT(Angle(1), Angle(-1)) << "-1 is nearly a full turn";
    // The distance is taken across zero: 0.01 + 0.005 = 0.015 lies within 0.02, while 0.01 + 0.015
    // = 0.025 does not.
    EXPECT_TRUE(Angle(0.01).equalWithinTol(Angle(2 * pi - 0.005), Angle(0.02)));
    EXPECT_FALSE(Angle(0.01).equalWithinTol(Angle(2 * pi - 0.015), Angle(0.02)));
}

TEST(Angle, FindsTheNearestEighth) {
    // Exact halves go towards zero, so 22.5 gives 0 and 157.5 gives 135. What rounds to the half
    // turn is 180 from either side, never -180.
    for (const auto& [angle, nearest] : {std::pair(22.5, 0),
                                         {-22.5, 0},
                                         {22.6, 45},
                                         {67.5, 45},
                                         {112.5, 90},
                                         {157.5, 135},
                                         {-157.5, -135},
                                         {170, 180},
                                         {-170, 180},
                                         {-60, -45}}) {
        EXPECT_DOUBLE_EQ(degrees(angle).nearest45().asDegrees(), nearest) << angle;
    }
}

TEST(Angle, MeasuresAndHalvesTheShortWay) {
    // The order of the two angles does not matter for 350 and 10. Their middle is given as 360,
    // not 0. For the opposite angles -90 and 90 both ways are equally long, and the middle is 180.
    const struct {
        double a, b, delta, middle;
    } cases[] = {{350, 10, 20, 360}, {10, 350, 20, 360}, {10, 90, 80, 50}, {0, 180, 180, 90}, {-90, 90, 180, 180}};
    for (const auto& [a, b, delta, middle] : cases) {
        EXPECT_NEAR(degrees(a).delta(degrees(b)).asDegrees(), delta, 1e-9) << a << " " << b;
        EXPECT_NEAR(degrees(a).bisect(degrees(b)).asDegrees(), middle, 1e-9) << a << " " << b;
    }
}

TEST(Angle, NumbersQuadrants) {
    // A right angle belongs to the quadrant that it opens, so 90 is in the second. A full turn
    // counts as the end of the fourth, not as the start of the first.
    for (const auto& [angle, quadrant] :
         {std::pair(0, 1), {89, 1}, {90, 2}, {180, 3}, {270, 4}, {-90, 4}, {360, 4}, {-10, 4}}) {
        EXPECT_EQ(degrees(angle).quadrantNumber(), quadrant) << angle;
    }
}

TEST(Angle, FoldsLinesIntoHalfTurns) {
    // A line has no sense of direction, so these folds move by half turns: 3 pi / 2 becomes pi /
    // 2, and pi / 4 becomes 5 pi / 4.
    EXPECT_DOUBLE_EQ(Angle(3 * pi / 2).constrain0ToPi().asRadians(), pi / 2);
    EXPECT_DOUBLE_EQ(Angle(3 * pi / 4).constrainNegPiOver2ToPiOver2().asRadians(), -pi / 4);
    EXPECT_DOUBLE_EQ(Angle(pi / 4).constrainPiTo2Pi().asRadians(), 5 * pi / 4);
    EXPECT_DOUBLE_EQ(Angle(pi).constrainPiTo2Pi().asRadians(), pi);
    EXPECT_DOUBLE_EQ(Angle(0).constrainPiOver2To3PiOver2().asRadians(), pi);
    EXPECT_EQ(Angle(pi - 1e-7).constrain0ToPi().asRadians(), pi) << "the ends attract what is close";
}

TEST(Angle, GivesCleanSinesAtRightAngles) {
    // The library cosine of the nearest double to pi / 2 is about 6e-17. The comparison is exact,
    // so such a remainder has to be cleared.
    EXPECT_EQ(degrees(90).cos(), 0);
    EXPECT_EQ(degrees(180).sin(), 0);
    // An argument outside -1 to 1 is clamped instead of giving NaN.
    EXPECT_DOUBLE_EQ(Angle::acos(-2).asDegrees(), 180);
}

}  // namespace
}  // namespace kel::geo
