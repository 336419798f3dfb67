#pragma once

#include "product/styles/DimensionStyle.h"
#include "product/tools/pieces/Line.h"

namespace kel::dv {

/// How a text stands to its dimension line.
struct TextStand {
    /// A floating text stands off the line; any other interrupts it.
    bool floats;
    /// A floating text is moved in this direction.
    plugin::Angle side;
    plugin::Angle rotation;

    /// Finds the stand that the style sets for this line, which may be horizontal, vertical or inclined.
    static TextStand on(const Line& line, const DimensionStyle& style);
    /// Turned by half, to the other side of the line, if the text would read against the direction.
    TextStand reading(const plugin::Angle& direction) const;
};

}  // namespace kel::dv
