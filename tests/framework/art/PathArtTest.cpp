/*
 * Drives PathArt on small paths drawn in the test host and compares the results with values worked
 * out by hand: reading and editing segments, selection, lengths, recognised shapes, containment
 * and art without a path. The reading and editing tests place point i at x = i, so a list of
 * x-values shows which points survived and in which order. Case tables that edit draw a fresh path
 * for each row, so no edit can influence the next. Expected numbers follow from the coordinates in
 * the test, so changing a drawing means working them out again.
 */
#include "tests/framework/art/Paths.h"

#include <numbers>

namespace kel::plugin {

using namespace test;

struct PathView : HostTest {
    // Has x = -1, which numbered() doesn't hand out, so an untouched buffer entry or an inserted
    // point can be told from an original one.
    const PathSegPoint added{{-1, -1}, true};
    /// Anchors at (0, 0), (1, 0), (2, 0) …
    static Art numbered(int count, bool closed) {
        std::vector<PathSegPoint> points;
        for (int i = 0; i < count; ++i) points.emplace_back(ArtboardPoint(i, 0), true);
        return drawPath(points, closed);
    }
    // The cast drops fractions, so this tells points apart only while they lie on whole
    // x-coordinates.
    static std::vector<int> numbersOf(Art& art) {
        std::vector<int> numbers;
        for (const ArtboardPoint& anchor : anchorsOf(art)) numbers.push_back(static_cast<int>(anchor.x));
        return numbers;
    }
};

IN_HOST(PathView, ReadsSegments) {
    const struct {
        bool closed;
        // Four points give segments 0 to 2, and closing adds segment 3 from point 3 back to 0. A
        // count past the end is cut short: index 2, count 9 on the open path reads one segment,
        // points 2 and 3. Index -1 means the closing segment on a closed path but the first one on
        // an open path. Point 0 is read again only when reading starts with the closing segment:
        // index 3 gives 3, 0, while index 2, count 2 stops at 3.
        short index, count;
        std::vector<int> read;
    } cases[] = {
        {false, 0, 1, {0, 1}},  {false, 1, 2, {1, 2, 3}}, {false, 2, 9, {2, 3}},
        {false, -1, 1, {0, 1}}, {true, -1, 1, {3, 0}},    {true, 3, 1, {3, 0}},
        {true, 2, 2, {2, 3}},   {true, 1, 2, {1, 2, 3}},  {true, 0, 4, {0, 1, 2, 3}},
    };
    for (const auto& [closed, index, count, read] : cases) {
        Art art = numbered(4, closed);
        // Holds two entries more than the longest expected list. Entries that segs() leaves alone
        // keep x = -1 and are filtered out below, so a point written too many shows up in the
        // comparison.
        std::vector<PathSegPoint> out(6, added);
        art.path()->segs(index, count, out.data());
        std::vector<int> numbers;
        for (const PathSegPoint& point : out)
            if (point.anchor.x >= 0) numbers.push_back(static_cast<int>(point.anchor.x));
        EXPECT_EQ(numbers, read) << "closed " << closed << ", from " << index;
    }
    Art art = numbered(4, false);
    EXPECT_EQ(art.path()->segCount(), 3);
    // Two segments need three points, so point 3 goes. Index 7 then falls back to the last
    // segment, which ends at point 2.
    art.path()->setSegCount(2);
    EXPECT_EQ(art.path()->segPointCount(), 3);
    EXPECT_EQ(art.path()->bezier(7)->endPoint(), ArtboardPoint(2, 0));
    PathSegPoint three[3];
    // Only point 2 exists from there on, so the other two entries must keep their default anchor.
    art.path()->segPoints(2, 3, three);
    EXPECT_EQ(three[0].anchor.x, 2);
    EXPECT_EQ(three[1].anchor.x, 0) << "nothing is read behind the end";
}

IN_HOST(PathView, InsertsTurnsAndDeletesPoints) {
    using Edit = void (*)(PathArt&);
    // Five points, 0 to 4, give an open path segments 0 to 3. Deleting at either end shortens it:
    // segments 0 and 1 take points 0 and 1 with them. Inside, the path stays in one piece: a
    // single segment takes both its points, so deleting segment 1 leaves 0, 3, 4, while two
    // segments take just the point between them.
    const struct {
        bool closed;
        Edit edit;
        // A closed path starts afresh behind the gap: without segment 1 it runs 2, 3, 4, 0, 1, and
        // without segments 1 to 3 it runs 4, 0, 1. Rotation counts modulo the number of points, so
        // 7 on five points acts like 2 and makes point 2 the first.
        std::vector<int> left;
        const char* what;
    } cases[] = {
        {false, [](PathArt& p) { p.deleteSegs(0, 2); }, {2, 3, 4}, "first segments"},
        {false, [](PathArt& p) { p.deleteSegs(0, 4); }, {}, "all of an open path"},
        {false, [](PathArt& p) { p.deleteSegs(1, 1); }, {0, 3, 4}, "one inside"},
        {false, [](PathArt& p) { p.deleteSegs(3, 1); }, {0, 1, 2, 3}, "the last"},
        {false, [](PathArt& p) { p.deleteSegs(1, 2); }, {0, 1, 3, 4}, "two inside"},
        {false, [](PathArt& p) { p.deleteSegs(2, 2); }, {0, 1, 2}, "the last two"},
        {true, [](PathArt& p) { p.deleteSegs(1, 1); }, {2, 3, 4, 0, 1}, "one of a closed path"},
        {true, [](PathArt& p) { p.deleteSegs(1, 3); }, {4, 0, 1}, "three of a closed path"},
        {true, [](PathArt& p) { p.deleteSegs(4, 1); }, {0, 1, 2, 3, 4}, "the closing one"},
        {true, [](PathArt& p) { p.deleteSegs(0, 5); }, {}, "all of a closed path"},
        {true, [](PathArt& p) { p.rotateSegPoints(-1); }, {4, 0, 1, 2, 3}, "the last becomes the first"},
        {true, [](PathArt& p) { p.rotateSegPoints(7); }, {2, 3, 4, 0, 1}, "more than once round"},
        {false, [](PathArt& p) { p.deleteSegPoints(3, 9); }, {0, 1, 2}, "no points behind the end"},
        {false, [](PathArt& p) { p.reverseSegs(); }, {4, 3, 2, 1, 0}, "turned round"},
    };
    for (const auto& [closed, edit, left, what] : cases) {
        Art art = numbered(5, closed);
        edit(*art.path());
        EXPECT_EQ(numbersOf(art), left) << what;
    }
    Art art = numbered(3, false);
    // New points go behind the given index, so -1 puts them in front of point 0.
    art.path()->insertSegPoints(-1, 1, &added);
    EXPECT_EQ(numbersOf(art), (std::vector{-1, 0, 1, 2}));
    const PathSegPoint two[] = {added, added};
    // One segment brings two points, and an index below -1 still means the front.
    art.path()->insertSegs(-2, 1, two);
    EXPECT_EQ(numbersOf(art), (std::vector{-1, -1, -1, 0, 1, 2}));
    // Index 5 is the last of six points. Had the point gone in front of it, back() would still be
    // 2.
    art.path()->insertSegPoints(5, 1, &added);
    EXPECT_EQ(numbersOf(art).back(), -1);
}

IN_HOST(PathView, KnowsWhatIsSelected) {
    Art art = numbered(3, true);
    // Points 0 and 2 are selected through the host itself, not through PathArt. Segment 2 joins
    // just these two, while segment 0 needs point 1, which stays unselected.
    host::path()->setSegmentSelected(art.artHandle(), 0, 1);
    host::path()->setSegmentSelected(art.artHandle(), 2, 1);
    EXPECT_TRUE(art.path()->segSelected(2)) << "the closing segment ends at the first point";
    EXPECT_FALSE(art.path()->segSelected(0) || art.path()->allSegPointsSelected());
    EXPECT_EQ(art.path()->segPointSelected(9), PathArt::anchorSelected) << "the last one";
}

IN_HOST(PathView, ACopyOutlivesTheWrapperOfItsArt) {
    // The Art from numbered() is a temporary that is destroyed at the end of this statement, so
    // the copy must not lean on it when it counts below.
    const PathArt copy(*numbered(3, true).path());
    EXPECT_EQ(copy.segPointCount(), 3);
}

IN_HOST(PathView, MeasuresAlongThePath) {
    Art square = drawLines({{0, 0}, {10, 0}, {10, 10}, {0, 10}}, true);
    const PathArt& path = *square.path();
    // The arguments are points, not a range of whole segments: from point 1 to point 3 lie two
    // sides of 10. They may come in either order and beyond the end, so 9 and 0 give the full 40.
    EXPECT_NEAR(path.sublength(1, 3), 20, 1e-3);
    EXPECT_NEAR(path.sublength(9, 0), 40, 1e-3);
    EXPECT_EQ(path.sublength(2, 2), 0);
    const double t = path.tAtLength(0, 4);
    // From 4 along side 0 to 1 along side 2: 6 are left of the first side, then 10, then 1, which
    // makes 17.
    EXPECT_NEAR(path.sublength(0, t, 2, path.tAtLength(2, 1)), 17, 1e-2);
    EXPECT_NEAR(path.sublength(2, path.tAtLength(2, 1), 0, t), 17, 1e-2) << "the other way round";
    EXPECT_EQ(path.tAtLength(0, 0), 0);
    // A length beyond the side of 10 stops at its end, t = 1.
    EXPECT_NEAR(path.tAtLength(0, 99), 1, 1e-4);
    // Half of 40 is 20, two full sides from (0, 0).
    EXPECT_TRUE(path.midPoint().closeTo({10, 10}, 0.01));

    EXPECT_EQ(path.windingOrder(), PathArt::WindingOrderType::negative) << "clockwise on the page";
    // The area carries the sign of the winding, so turning the path must make it positive.
    square.path()->setWindingOrder(PathArt::WindingOrderType::positive);
    EXPECT_GT(path.area(), 0);

    Art circle = drawCircle({50, 50}, 40);
    // The circle starts at its right end, (90, 50), so half-way round is the left end.
    EXPECT_TRUE(circle.path()->midPoint().closeTo({10, 50}, 0.01));
    Art bent = drawLines({{0, 0}, {0, 30}, {10, 30}});
    // The path is 40 long, and 20 still lies on its first side of 30.
    EXPECT_TRUE(bent.path()->midPoint().closeTo({0, 20}, 0.01));
    Art point = drawLines({{3, 4}});
    EXPECT_EQ(point.path()->midPoint(), ArtboardPoint(3, 4));
}

IN_HOST(PathView, TakesAPointInWithoutChangingShape) {
    Art circle = drawCircle({0, 0}, 40);
    const double length = circle.path()->length(), area = circle.path()->area();
    circle.path()->insertSegPointAtT(3, 0.25);  // the closing segment
    circle.path()->insertSegPointAtT(0, 0.5);
    // Taken before the next insertion, which splits this very segment. A point put into the
    // closing segment through -1 becomes the first point of the path, as front() shows below.
    const ArtboardPoint onClosing = circle.path()->bezier(-1)->evaluate(0.5);
    circle.path()->insertSegPointAtT(-1, 0.5);
    EXPECT_EQ(circle.path()->segPointCount(), 7);
    EXPECT_TRUE(anchorsOf(circle).front().closeTo(onClosing, 1e-9));
    EXPECT_NEAR(circle.path()->length(), length, 1e-2);
    EXPECT_NEAR(circle.path()->area(), area, 1e-6);
}

IN_HOST(PathView, RecognisesShapes) {
    Art upright = drawLines({{0, 0}, {20, 0}, {20, 10}, {0, 10}}, true);
    // Left open and wound the other way, yet still a rectangle. The diamond has right angles too,
    // but its sides are not parallel to the axes.
    Art turned = drawLines({{0, 0}, {0, 10}, {20, 10}, {20, 0}});
    Art diamond = drawLines({{10, 0}, {20, 10}, {10, 20}, {0, 10}}, true);
    EXPECT_TRUE(upright.path()->isRectangular() && turned.path()->isRectangular());
    EXPECT_FALSE(diamond.path()->isRectangular());

    Art circle = drawCircle({900, 900}, 30), ellipse = drawCircle({0, 0}, 30);
    ellipse.scale(2, 1, true);
    EXPECT_TRUE(circle.path()->isCircular());
    EXPECT_FALSE(ellipse.path()->isCircular() || diamond.path()->isCircular());
    EXPECT_FALSE(circle.path()->hasStraightSegs());

    Angle angle;
    Art line = drawLines({{0, 0}, {10, -10}, {30, -30}}), corner = drawLines({{0, 0}, {10, 0}, {10, 10}});
    EXPECT_TRUE(line.path()->angle(angle));
    // y grows downwards on the page, so going right and up by equal amounts is +45 degrees. The
    // point in between does not disturb it.
    EXPECT_NEAR(angle.asDegrees(), 45, 1e-9);
    EXPECT_FALSE(corner.path()->angle(angle));
    // A refusal also resets the result, which still held 45 degrees from the line before.
    EXPECT_EQ(angle.asRadians(), 0);
}

IN_HOST(PathView, KnowsWhatIsInside) {
    Art square = drawLines({{0, 0}, {20, 0}, {20, 20}, {0, 20}}, true);
    // Wound twice about its middle.
    Art star = drawLines({{50, 0}, {80, 90}, {0, 35}, {100, 35}, {20, 90}}, true);
    Art circle = drawCircle({200, 200}, 50);
    Art open = drawLines({{300, 0}, {320, 0}, {320, 20}, {300, 20}});
    // The circle's points lie on diagonals: (234, 234) is 34 · √2 ≈ 48.1 from the centre and
    // inside the radius of 50, (236, 236) is about 50.9 and outside. The open path contains
    // nothing, even between its sides.
    const struct {
        Art& art;
        ArtboardPoint point;
        bool inside;
    } cases[] = {
        {square, {10, 10}, true},    {square, {-5, 10}, false},  {square, {25, 10}, false},
        {star, {50, 50}, false},     {star, {50, 20}, true},     {star, {50, 80}, false},
        {star, {15, 38}, true},      {circle, {200, 200}, true}, {circle, {234, 234}, true},
        {circle, {236, 236}, false}, {circle, {165, 165}, true}, {circle, {164, 164}, false},
        {open, {310, 10}, false},
    };
    for (const auto& [art, point, inside] : cases)
        EXPECT_EQ(art.path()->containsPoint(point), inside) << point.x << ", " << point.y;

    EXPECT_TRUE(open.path()->paintedAreaContains({310, 10})) << "the host fills it as if it were closed";

    // Against the plain distance from the centre.
    for (double angle = 0.01; angle < 6.28; angle += 0.37) {
        // 49.9 and 50.1 lie a tenth on either side of the edge. Four cubic arcs stray from a true
        // circle of this size by less than 0.02, so a wrong answer here comes from the containment
        // test and not from the drawing.
        for (const double radius : {10.0, 49.9, 50.1, 60.0}) {
            const ArtboardPoint point = ArtboardPoint(200, 200).move(radius, Angle(angle));
            EXPECT_EQ(circle.path()->containsPoint(point), radius < 50) << angle << ", " << radius;
        }
    }
}

IN_HOST(PathView, StaysHarmlessOnWhatIsNoPath) {
    Art group(kGroupArt, kPlaceAboveAll, nullptr), empty(kPathArt, kPlaceAboveAll, nullptr);
    for (Art* art : {&group, &empty}) {
        PathArt& path = *art->path();
        EXPECT_EQ(path.segCount() + path.segPointCount() + path.length() + path.sublength(0, 5), 0);
        EXPECT_FALSE(path.bezier(0) || path.containsPoint({0, 0}) || path.isRectangular() || path.isCircular());
        // Without segments there is none that could be curved, so both answers are true.
        EXPECT_TRUE(path.hasStraightSegs() && path.isStraight());
        // There is nothing to edit, so these calls must simply return, whatever index they are
        // given.
        path.rotateSegPoints(2);
        path.deleteSegs(0, 3);
        path.insertSegPointAtT(0, 0.5);
        EXPECT_EQ(path.segPointClosestToPoint({1, 1}), 0);
        EXPECT_EQ(path.midPoint(), ArtboardPoint());
        EXPECT_TRUE(path.getIntersections(true).empty());
    }
    // A group has no path style, so these are the values that style() falls back on.
    EXPECT_EQ(group.path()->style().stroke.width, 0);
    EXPECT_EQ(group.path()->style().resolution, 800);
}

}  // namespace kel::plugin
