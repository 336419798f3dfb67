#include "product/tools/axonometric/dimensions/AxoRoundDimTools.h"

#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/tools/dimensions/round/CenterMarks.h"
#include "product/tools/dimensions/round/CircleDimension.h"

namespace kel::dv {

namespace {

const KindOfMarkup diameterKind = kindAtCircle(MarkupData::AxoDiameterDim),
                   radiusKind = kindAtCircle(MarkupData::AxoRadiusDim),
                   centerMarkKind = kindOfCenterMark(MarkupData::AxoCenterPoint),
                   centerLineKind = kindOfCenterLine(MarkupData::AxoCenterLine);

bool isPart(const HitData& hit, AxoData::Type type) {
    if (!hit.art()) return false;
    const AxoArt part(hit.art());
    return part.actuallyAxoArt() && part.axoData()->axoType() & type;
}

/// The box of the art when it is laid flat about its centre.
ArtboardRect flatBox(const Art& art) {
    const plugin::Size size = AxoArt(&art).flatSize();
    return {art.noStrokeBounds().midCenter().offset(-size.width / 2, -size.height / 2), size};
}

/// The circle that the art shows when it is laid flat about its centre. Other art counts as one that is as wide.
plugin::Circle flatCircle(const Art& art) {
    const auto drawn = art.artType() == kPathArt
                           ? plugin::drawnCircle(AxoArt(&art).flatSegments(), art.path()->closed())
                           : std::nullopt;
    const ArtboardRect box = flatBox(art);
    return {box.midCenter(), drawn ? drawn->radius : box.size.width / 2};
}

}  // namespace

HitData hitOnRim(const HitData& hit) {
    if (!isPart(hit, AxoData::cylinderBody)) return hit;
    for (const HitData& other : HitData::all(hit.point(), HitData::anchorsAndSegments, hitTolerance, true))
        if (isPart(other, AxoData::cylinderEnd)) return other;
    return hit;
}

AxoCircleDimTool::AxoCircleDimTool(const ToolPlace& place, RadialMeasure measure)
    : AxoMarkupTool(place, {}, measure == RadialMeasure::diameter ? diameterKind : radiusKind), measure_(measure) {}

Outcome AxoCircleDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const bool isDiameter = measure_ == RadialMeasure::diameter;
    if (request.keys.option)
        return forType((isDiameter ? radiusKind : diameterKind).type)->draw(request.with(&Keys::option, false), edit);
    const HitData hit = hitOnRim(request.hit(0));
    if (!hit.hit()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const std::optional<FacePlane> plane = FacePlane::of(hit.art());
    if (plane && plane->edgeOn()) return refuseSilently();
    const plugin::Circle circle = flatCircle(*hit.art());
    const ArtboardPoint &center = circle.center, cursor = plane ? plane->flat(request.cursor, center) : request.cursor;

    NewMarkup& markup = beginMarkup(request, edit);
    SourceArtData& click = markup.addClick(hit);
    draw::circleDiamOrRadDim(CircleDimension::at(measure_, circle, cursor, request.keys), markup, click);
    if (!plane) {
        markup.record().setMarkupType(isDiameter ? MarkupData::DiameterDim : MarkupData::RadiusDim);
        return drawn();
    }
    recordWay(click, center, request.cursor);
    layOnFace(markup, *plane, center, request);
    return drawn();
}

AxoCenterPointTool::AxoCenterPointTool(const ToolPlace& place) : Single(place, centerMarkTraits, centerMarkKind) {}

Outcome AxoCenterPointTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = hitOnRim(request.hit(0));
    if (!hit.hit()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const ArtboardRect box = flatBox(*hit.art());

    NewMarkup& markup = beginMarkup(request, edit);
    markup.addClick(hit);
    draw::objectCenterDim(box, !request.keys.option, markup);
    if (const std::optional<FacePlane> plane = FacePlane::of(hit.art()))
        layOnFace(markup, *plane, box.midCenter(), request);
    else
        markup.record().setMarkupType(MarkupData::CenterPoint);
    return drawn();
}

AxoCenterLineTool::AxoCenterLineTool(const ToolPlace& place) : Single(place, centerMarkTraits, centerLineKind) {}

Outcome AxoCenterLineTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0, HitData::anchorsAndSegments);
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const ArtboardPoint start = hit.point();
    ArtboardPoint end = request.cursorHit(HitData::anchorsAndSegments).point();
    if (start == end) return nothingDrawn();

    // Shift is not recorded, but in a redraw the old line shows whether it lies on a face.
    std::optional<FacePlane> plane = FacePlane::of(request.redrawn);
    if (request.keys.shift) {
        const AxoView& view = *DocumentData::known()->axoView();
        const Angle axis = view.nearestABCAngleForAngle(start ^ end);
        if (const AxoFace face = view.faceParallelToAngle(axis); face != AxoFace::none) {
            plane = FacePlane::current(face);
            end = start.move(start | end, axis);
        }
    }
    if (plane && plane->edgeOn()) plane.reset();

    NewMarkup& markup = beginMarkup(request, edit);
    recordWay(markup.addClick(hit), start, end);
    draw::centerLineDim(start, plane ? plane->flat(end, start) : end, markup);
    if (plane) layOnFace(markup, *plane, start, request);
    return drawn();
}

}  // namespace kel::dv
