/*
 * Tests the edits that turn one wall outline into another: adding bends and branches, moving end
 * caps and runs, and removing runs. An outline is a closed ring of corners with a record that
 * names its segments by anchor numbers, so each edit must change both in step. Most results pass
 * through a checker that recomputes the rules by itself before their corners are compared. Small
 * walls built from one level wall cover the single cases, and a long random sequence then applies
 * the edits on top of each other.
 */
#include "product/tools/walls/geometry/WallAdditions.h"
#include "product/tools/walls/geometry/WallConstraints.h"
#include "product/tools/walls/geometry/WallMoves.h"
#include "product/tools/walls/geometry/WallRemoval.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>
#include <stdexcept>
#include <string>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace kel::dv {

namespace {

using plugin::Angle;
using plugin::ArtboardPoint;
using Pairs = WallSegments::Pairs;
using Groups = std::vector<Pairs>;

// Distance of the point from the line through a and b, with a sign that tells the side. The two
// must differ, as their distance divides.
double side(const ArtboardPoint& a, const ArtboardPoint& b, const ArtboardPoint& point) {
    return ((b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x)) / (a | b);
}

/// What holds for every wall, worked out without the help of the code that edits it. Empty when all is well.
std::string faultOf(const WallOutline& wall) {
    const int n = wall.size();
    std::map<int, int> mentions;
    // Numbers a segment by its first anchor. The closing one is stored as 0, n - 1 and counts as n
    // - 1. With six corners 2, 3 gives 2 and 0, 5 gives 5, while 3, 2 gives -1.
    const auto segment = [n](const WallSegments::SegNumPair& pair) {
        if (pair.first == 0 && pair.second == n - 1) return n - 1;
        return pair.first >= 0 && pair.second == pair.first + 1 && pair.second < n ? pair.first : -1;
    };
    for (const auto& cap : wall.record.endCapArray()) ++mentions[segment(cap)];
    for (const Pairs& run : wall.record.wallGroupArray())
        for (const auto& face : run) ++mentions[segment(face)];
    if (mentions.contains(-1)) return "a pair is no segment";
    for (int i = 0; i < n; ++i) {
        if (mentions[i] != 1) return "segment " + std::to_string(i) + " is not named exactly once";
        // Written as a negated "less than" so that a coordinate that is not a number fails as
        // well.
        if (!(std::abs(wall.anchor(i).x) + std::abs(wall.anchor(i).y) < 1e6)) return "an anchor has flown away";
    }
    for (const Pairs& run : wall.record.wallGroupArray()) {
        for (const auto& one : run) {
            for (const auto& other : run) {
                const ArtboardPoint a = wall.anchor(one.first), b = wall.anchor(one.second);
                const ArtboardPoint c = wall.anchor(other.first), d = wall.anchor(other.second);
                // Two faces cross when each has its ends on opposite sides of the other. Faces
                // that share a corner or just touch give a product near zero and pass. Only faces
                // of the same run are compared.
                if (side(a, b, c) * side(a, b, d) < -1e-9 && side(c, d, a) * side(c, d, b) < -1e-9)
                    return "faces cross";
            }
        }
    }
    return "";
}

WallOutline checked(const WallEdit& edit) {
    // Throwing ends the test here, because there is no outline to hand on.
    if (!edit) throw std::runtime_error("the edit was refused");
    EXPECT_EQ(faultOf(edit->outline), "");
    return edit->outline;
}

void expectAnchors(const WallOutline& wall, const std::vector<ArtboardPoint>& expected) {
    ASSERT_EQ(wall.points.size(), expected.size());
    for (std::size_t i = 0; i < expected.size(); ++i) {
        const ArtboardPoint& anchor = wall.points[i].anchor;
        EXPECT_TRUE(anchor.closeTo(expected[i], 1e-6)) << i << ": " << anchor.x << ", " << anchor.y;
    }
}

void expectRecord(const WallOutline& wall, const Pairs& endCaps, const Groups& groups) {
    EXPECT_EQ(wall.record.endCapArray(), endCaps);
    EXPECT_EQ(wall.record.wallGroupArray(), groups);
}

WallEdit add(const WallOutline& wall, int segment, const ArtboardPoint& from, const ArtboardPoint& to,
             WallDatum datum = WallDatum::middle, double thickness = 20) {
    return addToWall(wall, segment, {.from = from, .to = to, .thickness = thickness, .datum = datum}, from).edit;
}

// Corners (0, -10), (100, -10), (100, 10) and (0, 10). Segments 0 and 2 are the faces, 1 and 3 the
// end caps at the right and the left.
const WallOutline level = WallOutline::straight({0, 0}, {100, 0}, 20);
WallOutline ell() { return checked(add(level, 1, {100, 0}, {100, -60})); }
WallOutline tee() { return checked(add(level, 0, {50, -10}, {50, -60})); }

}  // namespace

