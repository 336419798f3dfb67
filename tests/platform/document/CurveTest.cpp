/*
 * Checks the measuring of cubic curves, and of paths built from them, against figures got another
 * way: the summed chords of a fine polygon and the known area, length and width of a circle. One
 * table of ordinary and degenerate curves serves both the length and the tangent checks. Lengths
 * are turned into parameters and back, so an error on either side shows.
 */
#include "platform/host/document/Path.h"

#include <cmath>
#include <ctime>
#include <numbers>

#include <gtest/gtest.h>

namespace platform::host {
namespace {

// Handle length per unit of radius, 4/3 * (sqrt(2) - 1), with which a cubic follows a quarter
// circle to within about 0.03 per cent of the radius.
constexpr double arcHandle = 0.5522847498;

AIRealBezier quarterCircle(double r) { return {{r, 0}, {r, r * arcHandle}, {r * arcHandle, r}, {0, r}}; }

// Chords are no longer than the arcs they cut, so the sum comes near the true length from below.
double polygonLength(const Curve& curve, double to) {
    double sum = 0;
    AIRealPoint last = curve.at(0);
    for (int i = 1; i <= 200'000; ++i) {
        const AIRealPoint next = curve.at(to * i / 200'000);
        sum += length(next - last);
        last = next;
    }
    return sum;
}

const AIRealBezier curves[] = {
    quarterCircle(100),
    {{0, 0}, {0, 0}, {300, 0}, {300, 0}},         // retracted handles
    {{0, 0}, {0, 0}, {100, 200}, {300, 0}},       // one retracted handle
    {{0, 0}, {300, 300}, {0, 300}, {300, 0}},     // a cusp
    {{0, 0}, {400, 1}, {-100, 0}, {300, 0}},      // turns back on itself
    {{0, 0}, {300, 0}, {0, 300}, {0, 0}},         // ends where it starts
    {{0, 0}, {1000, 900}, {-700, 900}, {300, 0}}  // a loop
};

TEST(Curve, MeasuresLengthsAndFindsThemAgain) {
    for (const AIRealBezier& points : curves) {
        const Curve curve(points);
        const double total = curve.length();
        EXPECT_NEAR(total, polygonLength(curve, 1), 0.001);
        for (const double share : {0.001, 0.25, 0.5, 0.9}) {
            const double t = curve.parameterAt(total * share);
            EXPECT_NEAR(curve.lengthTo(t), total * share, 0.001);
            // Checked against the polygon as well, since lengthTo and parameterAt could share a
            // mistake and still agree with each other.
            EXPECT_NEAR(polygonLength(curve, t), total * share, 0.001);
        }
        EXPECT_EQ(curve.parameterAt(-1), 0);
        EXPECT_EQ(curve.parameterAt(total + 1), 1);
    }
}

TEST(Curve, FindsLengthsOnHugeCurvesAtOnce) {
    const std::clock_t start = std::clock();
    const Curve curve({{0, 0}, {0, 0}, {1e10, 2e10}, {3e10, 0}});
    for (const double share : {0.001, 0.25, 0.5, 0.9})
        EXPECT_NEAR(curve.lengthTo(curve.parameterAt(curve.length() * share)) / curve.length(), share, 1e-9);
    // Halving a stretch down to the last level takes seconds.
    EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC / 4);
}

TEST(Curve, HasATangentEverywhere) {
    for (const AIRealBezier& points : curves)
        for (const double t : {0.0, 0.0001, 0.3, 0.5, 0.9999, 1.0}) {
            // The plain derivative is zero at a retracted end and, on the cusp, at 0.5, where (p3
            // - p0) + (p2 - p1) = (300, 0) + (-300, 0). A direction must still come out.
            const AIRealPoint tangent = Curve(points).tangent(t);
            EXPECT_GT(length(tangent), 1);
        }
    const AIRealPoint atRetracted = Curve(curves[2]).tangent(0);
    EXPECT_NEAR(std::atan2(atRetracted.v, atRetracted.h), std::atan2(200, 100), 0.001);
}

TEST(Curve, PassesAPointWithLeastMovement) {
    const Curve curve(quarterCircle(100));
    const Curve moved(curve.through(0.3, {200, 50}));
    EXPECT_NEAR(moved.at(0.3).h, 200, 1e-9);
    EXPECT_NEAR(moved.at(0.3).v, 50, 1e-9);
    EXPECT_TRUE(same(moved.points().p0, curve.points().p0));
    // At 0 both handles have no weight, so moving them cannot reach the point, and p1 stays as it
    // was.
    EXPECT_TRUE(same(Curve(curve.points()).through(0, {5, 5}).p1, curve.points().p1));
}

Path circle(double r) {
    const double k = r * arcHandle;
    return {{{{r, 0}, {r, -k}, {r, k}},
             {{0, r}, {k, r}, {-k, r}},
             {{-r, 0}, {-r, k}, {-r, -k}},
             {{0, -r}, {-k, -r}, {k, -r}}},
            true,
            false};
}

TEST(Path, MeasuresAreaLengthAndExtent) {
    Path path = circle(100);
    // Four such arcs enclose about 31,424.7, some 8.8 more than the true circle, hence the wide
    // tolerance.
    EXPECT_NEAR(path.area(), std::numbers::pi * 10'000, 10);
    EXPECT_NEAR(path.length(), std::numbers::pi * 200, 0.1);
    path.reverse();
    EXPECT_NEAR(path.area(), -std::numbers::pi * 10'000, 10);

    // A turned circle is as wide as before, though its anchors are not.
    const double s = std::sqrt(0.5);
    path.transform({s, s, -s, s, 1000, 0});
    // The turn by 45 degrees puts the anchors at h 1070.7 at most, so the widest points now lie
    // inside the curves.
    const Extent extent = path.extent();
    EXPECT_NEAR(extent->left, 900, 0.03);
    EXPECT_NEAR(extent->top, 100, 0.03);
    EXPECT_NEAR(path.points[0].p.h, 1000 + 100 * s, 1e-9);

    path.closed = false;
    EXPECT_EQ(path.curveCount(), 3u);
    EXPECT_FALSE(Path().extent());
    EXPECT_EQ(Path().length(), 0);
}

}  // namespace
}  // namespace platform::host
