/*
 * Draws the radius of curvature at the clicked point of a curve: a line from the centre of the
 * fitting circle through the point, a cross at the centre, an arc and the text. The circle is
 * found before the markup begins, so a place without one leaves nothing in the document.
 */
#include "product/tools/dimensions/curves/BezCurveRadiusTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/Circles.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/dimensions/LooseText.h"
#include "product/tools/dimensions/curves/CurvePlace.h"
#include "product/tools/dimensions/round/RadialText.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"

#include <algorithm>

namespace kel::dv {

namespace {

// Ties Control to the flag that hides the arc, the same key that draw reads from the request.
const KindOfMarkup curvatureKind{
    .type = MarkupData::BezCurveRadius,
    .keys = {{&Keys::control, &MarkupData::bezCurveRadiusArcHidden, &MarkupData::setBezCurveRadiusArcHidden}},
    .gestureEnd = gestureEnd::atClick,
};

}  // namespace

BezCurveRadiusTool::BezCurveRadiusTool(const ToolPlace& place) : Single(place, ToolTraits{}, curvatureKind) {}

Outcome BezCurveRadiusTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const std::optional<CurvePlace> place = CurvePlace::atCursor(request);
    const std::optional<plugin::Bezier> segment = place ? place->hit.bezier() : std::nullopt;
    const auto circle = segment ? plugin::fittingCircle(*segment, place->hit.tValue()) : std::nullopt;
    if (!circle) return nothingDrawn();
    const auto& [center, radius] = *circle;
    const ArtboardPoint point = place->hit.point();
    const Angle outwards = place->outwards(), halfArc(60, Angle::degrees);
    // A third of the radius, but at most 9: a radius of 12 gives 4, and from 27 upwards it stays
    // at 9.
    const double halfCross = std::min(radius / 3, 9.0);

    NewMarkup& markup = beginMarkup(request, edit);
    const DimensionStyle& style = markup.dimensionStyle();
    const AIPathStyle look = style.pathStyle();
    // The line runs past the point on the curve by the extension that the style sets.
    draw::piece({center, point.move(style.lineExtension(), outwards)}, look, markup.art(),
                "Radodedavuruz_DimensionLineExtArtStrKey");
    // Turned by half a circle, so that it faces back towards the centre.
    draw::terminator(point, style, outwards + Angle::Pi(), markup.art());
    draw::piece({center.offset(-halfCross, 0), center.offset(halfCross, 0)}, look, markup.art());
    draw::piece({center.offset(0, -halfCross), center.offset(0, halfCross)}, look, markup.art());
    // The arc reaches 60 degrees to either side of the point, 120 in all.
    if (!request.keys.control)
        plugin::draw::arc(center, point.rotate(center, -halfArc), point.rotate(center, halfArc), &markup.art(), &look)
            ->setCenterPointVisible(false);

    const std::string text = radialText(RadialMeasure::radius, radius, markup, markup.addClick(place->hit));
    const bool leadsUp = outwards.firstQuadrant() || outwards.secondQuadrant();
    // The vertical axis grows downwards. With a half cross of 4, the text's corner lies 4 to the
    // right of the centre, and 4 above it when the line leads up or 8 below it when it leads down.
    const ArtboardPoint corner = center.offset(halfCross, leadsUp ? -halfCross : 2 * halfCross);
    draw::finishLength(*draw::looseText(text, corner, ATE::leftJustified, markup), text, markup);
    return drawn();
}

}  // namespace kel::dv
