/*
 * Measures turning a length into text and a text into a length. Both benchmarks keep a started
 * product alive for their whole run, because the unit and format code depends on it, and its
 * destructor quits the host at the end.
 */
#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "product/units/Formatting.h"
#include "product/units/Parsing.h"
#include "tests/support/LinkedPlugin.h"

#include <benchmark/benchmark.h>

namespace kel::dv {

namespace {

/// Units and number formats come from the running product.
struct RunningProduct {
    // Static because it runs while the host member is still being initialized, before the
    // constructor body starts the plugin.
    static platform::host::HostSettings settings() {
        platform::host::HostSettings settings;
        settings.build = 18;
        return settings;
    }

    platform::host::Host host{settings()};
    RunningProduct() { host.start(pluginMain<Plugin>); }
    ~RunningProduct() { host.quit(); }
};

void formatLength(benchmark::State& state) {
    const RunningProduct product;
    const UnitType unit{static_cast<std::int32_t>(state.range(0))};
    const ValueFormatType format{static_cast<std::int32_t>(state.range(1))};
    for (auto _ : state) {
        benchmark::DoNotOptimize(convertPointsAndFormatNumber(12345.678, unit, UnitLengthType::commonLabel,
                                                              PrecisionType::eighth, format, FormattingDimType::length,
                                                              true));
    }
}
// The range yields the 15 powers of two from 1 to 16384, each with format 1. Three single pairs
// follow, so units 512 and 1024 are measured with both formats.
BENCHMARK(formatLength)
    ->ArgNames({"unit", "format"})
    ->ArgsProduct({benchmark::CreateRange(1, 0x4000, 2), {1}})
    ->Args({0x40000000, 1})
    ->Args({512, 2})
    ->Args({1024, 2});

// The text names its own units, feet and inches with a fraction, although millimeter is passed as
// the unit.
void readLength(benchmark::State& state) {
    const RunningProduct product;
    double points;
    for (auto _ : state) {
        benchmark::DoNotOptimize(
            parseStringToPoints("5 ft - 3 1/2 in", UnitType::millimeter, FormattingDimType::length, points));
    }
}
BENCHMARK(readLength);

}  // namespace

}  // namespace kel::dv
