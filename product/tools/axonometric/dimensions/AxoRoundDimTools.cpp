/*
 * Draws diameters, radii, centre marks and centre lines for art on the faces of a cube. The circle
 * and mark tools find the art under the click and lay it flat about its centre, while the line
 * tool works from two points and takes its face from Shift or from the former line. What they draw
 * is flat at first, and is projected about the same pivot at the end. Without a face the flat
 * drawing stays as it is.
 */
#include "product/tools/axonometric/dimensions/AxoRoundDimTools.h"

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/dimensions/round/CenterMarks.h"
#include "product/tools/dimensions/round/CircleDimension.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <vector>

namespace kel::dv {

namespace {

const KindOfMarkup diameterKind = kindAtCircle(MarkupData::AxoDiameterDim),
                   radiusKind = kindAtCircle(MarkupData::AxoRadiusDim),
                   centerMarkKind = kindOfCenterMark(MarkupData::AxoCenterPoint),
                   centerLineKind = kindOfCenterLine(MarkupData::AxoCenterLine);

bool isPart(const Art* art, AxoData::Type type) {
    if (!art) return false;
    const AxoArt part(art);
    // The type is tested as bits, so a record that has other bits set as well still counts. The
    // first test also guards the access to the record.
    return part.actuallyAxoArt() && part.axoData()->axoType() & type;
}

/// The box of the art when it is laid flat about its centre.
ArtboardRect flatBox(const Art& art) {
    const plugin::Size size = AxoArt(&art).flatSize();
    // The corner lies half the flat size from the centre: a centre of (100, 50) and a size of 40
    // by 20 put it at (80, 40).
    return {art.noStrokeBounds().midCenter().offset(-size.width / 2, -size.height / 2), size};
}

/// Laid flat about its centre, which lies on the page. Without a plane it was drawn flat.
struct CircleOnFace {
    plugin::Circle circle;
    std::optional<FacePlane> plane;

    static std::optional<CircleOnFace> of(const Art& art) {
        // The radius comes from the flat circle, but the centre from the bounds on the page. That
        // works because an ellipse, like a circle, has its centre in the middle of its box.
        const std::optional<plugin::Circle> drawn = AxoArt(&art).flatCircle();
        if (!drawn) return {};
        return CircleOnFace{{art.noStrokeBounds().midCenter(), drawn->radius}, FacePlane::of(&art)};
    }
    /// The far end of a cylinder, which is a part of the outline of its body.
    static std::optional<CircleOnFace> atFarEnd(const HitData&);
    static std::optional<CircleOnFace> at(const HitData& hit) {
        if (!hit.hit() || hitArtIsMarkupArt(hit.art())) return {};
        return isPart(hit.art(), AxoData::cylinderBody) ? atFarEnd(hit) : of(*hit.art());
    }

    /// How far from the circle a point of the page lies, on its face.
    double distance(const ArtboardPoint& point) const {
        // Needs a plane, so callers check for one first. Flattening about the centre leaves the
        // centre in place, so the distance to it compares directly with the radius.
        return std::abs((plane->flat(point, circle.center) | circle.center) - circle.radius);
    }
};

std::optional<CircleOnFace> nearEndOf(const Art& body) {
    const std::unique_ptr<Art> cylinder = body.parent();
    if (!isPart(cylinder.get(), AxoData::cylinder)) return {};
    for (std::unique_ptr<Art> part = cylinder->firstChild(); part; part = part->sibling())
        if (isPart(part.get(), AxoData::cylinderEnd)) return CircleOnFace::of(*part);
    return {};
}

std::optional<CircleOnFace> CircleOnFace::atFarEnd(const HitData& hit) {
    std::optional<CircleOnFace> end = nearEndOf(*hit.art());
    const std::vector<plugin::Bezier> outline = hit.art()->path()->beziers();
    // The first straight segment of the outline serves as a side of the body, which leads from one
    // end to the other.
    const auto side = std::ranges::find_if_not(outline, &plugin::Bezier::curved);
    if (!end || !end->plane || end->plane->edgeOn() || side == outline.end()) return {};
    const ArtboardPoint &from = side->startPoint(), &to = side->endPoint();
    // The end of the side that is closer to the near rim belongs to that rim. Moving the centre by
    // the way to the other end brings it to the far end, with radius and plane unchanged.
    end->circle.center += end->distance(from) < end->distance(to) ? to - from : from - to;
    // The sides of the body touch the rim, so a click beside their ends is meant for it.
    constexpr double nearRim = 0.01;
    // Measured from the moved centre: with a radius of 50, the click has to lie less than 0.5 from
    // the far rim, in flat units.
    return end->distance(hit.point()) < nearRim * end->circle.radius ? end : std::nullopt;
}

/// The face of a centre line that is drawn again in that direction. Shift is not recorded, but the old line shows
/// whether it lies on a face. If the drawing was mirrored or turned since, it runs along another axis.
std::optional<FacePlane> faceOfLine(const MarkupArt& former, const Angle& direction) {
    const std::optional<FacePlane> recorded = FacePlane::recorded(AxoArt(&former).axoData());
    if (!recorded) return {};
    // The first face with an axis parallel to the line wins. If none has one, the recorded face is
    // kept.
    for (const FacePlane& face : recorded->facesOfBothCubes())
        if (const AxoAxis axis = axisNaming(face.view().faceParallelToAngle(direction)); axis != AxoAxis::none)
            return FacePlane(face.view(), axis, face.foreshortened());
    return FacePlane(recorded->view(), recorded->face(), recorded->foreshortened());
}

}  // namespace

HitData hitOnRim(const HitData& hit) {
    if (!isPart(hit.art(), AxoData::cylinderBody)) return hit;
    for (const HitData& other : clickedArt(hit.point(), HitData::allButGuides, Aim::outlines))
        if (isPart(other.art(), AxoData::cylinderEnd)) return other;
    return hit;
}

bool onCircle(const HitData& hit) { return CircleOnFace::at(hit).has_value(); }

AxoCircleDimTool::AxoCircleDimTool(const ToolPlace& place, RadialMeasure measure)
    : AxoMarkupTool(place, {}, measure == RadialMeasure::diameter ? diameterKind : radiusKind), measure_(measure) {}

Outcome AxoCircleDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const bool isDiameter = measure_ == RadialMeasure::diameter;
    // Option is cleared before the other tool takes over, or the two would hand the request back
    // and forth without end.
    if (request.keys.option)
        return forType((isDiameter ? radiusKind : diameterKind).type)->draw(request.with(&Keys::option, false), edit);
    const HitData hit = request.hitThatSuits(0, onCircle);
    if (!hit.hit()) return refuseWithoutArtwork();
    // Has to precede the search for a circle, which also finds none in markup and would lead to
    // the wrong message.
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const std::optional<CircleOnFace> clicked = CircleOnFace::at(hit);
    if (!clicked) return refuse(isDiameter ? "DiameterDimToolCirclesOnlyKey" : "RadiusDimToolCirclesOnlyKey");
    const auto& [circle, plane] = *clicked;
    if (plane && plane->edgeOn()) return refuseSilently();
    // The cursor is flattened about the centre too, so that the dimension is worked out on a true
    // circle.
    const ArtboardPoint &center = circle.center, cursor = plane ? plane->flat(request.cursor, center) : request.cursor;