TEST(WallEdits, BendsAreMitredAtEitherEndAndFollowTheDatum) {
    // The new run is centred on x = 100, so its faces lie at 90 and 110 and meet the old ones at
    // (90, -10) and (110, 10).
    expectAnchors(ell(), {{0, -10}, {90, -10}, {90, -60}, {110, -60}, {110, 10}, {0, 10}});
    expectRecord(ell(), {{0, 5}, {2, 3}}, {{{0, 1}, {4, 5}}, {{1, 2}, {3, 4}}});

    // Segment 3 closes the ring, so the two new corners go to the end and the old ones keep their
    // numbers. The last face of the new run then closes the ring as 0, 5.
    const WallOutline atStart = checked(add(level, 3, {0, 0}, {0, -60}));
    expectAnchors(atStart, {{10, -10}, {100, -10}, {100, 10}, {-10, 10}, {-10, -60}, {10, -60}});
    expectRecord(atStart, {{1, 2}, {4, 5}}, {{{0, 1}, {2, 3}}, {{3, 4}, {0, 5}}});

    // The datum says which face follows the dragged line x = 100. Inside puts the wall between 100
    // and 120, outside between 80 and 100. Inside is the side of the turn, so a drag downwards
    // below gives 100 to 120 again.
    expectAnchors(checked(add(level, 1, {100, 0}, {100, -60}, WallDatum::inside)),
                  {{0, -10}, {100, -10}, {100, -60}, {120, -60}, {120, 10}, {0, 10}});
    expectAnchors(checked(add(level, 1, {100, 0}, {100, -60}, WallDatum::outside)),
                  {{0, -10}, {80, -10}, {80, -60}, {100, -60}, {100, 10}, {0, 10}});
    expectAnchors(checked(add(level, 1, {100, 0}, {100, 60}, WallDatum::inside)),
                  {{0, -10}, {120, -10}, {120, 60}, {100, 60}, {100, 10}, {0, 10}});
}

TEST(WallEdits, AnEndCapGoesStraightOnOrBackButNeverTurnsTheWallOver) {
    expectAnchors(checked(add(level, 3, {0, 0}, {-40, 0})), {{-40, -10}, {100, -10}, {100, 10}, {-40, 10}});
    // The drag is under 2 degrees off the axis, so it shortens the wall to 70 and the tilt is
    // dropped.
    expectAnchors(checked(add(level, 1, {100, 0}, {70, 1})), {{0, -10}, {70, -10}, {70, 10}, {0, 10}});
    EXPECT_NEAR(checked(moveEndCap(level, 1, {-0.5, 0}, false, 1)).anchor(1).x, 99.5, 1e-9);
    // The wall is 100 long; moving its cap by 120 would swap its ends.
    EXPECT_FALSE(moveEndCap(level, 1, {-120, 0}, false, 1));
    EXPECT_FALSE(add(level, 1, {100, 0}, {40, -6})) << "folded back onto the run";
    EXPECT_FALSE(add(level, 1, {100, 0}, {100, -8})) << "ends inside the corner";
}

TEST(WallEdits, BranchesSplitTheirFaceAndStayOnIt) {
    // The branch is 20 wide about x = 50, so it opens the upper face from 40 to 60. The face
    // becomes 0, 1 and 4, 5, both still in the first run.
    expectAnchors(tee(), {{0, -10}, {40, -10}, {40, -60}, {60, -60}, {60, -10}, {100, -10}, {100, 10}, {0, 10}});
    expectRecord(tee(), {{0, 7}, {5, 6}, {2, 3}}, {{{6, 7}, {0, 1}, {4, 5}}, {{1, 2}, {3, 4}}});

    // The branch starts on the closing face 0, 5. Its four corners are appended, which leaves 5, 6
    // and 0, 9 as the two halves.
    const WallOutline onClosingFace = checked(add(checked(add(level, 3, {0, 0}, {0, -100})), 5, {10, -50}, {60, -50}));
    expectRecord(onClosingFace, {{1, 2}, {4, 5}, {7, 8}},
                 {{{0, 1}, {2, 3}}, {{3, 4}, {5, 6}, {0, 9}}, {{6, 7}, {8, 9}}});

    // At 20 degrees the opening reaches 10 / sin 20° = 29.2 to each side of x = 25, past the start
    // of the face at 0.
    EXPECT_FALSE(add(level, 0, {25, -10}, ArtboardPoint(25, -10).move(80, Angle(20, Angle::degrees))));
    const WallOutline longWall = WallOutline::straight({0, 0}, {1000, 0}, 20);
    for (const double x : {100, 900}) {
        // The drag rises just 2 over 400, about 0.005 radians. The branch is built at 0.087
        // instead, which keeps its opening to 114.9 on either side of x = 500.
        const WallOutline flat = checked(add(longWall, 0, {500, -10}, {x, -12}));
        EXPECT_NEAR(flat.anchor(1).x, 500 - 10 / std::sin(0.087), 1e-6);
        EXPECT_NEAR(flat.anchor(4).x, 500 + 10 / std::sin(0.087), 1e-6);
    }
}

