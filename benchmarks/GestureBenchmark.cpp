/*
 * Times the basic costs of the host and a plug-in: starting and quitting, one step of a drag, and
 * a whole line drawn and undone. The last two use `BusyPage`, which loads a probe plug-in instead
 * of the product, and run with 0 and with 10,000 lines to show what a crowd adds.
 */
#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "tests/support/LinkedPlugin.h"
#include "tests/support/ProbePlugin.h"

#include <benchmark/benchmark.h>

namespace {

using platform::host::Host;

/// The host with a drawing tool chosen, and short lines all over the page.
struct BusyPage {
    explicit BusyPage(std::int64_t lines) {
        host.start(pluginMain<kel::test::ProbePlugin>);
        platform::host::Document& page = host.newDocument();
        host.edit([&] {
            for (std::int64_t i = 0; i < lines; ++i) {
                const AIRealPoint at{static_cast<double>(i % 100) * 6, static_cast<double>(i / 100) * -7};
                const AIRealPoint end{at.h + 5, at.v - 5};
                page.make(kPathArt, page.insertionPlace()).editPath().points = {{at, at, at, 1}, {end, end, end, 1}};
            }
        });
        host.chooseTool("Probe Line");
    }

    Host host;
};

void StartAndStop(benchmark::State& state) {
    for (auto _ : state) {
        Host host;
        host.start(pluginMain<kel::dv::Plugin>);
        host.quit();
    }
}
BENCHMARK(StartAndStop)->Unit(benchmark::kMillisecond);

/// Takes back the preview of the step before and draws a new one.
void DragStep(benchmark::State& state) {
    BusyPage page(state.range(0));
    page.host.press(10, 10);
    double x = 20;
    // The button stays down across iterations, so each one is a single step. x runs from 21 to 501
    // and then starts again at 20.
    for (auto _ : state) page.host.drag(x = x > 500 ? 20 : x + 1, 300);
    page.host.release();
}
BENCHMARK(DragStep)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void DrawAndUndo(benchmark::State& state) {
    BusyPage page(state.range(0));
    for (auto _ : state) {
        page.host.press(10, 10);
        page.host.release(300, 300);
        // The undo is timed too, and keeps drawn lines from piling up.
        page.host.command("undo");
    }
}
BENCHMARK(DrawAndUndo)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

}  // namespace
