/*
 * Times how the plug-in keeps dimensions up to date while the document under them changes, and
 * what drawing them costs in time and memory. `DraftedPage` starts the host with its panels shown
 * and lays out the lines; its `dimension` then draws live dimensions on the first of them with the
 * mouse. The benchmarks then edit, select, undo or restyle, several of them through helpers that
 * make one change per iteration. Where the plug-in has to notice a change, `host.wait(2)` sets it
 * apart from the one before.
 */
#include "framework/art/Draw.h"
#include "platform/host/shell/Host.h"
#include "platform/host/shell/Panels.h"
#include "platform/host/windows/WindowUser.h"
#include "product/app/Plugin.h"
#include "product/axonometric/FacePlane.h"
#include "product/live/Restyle.h"
#include "product/markup/DocumentData.h"
#include "product/panels/axonometric/SelectionOnFaces.h"
#include "product/settings/CurrentStyles.h"
#include "product/tools/dimensions/AutoDimensions.h"
#include "product/units/Scale.h"
#include "tests/support/LinkedPlugin.h"
#include "tests/support/TestedPlugin.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

namespace {

using platform::host::Host;

/// Lines to dimension, far enough apart, and a crowd of others below them.
struct DraftedPage {
    DraftedPage(std::int64_t measured, std::int64_t others) {
        host.start(pluginMain<TestedPlugin<kel::dv::Plugin>>);
        host.newDocument();
        host.edit([&] {
            // The measured lines go into `lines` first, so index i there is also the line that
            // `dimension` measures as its i-th. Benchmarks that pick `lines[0]` rely on this.
            for (std::int64_t i = 0; i < measured; ++i) addLine(x(i), y(i), 60);
            // Measured lines fill rows from -7700 downwards. Even 40,000 of them end at 5600,
            // clear of the crowd, which starts at 7000.
            for (std::int64_t i = 0; i < others; ++i) addLine(-7800 + i % 1500 * 10, 7000 + i / 1500 * 10, 5);
        });
        for (auto& panel : host.panels().panels) platform::host::WindowUser(host, *panel.window).show(true);
        for (auto& bar : host.panels().bars) platform::host::WindowUser(host, *bar.window).show(true);
        host.chooseTool("Horizontal Dimension - by Line");
        host.wait(1);
    }

    static std::int64_t x(std::int64_t line) { return -7800 + line % 150 * 100; }
    static std::int64_t y(std::int64_t line) { return -7700 + line / 150 * 50; }

    void addLine(std::int64_t x, std::int64_t y, std::int64_t length) {
        platform::host::Document& page = *host.document();
        // Callers give y as the mouse has it, growing downwards, so it is negated for the art.
        const AIRealPoint from{static_cast<double>(x), static_cast<double>(-y)},
            to{from.h + static_cast<double>(length), from.v};
        lines.push_back(&page.make(kPathArt, page.insertionPlace()));
        lines.back()->editPath().points = {{from, from, from, 1}, {to, to, to, 1}};
    }

    void dimension(std::int64_t count) {
        for (std::int64_t i = 0; i < count; ++i) {
            // Half of the length of 60, so the press hits the line in its middle. This expects
            // lines of that length at x(i) and y(i), and the dimension tool that the constructor
            // chose.
            const double middle = static_cast<double>(x(i) + 30), height = static_cast<double>(y(i));
            host.press(middle, height);
            host.drag(middle, height + 30);
            host.release();
        }
        // The plug-in passes over changes within the second of its own.
        host.wait(2);
    }

    /// Runs the function as a panel would.
    void inMessage(const std::function<void()>& work) {
        // The message itself carries no function, so the work is left in `testWork` before it is
        // sent.
        testWork.work = work;
        host.message("Test", "Run");
    }

