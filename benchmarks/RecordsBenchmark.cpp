/*
 * Measures parsing, reading and writing of a JSON record with 150 members. The record is not kept
 * as a fixture: reading all members of an empty dictionary creates them with their defaults, and
 * serializing the result gives the text from which the benchmarks start.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "framework/persistence/PersistentDictionary.h"

#include <benchmark/benchmark.h>

namespace kel::plugin {

namespace {

/// A record as styles are: 150 members, most of them numbers and switches, some texts, sizes and colours.
constexpr int groups = 30;

// Serves both to fill an empty record and to read a full one, so the names and types always match.
// The sum gives the caller a result that depends on every value read. Building the names is part
// of the time in readRecord.
double readEverything(PersistentDictionary& record) {
    double sum = 0;
    for (int i = 0; i < groups; ++i) {
        const std::string number = std::to_string(i);
        sum += record.getOrCreateDoubleMember("Thickness" + number, 1.5)->doubleValue();
        sum += record.getOrCreateBoolMember("Shown" + number, true)->boolValue();
        sum += record.getOrCreateStringMember("Title" + number, "Untitled")->stringValue().size();
        sum += record.getOrCreateSizeMember("Size" + number, Size(3, 4))->size().width;
        sum += record.getOrCreateArtColorMember("Color" + number, ArtColor::black())->artColor().toAIGrayColor();
    }
    return sum;
}

std::string storedRecord() {
    PersistentDictionary record(nullptr, "");
    readEverything(record);
    return json::serialize(record.dataNode().get());
}

void parseRecord(benchmark::State& state) {
    const std::string text = storedRecord();
    for (auto _ : state) benchmark::DoNotOptimize(json::parse(text));
}
BENCHMARK(parseRecord);

void readRecord(benchmark::State& state) {
    // Parsed once before the loop, so the passes measure member access on one lasting record and
    // not the parser.
    PersistentDictionary record(json::parse(storedRecord()));
    for (auto _ : state) benchmark::DoNotOptimize(readEverything(record));
}
BENCHMARK(readRecord);

void writeRecord(benchmark::State& state) {
    // Comes straight from the parser, with no member asked for by name before it is written.
    const PersistentDictionary record(json::parse(storedRecord()));
    for (auto _ : state) benchmark::DoNotOptimize(json::serialize(record.dataNode().get()));
}
BENCHMARK(writeRecord);

}  // namespace

}  // namespace kel::plugin
