/*
 * Measures the circle under the click as a diameter or a radius. The hit is checked in steps, each
 * with its own refusal, before the dimension is placed by cursor and keys and drawn.
 */
#include "product/tools/dimensions/round/CircleDimTool.h"

#include "framework/art/paths/PathArt.h"
#include "product/tools/dimensions/round/CircleDimension.h"

namespace kel::dv {

namespace {

// Both kinds are kept here because each tool needs the other's type when Option is held.
const KindOfMarkup diameterKind = kindAtCircle(MarkupData::DiameterDim),
                   radiusKind = kindAtCircle(MarkupData::RadiusDim);

// Empty for a missing hit, for anything but a path, and for markup. The type is checked before
// `path()` is used.
std::optional<plugin::Circle> circleAt(const HitData& hit) {
    if (!hit.hit() || hit.art()->artType() != kPathArt || hitArtIsMarkupArt(hit.art())) return {};
    return plugin::drawnCircle(hit.art()->path()->beziers(), hit.art()->path()->closed());
}

}  // namespace

CircleDimTool::CircleDimTool(const ToolPlace& place, RadialMeasure measure)
    : MarkupTool(place, {}, measure == RadialMeasure::diameter ? diameterKind : radiusKind), measure_(measure) {}

Outcome CircleDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const bool isDiameter = measure_ == RadialMeasure::diameter;
    const HitData hit = request.hitThatSuits(0, [](const HitData& one) { return circleAt(one).has_value(); });
    if (!hit.hit()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const std::optional<plugin::Circle> circle = circleAt(hit);
    if (!circle) return refuse(isDiameter ? "DiameterDimToolCirclesOnlyKey" : "RadiusDimToolCirclesOnlyKey");
    // Option is cleared in the request that is passed on. Otherwise the other tool would hand it
    // straight back, without end.
    if (request.keys.option)
        return forType((isDiameter ? radiusKind : diameterKind).type)->draw(request.with(&Keys::option, false), edit);

    const auto dimension = CircleDimension::at(measure_, *circle, request.cursor, request.keys);
    NewMarkup& markup = beginMarkup(request, edit);
    draw::circleDiamOrRadDim(dimension, markup, markup.addClick(hit));
    return drawn();
}

}  // namespace kel::dv
