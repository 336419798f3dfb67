#pragma once

#include "product/tools/base/DrawRequest.h"

#include <optional>

namespace kel::dv {

/// The place on a curve that the cursor is at, with the circle that fits the curve there.
struct CurvePlace {
    HitData hit;
    ArtboardPoint center = {};
    double radius = 0;

    /// Nothing away from curves. In a redraw it is the place that was recorded.
    static std::optional<CurvePlace> atCursor(const DrawRequest&);

    Angle outwards() const { return center ^ hit.point(); }
};

}  // namespace kel::dv
