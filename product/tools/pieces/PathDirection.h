#pragma once

#include "framework/art/HitData.h"
#include "framework/art/paths/PathCrossings.h"

#include <optional>
#include <vector>

// A segment without length has no direction. An arc that ends exactly at a quadrant boundary has such a segment there.

namespace kel::dv {

/// The same point of the path on a segment with length: the next one, or else the one before.
plugin::PathPlace placeWithDirection(const std::vector<plugin::Bezier>& segments, const plugin::PathPlace&);

/// The direction of travel where a path was hit; nothing for other hits.
std::optional<plugin::Angle> directionOfTravel(const plugin::HitData&);

}  // namespace kel::dv
