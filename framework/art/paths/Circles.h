#pragma once

#include "framework/art/paths/Bezier.h"

#include <algorithm>
#include <vector>

namespace kel::plugin {

/// Tells whether the segments are four arcs about one centre.
inline bool formCircle(const std::vector<Bezier>& segments) {
    ArtboardPoint middle;
    return segments.size() == 4 && segments.front().center(0.5, middle) &&
           std::ranges::all_of(segments, [&](const Bezier& segment) {
               ArtboardPoint center;
               return segment.isCircularArc() && segment.center(0.5, center) && center.closeTo(middle, 1);
           });
}

}  // namespace kel::plugin
