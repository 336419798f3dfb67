/*
 * Checks what a click finds: which art, which part of it, and where on the curve. HitData does the
 * search in its constructor, either through the whole document or, when given art, in that art
 * alone; the tests then read the result. They cover the choice between parts that compete, the
 * order of overlapping art, the tolerance at different zooms and the number of host calls a search
 * costs. Random curves are compared with a plain search along the curve.
 */
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Symbol.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/BaseTool.h"
#include "tests/framework/art/Paths.h"

#include <random>

namespace kel::plugin {

using namespace test;

struct HitTesting : HostTest {
    static constexpr auto every = HitData::allButGuides, both = HitData::anchorsAndSegments;

    static CurrentDocument& document() { return *Illustrator::instance()->currentDocument(); }
    // Null art means a search of the whole document. The final true measures the tolerance in
    // screen pixels, so these results depend on the zoom.
    static HitData hitAt(const ArtboardPoint& point, HitData::HitRequest request, double tolerance = 2) {
        return {nullptr, point, request, tolerance, true};
    }
};

IN_HOST(HitTesting, PrefersPointsToSegments) {
    // A point whose handles stand out to both sides, between two corners.
    Art art = drawPath({{{0, 0}, true}, {{50, 0}, {40, 10}, {60, 10}, false}, {{100, 20}, true}});
    // An anchor reports the segment that starts at it; the last point of an open path starts none
    // and reports the one before, hence 2 and 1. Fills and misses report -1 for both. The line
    // between the ends is at y = 12 where x = 60, so 9 lies inside the fill and 14 outside.
    const struct {
        ArtboardPoint at;
        HitData::HitRequest request;
        HitData::HitType type;
        short point, segment;
        const char* what;
    } cases[] = {
        {{50, 1.5}, both, HitData::AnchorHit, 1, 1, "the anchor hides the nearer segment"},
        {{50, 1.5}, HitData::SegmentHitRequest, HitData::SegmentHit, 1, 1, "the nearer segment alone"},
        {{40, 9}, every, HitData::InHandleHit, 1, 1, "in handle"},
        {{60, 9}, every, HitData::OutHandleHit, 1, 1, "out handle"},
        {{0, 1}, every, HitData::AnchorHit, 0, 0, "retracted handles are not hit"},
        {{100, 19}, both, HitData::AnchorHit, 2, 1, "the last point"},
        {{60, 9}, HitData::FillHitRequest, HitData::FillHit, -1, -1, "filled up to the line between the ends"},
        {{60, 14}, HitData::FillHitRequest, HitData::NoHit, -1, -1, "beyond that line"},
        {{0, -3}, every, HitData::NoHit, -1, -1, "too far"},
    };
    for (const auto& [at, request, type, point, segment, what] : cases) {
        const HitData hit = hitAt(at, request);
        EXPECT_EQ(hit.hitType(), type) << what;
        EXPECT_EQ(hit.hit(), type != HitData::NoHit) << what;
        EXPECT_EQ(hit.segPointIndex(), point) << what;
        EXPECT_EQ(hit.segIndex(), segment) << what;
        EXPECT_EQ(hit.request(), request) << what;
    }
    // The ends of the open path give 0.0001 and 0.9999 instead of 0 and 1. The middle anchor
    // starts segment 1 and gives exactly 0.
    EXPECT_EQ(hitAt({0, 1}, both).tValue(), 0.0001);
    EXPECT_EQ(hitAt({50, 1}, both).tValue(), 0);
    EXPECT_EQ(hitAt({100, 19}, both).tValue(), 0.9999);
    EXPECT_EQ(hitAt({100, 19}, both).bezier()->endPoint(), ArtboardPoint(100, 20));

    ArtboardPoint snapped(50, 1.5);
    // Snapping works just for the type that was hit. This is an anchor hit, so asking for a
    // segment is refused, and asking for an anchor moves the point onto it.
    EXPECT_FALSE(hitAt(snapped, both).snapForHitType(HitData::SegmentHit, snapped));
    EXPECT_TRUE(hitAt(snapped, both).snapForHitType(HitData::AnchorHit, snapped));
    EXPECT_EQ(snapped, ArtboardPoint(50, 0));

    // Both handles of the first point lie at (210, 10), and the out handle wins.
    Art twoHandles = drawPath({{{200, 0}, {210, 10}, {210, 10}, false}, {{220, 20}, true}});
    EXPECT_EQ(hitAt({210, 10}, every).hitType(), HitData::OutHandleHit) << "in handle in the same place";
    // Closing adds segment 2, from the last point back to the first, so the last anchor now starts
    // a segment of its own.
    art.path()->setClosed(true);
    EXPECT_EQ(hitAt({100, 19}, both).segIndex(), 2);
}

IN_HOST(HitTesting, MeasuresToleranceOnTheScreen) {
    drawLines({{0, 0}, {100, 0}});
    // Two pixels are 1 unit at zoom 2 and 4 units at zoom 0.5, so 0.75 and 3.5 are hits while 1.2
    // and 4.5 are misses.
    for (const auto& [zoom, distance, hit] :
         {std::tuple(2.0, 0.75, true), {2.0, 1.2, false}, {0.5, 3.5, true}, {0.5, 4.5, false}}) {
        document().currentView()->setZoom(zoom);
        EXPECT_EQ(hitAt({50, distance}, both).hit(), hit) << zoom << ", " << distance;
        // With false as the last argument the tolerance is 1 unit at either zoom, so just the
        // distance 0.75 is a hit.
        EXPECT_EQ(HitData(nullptr, {50, distance}, both, 1, false).hit(), distance < 1) << "in points";
    }
}

IN_HOST(HitTesting, GoesFromFrontToBack) {
    Art back = drawLines({{0, 0}, {100, 0}});
    Art group(kGroupArt, kPlaceAboveAll, nullptr);
    Art farther = drawLines({{0, 1}, {100, 1}}), nearer = drawLines({{0, 0.2}, {100, 0.2}});
    // The line moved last ends up on top in the group, which puts the farther one in front of the
    // nearer.
    nearer.reorder(kPlaceInsideOnTop, &group);
    farther.reorder(kPlaceInsideOnTop, &group);
    const ArtboardPoint point(50, 0);
    EXPECT_TRUE(hitAt(point, both).art()->sameAs(&farther)) << "the topmost, not the nearest";
    // Given art is tested by itself, even with other art in front of it.
    EXPECT_TRUE(HitData(&back, point, both, 2, true).art()->sameAs(&back));

    const auto front = document().insertLayer(kPlaceAboveAll, nullptr);
    Art above = drawLines({{0, 2}, {100, 2}});
    EXPECT_TRUE(hitAt(point, both).art()->sameAs(&above));
    const ArtList all = document().artAtPoint(point, both);
    ASSERT_EQ(all.size(), 4u);
    EXPECT_TRUE(all[0]->sameAs(&above) && all[1]->sameAs(&farther) && all[2]->sameAs(&nearer) && all[3]->sameAs(&back));

    // Takes out the front line through its layer and the two grouped lines through the lock on
    // their group, although none of the three is itself hidden or locked. That leaves the back
    // line.
    front->setVisible(false);
    front->group()->setHidden(true);
    group.setLocked(true);
    EXPECT_TRUE(hitAt(point, both).art()->sameAs(&back));
    back.setHidden(true);
    EXPECT_FALSE(hitAt(point, both).hit());
    EXPECT_TRUE(document().artAtPoint(point, both).empty());
    // After a miss, point() is the point that was asked about.
    EXPECT_EQ(hitAt(point, both).point(), point);
}

IN_HOST(HitTesting, HitsFillsBoxesAndGuides) {
    Art square = drawLines({{0, 0}, {40, 0}, {40, 40}, {0, 40}}, true);
    EXPECT_EQ(hitAt({20, 20}, every).hitType(), HitData::FillHit);
    EXPECT_EQ(hitAt({20, 20}, every).segIndex(), -1);
    EXPECT_FALSE(hitAt({20, 20}, both).hit());
    AIPathStyle style = square.path()->style();
    // Without a fill the inside of the square no longer counts, and its edges are 20 away.
    style.fillPaint = false;
    square.path()->setStyle(style);
    EXPECT_FALSE(hitAt({20, 20}, every).hit());

    // The symbol is placed by its centre, so the 40 by 40 instance covers 80 to 120. A point at
    // 121.5 is within 2 of that box and one at 122.5 is not. The outline itself plays no part: the
    // answer is a fill hit even when just anchors and segments are asked for.
    const auto instance = Symbol(&square).newInstance({100, 100}, kPlaceAboveAll, nullptr);
    EXPECT_EQ(hitAt({81, 121.5}, both).hitType(), HitData::FillHit) << "whatever is asked for";
    EXPECT_FALSE(hitAt({81, 122.5}, both).hit());

    Art guide = drawLines({{200, 0}, {300, 0}});
    host::path()->setGuide(guide.artHandle(), true);
    EXPECT_FALSE(hitAt({250, 0}, every).hit());
    EXPECT_TRUE(hitAt({250, 0}, every | HitData::GuidesHitRequest).hit());
}

IN_HOST(HitTesting, KnowsThePlaceOnALine) {
    // The handles are retracted: t runs slowly at both ends.
    drawLines({{0, 0}, {100, 0}});
    // At x = 10 t is about 0.196, not 0.1, because x = 100 * (3t² - 2t³). So t is checked by
    // putting it back into the curve.
    const HitData hit = hitAt({10, 1}, both);
    EXPECT_TRUE(hit.point().closeTo({10, 0}, 1e-9));
    EXPECT_NEAR(hit.bezier()->cubic().at(hit.tValue()).x, 10, 0.01);
    // The end of the line is 2.12 away, more than the tolerance, but the line extended beyond it
    // is just 1.5 away. That counts as a hit, and the point found may lie past the end.
    const HitData beyond = hitAt({101.5, 1.5}, HitData::SegmentHitRequest);
    EXPECT_EQ(beyond.hitType(), HitData::SegmentHit);
    EXPECT_TRUE(beyond.point().closeTo({101.5, 0}, 1e-9)) << "the foot of the perpendicular";
}

// Hooks, loops and cusps, where halving the curve by its boxes goes astray.
IN_HOST(HitTesting, FindsEveryPlaceOnACurve) {
    // The fixed seed gives the same curves in each run with the same standard library.
    std::mt19937 random(7);
    std::uniform_real_distribution<double> coordinate(0, 200), share(0, 1), away(-2, 2);
    const auto point = [&] { return ArtboardPoint(coordinate(random), coordinate(random)); };
    for (int i = 0; i < 200; ++i) {
        const Bezier curve(point(), point(), point(), point());
        Art art = drawCurve(curve);
        // The click is up to 2 off the curve in both directions and the tolerance lies between 1
        // and 2, so hits and misses both occur.
        const ArtboardPoint click = curve.cubic().at(share(random)).offset(away(random), away(random));
        double nearest = 1e9;
        // The reference answer: the smallest distance to 5001 places along the curve.
        for (int step = 0; step <= 5000; ++step) nearest = std::min(nearest, curve.cubic().at(step / 5000.0) | click);
        const double tolerance = 1 + share(random);
        const HitData hit(&art, click, HitData::SegmentHitRequest, tolerance, false);
        // Sampling slightly overstates the distance, so when it is this close to the tolerance
        // either answer is accepted.
        const bool isBorderline = std::abs(nearest - tolerance) < 0.02;
        EXPECT_TRUE(isBorderline || hit.hit() == (nearest < tolerance)) << i;
        if (hit.hit()) {
            EXPECT_NEAR(hit.point() | click, nearest, 0.01) << i;
            // The t value is rounded to a multiple of 0.00001; the remainder is how far it is from
            // the nearest one.
            EXPECT_NEAR(std::remainder(hit.tValue(), 1e-5), 0, 1e-12) << i;
        }
        art.dispose();
    }
}

IN_HOST(HitTesting, AsksOnlyAboutArtNearby) {
    for (int column = 0; column < 10; ++column) {
        const Art group(kGroupArt, kPlaceAboveAll, nullptr);
        for (int row = 0; row < 50; ++row)
            drawLines({{column * 50.0, row * 10.0}, {column * 50.0 + 30, row * 10.0}})
                .reorder(kPlaceInsideOnTop, &group);
    }
    // The host counts calls from the start, so the cost of one search is the difference. It must
    // stay below 5 although the document holds 500 lines.
    const auto questions = [&](const ArtboardPoint& point) {
        const std::int64_t before = host.calls("AI Art Suite", "bounds");
        EXPECT_TRUE(hitAt(point, both).hit());
        return host.calls("AI Art Suite", "bounds") - before;
    };
    EXPECT_LT(questions({110, 100}), 5);
    // Drawn after the first search and between two rows, so this line is found only if new art is
    // taken into account.
    drawLines({{110, 205}, {120, 205}});
    EXPECT_LT(questions({115, 205}), 5);
    // When the host cannot list nearby art, the search must still succeed. A limit of 80 leaves
    // room for the boxes of ten groups and the fifty lines of one, but not for the lines of all
    // the groups.
    host.fail("AI Art Suite", "nextInArea", {});
    EXPECT_LT(questions({110, 100}), 80) << "the host does not tell what is nearby";
}

TEST_F(HitTesting, TellsAToolWhatWasClicked) {
    host.chooseTool("Probe Line");
    inMessage([] {
        drawLines({{0, 0}, {100, 0}});
        BaseTool& tool = *BasePlugin::instance()->currentTool();
        tool.resetCursorLocs();
        // The first press is far from the line and the second is 1 away from its middle. The
        // release and the cursor are near its two ends, points 0 and 1.
        tool.mouseDownLocs() = {{50, 50}, {50, 1}};
        tool.mouseUpLocs() = {{0, 1}};
        tool.setCursorLoc({100, 1});
        EXPECT_FALSE(tool.mouseDownHitData(0, both, 2)->hit());
        EXPECT_EQ(tool.mouseDownHitData(1, both, 2)->hitType(), HitData::SegmentHit);
        EXPECT_EQ(tool.mouseUpHitData(0, both, 2)->segPointIndex(), 0);
        EXPECT_EQ(tool.cursorHitData(both, 2)->segPointIndex(), 1);
        // An index past the recorded clicks gives null, which differs from a miss: a miss gives
        // hit data whose hit() is false.
        EXPECT_FALSE(tool.mouseDownHitData(2, both, 2) || tool.mouseUpHitData(1, both, 2));
    });
}

// A search of the whole document must cope with there being none. Use hitAt() here and not
// document(), which dereferences the current document.
TEST_F(HitTesting, FindsNothingWithoutADocument) {
    host.close(*host.document());
    inMessage([] { EXPECT_FALSE(hitAt({0, 0}, every).hit()); });
}

}  // namespace kel::plugin
