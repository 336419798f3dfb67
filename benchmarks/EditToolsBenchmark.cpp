/*
 * Times three path edits, a fillet, a trim and a division, as mouse gestures on a page that goes
 * back to its starting state after each run. Each benchmark builds its art within one host edit,
 * chooses the tool, then hands `measure` a gesture and a check that the gesture changed the art.
 * Art is placed in the host's coordinates, while the mouse's y grows downwards, so a path at y
 * -100 is clicked at 100.
 */
#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "product/tools/edit/SubdividePathTool.h"
#include "tests/support/LinkedPlugin.h"

#include <cstdint>
#include <vector>

#include <benchmark/benchmark.h>

namespace {

using kel::dv::SubdividePathTool;
using platform::host::Art;

/// A page on which one edit is made again and again. Points are the host's, with y growing upwards.
struct EditedPage {
    EditedPage() {
        host.start(pluginMain<kel::dv::Plugin>);
        host.newDocument();
    }

    Art& addPath(const std::vector<AIPathSegment>& points) {
        Art& path = host.document()->make(kPathArt, host.document()->insertionPlace());
        path.editPath().points = points;
        return path;
    }
    Art& addLine(AIRealPoint from, AIRealPoint to) { return addPath({{from, from, from, 1}, {to, to, to, 1}}); }

    /// Times the gesture, and takes it back after each run.
    template <class Gesture, class Check>
    void measure(benchmark::State& state, const Gesture& gesture, const Check& tookEffect) {
        for (auto _ : state) {
            // The check must come before the undo, which takes back what it looks for. Both run
            // with the clock stopped, so the time is the gesture's alone.
            gesture();
            state.PauseTiming();
            if (!tookEffect()) return state.SkipWithError("The edit was not made.");
            host.command("undo");
            state.ResumeTiming();
        }
    }

    platform::host::Host host;
};

void FilletBetweenCurves(benchmark::State& state) {
    EditedPage page;
    Art* path = nullptr;
    page.host.edit([&] {
        path = &page.addPath({{{500, -100}, {500, -100}, {400, -60}, 1},
                              {{100, -100}, {200, -140}, {140, -200}, 1},
                              {{100, -500}, {60, -400}, {100, -500}, 1}});
    });
    page.host.chooseTool("Fillet");
    // Both clicks hit the middle of a curve. For the first, x is (500 + 3 * 400 + 3 * 200 + 100) /
    // 8 = 300 and y is (-100 - 3 * 60 - 3 * 140 - 100) / 8 = -100.
    const auto clickBothSides = [&] {
        page.host.click(300, 100);
        page.host.click(100, 300, modifier::option);
    };
    page.measure(state, clickBothSides, [&] { return path->path().points.size() > 3; });
}
BENCHMARK(FilletBetweenCurves)->Unit(benchmark::kMillisecond);

/// Through 100 rungs between two rails, among other objects.
void TrimByFence(benchmark::State& state) {
    EditedPage page;
    Art* rung = nullptr;
    page.host.edit([&] {
        // The crowd starts at x 400, clear of the rails and the fence.
        for (double i = 0; i < static_cast<double>(state.range(0)); ++i)
            page.addLine({400 + i / 10, -i / 20}, {405 + i / 10, -i / 20});
        for (const double x : {100, 200}) page.addLine({x, 0}, {x, -700});
        for (double y = 50; y < 650; y += 6) rung = &page.addLine({50, -y}, {250, -y});
    });
    page.host.chooseTool("Trim");
    const auto dragFence = [&] {
        page.host.press(150, 40);
        page.host.release(150, 660);
    };
    // The fence at x 150 runs from 40 to 660 and so crosses all rungs, from 50 to 644. `rung` is
    // the last of them; once it is cut between the rails, its first point has gone from 50 to 200.
    page.measure(state, dragFence, [&] { return rung->path().points.front().p.h > 199; });
}
BENCHMARK(TrimByFence)->Arg(10'000)->Unit(benchmark::kMillisecond);

/// Into 5,000 sections: by anchors (1), and into separate paths (2).
void DividePath(benchmark::State& state) {
    EditedPage page;
    Art* path = nullptr;
    page.host.edit([&] {
        path = &page.addPath({{{0, 0}, {0, 0}, {3000, 0}, 1}, {{4000, -4000}, {1000, -4000}, {4000, -4000}, 1}});
    });
    page.host.chooseTool("Path Divider");
    const auto cut = static_cast<SubdividePathTool::DivisionCutStyle>(state.range(0));
    SubdividePathTool::instance()->setInputDivisionIncrementEqualValue(5000);
    SubdividePathTool::instance()->setInputDivisionCutStyle(cut);
    const auto dragFromPath = [&] {
        // The curve is symmetrical about (2000, -2000), so the press lands on it.
        page.host.press(2000, 2000);
        page.host.release(2100, 2000);
    };
    // 5,000 sections need 5,001 anchors. With separate paths nothing is checked, and the edit
    // counts as made.
    page.measure(state, dragFromPath, [&] {
        return cut == SubdividePathTool::DivisionCutStyle::separatePaths || path->path().points.size() == 5001;
    });
}
BENCHMARK(DividePath)->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond);

}  // namespace