    Host host;
    std::vector<platform::host::Art*> lines;
};

/// Other objects on the page.
void DragDimension(benchmark::State& state) {
    DraftedPage page(1, state.range(0));
    const auto middle = static_cast<double>(page.x(0) + 30), height = static_cast<double>(page.y(0));
    page.host.press(middle, height);
    double distance = 20;
    // The button stays down throughout. The distance runs from 21 to 501 and then falls back to
    // 20, so each step differs from the last.
    for (auto _ : state) page.host.drag(middle, height + (distance = distance > 500 ? 20 : distance + 1));
    page.host.release();
}
BENCHMARK(DragDimension)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// Other objects on the page.
void DrawThousandDimensions(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        // The page is on the heap so that `reset` can take it down while the clock is stopped.
        // Each iteration needs a fresh one, or the same lines would be dimensioned again.
        auto page = std::make_unique<DraftedPage>(1000, state.range(0));
        state.ResumeTiming();
        page->dimension(1000);
        state.PauseTiming();
        page.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(DrawThousandDimensions)->Arg(0)->Arg(10'000)->Unit(benchmark::kMillisecond);

/// What the heap grows by for each of so many dimensions, in the plug-in and in the host, with the line that it
/// measures.
void MemoryOfDimension(benchmark::State& state) {
    // Bytes in use from malloc's arenas, plus the large blocks that it maps separately, which the
    // first figure leaves out.
    const auto inUse = [] { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd); };
    for (auto _ : state) {
        DraftedPage page(0, 0);
        const double before = inUse();
        page.host.edit([&] {
            for (std::int64_t i = 0; i < state.range(0); ++i) page.addLine(page.x(i), page.y(i), 60);
        });
        page.dimension(state.range(0));
        // A growth of 8,192,000 bytes over 4,000 dimensions would give 2 KB each. The page was set
        // up before the first reading, so its own share is not counted.
        state.counters["KB"] = (inUse() - before) / 1024 / static_cast<double>(state.range(0));
    }
}
BENCHMARK(MemoryOfDimension)->Arg(4'000)->Iterations(1)->Unit(benchmark::kMillisecond);

/// Runs the edit once for each iteration, with a clock second of its own.
template <class Edit>
void editAgainAndAgain(benchmark::State& state, DraftedPage& page, const Edit& edit) {
    for (auto _ : state) {
        page.host.edit(edit);
        state.PauseTiming();
        page.host.wait(2);
        state.ResumeTiming();
    }
}

/// Live dimensions, other objects.
void SelectAnother(benchmark::State& state) {
    DraftedPage page(state.range(0), state.range(1));
    page.dimension(state.range(0));
    std::size_t selected = 0;
    editAgainAndAgain(state, page, [&] {
        page.lines[selected]->select(false);
        // Goes round the first 100 lines, so each run needs at least that many in all. With no
        // dimensions, these are lines of the crowd.
        selected = (selected + 1) % 100;
        page.lines[selected]->select(true);
    });
}
BENCHMARK(SelectAnother)
    ->Args({0, 10'000})
    ->Args({1'000, 1'000})
    ->Args({1'000, 10'000})
    ->Args({1'000, 100'000})
    ->Args({10'000, 10'000})
    ->Unit(benchmark::kMicrosecond);

void MoveMeasuredLine(benchmark::State& state) {
    DraftedPage page(state.range(0), state.range(1));
    page.dimension(state.range(0));
    page.host.edit([&] {
        for (platform::host::Art* art : page.host.document()->selectedArt()) art->select(false);
        page.lines[0]->select(true);
    });
    page.host.wait(2);
    double step = 5;
    editAgainAndAgain(state, page, [&] {
        page.lines[0]->transform({1, 0, 0, 1, step, 0});
        step = -step;
    });
}
BENCHMARK(MoveMeasuredLine)
    ->Args({1, 0})
    ->Args({4'000, 0})
    ->Args({4'000, 40'000})
    ->Args({40'000, 0})
    ->Unit(benchmark::kMicrosecond);

/// Runs a command for each iteration, and another one that takes it back without being timed.
void commandAgainAndAgain(benchmark::State& state, DraftedPage& page, const char* timed, const char* back) {
    for (auto _ : state) {
        page.host.command(timed, {.tx = 5, .ty = -5});
        state.PauseTiming();
        page.host.wait(2);
        // `back` has to reverse what `timed` did, as the next iteration starts from the page it
        // leaves.
        page.host.command(back);
        page.host.wait(2);
        state.ResumeTiming();
    }
}

/// The command concerns one of so many dimensioned lines, which has just been moved.
void OneOfMany(benchmark::State& state, const char* timed, const char* back) {
    DraftedPage page(state.range(0), 0);
    page.dimension(state.range(0));
    page.host.command("deselect");
    page.host.edit([&] { page.lines[0]->select(true); });
    page.host.wait(2);
    page.host.edit([&] { page.lines[0]->transform({1, 0, 0, 1, 5, 0}); });
    page.host.wait(2);
    // The move above is what undo takes back. For redo it has to be undone beforehand, or the
    // first iteration would have nothing to redo.
    if (std::string_view(timed) == "redo") page.host.command("undo");
    commandAgainAndAgain(state, page, timed, back);
}
BENCHMARK_CAPTURE(OneOfMany, redo, "redo", "undo")->Arg(4'000)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OneOfMany, undo, "undo", "redo")->Arg(4'000)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OneOfMany, duplicate, "duplicate by dragging", "undo")->Arg(4'000)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OneOfMany, delete, "delete", "undo")->Arg(4'000)->Unit(benchmark::kMillisecond);

/// The command concerns another one of so many dimensioned lines each time, and no undo comes before it.
void EachOfMany(benchmark::State& state, const char* command) {
    DraftedPage page(state.range(0), 0);
    page.dimension(state.range(0));
    std::size_t next = 0;
    for (auto _ : state) {
        state.PauseTiming();
        page.host.command("deselect");
        page.host.edit([&] { page.lines[next++]->select(true); });
        page.host.wait(2);
        state.ResumeTiming();
        page.host.command(command, {.tx = 5, .ty = -5});
    }
}
BENCHMARK_CAPTURE(EachOfMany, duplicate, "duplicate by dragging")
    ->Arg(4'000)
    ->Arg(10'000)
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(EachOfMany, delete, "delete")->Arg(4'000)->Arg(10'000)->Iterations(20)->Unit(benchmark::kMillisecond);

/// The plug-in knows as little of a document that comes back to the front as of one that has just been opened. The
/// first edit is timed, or the plug-in's share of the opening.
void AfterOpening(benchmark::State& state, bool firstEdit) {
    DraftedPage page(state.range(0), 0);
    page.dimension(state.range(0));
    page.host.command("deselect");
    // Expects a stopped clock and leaves it stopped, so the same steps run in both modes and just
    // the chosen one is timed.
    const auto timedIf = [&](bool timed, const auto& work) {
        if (timed) state.ResumeTiming();
        work();
        if (timed) state.PauseTiming();
    };
    for (auto _ : state) {
        state.PauseTiming();
        // The new document takes the front, and closing it brings the drafted one back.
        page.host.newDocument();
        timedIf(!firstEdit, [&] { page.host.close(*page.host.document()); });
        page.host.wait(2);
        timedIf(firstEdit, [&] { page.host.edit([&] { page.lines[0]->transform({1, 0, 0, 1, 5, 0}); }); });
        page.host.wait(2);
        state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(AfterOpening, opening, false)->Arg(10'000)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(AfterOpening, firstEdit, true)->Arg(10'000)->Iterations(5)->Unit(benchmark::kMillisecond);

/// Live dimensions.
void StretchAllLines(benchmark::State& state) {
    DraftedPage page(state.range(0), 0);
    page.dimension(state.range(0));
    page.host.command("deselect");
    double factor = 1.01;
    editAgainAndAgain(state, page, [&] {
        for (platform::host::Art* line : page.lines) line->transform({factor, 0, 0, 1, 0, 0});
        factor = 1 / factor;
    });
}
BENCHMARK(StretchAllLines)->Arg(1'000)->Arg(4'000)->Arg(16'000)->Unit(benchmark::kMillisecond);

/// Live dimensions. An anchor is added to each line and deleted again.
void DivideAllLines(benchmark::State& state) {
    DraftedPage page(state.range(0), 0);
    page.dimension(state.range(0));
    page.host.command("deselect");
    editAgainAndAgain(state, page, [&] {
        for (platform::host::Art* line : page.lines) {
            auto& points = line->editPath().points;
            const AIRealPoint from = points.front().p, to = points.back().p, middle{(from.h + to.h) / 2, from.v};
            if (points.size() == 2)
                points.insert(points.begin() + 1, {middle, middle, middle, 1});
            else
                points.erase(points.begin() + 1);
        }
    });
}
BENCHMARK(DivideAllLines)->Arg(1'000)->Arg(16'000)->Unit(benchmark::kMillisecond);

/// Other objects on the page.
void DragChainOfTwenty(benchmark::State& state) {
    DraftedPage page(20, state.range(0));
    page.host.chooseTool("Horizontal Chain Datum Dimension");
    const auto height = static_cast<double>(page.y(0)), last = static_cast<double>(page.x(19));
    // 19 clicks and the press below make the twenty points of the chain, each at the left end of a
    // line in the first row. The press comes before the loop, so that an iteration is one step of
    // the drag.
    for (int i = 0; i < 19; ++i) page.host.click(static_cast<double>(page.x(i)), height);
    page.host.press(last, height);
    double distance = 20;
    for (auto _ : state) page.host.drag(last, height + (distance = distance > 500 ? 20 : distance + 1));
    page.host.release();
}
BENCHMARK(DragChainOfTwenty)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// Other objects on the page. The cursor runs along lines and the gaps between them.
void MoveUniversalTool(benchmark::State& state) {
    DraftedPage page(20, state.range(0));
    page.host.chooseTool("Universal Dimension");
    std::int64_t step = 0;
    // 20 lines at 100 apart take up the 2,000 positions. Steps of 7 share no factor with 2,000, so
    // the cursor comes to each position once in 2,000 steps.
    for (auto _ : state)
        page.host.track(static_cast<double>(page.x(0) + (step += 7) % 2000), static_cast<double>(page.y(0)));
}
BENCHMARK(MoveUniversalTool)->Arg(0)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// Rectangles, of which each gets two dimensions.
void DimensionAutomatically(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        auto page = std::make_unique<DraftedPage>(0, 0);
        page->inMessage([&] {
            for (std::int64_t i = 0; i < state.range(0); ++i) {
                const auto x = static_cast<double>(i % 25 * 300), y = static_cast<double>(i / 25 * 300);
                kel::plugin::draw::rect(kel::plugin::ArtboardRect::XYWidthHeight(x, y, 144, 108), nullptr);
            }
        });
        state.ResumeTiming();
        page->inMessage([] { kel::dv::draw::autoDimensions(true); });
        state.PauseTiming();
        page.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(DimensionAutomatically)->Arg(500)->Unit(benchmark::kMillisecond);

/// Runs the change once for each iteration, with a number that differs from the last one.
void changeAgainAndAgain(benchmark::State& state, bool selected, const std::function<void(double)>& change) {
    DraftedPage page(state.range(0), 0);
    page.dimension(state.range(0));
    page.host.command(selected ? "select all" : "deselect");
    double value = 1;
    for (auto _ : state) {
        state.PauseTiming();
        page.host.wait(2);
        state.ResumeTiming();
        // The value alternates between 4 and 1, starting with 4, so no iteration sets what the one
        // before has just set.
        page.inMessage([&] { change(value = 5 - value); });
    }
}

/// Live dimensions.
void RestyleDimensions(benchmark::State& state) {
    changeAgainAndAgain(state, true, [](double weight) {
        // Starts from the current style and changes the line weight alone, which is also the field
        // marked in the map.
        kel::dv::DimensionStyle style(kel::dv::currentDimensionStyle());
        style.setLineWeight(weight);
        kel::dv::DimensionStyleMap marked;
        marked.lineWeight = true;
        updateSelectedDims(style, marked);
    });
}
BENCHMARK(RestyleDimensions)->Arg(1'000)->Arg(16'000)->Unit(benchmark::kMillisecond);

/// Live dimensions.
void RescaleDimensions(benchmark::State& state) {
    changeAgainAndAgain(state, false, [](double reality) {
        kel::dv::DocumentData::instance()->currentLayerData()->scale()->setToValue(reality);
        kel::dv::updateArtForAllLayers();
    });
}
BENCHMARK(RescaleDimensions)->Arg(1'000)->Arg(16'000)->Unit(benchmark::kMillisecond);

/// Selected objects.
void ProjectAndFlatten(benchmark::State& state) {
    DraftedPage page(state.range(0), 0);
    page.host.edit([&] {
        for (auto* line : page.lines) line->select(true);
    });
    // Each iteration times both messages together, the projection onto the top face and the
    // flattening after it. The selection is made once, before the loop.
    for (auto _ : state) {
        page.inMessage([] { projectSelection(kel::dv::FacePlane::current(kel::dv::AxoFace::top), false); });
        page.inMessage([] { kel::dv::flattenSelection(); });
    }
}
BENCHMARK(ProjectAndFlatten)->Arg(1'000)->Arg(16'000)->Unit(benchmark::kMillisecond);

}  // namespace
