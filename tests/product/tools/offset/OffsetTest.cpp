/*
 * Drags one segment of a path to a cursor place through draw::offset and measures the copy that
 * comes back. The fixture keeps the distance told by the latest call, so an expectation on it
 * belongs to the drag just before it. Curved copies are judged by a separate nearest-place
 * measurement against the source path, straight ones by their exact anchors. Other cases pin down
 * when a copy is refused, from where the distance is measured, and what style and neighbours the
 * copy gets.
 */
#include "framework/art/Draw.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/offset/Offset.h"
#include "tests/framework/art/Paths.h"
#include "tests/product/ProductTest.h"

namespace kel::dv {

namespace {

using namespace plugin;
using namespace plugin::test;

struct OffsetTest : ProductTest {
    /// Drags square from a place of the path.
    std::unique_ptr<Art> drag(Art& art, short segment, double by, double t = 0.5) {
        // A positive distance moves the cursor along the normal to the left of the path. A line
        // from (100, 100) to (200, 100) dragged by 20 lands at y = 80, by -20 at y = 120, because
        // y grows downwards.
        const Bezier clicked = *art.path()->bezier(segment);
        return dragTo(art, segment, t, clicked.evaluate(t).move(by, clicked.normalAngle(t)));
    }
    std::unique_ptr<Art> dragTo(Art& art, short segment, double t, const ArtboardPoint& cursor) {
        std::unique_ptr<Art> result;
        // The return value and the result have to agree, so tests may check the pointer alone.
        const bool made = dv::draw::offset(&art, segment, t, cursor, result, distance);
        EXPECT_EQ(made, result != nullptr);
        return result;
    }

