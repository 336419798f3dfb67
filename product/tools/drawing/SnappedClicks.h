#pragma once

#include "product/tools/base/DrawRequest.h"

namespace kel::dv {

// The points of a gesture, each moved onto an anchor that lies under it.

inline ArtboardPoint snappedPress(const DrawRequest& request, std::size_t click) {
    return request.hit(click, HitData::AnchorHitRequest).point();
}

/// For the click that is still dragged this is the cursor.
inline ArtboardPoint snappedRelease(const DrawRequest& request, std::size_t click) {
    const Click& clicked = request.clicks.at(click);
    // The hit test of a press is kept for the whole drag.
    if (clicked.up == clicked.down) return snappedPress(request, click);
    return request.dragHit(clicked.up, HitData::AnchorHitRequest).point();
}

}  // namespace kel::dv
