/*
 * Measures hit tests on a crowded page, the search for crossings between two long paths, and the
 * filled area of many overlapping shapes. The hit tests and the first crossing test start the
 * probe plugin in a host, draw art in a new document and then question it through the framework.
 * The 2geom test takes its curves from the same function but needs no host, so both searches can
 * be compared on equal input. The area test works on curves in memory alone.
 */
#include "framework/art/paths/CurveCrossings.h"
#include "framework/art/paths/FilledArea.h"
#include "framework/art/paths/PathArt.h"
#include "platform/host/shell/Host.h"
#include "tests/support/LinkedPlugin.h"
#include "tests/support/ProbePlugin.h"

#include <benchmark/benchmark.h>

#ifdef HAS_2GEOM
#include <2geom/path-intersection.h>
#include <2geom/path.h>
#endif

#include <cmath>

namespace kel::plugin {

namespace {

// The layout in Page spreads this number over 100 columns and 100 rows.
constexpr int paths = 10'000;

/// Short lines all over the page, in groups of the given size or, for 0, side by side on their layer.
struct Page {
    // The plugin starts before the document is made, and all drawing happens inside one edit.
    explicit Page(std::int64_t groupSize) {
        host.start(pluginMain<test::ProbePlugin>);
        platform::host::Document& document = host.newDocument();
        host.edit([&] {
            platform::host::Place place = document.insertionPlace();
            for (int i = 0; i < paths; ++i) {
                // With a size of 100, paths 0, 100, 200 and so on each open a new group that also
                // takes the 99 after them. A size of 0 stops at the first operand, which also
                // avoids a modulo by zero.
                if (groupSize && i % groupSize == 0) place = document.make(kGroupArt, document.insertionPlace()).top();
                // Columns are 6 apart and rows 7, so lines of 5 by 5 never touch: path 250 runs
                // from (300, -14) to (305, -19).
                const AIRealPoint from{i % 100 * 6.0, i / 100 * -7.0}, to{from.h + 5, from.v - 5};
                document.make(kPathArt, place).editPath().points = {{from, from, from, 1}, {to, to, to, 1}};
            }
        });
    }
    ~Page() { host.quit(); }

