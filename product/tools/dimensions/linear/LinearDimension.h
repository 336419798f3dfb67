#pragma once

#include "product/tools/base/DimensionType.h"
#include "product/tools/base/NewMarkup.h"
#include "product/tools/dimensions/linear/DimensionLayout.h"

#include <optional>

namespace kel::dv {

/// A measured distance, and where to show it.
struct LinearDimension {
    DimensionType type = DimensionType::inclined;
    plugin::ArtboardPoint first, second;
    /// This is the distance of the dimension line from the first point: down, to the right, or to the right of an
    /// inclined line's direction.
    double offset = 0;
    /// The middle of the text, on the dimension line or near it.
    plugin::ArtboardPoint text;

    draw::DimLineExtension extension = draw::DimLineExtension::both;
    /// If this is set, the terminators stand between the witness lines however short the line is, as in the pieces of a
    /// row.
    bool terminatorsOnLine = false;
    /// This is set for an inclined dimension line that is not parallel to what it measures.
    std::optional<plugin::Angle> direction;

    /// Upright texts read in this direction, up or down; without it, as the style says.
    std::optional<plugin::Angle> uprightReading;

    /// Returns the direction in which a positive offset leads.
    plugin::Angle side() const;
    /// The dimension line runs a quarter turn to the left of `side()`.
    plugin::Angle along() const { return side() + plugin::Angle(90, plugin::Angle::degrees); }
    /// The measured length is the distance between the witness lines.
    double length() const;
    /// The dimension line between its witness lines.
    Line line() const;
};

namespace draw {

/// Draws text, dimension line, witness lines and terminators into the parent, which is the markup or a group in it, and
/// tells the click where the text stands.
void dimension(const LinearDimension&, const NewMarkup&, const Art& parent, SourceArtData& click);

}  // namespace draw

}  // namespace kel::dv