TEST(WallEdits, ABranchKeepsOutsideItsFace) {
    ArtboardPoint end(80, -60);
    // The end is projected onto the 45 degree line: (30, 60) away from the start becomes (45, 45).
    EXPECT_NEAR(draw::constrainWallAngle({50, 0}, 0.9, {0, 0}, {100, 0}, true, end), std::atan(1), 1e-9);
    EXPECT_TRUE(end.closeTo({95, -45}, 1e-9));
    // An end on the wrong side is lifted to 1 outside the face and keeps its place along it.
    // Outside is to the left of the way from the first face point to the second, so the vertical
    // face below gets x = 1.
    end = {80, 30};
    EXPECT_NEAR(draw::constrainWallAngle({50, 0}, -0.8, {0, 0}, {100, 0}, false, end), std::atan(1.0 / 30), 1e-9);
    EXPECT_TRUE(end.closeTo({80, -1}, 1e-9));
    end = {-22, 70};
    draw::constrainWallAngle({0, 50}, -2.4, {0, 0}, {0, 100}, false, end);
    EXPECT_TRUE(end.closeTo({1, 70}, 1e-9));
}

TEST(WallEdits, ARunSlidesAlongParallelNeighboursOnly) {
    EXPECT_FALSE(moveRun(level, 0, {0, 12}));
    // Only the part across the run is used: 12 down, with the 5 sideways dropped. The upright run
    // keeps its x and grows longer.
    expectAnchors(checked(moveRun(ell(), 0, {5, 12})), {{0, 2}, {90, 2}, {90, -60}, {110, -60}, {110, 22}, {0, 22}});
    // The upper face would go from -10 to -65, while the neighbour ends at -60.
    EXPECT_FALSE(moveRun(ell(), 0, {0, -55})) << "past the end of its neighbour";

    // Both neighbours of the level run are upright here, so it can slide between them. In the last
    // case one of them slants, and the run cannot move without changing its direction.
    const WallOutline u = checked(add(ell(), 5, {0, 0}, {0, -60}));
    EXPECT_NEAR(checked(moveRun(u, 0, {0, -12})).anchor(0).y, -22, 1e-9);
    EXPECT_NEAR(checked(moveRun(u, 7, {-12, 0})).anchor(0).x, -2, 1e-9);
    EXPECT_FALSE(moveRun(checked(add(ell(), 5, {0, 0}, {-60, -60})), 0, {0, 12}));
}

TEST(WallEdits, RemovalMendsOutlineAndRecordAtAnyThickness) {
    const WallOutline withoutBranch = checked(removeRun(tee(), 2));
    expectAnchors(withoutBranch, {{0, -10}, {100, -10}, {100, 10}, {0, 10}});
    expectRecord(withoutBranch, {{0, 3}, {1, 2}}, {{{2, 3}, {0, 1}}});
    // Tells for each old segment its new number, or -1 if it is gone. Segments 0 and 4 were the
    // halves of the split face and both become 0.
    EXPECT_THAT(removeRun(tee(), 2)->newIndices, testing::ElementsAre(0, -1, -1, -1, 0, 1, 2, 3));

    // Without the level run the foot of the branch, from (40, -10) to (60, -10), is open and
    // becomes its second end cap.
    const WallOutline branchAlone = checked(removeRun(tee(), 6));
    expectAnchors(branchAlone, {{40, -10}, {40, -60}, {60, -60}, {60, -10}});
    expectRecord(branchAlone, {{1, 2}, {0, 3}}, {{{0, 1}, {2, 3}}});

    // Either face names the same run. The remaining wall is cut square at x = 90, where its upper
    // face ended, and not at 100.
    for (const int face : {1, 3}) {
        expectAnchors(checked(removeRun(ell(), face)), {{0, -10}, {90, -10}, {90, 10}, {0, 10}});
        expectRecord(checked(removeRun(ell(), face)), {{0, 3}, {1, 2}}, {{{0, 1}, {2, 3}}});
    }
    expectRecord(checked(removeRun(checked(add(level, 3, {0, 0}, {0, -60})), 4)), {{1, 2}, {0, 3}}, {{{0, 1}, {2, 3}}});

    const WallOutline thin = WallOutline::straight({0, 0}, {100, 0}, 0.375);
    EXPECT_EQ(checked(removeRun(checked(add(thin, 1, {100, 0}, {100, -60}, WallDatum::middle, 0.375)), 1)).size(), 4);

    // Removing the only run succeeds with an empty outline, which differs from a refusal.
    EXPECT_TRUE(removeRun(level, 1)->outline.points.empty());
    EXPECT_FALSE(removeRun(checked(add(ell(), 5, {0, 0}, {0, -60})), 0)) << "no free end";
}

