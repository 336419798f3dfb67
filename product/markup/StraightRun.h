#pragma once

#include "framework/art/paths/PathArt.h"

namespace kel::dv {

/// What a dimension by line measures: the clicked segment of a path, or the straight line that the path follows there.
struct StraightRun {
    plugin::ArtboardPoint start, end;
    bool spansSegments = false;

    /// For a curved segment, the run is that segment alone. A run never passes the first point of the path.
    static StraightRun around(const plugin::PathArt& path, short segment, bool acrossSegments);
};

}  // namespace kel::dv
