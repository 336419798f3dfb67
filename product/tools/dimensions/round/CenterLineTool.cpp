/*
 * Draws a centre line from the press to the cursor, both moved onto an anchor where one is hit.
 * The ends are settled first, then the markup is begun, its click recorded and the dashes drawn.
 */
#include "product/tools/dimensions/round/CenterLineTool.h"

#include "product/tools/dimensions/round/CenterMarks.h"
#include "product/tools/pieces/Line.h"

namespace kel::dv {

namespace {
const KindOfMarkup centerLineKind = kindOfCenterLine(MarkupData::CenterLine);
}

CenterLineTool::CenterLineTool(const ToolPlace& place) : Single(place, centerLineTraits, centerLineKind) {}

Outcome CenterLineTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0, HitData::anchorsAndSegments);
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    ArtboardPoint start = request.clicks.front().down, end = request.cursor;
    hit.snapForHitType(HitData::AnchorHit, start);
    request.cursorHit(HitData::anchorsAndSegments).snapForHitType(HitData::AnchorHit, end);
    // Comes after snapping, so the angle counts from the snapped start. The end may leave its
    // anchor again.
    if (request.keys.shift) end = atNearest45(start, end);
    // Checked before `beginMarkup`, so a line without length begins no markup.
    if (start == end) return nothingDrawn();

    NewMarkup& markup = beginMarkup(request, edit);
    recordWay(markup.addClick(hit), start, end);
    draw::centerLineDim(start, end, markup);
    return drawn();
}

}  // namespace kel::dv
