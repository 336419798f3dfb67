/*
 * Reads the table of pictures into sections of motifs. A row holds the resource numbers, then a
 * pose, then the names of one or more sources. The numbers taken so far are shared by all rows, so
 * that none is given twice, and a mistake is reported with the file and the row.
 */
#include "product/resources/program/Table.h"

#include <charconv>
#include <cstdint>
#include <fstream>
#include <map>
#include <sstream>

namespace kel::pictures {

namespace {

namespace fs = std::filesystem;

// The digits count quarter turns clockwise, so left is three of them.
constexpr std::pair<std::string_view, Pose> poses[] = {
    {"-", {}}, {"right", {1}}, {"half", {2}}, {"left", {3}}, {"mirrored", {.mirrored = true}},
};

Pose readPose(std::istream& row) {
    std::string word;
    row >> word;
    for (const auto& [name, pose] : poses)
        if (word == name) return pose;
    throw std::runtime_error('"' + word + "\" is no pose");
}

/// The rows that have taken a number.
using Taken = std::map<int, std::string>;

int readNumber(std::istream& row, const std::string& line, Taken& taken) {
    std::string word;
    row >> word;
    // A dash is not recorded as taken, so it can stand in many rows.
    if (word == "-") return 0;
    std::int16_t number = 0;
    const char* end = word.data() + word.size();
    // A number above 32767 does not fit and leaves `number` at 0, so the second test rejects it;
    // 12a fails the first, as reading stops at the letter.
    if (std::from_chars(word.data(), end, number).ptr != end || number <= 0)
        throw std::runtime_error('"' + word + "\" is no resource number");
    // An existing entry is kept, so the message can quote the row that came first.
    const auto [owner, isFree] = taken.try_emplace(number, line);
    if (!isFree) throw std::runtime_error(word + " is taken by\n" + owner->second + "\nand stands again");
    return number;
}

Motif readMotif(const std::string& line, const fs::path& folder, Taken& taken) {
    std::istringstream row(line);
    Motif motif;
    for (int& number : motif.numbers) number = readNumber(row, line, taken);
    motif.pose = readPose(row);
    for (std::string name; row >> name;) motif.sources.push_back(folder / (name + ".svg"));
    if (motif.sources.empty()) throw std::runtime_error("the row names no source");
    return motif;
}

}  // namespace

std::vector<Section> readTable(const fs::path& folder) {
    const fs::path path = folder / "pictures.txt";
    std::ifstream file(path);
    if (!file) throw std::runtime_error("Cannot read " + path.string());

    std::vector<Section> sections(1);
    Taken taken;
    std::string line;
    while (std::getline(file, line)) {
        // Only the first of several heading lines opens a section, because the last one must
        // already have rows.
        if (line.starts_with('#') && !sections.back().empty()) sections.emplace_back();
        if (line.empty() || line.starts_with('#')) continue;
        try {
            sections.back().push_back(readMotif(line, folder, taken));
        } catch (const std::runtime_error& mistake) {
            throw std::runtime_error(path.string() + ": " + mistake.what() + " in\n" + line);
        }
    }
    return sections;
}

}  // namespace kel::pictures
