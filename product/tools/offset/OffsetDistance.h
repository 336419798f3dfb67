#pragma once

#include "framework/art/paths/Bezier.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// The signed distance of a cursor from the nearest place within reach whose normal meets it before the centre of the
/// bend. Outside a slight corner it is taken to the anchor.
std::optional<double> distanceBeside(const std::vector<plugin::Bezier>&, const plugin::ArtboardPoint& cursor,
                                     double reach);

/// How far a drag has led from a path. The distance is positive to the left of the direction of travel.
struct OffsetDistance {
    double distance = 0;
    /// How far the first anchor of the clicked segment has to move: further than the distance where it is a corner.
    double ofAnchor = 0;
};

/// From a straight segment the distance is taken to its line. The line of a very short one tells nothing, so from there
/// it is taken to the nearest place of the path. From a curved segment it is taken to the nearest place of the whole
/// path whose normal meets the cursor or, if none is near, to the click.
OffsetDistance measureOffset(const std::vector<plugin::Bezier>& segments, bool closed, std::size_t clicked, double t,
                             const plugin::ArtboardPoint& cursor);

}  // namespace kel::dv
