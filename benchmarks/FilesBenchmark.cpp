/*
 * Times the round trip of a page of 10,000 named curves through a file in the temporary directory,
 * saved and opened again.
 */
#include "platform/host/file/DocumentFile.h"

#include <filesystem>

#include <benchmark/benchmark.h>

namespace platform::host {

namespace {

constexpr int objects = 10'000;

/// Curves all over the page, each with a name and a record.
std::unique_ptr<Document> fullPage() {
    auto document = std::make_unique<Document>(612, 792);
    for (int i = 0; i < objects; ++i) {
        // The integer division gives the row. With a hundred to a row, the last curve starts at
        // (603.9, -722.7) and still fits the page.
        const AIRealPoint from{i % 100 * 6.1, i / 100 * -7.3}, to{from.h + 5, from.v - 5};
        Art& art = document->make(kPathArt, document->insertionPlace());
        art.editPath().points = {{from, from, {from.h + 2, from.v}, 1}, {to, {to.h, to.v + 2}, to, 1}};
        art.setName(ai::UnicodeString("Edge" + std::to_string(i)).units());
        art.dictionary().set("Length", 7.07);
    }
    return document;
}

void SaveAndReopen(benchmark::State& state) {
    const std::string file = std::filesystem::temp_directory_path() / "draftovo-benchmark.svg";
    const auto document = fullPage();
    for (auto _ : state) {
        // A save that fails skips the opening, so no older file is read in its place.
        if (saveDocument(*document, file) != error::none || !openDocument(file)) state.SkipWithError("refused");
    }
    std::filesystem::remove(file);
}
BENCHMARK(SaveAndReopen)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace platform::host
