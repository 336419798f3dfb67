#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "tests/support/LinkedPlugin.h"

#include <cstdint>

#include <benchmark/benchmark.h>

namespace {

/// The isometric view, with a crowd of dots beside the place where the tool draws.
struct CrowdedPage {
    CrowdedPage(const benchmark::State& state, const char* tool) {
        host.start(pluginMain<kel::dv::Plugin>);
        platform::host::Document& page = host.newDocument();
        host.edit([&] {
            for (std::int64_t i = 0; i < state.range(0); ++i) {
                const AIRealPoint dot{static_cast<double>(i % 100) * -6, static_cast<double>(i / 100) * 6};
                page.make(kPathArt, page.insertionPlace()).editPath().points = {{dot, dot, dot, 1}};
            }
        });
        host.chooseTool(tool);
    }

    /// Times the steps of a drag that wavers about a point, and ends it.
    void waver(benchmark::State& state, double x, double y) {
        int step = 0;
        for (auto _ : state) host.drag(x, y + ++step % 3);
        host.release();
    }

    platform::host::Host host;
};

// The argument is the number of objects on the page.

void DragAxoCylinder(benchmark::State& state) {
    CrowdedPage page(state, "Axonometric Cylinder");
    page.host.press(100, 100);
    page.host.release(180, 220);
    page.waver(state, 300, 100);
}
BENCHMARK(DragAxoCylinder)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// Ten inches each way, with ten lines to the inch.
void DragAxoGridOf200Lines(benchmark::State& state) {
    CrowdedPage page(state, "Axonometric Grid");
    page.host.press(20, 20);
    page.waver(state, 20 + 630, 20 + 364 + 727);
}
BENCHMARK(DragAxoGridOf200Lines)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void DragAxoDimensionByPoints(benchmark::State& state) {
    CrowdedPage page(state, "Axonometric Rectangle");
    page.host.press(100, 100);
    page.host.release(300, 400);
    page.host.chooseTool("Vertical Axonometric Dimension - by Points");
    page.host.press(300, 400);
    page.host.release();
    page.host.press(300, 250);
    page.waver(state, 380, 350);
}
BENCHMARK(DragAxoDimensionByPoints)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// Plates lie all over the page, a dozen deep, and one is measured from corner to corner. The records tell which lie on
/// the face of the dimension.
void DragAxoDimensionAmongPlates(benchmark::State& state) {
    platform::host::Host host;
    host.start(pluginMain<kel::dv::Plugin>);
    platform::host::Document& page = host.newDocument();
    host.chooseTool("Axonometric Rectangle");
    host.press(100, 100);
    host.release(172, 200);
    host.edit([&] {
        const platform::host::Art& plate = *page.selectedArt().back();
        for (std::int64_t i = 1; i < state.range(0); ++i)
            page.duplicate(plate, page.insertionPlace())
                .transform(
                    {1, 0, 0, 1, static_cast<double>(i * 37 % 541) - 100, 100 - static_cast<double>(i * 61 % 701)});
    });
    host.press(250, 300);
    host.release(322, 400);
    host.chooseTool("Vertical Axonometric Dimension - by Points");
    host.press(322, 400);
    host.release();
    host.press(250, 300);
    int step = 0;
    for (auto _ : state) host.drag(380, 350 + ++step % 3);
    host.release();
}
BENCHMARK(DragAxoDimensionAmongPlates)->Arg(1)->Arg(2'000)->Unit(benchmark::kMicrosecond);

/// A floor of square tiles is drawn line by line, and measured from the nearest corner to the middle of a far side.
void DragAxoDimensionAmongLines(benchmark::State& state) {
    platform::host::Host host;
    host.start(pluginMain<kel::dv::Plugin>);
    platform::host::Document& page = host.newDocument();
    host.chooseTool("Axonometric Line");
    constexpr double right = 8.66025403784438647, up = 5;
    const auto tiles = state.range(0);
    for (const double side : {1.0, -1.0}) {
        // New lines would go on from others that end there.
        constexpr double aside = 2'000;
        host.press(400 + aside, 400, modifier::shift);
        host.release(400 + aside + side * right, 400 - up, modifier::shift);
        host.edit([&] {
            platform::host::Art& line = *page.selectedArt().back();
            for (std::int64_t i = 0; i < tiles * (tiles + 1); ++i) {
                const auto along = static_cast<double>(i % tiles), beside = static_cast<double>(i / tiles);
                page.duplicate(line, page.insertionPlace())
                    .transform({1, 0, 0, 1, side * (along - beside) * right - aside, (along + beside) * up});
            }
            page.remove(line);
        });
    }
    host.chooseTool("Horizontal Axonometric Dimension - by Points");
    host.press(400, 400);
    host.release();
    const auto half = static_cast<double>(tiles / 2);
    host.press(400 + half * right, 400 - 3 * half * up);
    int step = 0;
    for (auto _ : state) host.drag(480, 350 + ++step % 3);
    host.release();
}
BENCHMARK(DragAxoDimensionAmongLines)->Arg(2)->Arg(50)->Unit(benchmark::kMicrosecond);

}  // namespace
