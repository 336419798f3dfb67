/*
 * Draws a markup that gives the direction of a curve in degrees, with the tangent, a line along
 * the radius, or both. The place under the cursor supplies the point, the radius and the direction
 * away from the centre, and the keys choose the lines and the side of the text. The angle recorded
 * with the click carries a reversal from one redraw to the next.
 */
#include "product/tools/dimensions/curves/BezCurveTangentTool.h"

#include "framework/art/Draw.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/LooseText.h"
#include "product/tools/dimensions/curves/CurvePlace.h"
#include "product/units/Formatting.h"

namespace kel::dv {

namespace {

// The recorded angle is not the tangent itself but a turn added to it, so reversing twice restores
// the first reading.
const KindOfMarkup tangentKind{
    .type = MarkupData::BezCurveTangent,
    .keys = {{&Keys::shift, &MarkupData::bezTanDimShowCenterLineAndTan, &MarkupData::setBezTanDimShowCenterLineAndTan},
             {&Keys::option, &MarkupData::bezTanDimShowCenterLineOnly, &MarkupData::setBezTanDimShowCenterLineOnly},
             {&Keys::control, &MarkupData::bezTanDimFlipCenterLineSide, &MarkupData::setBezTanDimFlipCenterLineSide}},
    .numbered = false,
    .gestureEnd = gestureEnd::atClick,
    .reverse = [](SourceArtData& click) { click.setAngle((click.angle() + Angle::Pi()).range0To2Pi()); },
};

}  // namespace

BezCurveTangentTool::BezCurveTangentTool(const ToolPlace& place) : Single(place, ToolTraits{}, tangentKind) {}

Outcome BezCurveTangentTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const std::optional<CurvePlace> place = CurvePlace::atCursor(request);
    if (!place) return nothingDrawn();
    const Keys& keys = request.keys;
    const ArtboardPoint point = place->hit.point();
    // A path that was only reversed goes on showing the same angle. The record tells that it is read backwards.
    const Angle reading = request.redrawn ? request.redrawn->sourceArtData().front()->angle() : Angle();
    const Angle along = place->hit.bezier().value_or(plugin::Bezier()).tangentAngle(place->hit.tValue());
    // A tangent at 30° with a recorded half turn becomes 210° and is shown as -150°. The drawn
    // line stays the same, as it reaches equally far both ways.
    const Angle tangent = (along + reading).rangeNegPiToPi();
    const Angle textSide = keys.control ? place->outwards() + Angle::Pi() : place->outwards();

    NewMarkup& markup = beginMarkup(request, edit);
    const DimensionStyle& style = markup.dimensionStyle();
    // Option wins over Shift: with both held, the tangent is left out.
    if (!keys.option)
        plugin::draw::line(point.move(place->radius, tangent), point.move(-place->radius, tangent), &markup.art());
    // The negative distance leads away from the text, so line and text never share a side.
    if (keys.option || keys.shift) plugin::draw::line(point, point.move(-place->radius, textSide), &markup.art());

    const std::string value = formatAngle(tangent, Angle::degrees, style.units()->precision());
    SourceArtData& click = markup.addClick(place->hit);
    click.setAngle(reading);
    const std::string text = draw::shownText(value, markup, click);
    draw::textTowards(text, point.move(style.textFloatDistance(), textSide), textSide, markup);
    return drawn();
}

}  // namespace kel::dv
