/*
 * Checks how paths find their crossings, are trimmed at them and are lengthened up to other art. A
 * test lays down boundaries, draws a path, turns a click point into a HitData and hands it to trim
 * or extend, then compares anchors or lengths. Trimming looks at whatever lies in the document, so
 * loops dispose of their path before drawing the next one. Two tests also refuse single host
 * calls, one after the other, to show that a path keeps its shape or ends up either finished or
 * untouched.
 */
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "tests/framework/art/Paths.h"

namespace kel::plugin {

using namespace test;

struct PathCutting : HostTest {
    using Direction = PathArt::TrimDirectionType;
    // Receives the second part when a trim leaves two; it stays null when a single part remains.
    std::unique_ptr<Art> piece;

    static HitData clickOn(const Art& art, const ArtboardPoint& point) {
        return {&art, point, HitData::anchorsAndSegments, 2, true};
    }
    int trim(Art& art, const ArtboardPoint& click, bool remove = true, Direction direction = Direction::both) {
        const HitData hit = clickOn(art, click);
        return art.path()->trim(&hit, remove, direction, true, piece);
    }
    static int extend(Art& art, const ArtboardPoint& click, const Art& boundary) {
        const HitData hit = clickOn(art, click);
        // Apart from the clone of the boundary, the target is the same in each call, so extend has
        // to find for itself where the boundary is met.
        const HitData target(true, HitData::SegmentHit, {}, boundary.clone(), 0, 0, 0.5);
        return art.path()->extend(&hit, &target, true);
    }
    // Crosses the x-axis, on which the straight test lines lie, at (x, 0).
    static Art upright(double x) { return drawLines({{x, -50}, {x, 50}}); }
};

IN_HOST(PathCutting, FindsCrossingsWithTheDocument) {
    Art square = drawLines({{20, -10}, {40, -10}, {40, 10}, {20, 10}}, true);
    // Runs from right to left, so the order along the path is the reverse of the order by x: 40
    // comes before 20. Both lie on segment 1, from 50 to 0.
    Art line = drawLines({{100, 0}, {50, 0}, {0, 0}});
    const std::vector<HitData> hits = line.path()->getIntersections(false);
    ASSERT_EQ(hits.size(), 2u);
    EXPECT_TRUE(hits[0].point().closeTo({40, 0}, 1e-6) && hits[1].point().closeTo({20, 0}, 1e-6)) << "along the path";
    EXPECT_TRUE(hits[0].art()->sameAs(&line));
    EXPECT_EQ(hits[0].segIndex(), 1);
    // Checks t by its effect: the segment evaluated there must lead back to the crossing.
    EXPECT_NEAR(hits[0].bezier()->cubic().at(hits[0].tValue()).x, 40, 1e-6);

    // At any zoom, also close to a point of the path.
    Art closeBy = upright(50.5);
    // Zoomed out this far, the half unit between 50.5 and the point at 50 is a twentieth of a
    // pixel. A tolerance measured on the screen would lose that crossing, yet 50.5, 40 and 20 must
    // all be found.
    Illustrator::instance()->currentDocument()->currentView()->setZoom(0.1);
    EXPECT_EQ(line.path()->getIntersections(false).size(), 3u);
    // With an art given, only that one counts, so the crossing with closeBy drops out.
    EXPECT_EQ(line.path()->getIntersections(&square, false).size(), 2u);
    EXPECT_TRUE(closeBy.path()->getIntersections(&square, false).empty());

    // A guide is counted only when the argument is true: two crossings without it, three with it.
    host::path()->setGuide(closeBy.artHandle(), true);
    EXPECT_EQ(line.path()->getIntersections(false).size(), 2u);
    EXPECT_EQ(line.path()->getIntersections(true).size(), 3u);
    // Locked art is left out as well, and the guide is not asked for, so nothing remains.
    square.setLocked(true);
    EXPECT_TRUE(line.path()->getIntersections(false).empty());
}

IN_HOST(PathCutting, CrossesItselfBesideItsPoints) {
    // Segments 0 and 2 are the diagonals and meet at (50, 50). Segments that follow each other
    // share a point, and that must not count as a crossing.
    Art bow = drawLines({{0, 0}, {100, 100}, {100, 0}, {0, 100}}, true);
    const std::vector<HitData> hits = bow.path()->getIntersections(&bow, false);
    ASSERT_EQ(hits.size(), 2u) << "once on each of the two segments";
    EXPECT_EQ(hits[0].segIndex(), 0);
    EXPECT_EQ(hits[1].segIndex(), 2);
    EXPECT_TRUE(hits[0].point().closeTo({50, 50}, 1e-6));
    Art circle = drawCircle({300, 300}, 50);
    EXPECT_TRUE(circle.path()->getIntersections(true).empty()) << "smooth neighbours";
}

IN_HOST(PathCutting, TakesOutThePieceBetweenCrossings) {
    // The returned wrapper is dropped, but the line stays in the document and is there to be
    // crossed.
    upright(20);
    upright(60);
    Art line = drawLines({{0, 0}, {100, 0}});
    // The crossings around 40 are 20 and 60. The path itself keeps the part towards its end, and
    // the part from its start becomes the new piece.
    EXPECT_EQ(trim(line, {40, 0}), PathArt::Edited);
    expectAnchors(line, {{60, 0}, {100, 0}});
    ASSERT_TRUE(piece);
    expectAnchors(*piece, {{0, 0}, {20, 0}});
    EXPECT_TRUE(line.path()->hasStraightSegs() && piece->path()->hasStraightSegs()) << "still lines for every tool";
    EXPECT_TRUE(line.priorSibling()->sameAs(piece.get()));

    // The rest starts at the crossing at 60 and meets nothing before its end at 100, so it goes as
    // a whole and its art with it.
    EXPECT_EQ(trim(line, {80, 0}), PathArt::Edited);
    EXPECT_FALSE(line.valid()) << "nothing is left of a line from crossing to end";
}

IN_HOST(PathCutting, TrimsOneSideOrOnlyAddsPoints) {
    upright(20);
    upright(60);
    // A click beyond the outermost crossing removes that end: 90 takes 60 to 100. A direction
    // names the side that is kept, so afterClick at 40 leaves 60 to 100. Without removal the path
    // only gains points at the crossings on both sides of the click.
    const struct {
        ArtboardPoint click;
        bool remove;
        Direction direction;
        std::vector<ArtboardPoint> left;
    } cases[] = {
        {{90, 0}, true, Direction::both, {{0, 0}, {60, 0}}},
        {{5, 0}, true, Direction::both, {{20, 0}, {100, 0}}},
        {{40, 0}, true, Direction::afterClick, {{60, 0}, {100, 0}}},
        {{40, 0}, true, Direction::beforeClick, {{0, 0}, {20, 0}}},
        {{40, 0}, false, Direction::both, {{0, 0}, {20, 0}, {60, 0}, {100, 0}}},
    };
    for (const auto& [click, remove, direction, left] : cases) {
        Art line = drawLines({{0, 0}, {100, 0}});
        EXPECT_EQ(trim(line, click, remove, direction), PathArt::Edited);
        EXPECT_FALSE(piece);
        expectAnchors(line, left);
        // The wrapper going out of scope would leave the line in the document, underneath the next
        // one.
        line.dispose();
    }
}

IN_HOST(PathCutting, ShortensWhatCrossesNothing) {
    Art line = drawLines({{0, 0}, {50, 0}, {100, 0}});
    // With no crossing, the path is cut at the click itself, on the nearer side: 70 is 30 away
    // from the end and 70 from the start.
    EXPECT_EQ(trim(line, {70, 0}), PathArt::Edited);
    expectAnchors(line, {{0, 0}, {50, 0}, {70, 0}});
    // The line now ends at 70, so 35 is exactly half-way, and then the start gives way.
    EXPECT_EQ(trim(line, {35, 0}), PathArt::Edited);
    expectAnchors(line, {{35, 0}, {50, 0}, {70, 0}});

    Art circle = drawCircle({300, 300}, 50), point = drawLines({{200, 200}});
    EXPECT_EQ(trim(circle, {350, 300}), PathArt::TrimClosedPath);
    EXPECT_EQ(trim(point, {200, 200}), PathArt::TrimNoSegment);
    EXPECT_EQ(line.path()->trim(nullptr, true, Direction::both, true, piece), PathArt::TrimNotClicked);
    // A hit on other art counts as no click on this path.
    const HitData elsewhere = clickOn(circle, {350, 300});
    EXPECT_EQ(line.path()->trim(&elsewhere, true, Direction::both, true, piece), PathArt::TrimNotClicked);
}

IN_HOST(PathCutting, KeepsTheShapeOfCurves) {
    upright(30);
    upright(70);
    const Bezier arch({0, 0}, {0, -40}, {100, -40}, {100, 0});
    Art art = drawCurve(arch);
    // Adds a point at x = 30 and one at x = 70 to the two of the arch. The second trim then finds
    // its crossings exactly on these points.
    EXPECT_EQ(trim(art, arch.cubic().at(0.5), false), PathArt::Edited);
    EXPECT_EQ(art.path()->segPointCount(), 4);
    EXPECT_NEAR(art.path()->length(), arch.length(), 0.01);
    EXPECT_EQ(trim(art, arch.cubic().at(0.5)), PathArt::Edited) << "between points that are there already";
    ASSERT_TRUE(piece);
    // Bounds without the stroke, because its width would push the edges past the cuts.
    EXPECT_NEAR(piece->noStrokeBounds().right(), 30, 0.01);
    EXPECT_NEAR(art.noStrokeBounds().left(), 70, 0.01);
}

IN_HOST(PathCutting, LengthensTheEndNextToTheClick) {
    const Art left = upright(-30), right = upright(150), far = drawLines({{0, 200}, {100, 200}});
    // The click chooses the end, and exactly half-way, at 50, it is the last point. The path is
    // lengthened only in that direction: from 80 it goes right and never meets the boundary at
    // -30, and the one at y = 200 runs parallel. A path that meets nothing stays as it was.
    const struct {
        ArtboardPoint click;
        const Art& boundary;
        int result;
        std::vector<ArtboardPoint> points;
    } cases[] = {
        {{80, 0}, right, PathArt::Edited, {{0, 0}, {150, 0}}},
        {{50, 0}, right, PathArt::Edited, {{0, 0}, {150, 0}}},
        {{20, 0}, left, PathArt::Edited, {{-30, 0}, {100, 0}}},
        {{80, 0}, left, PathArt::ExtendMeetsNothing, {{0, 0}, {100, 0}}},
        {{80, 0}, far, PathArt::ExtendMeetsNothing, {{0, 0}, {100, 0}}},
    };
    for (const auto& [click, boundary, result, points] : cases) {
        Art line = drawLines({{0, 0}, {100, 0}});
        EXPECT_EQ(extend(line, click, boundary), result);
        expectAnchors(line, points);
        line.dispose();
    }
}

IN_HOST(PathCutting, LengthensCurvesInAStraightLine) {
    // The arch leaves both ends vertically, so its straight continuation drops from y = 0 to 60. A
    // curve keeps its old end as a point and gains a line of 60, while a straight segment has its
    // end moved.
    Art floor = drawLines({{-50, 60}, {150, 60}});
    const Bezier arch({0, 0}, {0, -40}, {100, -40}, {100, 0});
    for (const double t : {0.2, 0.8}) {
        Art art = drawCurve(arch);
        // Switched on first, so that the check below shows extend switching it off.
        art.setCenterPointVisible(true);
        EXPECT_EQ(extend(art, arch.cubic().at(t), floor), PathArt::Edited);
        if (t < 0.5) expectAnchors(art, {{0, 60}, {0, 0}, {100, 0}});
        if (t > 0.5) expectAnchors(art, {{0, 0}, {100, 0}, {100, 60}});
        EXPECT_NEAR(art.path()->length(), arch.length() + 60, 0.05);
        EXPECT_FALSE(art.centerPointVisible());
        art.dispose();
    }
}

IN_HOST(PathCutting, LengthensFromWallToWall) {
    const Art room = drawLines({{0, -50}, {150, -50}, {150, 50}, {0, 50}}, true);
    // The start already touches the left wall. That contact must not count, as the free end has
    // yet to reach x = 150.
    Art line = drawLines({{0, 0}, {100, 0}});
    EXPECT_EQ(extend(line, {80, 0}, room), PathArt::Edited);
    expectAnchors(line, {{0, 0}, {150, 0}});
    // This one has come in through the same wall.
    Art hook = drawLines({{200, 20}, {50, 20}, {50, 0}, {100, 0}});
    // The hook already crosses the wall at (150, 20). The last segment has to go on to (150, 0)
    // instead of stopping at that earlier crossing.
    EXPECT_EQ(extend(hook, {80, 0}, room), PathArt::Edited);
    expectAnchors(hook, {{200, 20}, {50, 20}, {50, 0}, {150, 0}});
}

IN_HOST(PathCutting, LeavesACurveThatEndsThereAsItIs) {
    const Bezier arch({0, 0}, {0, -40}, {100, -40}, {100, 0});
    const Art floor = drawLines({{50, 0}, {150, 0}});
    Art art = drawCurve(arch);
    // The end at (100, 0) lies on the floor already, so the call succeeds without adding a point.
    EXPECT_EQ(extend(art, arch.cubic().at(0.8), floor), PathArt::Edited);
    expectAnchors(art, {{0, 0}, {100, 0}});
    EXPECT_NEAR(art.path()->length(), arch.length(), 0.01);
}

IN_HOST(PathCutting, KeepsShapesWhateverCallTheHostRefuses) {
    upright(30);
    upright(60);
    const Bezier arch({0, 0}, {0, -40}, {100, -40}, {100, 0});
    const struct {
        const char* what;
        std::function<void(PathArt&, const HitData&)> edit;
    } cases[] = {
        {"turn once round", [](PathArt& path, const HitData&) { path.rotateSegPoints(2); }},
        {"add a point", [](PathArt& path, const HitData&) { path.insertSegPointAtT(0, 0.3); }},
        {"measure", [](PathArt& path, const HitData&) { path.midPoint(); }},
        {"add crossings",
         [&](PathArt& path, const HitData& hit) { path.trim(&hit, false, Direction::both, true, piece); }},
    };
    for (const auto& [what, edit] : cases) {
        // Each round refuses one host call, a later one each time. Once the number exceeds the
        // calls an edit makes, the round simply checks the undisturbed run.
        for (int call = 1; call < 80; ++call) {
            Art art = drawCurve(arch);
            // Made before the refusal is set up, so that only calls of the edit itself can be hit.
            const HitData hit = clickOn(art, arch.cubic().at(0.45));
            host.fail("", "", {.at = call, .times = 1});
            edit(*art.path(), hit);
            // Ends the refusal before the length is measured, which needs the host as well.
            host.fail("", "", {.times = 0});
            EXPECT_NEAR(art.path()->length(), arch.length(), 0.01) << what << ", call " << call;
            art.dispose();
        }
    }
}

IN_HOST(PathCutting, CutsAndLengthensWhollyOrNotAtAll) {
    upright(30);
    upright(60);
    const Art left = upright(-40), right = upright(150);
    const std::vector<PathSegPoint> line{{{0, 0}, true}, {{100, 0}, true}},
        triangle{{{0, 0}, true}, {{100, 0}, true}, {{0, 1}, true}},
        smaller{{{0, 0}, true}, {{10, 0}, true}, {{0, 0.1}, true}},
        bent{{{0, 0}, true}, {{200, 0}, true}, {{200, 9}, true}};
    const auto trimAt = [&](double x) { return [this, x](Art& art) { trim(art, {x, 0}); }; };
    const auto extendTo = [](const Art& boundary, const ArtboardPoint& click) {
        return [&boundary, click](Art& art) { extend(art, click, boundary); };
    };
    // length is what a finished edit leaves: trimming at 45 keeps 60 to 100, so 40, and the
    // triangle without its side of 100 keeps 1 + 100.005. In the last row the path already crosses
    // x = 150 on its first side and is cut back to there, which drops the points at x = 200.
    const struct {
        const char* what;
        const std::vector<PathSegPoint>& points;
        bool closed;
        std::function<void(Art&)> edit;
        double length;
    } cases[] = {
        {"end", line, false, trimAt(90), 60},
        {"middle", line, false, trimAt(45), 40},
        {"closed path", triangle, true, trimAt(45), 0},
        {"whole closed path", triangle, true, [&](Art& art) { art.path()->setSegs(0, 3, smaller.data()); }, 20.1},
        {"segment of a closed path", triangle, true, [](Art& art) { art.path()->deleteSegs(0, 1); }, 101.005},
        {"end lengthened", line, false, extendTo(right, {80, 0}), 150},
        {"start lengthened", line, false, extendTo(left, {20, 0}), 140},
        {"points dropped", bent, false, extendTo(right, {200, 5}), 150},
    };
    for (const auto& [what, points, closed, edit, length] : cases) {
        for (int call = 1; call < 120; ++call) {
            Art art = drawPath(points, closed);
            const double before = art.path()->length();
            host.fail("", "", {.at = call, .times = 1});
            edit(art);
            host.fail("", "", {.times = 0});
            const double after = art.path()->length();
            // Only two outcomes will do, the old length or the finished one. Anything between them
            // means that the refused call left the path half edited.
            EXPECT_TRUE(std::abs(after - before) < 0.01 || std::abs(after - length) < 0.01)
                << what << ", call " << call << ": " << after;
            art.dispose();
            // Clearing the pointer alone would leave the cut piece in the document for the next
            // round.
            if (piece) piece->dispose();
            piece = nullptr;
        }
    }
}

IN_HOST(PathCutting, LengthensUpToItself) {
    // A hook whose last segment points back at the first.
    Art hook = drawLines({{0, 0}, {0, 100}, {80, 100}, {80, 50}, {40, 50}});
    // The last segment runs left along y = 50 and meets the path's own first segment at (0, 50).
    EXPECT_EQ(extend(hook, {45, 50}, hook), PathArt::Edited);
    expectAnchors(hook, {{0, 0}, {0, 100}, {80, 100}, {80, 50}, {0, 50}});
    // Rebuilds the hook the other way round: after reversing, (0, 50) is the first point, and it
    // is replaced by the old end (40, 50).
    hook.path()->reverseSegs();
    hook.path()->deleteSegPoints(0, 1);
    const PathSegPoint end({40, 50}, true);
    hook.path()->insertSegPoints(-1, 1, &end);
    EXPECT_EQ(extend(hook, {45, 50}, hook), PathArt::Edited) << "the same from the start";
    expectAnchors(hook, {{0, 50}, {80, 50}, {80, 100}, {0, 100}, {0, 0}});
}

IN_HOST(PathCutting, RefusesWhatHasNoEndToLengthen) {
    const Art right = upright(150);
    Art bent = drawLines({{0, 0}, {50, 0}, {50, 50}, {100, 50}}), circle = drawCircle({300, 300}, 50),
        point = drawLines({{200, 200}});
    // The click is on the middle one of three segments, which touches neither end of the path.
    EXPECT_EQ(extend(bent, {50, 25}, right), PathArt::ExtendNotAtEnd);
    EXPECT_EQ(extend(circle, {350, 300}, right), PathArt::ExtendClosedPath);
    EXPECT_EQ(extend(point, {200, 200}, right), PathArt::ExtendNoSegment);
    EXPECT_EQ(bent.path()->extend(nullptr, nullptr, true), PathArt::ExtendNotClicked);
}

}  // namespace kel::plugin
