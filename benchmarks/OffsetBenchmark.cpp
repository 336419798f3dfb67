/*
 * Times one drag step of the offset tool on two long paths, a smooth wave, open and closed, and a
 * rough closed border. Each path is put on a fresh page and grabbed at its first point, and the
 * button then stays down for the whole loop.
 */
#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "tests/support/LinkedPlugin.h"

#include <cmath>
#include <numbers>
#include <random>
#include <vector>

#include <benchmark/benchmark.h>

namespace {

using Points = std::vector<AIPathSegment>;

/// 100 curved segments, one up and one down.
Points wave() {
    Points points;
    for (int i = 0; i <= 100; ++i) {
        // 101 crests, 60 apart, at -130 and -100 in turn. The level handles make the joins smooth.
        const AIRealPoint crest{i * 60.0, i % 2 ? -100.0 : -130.0};
        points.push_back({crest, {crest.h - 25, crest.v}, {crest.h + 25, crest.v}, 0});
    }
    return points;
}

/// 5,000 short sides that stray from their course by up to a point.
Points tracedBorder() {
    // The fixed seed gives the same border in each run.
    std::mt19937 random(5);
    std::uniform_real_distribution<double> jag(-1, 1);
    Points points;
    for (int i = 0; i < 5000; ++i) {
        // 5,000 steps of pi / 2500 make one full turn, with the radius between 269 and 331.
        const double angle = i * std::numbers::pi / 2500, radius = 300 + 30 * std::sin(7 * angle) + jag(random);
        const AIRealPoint at{500 + radius * std::cos(angle), -500 - radius * std::sin(angle)};
        points.push_back({at, at, at, 1});
    }
    return points;
}

/// One step of a drag with the offset tool, from the start of a path.
void OffsetDragStep(benchmark::State& state, const Points& points, bool closed, double distance) {
    platform::host::Host host;
    host.start(pluginMain<kel::dv::Plugin>);
    platform::host::Document& page = host.newDocument(1000, 1000);
    host.edit([&] {
        auto& path = page.make(kPathArt, page.insertionPlace()).editPath();
        path.points = points;
        path.closed = closed;
    });
    host.chooseTool("Offset");
    const double x = points.front().p.h, y = -points.front().p.v;
    host.press(x, y);
    // Read after the press, so that changes made by the drag alone prove that a preview was drawn.
    const auto before = page.changes();
    int step = 0;
    for (auto _ : state) host.drag(x + distance, y + distance + ++step % 3);
    if (page.changes() == before) state.SkipWithError("nothing drawn");
}
BENCHMARK_CAPTURE(OffsetDragStep, open_wave, wave(), false, 20)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OffsetDragStep, closed_wave, wave(), true, 20)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OffsetDragStep, around_traced_border, tracedBorder(), true, 20)->Unit(benchmark::kMillisecond);
// The border starts to the right of its centre, near (800, -500), so a distance of -20 drags
// inwards.
BENCHMARK_CAPTURE(OffsetDragStep, inside_traced_border, tracedBorder(), true, -20)->Unit(benchmark::kMillisecond);

}  // namespace
