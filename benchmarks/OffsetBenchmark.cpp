#include "framework/art/paths/PathArt.h"
#include "platform/host/shell/Host.h"
#include "product/tools/offset/Offset.h"
#include "tests/support/LinkedPlugin.h"
#include "tests/support/ProbePlugin.h"
#include "tests/support/TestedPlugin.h"

#include <benchmark/benchmark.h>

namespace kel::dv {

namespace {

/// A wave of 100 curved segments, open or closed, offset as in one step of a drag.
void OffsetOfCurvedPath(benchmark::State& state) {
    platform::host::Host host;
    host.start(pluginMain<TestedPlugin<test::ProbePlugin>>);
    host.newDocument();
    OffsetSource wave{{}, state.range(0) != 0};
    for (int i = 0; i <= 100; ++i) {
        const plugin::ArtboardPoint crest(i * 60.0, i % 2 ? 100 : 130);
        wave.points.emplace_back(crest, crest.offset(-25, 0), crest.offset(25, 0), false);
    }
    // The host lets a plug-in draw only while it handles a message.
    testWork.work = [&] {
        const plugin::Art neighbour(kGroupArt, kPlaceAboveAll, nullptr);
        for (auto _ : state) {
            if (!offsetOf(wave, 50, 0.5, {3030, 100}, neighbour)) state.SkipWithError("refused");
        }
    };
    host.message("Test", "Run");
    host.quit();
}
BENCHMARK(OffsetOfCurvedPath)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace kel::dv
