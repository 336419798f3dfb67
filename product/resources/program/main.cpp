#include "product/resources/program/Sheet.h"

#include <algorithm>
#include <iostream>

namespace kel::pictures {
namespace {

namespace fs = std::filesystem;

constexpr auto usage =
    "draftovo-pictures SOURCES resources FOLDER    writes every picture as FOLDER/<number>.png\n"
    "draftovo-pictures SOURCES sheets FOLDER       writes all pictures on one sheet, at real size and enlarged\n"
    "draftovo-pictures SOURCES palette FILE        writes the icons of the tools on one sheet\n";

void writeResources(const std::vector<Section>& table, const fs::path& folder) {
    fs::create_directories(folder);
    for (const Section& section : table)
        for (const Motif& motif : section)
            for (std::size_t column = 0; column < looks.size(); ++column)
                if (const int number = motif.numbers[column])
                    Image(motif, looks[column]).write(folder / (std::to_string(number) + ".png"));
}

void writeSheets(const std::vector<Section>& table, const fs::path& folder) {
    fs::create_directories(folder);
    sheetOf(table, 1).write(folder / "pictures.png");
    sheetOf(table, 3).write(folder / "pictures-enlarged.png");
}

/// The table opens with a section for each toolset.
void writePalette(const std::vector<Section>& table, const fs::path& file) {
    constexpr std::size_t toolsets = 8;
    sheetOf(std::span(table).first(std::min(toolsets, table.size())), 1).write(file);
}

constexpr std::pair<std::string_view, decltype(&writeResources)> commands[] = {
    {"resources", writeResources},
    {"sheets", writeSheets},
    {"palette", writePalette},
};

}  // namespace
}  // namespace kel::pictures

int main(int count, char** arguments) try {
    using namespace kel::pictures;
    for (const auto& [name, write] : commands) {
        if (count != 4 || name != arguments[2]) continue;
        write(readTable(arguments[1]), arguments[3]);
        return 0;
    }
    std::cerr << usage;
    return 2;
} catch (const std::exception& mistake) {
    std::cerr << mistake.what() << '\n';
    return 1;
}
