#pragma once

#include "product/tools/base/DimensionType.h"
#include "product/tools/base/NewMarkup.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// Points that are measured along one direction, and where to show the measurements.
struct DimensionRow {
    /// An inclined row runs from its first point to its second.
    DimensionType type = DimensionType::inclined;
    /// There are at least two points, in the order of the clicks.
    std::vector<ArtboardPoint> points = {};
    /// The first dimension line passes through the cursor, which also tells where the texts stand along their lines.
    ArtboardPoint cursor = {};
    /// Upright texts read in this direction, up or down. Without it, the style tells, and chains have rules of their
    /// own.
    std::optional<Angle> uprightReading = {};

    // Chains ignore the rest.
    /// If this is set, the line lies a whole number of the style's snap offsets from this point.
    std::optional<ArtboardPoint> snapsFrom = {};
    /// Every text stands in the middle of its line, wherever the cursor is.
    bool centersTexts = false;
    /// How far along its line each of several texts stands, from 0 to 1. Without it the cursor tells.
    std::optional<double> textShare = {};

    /// Where a positive offset leads: down, to the right, or to the right of an inclined row.
    Angle side() const;
    /// How far the dimension line lies to that side of a point.
    double offsetFrom(const ArtboardPoint&, double snapOffset = 0) const;
    /// How far a point lies along a level or upright row.
    double along(const ArtboardPoint& point) const { return type == DimensionType::vertical ? point.y : point.x; }
    /// Whether a point of a level or upright row lies behind the one before it, so that the row would cross over
    /// itself.
    bool goesBack() const;
};

// These draw a row into a markup that has one click for each point. They know no tool and test no hits, so the points
// need not lie where the clicks do. They tell each click its text and where its line lies, and the markup how many
// letters or numbers it uses up.
namespace draw {

/// Each point is measured from the first. The lines are stacked one snap offset apart, away from that point.
void datumDimension(const DimensionRow&, NewMarkup&);
/// Each point is measured from the one before it, on one common line.
void dimensionByPoints(const DimensionRow&, NewMarkup&);
/// Each point, the first one too, gets a witness line that ends in its distance from the first.
void chainDimension(const DimensionRow&, NewMarkup&);

}  // namespace draw

}  // namespace kel::dv
