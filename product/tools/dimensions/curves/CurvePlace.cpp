#include "product/tools/dimensions/curves/CurvePlace.h"

#include "framework/art/paths/PathArt.h"

namespace kel::dv {

namespace {

std::optional<CurvePlace> placeOn(const HitData& hit) {
    if (!hit.onOutline() || hitArtIsMarkupArt(hit.art()) || hit.segIndex() >= hit.art()->path()->segCount()) return {};
    CurvePlace place{hit};
    const std::optional<plugin::Bezier> segment = hit.bezier();
    if (!segment || !segment->radiusAndCenter(hit.tValue(), place.radius, place.center)) return {};
    return place;
}

}  // namespace

std::optional<CurvePlace> CurvePlace::atCursor(const DrawRequest& request) {
    if (request.redrawn) return placeOn(request.hit(0));
    // The cursor has to follow the curve during a drag, so it may stray further than a click.
    constexpr double tolerance = 4;
    for (const HitData& hit : clickedArt(request.cursor, HitData::anchorsAndSegments, request.aim, tolerance))
        if (std::optional<CurvePlace> place = placeOn(hit)) return place;
    return {};
}

}  // namespace kel::dv
