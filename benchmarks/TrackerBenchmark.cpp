/*
 * Measures how the whole product reacts to the mouse and to its panels on a page full of art. Each
 * benchmark builds a page with the plugin running and every panel open, brings the panels into the
 * needed state through simulated clicks and typing, and then times one kind of user action.
 * Controls are found by their position in a panel, so a changed panel layout needs new coordinates
 * here.
 */
#include "platform/host/shell/Host.h"
#include "platform/host/shell/Panels.h"
#include "platform/host/windows/WindowUser.h"
#include "product/app/Plugin.h"
#include "tests/support/LinkedPlugin.h"

#include <cstdint>

#include <benchmark/benchmark.h>

namespace {

using platform::host::ControlWindow;
using platform::host::Host;
using platform::host::WindowUser;

/// Small triangles all over the page, and all panels shown.
struct WatchedPage {
    explicit WatchedPage(std::int64_t paths) {
        host.start(pluginMain<kel::dv::Plugin>);
        platform::host::Document& page = host.newDocument();
        host.edit([&] {
            for (std::int64_t i = 0; i < paths; ++i) {
                // The division is done on integers before the cast, so each row holds 100
                // triangles: number 250 has its corner at (300, -14).
                const AIRealPoint a{static_cast<double>(i % 100) * 6, static_cast<double>(i / 100) * -7};
                const AIRealPoint b{a.h + 5, a.v}, c{a.h, a.v - 5};
                auto& path = page.make(kPathArt, page.insertionPlace()).editPath();
                path.points = {{a, a, a, 1}, {b, b, b, 1}, {c, c, c, 1}};
                path.closed = true;
            }
        });
        for (auto& panel : host.panels().panels) WindowUser(host, *panel.window).show(true);
        for (auto& bar : host.panels().bars) WindowUser(host, *bar.window).show(true);
        // Gives the host time to deal with the newly shown windows before anything is measured.
        host.wait(2);
    }

    // The title must belong to an existing panel, since the result of the search is used
    // unchecked.
    ControlWindow& panel(const char* title) { return *host.panels().find(title)->window; }

    // These clicks act on the state the panel starts with, so call this once per page.
    void showRulersAndCrossHair() {
        ControlWindow& guides = panel("Dovguides");
        WindowUser(host, guides).click(*guides.controlAt({14, 114}));
        WindowUser(host, guides).click(*guides.controlAt({14, 168}));
        host.wait(1);
    }

    Host host;
};

void TrackerMouseMove(benchmark::State& state) {
    WatchedPage page(10'000);
    page.showRulersAndCrossHair();
    page.host.chooseTool("Dov Line");
    double x = 20;
    // Runs from 21 to 501, then jumps back to 20, so the pointer is at a new place in every step.
    for (auto _ : state) page.host.track(x = x > 500 ? 20 : x + 1, 750);
}
BENCHMARK(TrackerMouseMove)->Unit(benchmark::kMicrosecond);

void TrackerDragStep(benchmark::State& state) {
    WatchedPage page(10'000);
    page.showRulersAndCrossHair();
    page.host.chooseTool("Dov Line");
    // The button goes down before the loop and up after it, so the passes time only the steps of
    // one long drag.
    page.host.press(10, 720);
    double x = 20;
    for (auto _ : state) page.host.drag(x = x > 500 ? 20 : x + 1, 750);
    page.host.release();
}
BENCHMARK(TrackerDragStep)->Unit(benchmark::kMicrosecond);

/// A click on a pin point reads the selection out at once.
void TrackerSelectionReadout(benchmark::State& state) {
    WatchedPage page(state.range(0));
    page.host.command("select all");
    page.host.wait(1);
    ControlWindow& tracker = page.panel("Dovtracker");
    // Finding the control again is part of each pass, along with the click.
    for (auto _ : state) WindowUser(page.host, tracker).click(*tracker.controlAt({16, 258}));
}
BENCHMARK(TrackerSelectionReadout)->Arg(10'000)->Unit(benchmark::kMillisecond);

// Only the click that carries out the repeat is timed. Selecting, typing, counting and undoing
// happen while the timer is paused.
void RepeatHundredByHundred(benchmark::State& state) {
    WatchedPage page(1);
    ControlWindow& repeat = page.panel("Dovrepeat");
    for (auto _ : state) {
        state.PauseTiming();
        page.host.command("select all");
        page.host.wait(2);
        WindowUser user(page.host, repeat);
        // Each tab leaves a field, so the text fills four in turn: 100 and 0.1, then 100 and 0.1
        // again. The last tab leaves the fourth field before the click.
        user.type(*repeat.controlAt({70, 36}), u"100\t0.1\t100\t0.1\t");
        state.ResumeTiming();
        user.click(*repeat.controlAt({200, 86}));
        state.PauseTiming();
        page.host.command("select all");
        state.counters["selected"] = static_cast<double>(page.host.document()->selectedArt().size());
        // Takes the copies back, so that the next pass again starts from one triangle instead of
        // repeating the previous result.
        page.host.command("undo");
        // The timer must run again here, because the next pass begins by pausing it.
        state.ResumeTiming();
    }
}
BENCHMARK(RepeatHundredByHundred)->Unit(benchmark::kMillisecond);

}  // namespace
