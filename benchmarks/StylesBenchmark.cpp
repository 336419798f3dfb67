#include "foundation/json/JsonReader.h"
#include "product/markup/MarkupData.h"

#include <benchmark/benchmark.h>

namespace kel::dv {

namespace {

/// What every drawing holds by the thousand, with some 170 members.
std::string storedMarkup() { return MarkupData("8.0.0", "8.0.0", "8.0.0").serialize(); }

/// What a change of the selection looks at in records that are parsed already.
void readMarkupType(benchmark::State& state) {
    const Ref<json::Node> node = json::parse(storedMarkup());
    for (auto _ : state) benchmark::DoNotOptimize(MarkupData(node).markupType());
}
BENCHMARK(readMarkupType);

/// From its text, with both styles and all that is in them.
void readMarkup(benchmark::State& state) {
    const std::string text = storedMarkup();
    for (auto _ : state) {
        const MarkupData markup(json::parse(text));
        benchmark::DoNotOptimize(markup.dimensionStyle()->terminator()->length() + markup.labelStyle()->lineWeight());
    }
}
BENCHMARK(readMarkup);

void writeMarkup(benchmark::State& state) {
    const MarkupData markup("8.0.0", "8.0.0", "8.0.0");
    for (auto _ : state) benchmark::DoNotOptimize(markup.serialize());
}
BENCHMARK(writeMarkup);

void copyMarkup(benchmark::State& state) {
    const MarkupData markup("8.0.0", "8.0.0", "8.0.0");
    for (auto _ : state) benchmark::DoNotOptimize(MarkupData(markup).idNum());
}
BENCHMARK(copyMarkup);

void makeMarkup(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(MarkupData("8.0.0", "8.0.0", "8.0.0").idNum());
}
BENCHMARK(makeMarkup);

}  // namespace

}  // namespace kel::dv
