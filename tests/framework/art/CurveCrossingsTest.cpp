/*
 * Tests the search for crossings between two cubic curves in two ways. A table of chosen pairs
 * fixes the count for special cases such as touching ends, overlaps and smooth joins. Random pairs
 * are then compared with a slow reference that cuts both curves into short lines. The comparison
 * goes one way: each clear crossing of the reference must be found, while further finds only have
 * to lie on both curves.
 */
#include "framework/art/paths/CurveCrossings.h"

#include <algorithm>
#include <array>
#include <random>

#include <gtest/gtest.h>

namespace kel::plugin {
namespace {

std::vector<CurveCrossing> crossingsOf(const Bezier& first, const Bezier& second) {
    std::vector<CurveCrossing> found;
    findCrossings(first, second, found);
    return found;
}

// Handles on the end points make the cubic a straight line.
Bezier line(const ArtboardPoint& from, const ArtboardPoint& to) { return {from, from, to, to}; }

// The top is at (50, -30), 3/4 of the handles' height. So a line at -10 cuts the arch twice, one
// at -31 misses it, and one that ends at (50, -30) just meets it.
const Bezier arch({0, 0}, {0, -40}, {100, -40}, {100, 0});

TEST(CurveCrossings, CountsWhatMeets) {
    const Bezier wave({0, -20}, {50, -100}, {50, 60}, {100, -20});
    const Bezier lifted({0, 0.3}, {0, -39.7}, {100, -39.7}, {100, 0.3});
    const Bezier smooth({100, 0}, {100, 40}, {200, 40}, {200, 0});
    const Bezier back({100, 0}, {100, -40}, {0, -40}, {0, 0});
    const struct {
        Bezier first, second;
        std::size_t count;
        const char* what;
    } cases[] = {
        {line({0, 0}, {10, 10}), line({0, 10}, {10, 0}), 1, "lines"},
        {line({0, 0}, {10, 10}), line({5, 5}, {10, 0}), 1, "a line that ends on the other"},
        {line({0, 0}, {10, 10}), line({6, 5}, {16, -5}), 0, "lines that would cross if they were longer"},
        {line({0, 0}, {10, 10}), line({5, 5}, {15, 15}), 2, "lines along each other: where they end"},
        {line({0, 0}, {10, 10}), line({0, 1}, {10, 11}), 0, "lines beside each other"},
        {arch, line({-10, -10}, {110, -10}), 2, "a line through an arch"},
        {arch, line({-10, -31}, {110, -31}), 0, "a line just above it"},
        {arch, line({50, 0}, {50, -30}), 1, "a line that ends on it"},
        {arch, line({-10, 0}, {10, 0}), 1, "through its end"},
        {arch, wave, 2, "a wave"},
        {arch, lifted, 0, "a copy a third of a point lower"},
        {arch, arch, 0, "itself"},
        {arch, back, 2, "itself turned round: where they end"},
        {arch, line({0, -50}, {0, 50}), 1, "a line that it leaves smoothly"},
        {arch, smooth, 1, "its smooth continuation"},
    };
    for (const auto& [first, second, count, what] : cases) {
        // Swapping the curves must not change the count, since the search may treat its two
        // arguments differently.
        EXPECT_EQ(crossingsOf(first, second).size(), count) << what;
        EXPECT_EQ(crossingsOf(second, first).size(), count) << what;
    }
}

/// Where two curves cross as chains of short lines, but for shallow crossings, which may be none or two.
std::vector<ArtboardPoint> clearCrossings(const Cubic& first, const Cubic& second) {
    constexpr int steps = 250;
    std::array<ArtboardPoint, steps + 1> a, b;
    for (int i = 0; i <= steps; ++i) {
        a[i] = first.at(i / double{steps});
        b[i] = second.at(i / double{steps});
    }
    const auto cross = [](const ArtboardPoint& u, const ArtboardPoint& v) { return u.x * v.y - u.y * v.x; };
    std::vector<ArtboardPoint> found;
    for (int i = 0; i < steps; ++i) {
        for (int j = 0; j < steps; ++j) {
            const ArtboardPoint u = a[i + 1] - a[i], v = b[j + 1] - b[j], between = b[j] - a[i];
            // Solves a[i] + u * s = b[j] + v * t for both fractions. Parallel pieces give a turn
            // of 0 and thus infinite or undefined fractions; the test on the turn below throws
            // these out.
            const double turn = cross(u, v), s = cross(between, v) / turn, t = cross(between, u) / turn;
            const double lengths = std::sqrt(u.dotProduct(u) * v.dotProduct(v));
            // The half-open ranges count a crossing at a joint of two pieces once. The turn is the
            // sine of the angle times both lengths, so 0.2 leaves out angles under about 11.5
            // degrees, where short lines are a poor guide.
            if (s >= 0 && s < 1 && t >= 0 && t < 1 && std::abs(turn) > 0.2 * lengths) found.push_back(a[i] + u * s);
        }
    }
    return found;
}

TEST(CurveCrossings, FindsAllOfRandomCurves) {
    // A fixed seed gives the same curves on each run, so a failing index can be looked at again.
    std::mt19937 random(3);
    std::uniform_real_distribution<double> coordinate(0, 200);
    const auto point = [&] { return ArtboardPoint(coordinate(random), coordinate(random)); };
    std::size_t count = 0;
    for (int i = 0; i < 200; ++i) {
        const Bezier first(point(), point(), point(), point()), second(point(), point(), point(), point());
        const std::vector<CurveCrossing> found = crossingsOf(first, second);
        for (const auto& [place, t, otherT, touches] : found) {
            // The place is taken from the first curve and fits it almost exactly; the second may
            // lie up to 0.002 away.
            EXPECT_LT(first.cubic().at(t) | place, 1e-6) << i;
            EXPECT_LT(second.cubic().at(otherT) | place, 0.002) << i;
        }
        for (const ArtboardPoint& expected : clearCrossings(first.cubic(), second.cubic())) {
            ++count;
            EXPECT_TRUE(
                std::ranges::any_of(found, [&](const auto& crossing) { return (crossing.point | expected) < 0.5; }))
                << i << ": " << expected.x << ", " << expected.y;
        }
        EXPECT_LE(found.size(), 9u) << "two cubics cross no more often";
    }
    // Guards against a reference that finds hardly anything, with which the loop above would prove
    // nothing.
    EXPECT_GT(count, 100u);
}

}  // namespace
}  // namespace kel::plugin