    NewMarkup& markup = beginMarkup(request, edit);
    SourceArtData& click = markup.addClick(hit);
    draw::circleDiamOrRadDim(CircleDimension::at(measure_, circle, cursor, request.keys), markup, click);
    if (!plane) {
        // A redraw keeps the type, since the art may return to a face.
        if (!request.redrawn)
            markup.record().setMarkupType(isDiameter ? MarkupData::DiameterDim : MarkupData::RadiusDim);
        return drawn();
    }
    recordWay(click, hit.art()->noStrokeBounds().midCenter(), request.cursor);
    // Uses the angle and distance of the click, so the way on the page is recorded first. A
    // distance of 80 and a radius of 50 in that direction leave 30; a text inside the circle gets
    // a negative value.
    const std::optional<double> radius = gestureEnd::radiusTowards(*hit.art(), click.angle());
    click.setTextBeyond(radius ? std::optional(click.distance() - *radius) : std::nullopt);
    layOnFace(markup, *plane, center, request);
    return drawn();
}

AxoCenterPointTool::AxoCenterPointTool(const ToolPlace& place) : Single(place, centerMarkTraits, centerMarkKind) {}

Outcome AxoCenterPointTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    // A click on the body of a cylinder goes over to the rim there, so that the centre of the end
    // is marked and not that of the body.
    const HitData hit = hitOnRim(objectToMark(request));
    if (!hit.hit()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const ArtboardRect box = flatBox(*hit.art());

    NewMarkup& markup = beginMarkup(request, edit);
    markup.addClick(hit);
    draw::objectCenterDim(box, !request.keys.option, markup);
    // The centre of the box is the pivot, so the mark stays on the centre of the art when it is
    // projected.
    if (const std::optional<FacePlane> plane = FacePlane::of(hit.art()))
        layOnFace(markup, *plane, box.midCenter(), request);
    else if (!request.redrawn)
        markup.record().setMarkupType(MarkupData::CenterPoint);
    return drawn();
}

AxoCenterLineTool::AxoCenterLineTool(const ToolPlace& place) : Single(place, centerLineTraits, centerLineKind) {}

Outcome AxoCenterLineTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0, HitData::anchorsAndSegments);
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const ArtboardPoint start = hit.point();
    ArtboardPoint end = request.cursorHit(HitData::anchorsAndSegments).point();
    // Equal points give no direction for the line, so this returns before any markup is begun.
    if (start == end) return nothingDrawn();

    // A new line gets a face only through Shift; otherwise it is drawn straight on the page.
    std::optional<FacePlane> plane = request.redrawn ? faceOfLine(*request.redrawn, start ^ end) : std::nullopt;
    if (request.keys.shift) {
        const AxoView& view = *DocumentData::known()->axoView();
        const Angle axis = view.nearestABCAngleForAngle(start ^ end);
        if (const AxoFace face = view.faceParallelToAngle(axis); face != AxoFace::none) {
            plane = FacePlane::current(axisNaming(face));
            // Keeps the length of the drag on the page and changes only its direction: a drag by
            // (30, 40) becomes 50 along the axis.
            end = start.move(start | end, axis);
        }
    }
    // A line cannot be flattened on a face seen edge-on, so it is drawn on the page instead of
    // being refused.
    if (plane && plane->edgeOn()) plane.reset();

    NewMarkup& markup = beginMarkup(request, edit);
    recordWay(markup.addClick(hit), start, end);
    // Flattening and projection share the start as pivot, which brings the end back to where it
    // was on the page.
    draw::centerLineDim(start, plane ? plane->flat(end, start) : end, markup);
    if (plane) layOnFace(markup, *plane, start, request);
    return drawn();
}

}  // namespace kel::dv