    // Written by the call even when it refuses the copy, but left as it was when the art is no
    // path.
    double distance = 0;
};

/// To the nearest place of the path, positive on its left.
double signedDistance(Art& art, const ArtboardPoint& point) {
    // Larger than any distance met here, so the first segment replaces it. Later ones compete with
    // its magnitude, since the kept value may be negative.
    double nearest = 1e9;
    for (const Bezier& segment : art.path()->beziers()) {
        const double t = segment.cubic().nearestT(point);
        const ArtboardPoint foot = segment.cubic().at(t);
        // Just the sign of this product is used. Past an open end the line to the foot is not
        // parallel to the normal, so the product itself would be too short.
        const double side = (point - foot).dotProduct(ArtboardPoint::LengthAngle(1, segment.normalAngle(t)));
        if ((foot | point) < std::abs(nearest)) nearest = std::copysign(foot | point, side);
    }
    return nearest;
}

// Reversing swaps left and right, so the same signed distances then test the other side of the
// shape.
Art reversed(Art art) {
    art.path()->reverseSegs();
    return art;
}

/// An open path whose ends meet.
Art cutOpen(Art art) {
    PathPoints points = art.path()->segPoints();
    points.push_back(points.front());
    return drawPath(points);
}

// Radius 100 about (200, 200), running from (300, 200) up to (200, 100). Its left faces the
// centre, so positive distances shrink it and negative ones widen it.
Art quarterCircle() { return drawCurve({{300, 200}, {300, 144.772}, {255.228, 100}, {200, 100}}); }

std::vector<Art> curvedShapes() {
    return {quarterCircle(),
            reversed(quarterCircle()),
            drawCurve({{100, 300}, {220, 150}, {300, 450}, {420, 300}}),
            drawCircle({300, 300}, 80),
            reversed(drawCircle({300, 300}, 80)),
            cutOpen(drawCircle({300, 300}, 80)),
            *plugin::draw::ellipse({300, 300}, 300, 180, true, nullptr),
            *plugin::draw::roundedRect(ArtboardRect(ArtboardPoint(100, 100), Size(200, 150)), 30, nullptr)};
}

}  // namespace

// Each segment is dragged in turn, to both sides, since the whole path must be offset whichever
// segment was clicked.
IN_HOST(OffsetTest, ACurvedOffsetLiesAtItsDistanceEverywhereAndIsWhole) {
    int row = 0;
    for (Art& shape : curvedShapes()) {
        for (short segment = 0; segment < shape.path()->segCount(); ++segment) {
            for (const double by : {12.0, -12.0}) {
                SCOPED_TRACE(testing::Message() << "shape " << row << ", segment " << segment << ", by " << by);
                const auto copy = drag(shape, segment, by);
                ASSERT_TRUE(copy);
                EXPECT_NEAR(distance, by, 1e-6);
                EXPECT_EQ(copy->path()->closed(), shape.path()->closed());
                // The offset of a cubic is in general no cubic, so the pieces only approximate it
                // and get a tolerance of 0.06.
                for (const Bezier& piece : copy->path()->beziers()) {
                    for (const double t : {0.05, 0.5, 0.95})
                        EXPECT_NEAR(signedDistance(shape, piece.evaluate(t)), by, 0.06);
                }
                // The check above would pass for a copy with a stretch left out. Measuring back
                // from the middle of each source segment finds such a gap.
                for (const Bezier& piece : shape.path()->beziers())
                    EXPECT_NEAR(std::abs(signedDistance(*copy, piece.evaluate(0.5))), 12, 0.06);
            }
        }
        ++row;
    }
}

IN_HOST(OffsetTest, StraightPathsAreMitredAndEndSquare) {
    Art line = drawLines({{100, 100}, {200, 100}});
    // The cursor is 60 beyond the end and 20 above. A straight segment is measured as if it ran
    // on, which gives 20 and not the 63.2 to its end.
    expectAnchors(*dragTo(line, 0, 0.5, {260, 80}), {{100, 80}, {200, 80}});
    EXPECT_NEAR(distance, 20, 1e-9);
    expectAnchors(*drag(line, 0, -20), {{100, 120}, {200, 120}});
    expectAnchors(*drag(line, 0, -4.6), {{100, 104.6}, {200, 104.6}});

    Art box = drawLines({{100, 100}, {200, 100}, {200, 160}, {100, 160}}, true);
    for (short side = 0; side < 4; ++side) {
        expectAnchors(*drag(box, side, 10), {{90, 90}, {210, 90}, {210, 170}, {90, 170}});
        expectAnchors(*drag(box, side, -10), {{110, 110}, {190, 110}, {190, 150}, {110, 150}});
    }

    // The last segment runs up through the start and 20 beyond it. Inside, both ends are trimmed
    // where they meet at (110, 110); outside, the copy passes the protruding end on both sides, at
    // x = 110 and x = 90.
    Art loop = drawLines({{100, 100}, {200, 100}, {200, 200}, {100, 200}, {100, 80}});
    expectAnchors(*drag(loop, 1, -10), {{110, 110}, {190, 110}, {190, 190}, {110, 190}, {110, 110}});
    expectAnchors(*drag(loop, 1, 10), {{110, 80}, {110, 90}, {210, 90}, {210, 210}, {90, 210}, {90, 80}});

    // The segment of no length has no direction of its own and must not add a second corner at
    // (210, 90).
    Art doubledAnchor = drawLines({{100, 100}, {200, 100}, {200, 100}, {200, 200}});
    expectAnchors(*drag(doubledAnchor, 0, 10), {{100, 90}, {210, 90}, {210, 200}});
    // The lower side runs back to x = 100, where the path began, and not to x = 150, where it
    // ends.
    Art doubledBack = drawLines({{100, 100}, {200, 100}, {150, 100}});
    expectAnchors(*drag(doubledBack, 1, 10), {{100, 90}, {210, 90}, {210, 110}, {100, 110}});
    // The tiny curves at the right end bulge by less than 0.009, so they are mitred like plain
    // corners.
    Art hardlyRoundTip = drawPath({{{100, 100}, true},
                                   {{200, 100}, {200, 100}, {200.009, 100}, true},
                                   {{200, 100.1}, {200.009, 100.1}, {200, 100.1}, true},
                                   {{100, 100.1}, true}},
                                  true);
    expectAnchors(*drag(hardlyRoundTip, 0, 10), {{90, 90}, {210, 90}, {210, 110.1}, {90, 110.1}});
}

IN_HOST(OffsetTest, RefusesShortDragsAndTightBendsButTellsTheDistance) {
    Art corner = drawLines({{100, 100}, {200, 100}, {200, 200}});
    EXPECT_FALSE(drag(corner, 0, -4));
    // The distance is told although no copy was made.
    EXPECT_NEAR(distance, -4, 1e-9);
    EXPECT_TRUE(drag(corner, 1, 4)) << "the corner moves by 4 times the root of 2";

    Art box = drawLines({{100, 100}, {200, 100}, {200, 160}, {100, 160}}, true);
    // The box is 60 high, so 29 from both sides leaves a copy 2 high.
    EXPECT_TRUE(drag(box, 0, -29));
    EXPECT_FALSE(drag(box, 0, -30)) << "in the very middle its sides would meet";

    Art arc = quarterCircle();
    EXPECT_TRUE(drag(arc, 0, -500)) << "outside there is always room";
    // Leaves a radius of 5 out of 100.
    EXPECT_TRUE(drag(arc, 0, 95));
    EXPECT_FALSE(drag(arc, 0, 110)) << "beyond the centre there is none";
    EXPECT_NEAR(distance, 110, 1e-6);

    Art group(kGroupArt, kPlaceAboveAll, nullptr);
    distance = 7;
    EXPECT_FALSE(dragTo(group, 0, 0, {0, 0}));
    EXPECT_EQ(distance, 7);
}

IN_HOST(OffsetTest, MeasuresFromTheNearestFootOrElseFromTheClick) {
    Art circle = drawCircle({300, 300}, 80);
    // The cursor is 110 from the centre and so 30 outside the radius of 80. The place clicked, at
    // 0.3, does not count.
    dragTo(circle, 0, 0.3, {410, 300});
    EXPECT_NEAR(distance, -30, 1e-6) << "level with the foot";
    // From the edge, 130 inwards passes the centre by 50, which leaves 30 to the opposite edge.
    drag(circle, 0, 130, 0);
    EXPECT_NEAR(distance, 30, 1e-6) << "the far side is nearer";

    Art arc = quarterCircle();
    // The end is at (200, 100), so the cursor is 6 beyond it and 8 beside it, 10 in a direct line.
    // A curve is not prolonged the way a straight segment is.
    dragTo(arc, 0, 1, {194, 108});
    EXPECT_NEAR(distance, 10, 1e-6) << "beyond the end, on the left";

    Art slightCorner = drawPath({{{100, 300}, {100, 300}, {150, 250}, false},
                                 {{200, 240}, {170, 240}, {230, 243}, false},
                                 {{300, 300}, {250, 260}, {300, 300}, false}});
    // No normal of either curve meets the cursor here, so the anchor at (200, 240) is the foot,
    // 10.01 away.
    dragTo(slightCorner, 0, 0.3, {200.5, 230});
    EXPECT_NEAR(distance, 10, 0.02) << "beside the anchor, between the normals of both curves";
}

IN_HOST(OffsetTest, DashesAndCapsAreKeptButDoNotShapeTheCopy) {
    Art arc = quarterCircle();
    AIPathStyle style = arc.path()->style();
    style.strokePaint = false;
    style.stroke.cap = kAIProjectingCap;
    style.stroke.dash = {2, 0, {6, 3}};
    arc.path()->setStyle(style);

    const auto copy = drag(arc, 0, -20);
    // A quarter of a circle of radius 120. A projecting cap would lengthen it and the dashes would
    // break it up if they took part in the outline.
    EXPECT_NEAR(copy->path()->length(), 120 * 3.14159 / 2, 0.1);
    EXPECT_TRUE(anchorsOf(*copy).front().closeTo({200, 80}, 1e-3));
    EXPECT_TRUE(anchorsOf(*copy).back().closeTo({320, 200}, 1e-3));
    EXPECT_EQ(copy->path()->style().stroke.dash.length, 2);
    EXPECT_FALSE(copy->path()->style().strokePaint);
}

IN_HOST(OffsetTest, ACurvedCopyComesWithAGroupAndNothingElse) {
    Art arc = quarterCircle();
    const auto inside = drag(arc, 0, 20);
    // The copy sits in a group of its own directly before the source, so the parent holds just the
    // group and the source.
    EXPECT_TRUE(arc.priorSibling()->sameAs(inside->parent().get()));
    EXPECT_EQ(inside->parent()->childCount(), 1);
    EXPECT_EQ(arc.parent()->childCount(), 2);

    prefs().setPrimitiveToolsMakeGroups(false);
    const auto above = drag(arc, 0, 30);
    // Without grouping the order is copy, empty group, source. With the group of the first drag
    // that makes four children.
    EXPECT_TRUE(arc.priorSibling()->sameAs(above->sibling().get()));
    EXPECT_EQ(above->sibling()->childCount(), 0);
    EXPECT_EQ(arc.parent()->childCount(), 4);
}

}  // namespace kel::dv
