#pragma once

#include "framework/art/HitData.h"
#include "framework/art/paths/PathCrossings.h"

#include <optional>
#include <vector>

// A segment without length has no direction. Arcs of older drawings have one where they end on an axis.

namespace kel::dv {

/// The same point of the path on a segment with length: the next one, or else the one before.
plugin::PathPlace placeWithDirection(const std::vector<plugin::Bezier>& segments, const plugin::PathPlace&);

/// The direction of travel where a path was hit; nothing for other hits.
std::optional<plugin::Angle> directionOfTravel(const plugin::HitData&);

}  // namespace kel::dv
