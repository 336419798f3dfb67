/*
 * Marks the middle of the clicked art's box, measured without its stroke. Both refusals come
 * before `beginMarkup`, so a useless click begins no markup.
 */
#include "product/tools/dimensions/round/CenterPointTool.h"

#include "product/tools/dimensions/round/CenterMarks.h"

namespace kel::dv {

namespace {
const KindOfMarkup centerMarkKind = kindOfCenterMark(MarkupData::CenterPoint);
}

CenterPointTool::CenterPointTool(const ToolPlace& place) : Single(place, centerMarkTraits, centerMarkKind) {}

Outcome CenterPointTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = objectToMark(request);
    if (!hit.hit()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");

    NewMarkup& markup = beginMarkup(request, edit);
    markup.addClick(hit);
    // The flag asks for arms, so the key is negated: with Option held, just the cross is drawn.
    draw::objectCenterDim(hit.art()->noStrokeBounds(), !request.keys.option, markup);
    return drawn();
}

}  // namespace kel::dv
