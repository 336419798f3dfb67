#pragma once

#include "product/tools/walls/geometry/WallOutline.h"

// Edits that move anchors and leave the record alone. They refuse what would turn a face over.

namespace kel::dv {

/// Moves an end cap by the part of a drag that runs along its run. `snap` rounds that to whole units at the scale.
WallEdit moveEndCap(const WallOutline&, int endCap, const plugin::ArtboardPoint& drag, bool snap, double scale);

/// Moves the whole run of a face sideways by a drag. It slides along the runs that it meets, so there has to be one,
/// and all of them must be parallel.
WallEdit moveRun(const WallOutline&, int face, const plugin::ArtboardPoint& drag);

}  // namespace kel::dv
