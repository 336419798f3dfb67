#include "product/tools/dimensions/curves/BezCurveTangentTool.h"

#include "framework/art/Draw.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/LooseText.h"
#include "product/tools/dimensions/curves/CurvePlace.h"
#include "product/units/Formatting.h"

namespace kel::dv {

namespace {

const KindOfMarkup tangentKind{
    .type = MarkupData::BezCurveTangent,
    .keys = {{&Keys::shift, &MarkupData::bezTanDimShowCenterLineAndTan, &MarkupData::setBezTanDimShowCenterLineAndTan},
             {&Keys::option, &MarkupData::bezTanDimShowCenterLineOnly, &MarkupData::setBezTanDimShowCenterLineOnly},
             {&Keys::control, &MarkupData::bezTanDimFlipCenterLineSide, &MarkupData::setBezTanDimFlipCenterLineSide}},
    .numbered = false,
    .gestureEnd = gestureEnd::atClick,
};

}  // namespace

BezCurveTangentTool::BezCurveTangentTool(const ToolPlace& place) : Single(place, ToolTraits{}, tangentKind) {}

Outcome BezCurveTangentTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const std::optional<CurvePlace> place = CurvePlace::atCursor(request);
    if (!place) return nothingDrawn();
    const Keys& keys = request.keys;
    const ArtboardPoint point = place->hit.point();
    const Angle tangent = place->hit.bezier().value_or(plugin::Bezier()).tangentAngle(place->hit.tValue());
    const Angle textSide = keys.control ? place->outwards() + Angle::Pi() : place->outwards();

    NewMarkup& markup = beginMarkup(request, edit);
    const DimensionStyle& style = markup.dimensionStyle();
    if (!keys.option)
        plugin::draw::line(point.move(place->radius, tangent), point.move(-place->radius, tangent), &markup.art());
    if (keys.option || keys.shift) plugin::draw::line(point, point.move(-place->radius, textSide), &markup.art());

    const std::string value = formatAngle(tangent, Angle::degrees, style.units()->precision());
    const std::string text = draw::shownText(value, markup, markup.addClick(place->hit));
    draw::textTowards(text, point.move(style.textFloatDistance(), textSide), textSide, markup);
    return drawn();
}

}  // namespace kel::dv
