#pragma once

#include "framework/art/paths/PathSegPoint.h"

#include <vector>

// Paths beside other paths. Distances are positive to the left of the direction of travel.

namespace kel::dv {

using PathPoints = std::vector<plugin::PathSegPoint>;

/// The parallel of a path of straight segments: corners are mitred, open ends are square.
PathPoints mitredParallel(const PathPoints& source, bool closed, double distance);

/// The part of a stroke's outline that runs at that distance beside the source: one of the rings of a closed path, or
/// the stretch between the butt caps of an open one. It keeps the direction of the outline.
PathPoints sideOfOutline(const std::vector<PathPoints>& rings, const PathPoints& source, bool closed, double distance);

}  // namespace kel::dv
