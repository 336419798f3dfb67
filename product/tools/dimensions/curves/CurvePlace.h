#pragma once

#include "product/tools/base/DrawRequest.h"

#include <optional>

namespace kel::dv {

/// The place on a curve that the cursor is at, with the circle that fits the curve there.
struct CurvePlace {
    HitData hit;
    ArtboardPoint center = {};
    double radius = 0;

    /// Returns nothing when the cursor is not on a curve. In a redraw it returns the recorded place.
    static std::optional<CurvePlace> atCursor(const DrawRequest&);

    Angle outwards() const { return center ^ hit.point(); }
};

}  // namespace kel::dv
