#pragma once

#include "framework/art/paths/PathArt.h"

namespace kel::dv {

/// An edge that was turned upright or level may still have this much extent, by rounding.
inline constexpr double leastExtent = 1e-5;

/// What a dimension by line measures: the clicked segment of a path, or the straight line that the path follows there.
struct StraightRun {
    plugin::ArtboardPoint start, end;
    bool spansSegments = false;

    /// For a curved segment, the run is that segment alone.
    static StraightRun around(const plugin::PathArt& path, short segment, bool acrossSegments);
};

}  // namespace kel::dv
