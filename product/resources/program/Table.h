#pragma once

#include "product/resources/program/Look.h"

#include <filesystem>
#include <vector>

namespace kel::pictures {

struct Pose {
    /// The turns are clockwise.
    int quarterTurns = 0;
    bool mirrored = false;
};

/// One row of pictures.txt.
struct Motif {
    /// The resource number for each of `looks`; 0 where the plug-in has no use for that look.
    std::array<int, looks.size()> numbers{};
    Pose pose;
    /// SVG files, from back to front. The first one gives the size.
    std::vector<std::filesystem::path> sources;
};

/// The rows below one comment of the table.
using Section = std::vector<Motif>;

/// Reads pictures.txt in the folder. Throws at a row that is malformed or repeats a number.
std::vector<Section> readTable(const std::filesystem::path& folder);

}  // namespace kel::pictures
