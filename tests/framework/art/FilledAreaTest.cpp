/*
 * Checks filledArea() against areas worked out by hand, for both fill rules. The helpers build
 * closed paths from Bezier curves, and a single table combines them so that they overlap, touch,
 * cross or cancel out. No host is needed, as the function works on plain geometry.
 */
#include "framework/art/paths/FilledArea.h"

#include <cmath>
#include <numbers>

#include <gtest/gtest.h>

namespace kel::plugin {
namespace {

using Path = std::vector<Bezier>;

// Each edge becomes a curve whose control points lie on its ends. The modulo joins the last corner
// to the first, so the path closes by itself.
Path polygon(const std::vector<ArtboardPoint>& corners) {
    Path path;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const ArtboardPoint &from = corners[i], &to = corners[(i + 1) % corners.size()];
        path.emplace_back(from, from, to, to);
    }
    return path;
}

Path box(double left, double top, double right, double bottom) {
    return polygon({{left, top}, {right, top}, {right, bottom}, {left, bottom}});
}

Path circle(const ArtboardPoint& center, double radius) {
    Path path;
    // Four quarter arcs, each with handles at right angles to the radius. The factor is the usual
    // one for a quarter circle, 4/3 * (sqrt(2) - 1), and is a close approximation.
    for (const double degrees : {0, 90, 180, 270}) {
        const Angle from(degrees, Angle::degrees), quarter(90, Angle::degrees), to = from + quarter;
        const ArtboardPoint start = center.move(radius, from), end = center.move(radius, to);
        const double handle = radius * 0.5522847498;
        path.emplace_back(start, start.move(handle, from + quarter), end.move(handle, to - quarter), end);
    }
    return path;
}

TEST(FilledArea, CountsWhatIsFilled) {
    // The areas are: plate 10000, hole 3600, island 400, aside 10000 with 2500 of it over the
    // plate, beside 5000 and notch 2000. The last two share an edge or part of one with the plate.
    const Path plate = box(1000, 500, 1100, 600), hole = box(1020, 520, 1080, 580), island = box(1040, 540, 1060, 560),
               aside = box(1050, 550, 1150, 650), beside = box(1100, 500, 1150, 600), notch = box(1000, 520, 1050, 560);
    // A curve of no length at the start, as two anchors in one place would give.
    Path doubledAnchor = hole;
    doubledAnchor.insert(doubledAnchor.begin(), Bezier({1020, 520}, {1020, 520}, {1020, 520}, {1020, 520}));
    // Two triangles of 2500 that meet at (50, 50) and turn in opposite ways, so a plain signed sum
    // would give 0.
    const Path bow = polygon({{0, 0}, {100, 100}, {100, 0}, {0, 100}});
    // The lens is what two discs of radius 50 share when their centres are 50 apart. Even-odd
    // loses it twice, non-zero once.
    const double disc = std::numbers::pi * 50 * 50,
                 lens = 2 * 50 * 50 * (std::numbers::pi / 3 - std::numbers::sqrt3 / 4);
    // For plate and aside, non-zero counts the overlap once: 20000 - 2500 = 17500. Even-odd leaves
    // it out: 15000. With one of them reversed, the windings in the overlap add up to 0, so
    // non-zero gives 15000 too.
    const struct {
        std::vector<Path> paths;
        double nonZero, evenOdd;
        const char* what;
    } cases[] = {
        {{}, 0, 0, "nothing"},
        {{plate}, 10000, 10000, "a square"},
        {{plate, hole}, 10000, 6400, "one inside the other"},
        {{plate, reversed(hole)}, 6400, 6400, "a hole"},
        {{reversed(doubledAnchor), plate}, 6400, 6400, "a hole with an anchor on another"},
        {{plate, reversed(hole), island}, 6800, 6800, "an island in a hole"},
        {{plate, aside}, 17500, 15000, "overlapping"},
        {{plate, reversed(aside)}, 15000, 15000, "overlapping, one turned round"},
        {{plate, beside}, 15000, 15000, "side by side"},
        {{plate, reversed(beside)}, 15000, 15000, "side by side, one turned round"},
        {{plate, plate}, 10000, 0, "on each other"},
        {{plate, notch}, 10000, 8000, "with one edge in common"},
        {{plate, reversed(notch)}, 8000, 8000, "a notch"},
        {{bow}, 5000, 5000, "a path across itself"},
        {{circle({1000, 500}, 50), circle({1050, 500}, 50)}, 2 * disc - lens, 2 * disc - 2 * lens, "overlapping discs"},
        // They cross in the middle of their arcs.
        {{circle({0, 0}, 50), circle({50 * std::numbers::sqrt2, 0}, 50)},
         2 * disc - 50 * 50 * (std::numbers::pi / 2 - 1),
         2 * disc - 50 * 50 * (std::numbers::pi - 2),
         "discs that cross at right angles"},
    };
    for (const auto& [paths, nonZero, evenOdd, what] : cases) {
        // The arcs are true to three parts in ten thousand.
        EXPECT_NEAR(filledArea(paths, FillRule::nonZero), nonZero, 0.01 + nonZero * 3e-4) << what;
        EXPECT_NEAR(filledArea(paths, FillRule::evenOdd), evenOdd, 0.01 + evenOdd * 3e-4) << what;
    }
}

}  // namespace
}  // namespace kel::plugin
