#pragma once

#include "framework/art/paths/Bezier.h"

namespace kel::plugin {

/// How often the segment crosses the level of the point on its left side: 2 for each crossing downwards on the screen,
/// -2 upwards, and half as much for an end that lies on that level, since the next segment brings the other half.
int halfCrossingsLeftOf(const ArtboardPoint& point, const Bezier& segment);

}  // namespace kel::plugin
