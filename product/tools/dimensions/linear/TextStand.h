#pragma once

#include "product/styles/DimensionStyle.h"
#include "product/tools/pieces/Line.h"

namespace kel::dv {

/// How a text stands to its dimension line.
struct TextStand {
    /// Off the line, which otherwise is interrupted by the text.
    bool floats;
    /// Where it floats to.
    plugin::Angle side;
    plugin::Angle rotation;

    /// As the style has it for horizontal, vertical and other lines.
    static TextStand on(const Line& line, const DimensionStyle& style);
};

}  // namespace kel::dv
