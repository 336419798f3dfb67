/*
 * Checks the geometry of single cubic segments: direction, curvature, arcs, lengths, cutting and
 * bending. Most tests need only the class's own arithmetic. Lengths, evaluation and bending go
 * through a suite of the host and so run in a fixture, while the last test calls them without a
 * host and expects empty results. Artboard y grows downwards, so curves that look like arches have
 * negative y in their handles. Where curves serve as distance checks, "a | b" gives the distance
 * between two points.
 */
#include "framework/art/paths/Bezier.h"
#include "tests/support/HostTest.h"

#include <cmath>
#include <numbers>

#include <gtest/gtest.h>

namespace kel::plugin {
namespace {

constexpr double pi = std::numbers::pi;
// Handle length for a quarter of a circle of radius 1, 4/3 * (sqrt(2) - 1), rounded.
constexpr double arcHandle = 0.552285;

/// A quarter of an ellipse from its right end up to its top.
Bezier quarter(const ArtboardPoint& center, double width, double height) {
    return {center.offset(width, 0), center.offset(width, -height * arcHandle),  //
            center.offset(width * arcHandle, -height), center.offset(0, -height)};
}

// The handles lie on opposite sides of the chord, so the curve has no bend at t = 0.5.
const Bezier sCurve({0, 0}, {10, -10}, {20, 10}, {30, 0});
// Approximates a half circle 20 wide: handles of 40/3 lift the middle by 3/4 of that, which is 10.
const Bezier halfTurn({1000, 1000}, {1000, 1000 - 40 / 3.0}, {1020, 1000 - 40 / 3.0}, {1020, 1000});

TEST(PathSegPoint, TravelsToTheHostAndBack) {
    // The host counts y upwards, so its 2 becomes -2 here and 2 again on the way back.
    const PathSegPoint point(AIPathSegment{{1, 2}, {1, 2}, {3, 2}, 1});
    EXPECT_EQ(point.anchor, ArtboardPoint(1, -2));
    EXPECT_EQ(point.out, ArtboardPoint(3, -2));
    EXPECT_TRUE(point.corner);
    // A segment uses the out handle of its first point and the in handle of its second. Only the
    // out handle of this point is drawn out, so the segment bends when it starts here and not when
    // it ends here.
    EXPECT_TRUE(point.curved(PathSegPoint({9, 9}, false)));
    EXPECT_FALSE(PathSegPoint({9, 9}, false).curved(point)) << "only the handles of this segment count";
    const AIPathSegment back = point.toAIPathSegment();
    EXPECT_EQ(back.out.h, 3);
    EXPECT_EQ(back.out.v, 2);
    EXPECT_EQ(back.corner, 1);
}

TEST(Bezier, TellsBentFromStraight) {
    // Straight means that both handles lie on the chord, wherever along it. The cases stand on
    // both sides of the tolerance: 0.02 beside the chord already bends.
    const struct {
        Bezier segment;
        bool curved;
        const char* what;
    } cases[] = {
        {{{0, 0}, {0, 0}, {30, 0}, {30, 0}}, false, "retracted handles"},
        {{{0, 0}, {10, 0}, {30, 0}, {30, 0}}, false, "a handle on the chord"},
        {{{0, 0}, {10, 0.02}, {30, 0}, {30, 0}}, true, "a handle just off the chord"},
        {{{0, 0}, {0, 0}, {20, 5}, {30, 0}}, true, "only the end bends"},
        {{{0, 0}, {0, 15}, {0, 15}, {0, 30}}, false, "handles that meet half-way"},
        {{{0, 0}, {9, 15}, {9, 15}, {0, 30}}, true, "handles that meet beside the chord"},
        {{{0, 0}, {0, 30}, {0, 30}, {0, 30}}, false, "a handle up to the end"},
        {sCurve, true, "an S"},
    };
    for (const auto& [segment, curved, what] : cases) EXPECT_EQ(segment.curved(), curved) << what;
}

TEST(Bezier, KnowsItsDirection) {
    const Bezier straight({0, 0}, {10, 0}, {20, 0}, {30, 0});
    EXPECT_EQ(straight.tangentAngle(0.5).asRadians(), 0);
    EXPECT_DOUBLE_EQ(straight.normalAngle(0.5).asRadians(), pi / 2);
    const Bezier back({30, 7}, {20, 7}, {10, 7}, {0, 7});
    // Running left gives -pi and not pi, also for a t before the start.
    for (const double t : {-1.0, 0.0, 0.3, 1.0}) EXPECT_DOUBLE_EQ(back.tangentAngle(t).asRadians(), -pi) << t;

    const Bezier retracted({0, 0}, {0, 0}, {10, -10}, {10, -10});
    const Bezier bent({0, 0}, {0, 0}, {10, -10}, {20, 0});
    // The first handle sits on its anchor, so the derivative at 0 vanishes and the direction has
    // to come from the next point, (10, -10), up to the right.
    EXPECT_DOUBLE_EQ(bent.tangentAngle(0).asDegrees(), 45) << "towards the other handle";
    for (const double t : {0.0, 0.5, 1.0}) EXPECT_DOUBLE_EQ(retracted.tangentAngle(t).asDegrees(), 45) << t;
    // The arc sets out at 90 degrees and arrives at 180, and by symmetry its middle has the mean.
    EXPECT_DOUBLE_EQ(quarter({5, 5}, 10, 10).tangentAngle(0.5).asDegrees(), 135);
}

TEST(Bezier, FitsCircles) {
    // For the half turn at its middle the first derivative is 30 and the second 80, at right
    // angles to each other, so the radius is 30 * 30 / 80 = 11.25.
    const struct {
        Bezier segment;
        double t, radius;
        const char* what;
    } cases[] = {
        {quarter({50, 60}, 100, 100), 0, 100, "start of an arc"},
        {quarter({50, 60}, 100, 100), 0.3, 100, "inside an arc"},
        {quarter({50, 60}, 100, 100), 1, 100, "end of an arc"},
        {quarter({50, 60}, 10, 5), 0.5, 9.94, "the middle of a quarter ellipse"},
        {halfTurn, 0.5, 11.25, "a half turn, whose end normals are parallel"},
    };
    for (const auto& [segment, t, expected, what] : cases) {
        double radius = 0;
        ArtboardPoint center;
        EXPECT_TRUE(segment.radiusAndCenter(t, radius, center)) << what;
        EXPECT_NEAR(radius, expected, 0.005) << what;
        // Radius and centre must fit each other: the point on the curve lies one radius from the
        // centre.
        EXPECT_NEAR(segment.cubic().at(t) | center, radius, 1e-9) << what;
    }
    ArtboardPoint center;
    EXPECT_TRUE(quarter({50, 60}, 100, 100).center(0.4, center));
    EXPECT_LT(center | ArtboardPoint(50, 60), 0.1);
    EXPECT_TRUE(halfTurn.center(0.5, center));
    EXPECT_NEAR(center.x, 1010, 1e-9);
    // The top of the turn is at 1000 - 10 = 990, and the centre lies 11.25 below it.
    EXPECT_NEAR(center.y, 990 + 11.25, 1e-9) << "inside the turn";

    // Starts with a wrong value to show that a failure resets both outputs instead of leaving old
    // ones.
    double radius = 5;
    EXPECT_FALSE(Bezier({0, 0}, {10, 0}, {20, 0}, {30, 0}).radiusAndCenter(0.5, radius, center));
    EXPECT_EQ(radius, 0);
    EXPECT_EQ(center, ArtboardPoint());
    EXPECT_FALSE(sCurve.radius(0.5, radius)) << "straight where the S turns over";
}

TEST(Bezier, RecognisesArcs) {
    // A shallow arc: over a chord of 10.5 it rises by only 3/4 of 0.65, about 0.49.
    const Bezier smallArc({0, 0}, {3.5, -0.65}, {7, -0.65}, {10.5, 0});
    EXPECT_TRUE(smallArc.isCircularArc());
    EXPECT_TRUE(quarter({-300, 900}, 100, 100).isCircularArc());
    EXPECT_FALSE(quarter({50, 60}, 10, 5).isCircularArc());
    EXPECT_FALSE(sCurve.isCircularArc());
    EXPECT_FALSE(Bezier({0, 0}, {10, -10}, {20, 10.001}, {30, 0}).isCircularArc()) << "end normals meet far away";
    EXPECT_FALSE(Bezier({0, 0}, {10, -0.4}, {20, 0.41}, {30, 0}).isCircularArc()) << "a flat S";
    EXPECT_FALSE(Bezier({0, 0}, {10, 0}, {20, 0}, {30, 0}).isCircularArc());
    EXPECT_FALSE(Bezier({0, 0}, {0, 0}, {20, -10}, {30, 0}).isCircularArc());
}

TEST(Bezier, ComparesAndBoxesItsPoints) {
    const Bezier segment({10, 10}, {0, 20}, {20, 5}, {0, 0});
    // The box takes in the handles too. Over all four points x and y each run from 0 to 20, hence
    // 400, although the curve itself stays further inside.
    const ArtboardRect box = segment.bounds();
    EXPECT_DOUBLE_EQ(box.area(), 400);
    EXPECT_TRUE(box.containsPoint({0, 0}) && box.containsPoint({20, 20}));
    // Differs by 0.00005 in one coordinate, which still counts as the same.
    const Bezier same({10, 10.00005}, {0, 20}, {20, 5}, {0, 0});
    EXPECT_TRUE(segment.sameAs(&same));
    EXPECT_FALSE(segment.sameAs(&sCurve));
    EXPECT_FALSE(segment.sameAs(nullptr));
}

struct BezierInHost : HostTest {
    const Bezier arc = quarter({0, 0}, 100, 100);
};

IN_HOST(BezierInHost, MeasuresLengths) {
    // A quarter of a circle of radius 100 is 2 * pi * 100 / 4 = 50 * pi long.
    EXPECT_NEAR(arc.length(), 50 * pi, 0.05);
    EXPECT_NEAR(arc.sublength(0, 0.5), arc.length() / 2, 0.01);
    EXPECT_NEAR(arc.sublength(0.7, 0.3), arc.sublength(0.3, 0.7), 1e-9) << "in either order";
    EXPECT_NEAR(arc.sublength(0.3, 0.3), 0, 0.01);
    // Lengths outside the curve are held to its ends: -1 gives t = 0, and one more than the whole
    // gives t = 1.
    for (const auto& [length, t] : {std::pair(-1.0, 0.0), {0, 0}, {arc.length() / 2, 0.5}, {arc.length() + 1, 1}}) {
        EXPECT_NEAR(arc.tAtLength(length), t, 1e-4) << length;
    }
}

IN_HOST(BezierInHost, CutsAndBends) {
    for (const double t : {0.0, 0.2, 1.0}) EXPECT_LT(arc.evaluate(t) | arc.cubic().at(t), 1e-9) << t;
    // A t beyond 1 is held to the end point.
    EXPECT_EQ(arc.evaluate(7), arc.endPoint());

    Bezier first, second;
    arc.divide(0.25, first, second);
    EXPECT_TRUE(first.startPoint().closeTo(arc.startPoint(), 1e-9));
    EXPECT_TRUE(first.endPoint().closeTo(arc.cubic().at(0.25), 1e-9));
    EXPECT_TRUE(second.startPoint().closeTo(first.endPoint(), 1e-9));
    EXPECT_NEAR(first.length() + second.length(), arc.length(), 0.01);

    // The parameters come in the wrong order, yet the section runs the same way as the arc, from
    // 0.25 to 0.75.
    const Bezier middle = arc.section(0.75, 0.25);
    EXPECT_TRUE(middle.startPoint().closeTo(arc.cubic().at(0.25), 1e-9));
    EXPECT_TRUE(middle.endPoint().closeTo(arc.cubic().at(0.75), 1e-9));
    EXPECT_NEAR(middle.tangentAngle(0).delta(arc.tangentAngle(0.25)).asRadians(), 0, 1e-9);
    EXPECT_NEAR(middle.length(), arc.sublength(0.25, 0.75), 0.1);
    const Bezier nothing = arc.section(1, 1);
    EXPECT_TRUE(nothing.startOutPoint().closeTo(arc.endPoint(), 1e-9)) << "no length to scale by";

    Bezier bent = arc;
    // Returns 0 on success. The middle is pulled in from about (70.7, -70.7) to the given point by
    // the handles, while the start stays put.
    EXPECT_EQ(bent.adjustThruPoint({60, -60}, 0.5), 0);
    EXPECT_TRUE(bent.evaluate(0.5).closeTo({60, -60}, 1e-6));
    EXPECT_EQ(bent.startPoint(), arc.startPoint());
}

TEST(Bezier, StaysHarmlessWithoutTheHostsSuite) {
    EXPECT_EQ(sCurve.length(), 0);
    EXPECT_EQ(sCurve.evaluate(0.5), ArtboardPoint());
    // A failed change must report an error and leave the curve as it was.
    Bezier bent = sCurve;
    EXPECT_NE(bent.adjustThruPoint({5, 5}, 0.5), 0);
    EXPECT_TRUE(bent.sameAs(&sCurve));
}

}  // namespace
}  // namespace kel::plugin