TEST(WallEdits, AMirroredWallGrowsAsItsMirrorImage) {
    // Flipping y keeps the corner numbers but makes the ring run the other way round, so the edits
    // must not rely on one turning direction.
    const auto mirrored = [](WallOutline wall) {
        for (int i = 0; i < wall.size(); ++i) wall.setCorner(i, {wall.anchor(i).x, -wall.anchor(i).y});
        return wall;
    };
    const auto expectSame = [](const WallOutline& wall, const WallOutline& other) {
        for (int i = 0; i < other.size(); ++i) EXPECT_TRUE(wall.anchor(i).closeTo(other.anchor(i), 1e-6)) << i;
    };
    expectSame(checked(add(mirrored(level), 1, {100, 0}, {100, 60})), mirrored(ell()));
    expectSame(checked(add(mirrored(level), 0, {50, 10}, {50, 60})), mirrored(tee()));
}

TEST(WallEdits, ThousandsOfRandomEditsLeaveSoundWalls) {
    for (const double scale : {1.0, 1.0 / 48}) {
        // The fixed seed makes a failing step repeatable. The standard fixes the output of mt19937
        // but not that of its distributions, hence the plain remainder below.
        std::mt19937 random(48);
        const auto below = [&random](int limit) { return static_cast<int>(random() % static_cast<unsigned>(limit)); };
        const double thickness = 18 * scale;
        WallOutline wall;
        std::map<std::string, int> made;
        for (int step = 0; step < 4000; ++step) {
            // Starts afresh every hundred steps, and also after the last run was removed, as no
            // segment could be picked then.
            if (wall.points.empty() || step % 100 == 0)
                wall = WallOutline::straight({0, 0}, {600 * scale, 0}, thickness);
            const int segment = below(wall.size()), kind = below(10);
            const ArtboardPoint from = wall.anchor(segment) + wall.way(segment) * (below(101) / 100.0);
            // Two draws in three give a right angle, which builds the parallel neighbours that a
            // sliding run needs.
            const Angle direction(below(3) ? below(4) * 90 : below(360), Angle::degrees);
            const ArtboardPoint way = ArtboardPoint::LengthAngle((1 + below(kind < 6 ? 600 : 60)) * scale, direction);
            // The braces evaluate from left to right, which keeps the order of the random draws
            // fixed.
            const WallDrag drag{from, from + way, thickness, static_cast<WallDatum>(below(3)), scale, below(2) == 0};

            // Six kinds in ten add, two move and two remove.
            const WallEdit edit = kind < 6                 ? addToWall(wall, segment, drag, from).edit
                                  : kind >= 8              ? removeRun(wall, segment)
                                  : wall.isEndCap(segment) ? moveEndCap(wall, segment, way, false, scale)
                                                           : moveRun(wall, segment, way);
            if (!edit) continue;
            // Adding and removing are counted by anchors gained: 0 for going straight on, 2 for a
            // bend, 4 for a branch. Must come before the wall is replaced, as it needs the old
            // size.
            ++made[kind < 6 || kind >= 8 ? std::to_string(edit->outline.size() - wall.size()) : "move"];
            wall = edit->outline;
            if (wall.points.empty()) continue;
            ASSERT_EQ(faultOf(wall), "") << "step " << step << " at scale " << scale;
            // The ring must still turn the way it did at the start, or later edits would take
            // inside for outside.
            ASSERT_EQ(wall.turnOutwards().asRadians(), rightAngle.asRadians()) << "inside out at step " << step;
        }
        // Refused edits are skipped above, so without these counts the test could pass with hardly
        // an edit made.
        for (const char* anchorsGained : {"0", "2", "4", "-2", "-4", "move"})
            EXPECT_GT(made[anchorsGained], 30) << anchorsGained << " at scale " << scale;
    }
}

}  // namespace kel::dv
