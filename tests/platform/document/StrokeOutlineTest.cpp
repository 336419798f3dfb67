/*
 * Checks the outline of a stroke by measuring it: distances to the source path, areas, extents and
 * the anchors it passes through. pieces() holds one piece for each dash, or a single one without
 * dashes, and a piece is a list of rings, one for an open path and two for a closed one. Half the
 * width lies on either side of the source, so a width of 24 means a distance of 12.
 */
#include "platform/host/document/StrokeOutline.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include <gtest/gtest.h>

namespace platform::host {
namespace {

AIPathSegment corner(double h, double v) { return {{h, v}, {h, v}, {h, v}, 1}; }

Path wave() {
    return {{{{0, 0}, {0, 0}, {60, 80}, 0}, {{200, 0}, {140, -80}, {260, 80}, 0}, {{400, 50}, {340, 50}, {400, 50}, 0}},
            false,
            false};
}

AIStrokeStyle stroke(double width, AILineCap cap = kAIButtCap, AILineJoin join = kAIMiterJoin) {
    AIStrokeStyle style;
    style.width = width;
    style.cap = cap;
    style.join = join;
    return style;
}

// Tries 4001 places on each curve, so the answer can only err upwards, and by very little for
// curves of this size.
double distanceTo(const Path& path, const AIRealPoint& p) {
    double nearest = INFINITY;
    for (std::size_t i = 0; i < path.curveCount(); ++i)
        for (int k = 0; k <= 4000; ++k) nearest = std::min(nearest, length(Curve(path.curve(i)).at(k / 4000.0) - p));
    return nearest;
}

bool hasAnchor(const Path& path, double h, double v) {
    return std::ranges::any_of(path.points, [&](const auto& point) {
        return length(point.p - AIRealPoint{h, v}) < 0.01;
    });
}

TEST(StrokeOutline, RunsParallelToCurves) {
    const Path source = wave();
    const StrokeOutline outline(source, stroke(24));
    ASSERT_EQ(outline.pieces().size(), 1u);
    ASSERT_EQ(outline.pieces()[0].size(), 1u);
    const Path& ring = outline.pieces()[0][0];
    EXPECT_TRUE(ring.closed);
    for (std::size_t i = 0; i < ring.curveCount(); ++i) {
        const Curve curve(ring.curve(i));
        if (curve.isStraight()) continue;  // the ends
        for (const double t : {0.1, 0.37, 0.8}) EXPECT_NEAR(distanceTo(source, curve.at(t)), 12, 0.05);
    }
    // On both sides of every anchor, on the left in the source's order, then back.
    std::vector<std::ptrdiff_t> places;
    for (const double side : {12, -12})
        for (std::size_t i = 0; i < 3; ++i) {
            const std::size_t anchor = side > 0 ? i : 2 - i;
            // Two curves join three anchors, so the last anchor is looked up as the end of the
            // second curve.
            const Curve curve(source.curve(std::min<std::size_t>(anchor, 1)));
            const AIRealPoint along = curve.tangent(anchor == 0 ? 0 : anchor == 1 ? 0 : 1);
            // The tangent is turned a quarter to the left and cut to 12: at the first anchor the
            // direction (60, 80) leads to (-9.6, 7.2).
            const AIRealPoint beside =
                source.points[anchor].p + AIRealPoint{-along.v, along.h} * (side / length(along));
            const auto found =
                std::ranges::find_if(ring.points, [&](const auto& point) { return length(point.p - beside) < 0.01; });
            ASSERT_NE(found, ring.points.end());
            places.push_back(found - ring.points.begin());
        }
    EXPECT_TRUE(std::ranges::is_sorted(places));
}

TEST(StrokeOutline, GivesClosedPathsTwoRings) {
    // This handle length makes four curves follow a circle closely.
    const double r = 50, k = r * 0.5522847498;
    const Path circle{{{{r, 0}, {r, -k}, {r, k}},
                       {{0, r}, {k, r}, {-k, r}},
                       {{-r, 0}, {-r, k}, {-r, -k}},
                       {{0, -r}, {-k, -r}, {k, -r}}},
                      true,
                      false};
    const StrokeOutline outline(circle, stroke(20));
    const std::vector<Path>& rings = outline.pieces().at(0);
    ASSERT_EQ(rings.size(), 2u);
    // Radius 50 with 10 to either side gives rings of radius 60 and 40, hence 3600 and 1600.
    EXPECT_NEAR(rings[0].area(), std::numbers::pi * 3600, 8) << "right of the way round: outside";
    EXPECT_NEAR(rings[1].area(), std::numbers::pi * 1600, 8);
    EXPECT_EQ(rings[1].points.size(), 4u);
}

TEST(StrokeOutline, MeetsOnceInsideCornersAndJoinsOutside) {
    const Path angle{{corner(0, 0), corner(100, 0), corner(100, 100)}, false, false};  // turns left
    struct Case {
        AILineJoin join;
        double limit;
        std::size_t points;
        bool tip;
    };
    // The miter of a right angle is 1.414 times as long as the stroke is wide, so a limit of 1.4
    // just cuts it off. Seven points are four at the ends, one inside the corner and two outside;
    // the tip is the eighth.
    for (const Case& each : {Case{kAIMiterJoin, 4, 8, true}, Case{kAIMiterJoin, 1.4, 7, false},
                             Case{kAIBevelJoin, 4, 7, false}, Case{kAIRoundJoin, 4, 7, false}}) {
        AIStrokeStyle style = stroke(20, kAIButtCap, each.join);
        style.miterLimit = each.limit;
        const StrokeOutline outline(angle, style);
        const Path& ring = outline.pieces().at(0).at(0);
        EXPECT_EQ(ring.points.size(), each.points);
        EXPECT_TRUE(hasAnchor(ring, 90, 10));
        EXPECT_EQ(hasAnchor(ring, 110, -10), each.tip);
        EXPECT_NEAR(ring.extent()->right, 110, 0.01);
    }
    // Straight into a curve
    const Path mixed{{corner(0, 0), corner(100, 0), {{100, 100}, {60, 50}, {100, 100}, 1}}, false, false};
    const StrokeOutline outline(mixed, stroke(10));
    // The left edge of the straight part runs at v = 5. Beyond h = 50 it may have just one anchor,
    // where it meets the curve's edge.
    std::size_t inner = 0;
    for (const AIPathSegment& point : outline.pieces().at(0).at(0).points)
        inner += std::abs(point.p.v - 5) < 1e-3 && point.p.h > 50;
    EXPECT_EQ(inner, 1u);
}

TEST(StrokeOutline, CutsCapsAndDashes) {
    const Path line{{corner(0, 0), corner(100, 0)}, false, false};
    const auto extent = [&](AILineCap cap) {
        return *StrokeOutline(line, stroke(20, cap)).pieces().at(0).at(0).extent();
    };
    // Butt caps end with the line, while the other two reach half the width, 10, beyond it.
    EXPECT_NEAR(extent(kAIButtCap).right, 100, 1e-9);
    EXPECT_NEAR(extent(kAIProjectingCap).right, 110, 1e-9);
    EXPECT_NEAR(extent(kAIRoundCap).left, -10, 1e-9);

    AIStrokeStyle dashed = stroke(10);
    dashed.dash.length = 2;
    dashed.dash.array[0] = 20;
    dashed.dash.array[1] = 10;
    dashed.dash.offset = 5;
    const StrokeOutline dashes(line, dashed);
    // Starting 5 into a pattern of 20 on and 10 off, the dashes cover 0 to 15, 25 to 45, 55 to 75
    // and 85 to 100, where the line ends.
    ASSERT_EQ(dashes.pieces().size(), 4u);
    EXPECT_NEAR(dashes.pieces()[0][0].extent()->right, 15, 1e-6);
    EXPECT_NEAR(dashes.pieces()[1][0].extent()->left, 25, 1e-6);
    EXPECT_NEAR(dashes.pieces()[3][0].extent()->right, 100, 1e-6);
    // A pattern that adds up to 0 would never get along the line, so it gives one piece, as
    // without dashes.
    dashed.dash.array[0] = dashed.dash.array[1] = 0;
    EXPECT_EQ(StrokeOutline(line, dashed).pieces().size(), 1u);
    // One point makes no curve and so no outline.
    EXPECT_TRUE(StrokeOutline(Path{{corner(1, 1)}, false, false}, stroke(5)).pieces().empty());
}

}  // namespace
}  // namespace platform::host
