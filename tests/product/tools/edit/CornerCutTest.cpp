/*
 * Cuts the corner between two clicked segments and checks the resulting outline, or the text of
 * the refusal. The tests build outlines from plain points, turn a segment and a parameter into a
 * click, and hand two clicks with a shape and its sizes to cutCorner. The order of the clicks
 * matters: the first size is measured on the first clicked side and the second on the other. Sizes
 * can also be judged without a path, through refusalOfSizes.
 */
#include "product/tools/edit/geometry/CornerCut.h"
#include "tests/product/tools/edit/Outlines.h"

#include <cmath>
#include <random>

namespace kel::dv::test {
namespace {

using enum CornerType;
using namespace cornerRefusal;
using plugin::Angle;
using plugin::Bezier;

// The point is computed from the segment itself, so a click lies on the path and t alone decides
// which arm of a crossing it means.
SideClick on(const Outline& path, std::size_t segment, double t = 0.5) {
    return {path, segment, path.curve(segment).cubic().at(t)};
}

/// Between the ends of the sides it is an arc of that radius, and it leaves both in their directions.
void expectFillet(const Outline& cut, const Outline& first, const Outline& second, double radius) {
    // What is left of each side plus at least one arc segment. It must be an ASSERT, since the
    // indices below count on it.
    ASSERT_GE(cut.segmentCount(), 3u);
    const Bezier before = cut.curve(0), after = cut.curve(cut.segmentCount() - 1);
    // On the first side the samples are at 0.3 and at its end, on the last at 0.7 and at its
    // start, so both touching points are included.
    for (const double t : {0.3, 1.0}) {
        EXPECT_LT(distanceTo(first, before.cubic().at(t)), 0.001);
        EXPECT_LT(distanceTo(second, after.cubic().at(1 - t)), 0.001);
    }
    // Covers the joints within the arc as well as those with the sides.
    for (std::size_t i = 1; i < cut.segmentCount(); ++i)
        EXPECT_LT(cut.curve(i - 1).tangentAngle(1).delta(cut.curve(i).tangentAngle(0)).asRadians(), 1e-6);
    // The centre lies one radius from the touching point, at right angles to the side, but on
    // which hand is not known. The second candidate is the first one mirrored in the touching
    // point, and the one nearer to the other touching point is taken.
    const ArtboardPoint left = before.endPoint().move(radius, before.normalAngle(1)),
                        right = before.endPoint() * 2 - left;
    const ArtboardPoint centre = (left | after.startPoint()) < (right | after.startPoint()) ? left : right;
    EXPECT_NEAR(centre | after.startPoint(), radius, 0.001);
    // The tolerance grows with the radius because a cubic only approximates a circle, with an
    // error in proportion to its size.
    for (std::size_t i = 1; i + 1 < cut.segmentCount(); ++i)
        EXPECT_NEAR(centre | cut.curve(i).cubic().at(0.5), radius, radius * 0.0005);
}

TEST(CornerCut, AFilletTouchesTwoLinesAtAnyAngle) {
    // At 5 degrees the fillet touches 20 / tan(2.5°), about 458 points, from the corner, so the
    // arms of 900 are long enough. Negative openings turn the other way.
    for (const double degrees : {5, 30, 60, 90, 120, 175, -45, -90, -150}) {
        SCOPED_TRACE(degrees);
        const Angle start(17, Angle::degrees), opening(degrees, Angle::degrees);
        const ArtboardPoint corner(40, 70);
        const Outline path = lines({corner.move(900, start), corner, corner.move(900, start + opening)});
        const CornerCut cut = cutCorner(on(path, 1), on(path, 0), {Fillet, 20, 20});
        expectFillet(cut.path, path, path, 20);
        // The arc turns through 180 degrees less the opening. An opening of 60 gives 120, which
        // takes two arc segments and so five points; from 90 on, one segment and four points are
        // enough.
        EXPECT_EQ(cut.path.points.size(), std::abs(degrees) < 90 ? 5u : 4u);
    }
}

TEST(CornerCut, AFilletTouchesCurvesOfAnySize) {
    std::mt19937 random(1);
    std::uniform_real_distribution<double> bend(-0.15, 0.15);
    // Four rounds in a row click all four pairs of arms: i = 0 takes 0.8 and 0.8, 1 takes 0.2 and
    // 0.8, 2 takes 0.8 and 0.2, 3 takes 0.2 and 0.2.
    for (int i = 0; i < 60; ++i) {
        SCOPED_TRACE(i);
        const double size = i % 3 == 0 ? 6000 : 300, radius = 1 + i % 20;
        // Moves a point by up to 0.15 each way before scaling, so the two paths stay roughly level
        // and upright and cross near the origin.
        const auto near = [&](double x, double y) { return ArtboardPoint(x + bend(random), y + bend(random)) * size; };
        const Outline level = curve(near(-1, 0), near(-0.3, 0), near(0.3, 0), near(1, 0));
        const Outline upright =
            i % 5 == 0 ? lines({near(0, -1), near(0, 1)}) : curve(near(0, -1), near(0, -0.3), near(0, 0.3), near(0, 1));
        const SideClick first = on(level, 0, i % 2 ? 0.2 : 0.8), second = on(upright, 0, i / 2 % 2 ? 0.2 : 0.8);
        const Outline cut = cutCorner(first, second, {Fillet, radius, radius}).path;
        expectFillet(cut, level, upright, radius);
        // The cut still runs through both clicked points, so it was the clicked arms that were
        // kept.
        EXPECT_LT(distanceTo(cut, first.point) + distanceTo(cut, second.point), 0.001);
    }
}

TEST(CornerCut, AFilletFitsIntoACusp) {
    for (const double up : {-1, 1}) {
        // The handle at (55, 0) makes the curve leave the corner along the line, so the sides open
        // from an angle of zero.
        const Outline line = lines({{0, 0}, {200, 0}}), arc = curve({0, 0}, {55, 0}, {100, 45 * up}, {100, 100 * up});
        expectFillet(cutCorner(on(line, 0), on(arc, 0), {Fillet, 10, 10}).path, line, arc, 10);
    }
}

TEST(CornerCut, AChamferIsMeasuredAlongACurve) {
    for (const double size : {1.0, 60.0}) {
        // The line stops 0.3 short of the start of the curve, yet the two count as meeting.
        const Outline arc = curve({0, 0}, {0, 90 * size}, {70 * size, 100 * size}, {200 * size, 100 * size});
        const Outline line = lines({{300, 0}, {0.3, 0}});
        const Outline cut = cutCorner(on(arc, 0), on(line, 0), {Chamfer, 80, 20}).path;
        ASSERT_EQ(cut.points.size(), 4u);
        // The 80 points are taken off as length along the curve, not as straight distance from the
        // corner.
        EXPECT_NEAR(lengthOf({{cut.points[0], cut.points[1]}}), lengthOf(arc) - 80, 0.01);
        EXPECT_LT(distanceTo(arc, cut.curve(0).cubic().at(0.6)), 0.001);
        EXPECT_FALSE(cut.curved(1));
        // 20 from the line's own end at 0.3, not from the start of the curve at 0.
        EXPECT_TRUE(cut.points[2].anchor.closeTo({20.3, 0}, 0.001));
    }
}

TEST(CornerCut, AProfileHasHandlesTowardsItsCorner) {
    // The usual handle length for a quarter circle of radius 1. Below, a handle is k times what
    // the notches leave of its own side: with sizes 40 and 60 and a notch of 10, that is 30 and 50
    // for one notch at each end, 20 and 40 for two.
    constexpr double k = 0.5522847498;
    const Outline path = lines({{100, 0}, {0, 0}, {0, 100}});
    const struct {
        CornerType type;
        // Index of the curved segment. Without a notch it follows the first side at once; a notch
        // puts two short straight segments before it.
        std::size_t arc;
        ArtboardPoint out, in;
    } cases[] = {
        {Round, 1, {40 - 40 * k, 0}, {0, 60 - 60 * k}},
        {RoundNotched, 3, {30 - 30 * k, 10}, {0, 60 - 50 * k}},
        {RoundDoubleNotched, 3, {30 - 20 * k, 10}, {10, 50 - 40 * k}},
        {Cove, 1, {40, 40 * k}, {60 * k, 60}},
        {CoveNotched, 3, {30, 10 + 30 * k}, {50 * k, 60}},
        {CoveDoubleNotched, 3, {30, 10 + 20 * k}, {10 + 40 * k, 50}},
    };
    for (const auto& [type, arc, out, in] : cases) {
        const Outline cut = cutCorner(on(path, 0), on(path, 1), {type, 40, 60, 10}).path;
        EXPECT_TRUE(cut.curve(arc).startOutPoint().closeTo(out, 1e-6)) << static_cast<int>(type);
        EXPECT_TRUE(cut.curve(arc).endInPoint().closeTo(in, 1e-6)) << static_cast<int>(type);
        for (std::size_t i = 0; i < cut.segmentCount(); ++i) EXPECT_EQ(cut.curved(i), i == arc);
    }
}

TEST(CornerCut, LeavesNoSegmentWithoutLength) {
    const Outline square = lines({{0, 0}, {72, 0}, {72, 72}, {0, 72}}, true);
    // The fillet uses up both sides, so the arc joins (0, 0) and (72, 72) directly and no empty
    // remainder of a side stays behind.
    expectAnchors(cutCorner(on(square, 0), on(square, 1), {Fillet, 72, 72}).path, {{0, 0}, {72, 72}, {0, 72}});
    expectAnchors(cutCorner(on(square, 0), on(square, 3), {Chamfer, 72, 72}).path, {{72, 0}, {72, 72}, {0, 72}});
    // Two notches of 10 leave 20 - 2 * 10 = 0 for the arc, which would start and end at (62, 10).
    // It is dropped and that anchor appears once.
    expectAnchors(cutCorner(on(square, 0), on(square, 1), {RoundDoubleNotched, 20, 20, 10}).path,
                  {{0, 0}, {52, 0}, {52, 10}, {62, 10}, {62, 20}, {72, 20}, {72, 72}, {0, 72}});
}

TEST(CornerCut, KeepsTheClickedArmsOfACrossingAtAnAnchor) {
    const Outline level = lines({{-100, 0}, {0, 0}, {100, 0}}), upright = lines({{0, -100}, {0, 100}});
    const CornerShape chamfer{Chamfer, 10, 20};
    // The upright has no anchor at the crossing. Clicked at 0.9 it is kept towards (0, 100), and
    // below at 0.1 towards (0, -100).
    expectAnchors(cutCorner(on(level, 0), on(upright, 0, 0.9), chamfer).path, {{-100, 0}, {-10, 0}, {0, 20}, {0, 100}});
    expectAnchors(cutCorner(on(level, 1), on(upright, 0, 0.1), chamfer).path, {{100, 0}, {10, 0}, {0, -20}, {0, -100}});
    // On the corner itself a click points along its segment.
    expectAnchors(cutCorner(on(upright, 0), on(level, 0), chamfer).path, {{0, 100}, {0, 10}, {-20, 0}, {-100, 0}});
}

TEST(CornerCut, TakesTheCrossingOfTheClickedSegments) {
    // The fourth segment crosses the first, and the last crosses it again further on.
    const Outline path = lines({{0, 0}, {200, 0}, {200, 50}, {50, 50}, {50, -50}, {150, -50}, {150, 20}});
    const CornerShape chamfer{Chamfer, 10, 5};
    // Of the crossings at x = 50 and x = 150 the one on the clicked last segment counts.
    // Everything between the two arms goes, the other crossing included.
    expectAnchors(cutCorner(on(path, 0, 0.1), on(path, 5, 0.9), chamfer).path, {{0, 0}, {140, 0}, {150, 5}, {150, 20}});
    // Here the clicks lie at (50, 30) and (80, 0), both on the part that leaves the crossing at
    // (50, 0) and returns to it, so that part becomes a closed path.
    const Outline loop = cutCorner(on(path, 3, 0.2), on(path, 0, 0.4), chamfer).path;
    expectAnchors(loop, {{55, 0}, {200, 0}, {200, 50}, {50, 50}, {50, 10}});
    EXPECT_TRUE(loop.closed);
    // The click at (20, 0) lies before the loop and the one at (50, 30) on it, so no single piece
    // of path joins them.
    EXPECT_STREQ(cutCorner(on(path, 0, 0.1), on(path, 3, 0.2), chamfer).refusal, insideAndOutsideOfLoop);
    EXPECT_STREQ(cutCorner(on(path, 0), on(path, 4), chamfer).refusal, segmentsApart);
}

TEST(CornerCut, FindsEitherCornerOfTwoSegments) {
    Outline lens = curve({0, 0}, {0, 80}, {100, 80}, {100, 0});
    lens.closed = true;
    // Clicks near (100, 0) leave the corner at (0, 0) untouched; the next pair, near (0, 0),
    // rounds it off.
    EXPECT_EQ(distanceTo(cutCorner(on(lens, 0, 0.8), on(lens, 1, 0.2), {Fillet, 8, 8}).path, {0, 0}), 0);
    EXPECT_GT(distanceTo(cutCorner(on(lens, 0, 0.2), on(lens, 1, 0.8), {Fillet, 8, 8}).path, {0, 0}), 2);
    // The lens is 60 high at its middle, so a circle of diameter 80 cannot lie between its sides.
    EXPECT_STREQ(cutCorner(on(lens, 0), on(lens, 1), {Fillet, 40, 40}).refusal, radiusFitsNowhere);
}

TEST(CornerCut, Refuses) {
    const Outline stepped = lines({{0, 100}, {0, 10}, {0, 0}, {100, 0}}), far = lines({{200, -50}, {200, 50}});
    const Outline arc = curve({300, 0}, {300, 50}, {350, 100}, {400, 100}),
                  square = lines({{0, 0}, {9, 0}, {9, 9}}, true);
    // Segment 1 is 10 long. Which refusal comes back depends on whether it was clicked first or
    // second.
    EXPECT_STREQ(cutCorner(on(stepped, 1), on(stepped, 2), {Chamfer, 11, 11}).refusal, firstTooBig);
    EXPECT_STREQ(cutCorner(on(stepped, 2), on(stepped, 1), {Fillet, 11, 11}).refusal, secondTooBig);
    EXPECT_STREQ(cutCorner(on(stepped, 0), on(stepped, 1), {Chamfer, 5, 5}).refusal, noCorner);
    EXPECT_STREQ(cutCorner(on(stepped, 0), on(stepped, 0), {Chamfer, 5, 5}).refusal, segmentsApart);
    EXPECT_STREQ(cutCorner(on(stepped, 2), on(far, 0), {Chamfer, 5, 5}).refusal, noCorner);
    EXPECT_STREQ(cutCorner(on(stepped, 2), on(square, 1), {Chamfer, 5, 5}).refusal, noCorner);
    EXPECT_STREQ(cutCorner(on(arc, 0), on(far, 0), {Chamfer, 5, 5}).refusal, pathsApart);
    // The same pair as above, but a profile type reports the angle instead of the distance.
    EXPECT_STREQ(cutCorner(on(arc, 0), on(far, 0), {Round, 5, 5}).refusal, noRightAngle);
    for (const double degrees : {90.5, 91.0}) {
        const Outline path = lines({{100, 0}, {0, 0}, ArtboardPoint::LengthAngle(100, Angle(degrees, Angle::degrees))});
        // Half a degree off a right angle is accepted, a whole one is not. A null refusal means
        // success, and EXPECT_STREQ treats two null pointers as equal.
        EXPECT_STREQ(cutCorner(on(path, 0), on(path, 1), {Round, 5, 5}).refusal, degrees < 91 ? nullptr : noRightAngle);
    }

    EXPECT_STREQ(refusalOfSizes({Fillet, 0.5, 0.5}), radiusTooSmall);
    // Comparisons with NaN are false, so a plain "less than the minimum" would let it through.
    EXPECT_STREQ(refusalOfSizes({Chamfer, NAN, 5}), firstTooSmall);
    EXPECT_STREQ(refusalOfSizes({Chamfer, 5, 0.5}), secondTooSmall);
    EXPECT_STREQ(refusalOfSizes({CoveNotched, 20, 9, 10}), notchTooBig);
    // One notch of 10 fits into a size of 19; the double form needs 20 and is refused below.
    EXPECT_STREQ(refusalOfSizes({CoveNotched, 20, 19, 10}), nullptr);
    EXPECT_STREQ(refusalOfSizes({CoveDoubleNotched, 20, 19, 10}), notchTooBig);
}

}  // namespace
}  // namespace kel::dv::test