    platform::host::Host host;
};

void HitTest(benchmark::State& state) {
    const Page page(state.range(0));
    double place = 0;
    for (auto _ : state) {
        // Moves the tested point along a diagonal so that passes do not repeat one spot: 61.3,
        // 122.6 and so on to 551.7, then 613 wraps to 13.
        place = std::fmod(place + 61.3, 600);
        benchmark::DoNotOptimize(HitData(nullptr, {place, place}, HitData::anchorsAndSegments, 2, true).hit());
    }
}
BENCHMARK(HitTest)->Arg(100)->Arg(0)->Unit(benchmark::kMicrosecond);

/// As when a tool draws between two tests.
void HitTestAfterChange(benchmark::State& state) {
    Page page(state.range(0));
    platform::host::Art& group = page.host.document()->currentLayer().group();
    for (auto _ : state) {
        state.PauseTiming();
        // Flips the last object between hidden and shown, so every pass follows a real change to
        // the art. The timer is paused meanwhile, and only the hit test after it counts.
        page.host.edit([&] { group.lastChild()->setHidden(!group.lastChild()->flags().hidden); });
        state.ResumeTiming();
        benchmark::DoNotOptimize(HitData(nullptr, {300, 300}, HitData::anchorsAndSegments, 2, true).hit());
    }
}
BENCHMARK(HitTestAfterChange)->Arg(100)->Arg(0)->Unit(benchmark::kMicrosecond);

/// A wave of 100 curves from left to right, and one from top to bottom.
constexpr int curves = 100;
// Curve i runs from (10i, 500) to (10i + 10, 500), so each starts where the one before ended. Both
// handles lie 300 to the same side, which takes the curve 225 away from the middle line, and the
// side alternates. The upright wave swaps x and y, so the two cross many times around (500, 500).
std::vector<Bezier> wave(bool upright) {
    std::vector<Bezier> segments;
    for (int i = 0; i < curves; ++i) {
        const double x = i * 10.0, side = i % 2 ? 300 : -300, y = curves * 5.0;
        const ArtboardPoint points[] = {{x, y}, {x + 3, y + side}, {x + 7, y + side}, {x + 10, y}};
        const auto turned = [&](const ArtboardPoint& p) { return upright ? ArtboardPoint(p.y, p.x) : p; };
        segments.emplace_back(turned(points[0]), turned(points[1]), turned(points[2]), turned(points[3]));
    }
    return segments;
}

// Neighbouring curves share an anchor, so 100 curves become 101 points. Each end point is stored
// with its outgoing handle on the anchor, and the next curve then overwrites that handle; only the
// last point keeps it.
void drawWave(platform::host::Document& document, bool upright) {
    std::vector<AIPathSegment> points;
    for (const Bezier& segment : wave(upright)) {
        if (points.empty()) points.push_back(PathSegPoint(segment.startPoint(), false).toAIPathSegment());
        points.back().out = segment.startOutPoint().toAIRealPoint();
        points.push_back(
            PathSegPoint(segment.endPoint(), segment.endInPoint(), segment.endPoint(), false).toAIPathSegment());
    }
    document.make(kPathArt, document.insertionPlace()).editPath().points = points;
}

void CrossTwoPaths(benchmark::State& state) {
    platform::host::Host host;
    host.start(pluginMain<test::ProbePlugin>);
    platform::host::Document& document = host.newDocument();
    host.edit([&] {
        drawWave(document, false);
        drawWave(document, true);
    });
    const auto& group = document.currentLayer().group();
    // The layer holds just the two waves, so its first and last child are the two paths, in
    // whichever order they are stacked.
    Art first(group.firstChild()->handle()), second(group.lastChild()->handle());
    std::size_t crossings = 0;
    for (auto _ : state) crossings = first.path()->getIntersections(&second, false).size();
    // The number found by the last pass is reported beside the time, to show whether two
    // implementations agree on the result.
    state.counters["crossings"] = static_cast<double>(crossings);
    host.quit();
}
BENCHMARK(CrossTwoPaths)->Unit(benchmark::kMicrosecond);

#ifdef HAS_2GEOM
// Every appended curve begins where the path ends, so only its two handles and its end point are
// passed.
Geom::Path geomWave(bool upright) {
    const auto point = [](const ArtboardPoint& p) { return Geom::Point(p.x, p.y); };
    const std::vector<Bezier> segments = wave(upright);
    Geom::Path path(point(segments.front().startPoint()));
    for (const Bezier& segment : segments)
        path.appendNew<Geom::CubicBezier>(point(segment.startOutPoint()), point(segment.endInPoint()),
                                          point(segment.endPoint()));
    return path;
}

void CrossTwoPathsIn2geom(benchmark::State& state) {
    std::size_t crossings = 0;
    // Both paths are built anew in each pass, so their construction is part of the measured time.
    for (auto _ : state) crossings = geomWave(false).intersect(geomWave(true)).size();
    state.counters["crossings"] = static_cast<double>(crossings);
}
BENCHMARK(CrossTwoPathsIn2geom)->Unit(benchmark::kMicrosecond);
#endif

/// 200 circles in a row, or as many squares on their corners, cross 200 others in a column.
void AreaOfCrossingShapes(benchmark::State& state) {
    // Argument 1 gives handles of about 27.6, which bend four curves into a near circle. Argument
    // 0 leaves the handles on the anchors, so the sides are straight and form a square on its
    // corner.
    const double radius = 50, handle = state.range(0) ? radius * 0.5522847498 : 0;
    std::vector<std::vector<Bezier>> paths;
    for (int i = 0; i < 400; ++i) {
        // The integer division comes first, so shapes 0 and 1 share the offset 0, shapes 2 and 3
        // the offset 3, and the last pair 597. With a radius of 50, neighbours overlap heavily
        // within their own row or column too.
        const double along = i / 2 * 3, middle = 300;
        const ArtboardPoint center = i % 2 ? ArtboardPoint(along, middle) : ArtboardPoint(middle, along);
        std::vector<Bezier>& path = paths.emplace_back();
        for (const double degrees : {0, 90, 180, 270}) {
            const Angle from(degrees, Angle::degrees), to(degrees + 90, Angle::degrees);
            const ArtboardPoint start = center.move(radius, from), end = center.move(radius, to);
            // The tangent at the start points a quarter turn ahead, which is the direction of
            // `to`; seen from the end, the handle points back along `from`.
            path.emplace_back(start, start.move(handle, to), end.move(handle, from), end);
        }
    }
    for (auto _ : state) benchmark::DoNotOptimize(filledArea(paths, FillRule::evenOdd));
}
BENCHMARK(AreaOfCrossingShapes)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace kel::plugin
