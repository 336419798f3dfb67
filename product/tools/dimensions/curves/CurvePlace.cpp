#include "product/tools/dimensions/curves/CurvePlace.h"

#include "framework/art/paths/PathArt.h"

namespace kel::dv {

std::optional<CurvePlace> CurvePlace::atCursor(const DrawRequest& request) {
    // The cursor has to follow the curve during a drag, so it may stray further than a click.
    constexpr double tolerance = 4;
    CurvePlace place{request.redrawn ? request.hit(0)
                                     : request.hitAt(request.cursor, HitData::anchorsAndSegments, tolerance)};
    const HitData& hit = place.hit;
    if (!hit.onOutline() || hitArtIsMarkupArt(hit.art()) || hit.segIndex() >= hit.art()->path()->segCount()) return {};
    const std::optional<plugin::Bezier> segment = hit.bezier();
    if (!segment || !segment->radiusAndCenter(hit.tValue(), place.radius, place.center)) return {};
    return place;
}

}  // namespace kel::dv
