#include "platform/host/shell/Host.h"
#include "platform/host/windows/WindowUser.h"
#include "product/app/Plugin.h"
#include "tests/support/LinkedPlugin.h"

#include <algorithm>
#include <cstddef>
#include <optional>
#include <regex>
#include <string>
#include <vector>

#include <benchmark/benchmark.h>

namespace {

using platform::host::Host;

constexpr int toolsOfHost = 2, toolsOfProduct = 81;

struct Point {
    double x, y;
};

/// All points but the last two are clicked; then the mouse is dragged from the one to the other.
struct Gesture {
    /// Matches the titles of the tools.
    const char* tools;
    std::vector<Point> points;
    /// A solid is pulled out of its base after the button has been released.
    std::optional<Point> pulledTo = {};
};

// The points lie on the art of `Workbench`. The first row that matches holds.
const Gesture gestures[] = {
    {"Horizontal Axonometric", {{900, 100}, {1020, 150}}},
    {"Vertical Axonometric", {{900, 150}, {840, 150}}},
    {"Axonometric (Diameter|Radius|Object)", {{900, 500}, {840, 440}}},
    {"Axonometric (Cube|Cylinder)", {{400, 300}, {480, 420}}, Point{600, 300}},
    {"3-point", {{100, 100}, {300, 200}, {350, 120}, {400, 100}}},
    {"Arc - by Radius", {{100, 100}, {300, 200}, {220, 100}}},
    {"Curvature|Tangent Dimension", {{200, 400}, {300, 500}}},
    {"by Points|Datum Dimension|Multiple", {{100, 100}, {300, 200}, {400, 300}}},
    {"Vertical|Offset|Universal", {{300, 150}, {360, 160}}},
    {"Angle|^Fillet$|Chamfer|Corner", {{250, 100}, {300, 150}, {270, 130}}},
    {"Bezier Length", {{200, 400}, {300, 500}, {330, 400}}},
    {"Diameter|Radius Dim|Tangent|Object Center", {{300, 500}, {380, 430}}},
    {"Move Wall", {{700, 709}, {700, 760}}},
    {"Remove Wall|Insertion", {{600, 691}, {680, 691}}},
    {"Add Wall", {{700, 709}, {700, 900}}},
    {"Trim", {{550, 50}, {550, 150}}},
    {"Extend", {{590, 100}, {700, 100}, {700, 110}}},
    {"Redo", {{150, 260}, {150, 300}}},
    {"", {{200, 100}, {380, 40}}},
};

const Gesture& gestureOf(const std::string& tool) {
    return *std::ranges::find_if(gestures,
                                 [&](const Gesture& row) { return std::regex_search(tool, std::regex(row.tools)); });
}

/// Something to work on for every tool, 10,000 small lines beside it, and all panels shown.
struct Workbench {
    explicit Workbench(benchmark::State& state) {
        host.start(pluginMain<kel::dv::Plugin>);
        platform::host::Document& page = host.newDocument(1200, 1000);
        host.edit([&] {
            for (int i = 0; i < 10'000; ++i) {
                const AIRealPoint from{i % 100 * 6 - 800.0, i / 100 * -7.0}, to{from.h + 5, from.v - 5};
                page.make(kPathArt, page.insertionPlace()).editPath().points = {{from, from, from, 1}, {to, to, to, 1}};
            }
        });
        draw("Dov Rectangle", {100, 100}, {300, 200});
        draw("Horizontal Dimension - by Line", {200, 200}, {200, 260});
        draw("Dov Ellipse", {100, 400}, {300, 600});
        draw("Dov Line", {500, 100}, {600, 100});
        draw("Dov Line", {520, 40}, {520, 200});
        draw("Dov Line", {700, 40}, {700, 200});
        draw("Add Wall", {500, 700}, {800, 700});
        draw("Axonometric Rectangle", {900, 100}, {1100, 400});
        draw("Axonometric Centered Ellipse", {1000, 557.7}, {1100, 730.9});
        host.command("deselect");
        for (auto& panel : host.panels().panels) platform::host::WindowUser(host, *panel.window).show(true);
        for (auto& bar : host.panels().bars) platform::host::WindowUser(host, *bar.window).show(true);
        host.chooseTool(host.tools().at(static_cast<std::size_t>(toolsOfHost + state.range(0))).title);
        host.wait(2);
        state.SetLabel(host.tool());
    }

    void draw(const char* tool, Point from, Point to) {
        host.chooseTool(tool);
        host.press(from.x, from.y);
        host.release(to.x, to.y);
    }

    Host host;
};

/// The mouse runs back and forth over the art, with no button down.
void MoveEveryTool(benchmark::State& state) {
    Workbench bench(state);
    int step = 0;
    for (auto _ : state) bench.host.track(100 + (step += 7) % 1000, 100);
}
BENCHMARK(MoveEveryTool)->DenseRange(0, toolsOfProduct - 1)->Iterations(300)->Unit(benchmark::kMicrosecond);

/// "changes" tells how often a step has changed the document: never, where a tool has no preview.
void DragEveryTool(benchmark::State& state) {
    Workbench bench(state);
    Host& host = bench.host;
    const Gesture gesture = gestureOf(host.tool());
    const std::vector<Point>& points = gesture.points;
    for (auto point = points.begin(); point != points.end() - 2; ++point) host.click(point->x, point->y);
    const Point from = points[points.size() - 2], to = gesture.pulledTo.value_or(points.back());
    host.press(from.x, from.y);
    if (gesture.pulledTo) host.release(points.back().x, points.back().y);
    const auto before = host.document()->changes();
    int step = 0;
    for (auto _ : state) host.drag(to.x, to.y + ++step % 3);
    state.counters["changes"] = {static_cast<double>(host.document()->changes() - before),
                                 benchmark::Counter::kAvgIterations};
}
BENCHMARK(DragEveryTool)->DenseRange(0, toolsOfProduct - 1)->Iterations(300)->Unit(benchmark::kMicrosecond);

}  // namespace
