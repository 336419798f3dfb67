#pragma once

#include "framework/host/values/ArtboardRect.h"
#include "product/tools/dimensions/linear/TextStand.h"
#include "product/tools/pieces/Line.h"

#include <optional>
#include <vector>

namespace kel::dv {

namespace draw {

/// Which ends of a dimension line run on beyond the witness lines.
enum class DimLineExtension : int { none, first, second, both };

}  // namespace draw

/// The lines and the text of a linear dimension, arranged so that they keep out of each other's way.
struct DimensionLayout {
    /// Of the dimension line, what the text leaves of it; the lowest piece first.
    std::vector<Line> pieces;
    /// Beyond the witness lines.
    std::vector<Line> tails;
    /// The terminators stand between the witness lines and point outwards.
    bool terminatorsInside = true;
    /// The middle of a text that has to give way.
    std::optional<plugin::ArtboardPoint> textMiddle;

    /// For the dimension line between the witness lines. The text is given as it lies before it is turned or floats.
    static DimensionLayout around(const plugin::ArtboardRect& text, const TextStand&, const Line&,
                                  draw::DimLineExtension, bool alwaysInside, const DimensionStyle&);
};

}  // namespace kel::dv
