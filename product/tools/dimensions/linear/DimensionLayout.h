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
    /// These are the pieces of the dimension line that the text leaves, the lowest piece first.
    std::vector<Line> pieces;
    /// Tails are the parts of the line beyond the witness lines.
    std::vector<Line> tails;
    /// The terminators stand between the witness lines and point outwards.
    bool terminatorsInside = true;
    /// If the text has to give way, this is its new middle.
    std::optional<plugin::ArtboardPoint> textMiddle;

    /// Lays out a dimension whose line runs between the witness lines. The text's box is given as it lies before it is
    /// turned or floated.
    static DimensionLayout around(const plugin::ArtboardRect& text, const TextStand&, const Line&,
                                  draw::DimLineExtension, bool alwaysInside, const DimensionStyle&);
};

}  // namespace kel::dv
