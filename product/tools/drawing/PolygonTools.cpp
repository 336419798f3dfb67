/*
 * Draws a regular polygon with the click as its centre, either through a vertex or stretched to a
 * box. The keys held choose the way in draw(), and drawInput() sets the same keys to lead the
 * typed sizes along it. The host makes the shape inside a new group, and DocumentEdit then takes
 * it over. The number of sides is one preference that the dialog, the arrow keys and draw() share.
 */
#include "product/tools/drawing/PolygonTools.h"

#include "framework/host/suites/HostSuites.h"
#include "framework/plugin/Annotate.h"
#include "product/forms/FormDialog.h"
#include "product/tools/base/ValueBox.h"
#include "product/tools/drawing/BoxTool.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <string>

namespace kel::dv {

namespace {

using SizeMethod = PolygonTool::SizeMethod;

constexpr int fewestSides = 3, mostSides = 100;

constexpr ToolTraits polygonTraits{
    .aim = Aim::points,
    .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle |
               Readout::perimeter | Readout::area | Readout::layerScale,
    .showsDragInfo = true,
    .arrows = ToolTraits::Arrows::upAndDown,
    .inputDialog = {220, 120},
};

constexpr Radio<SizeMethod> sizeMethods[] = {
    {SizeMethod::radius, {"PolygonTool_RadiusInputStrKey", {39, 40, 69}}},
    {SizeMethod::widthAndHeight, {"PolygonTool_WidthInputStrKey", {45, 70, 63}}},
};

/// Turns the direction of a vertex so that the polygon stands on a side. It takes the nearest such direction, or of two
/// that are equally near the clockwise one.
Angle upright(const Angle& direction, short sides) {
    // `top` is the direction of one vertex when the polygon stands on a side: straight up for an
    // odd number of sides, half a step off for an even one. With 6 sides the step is 60 degrees
    // and `top` is 60. A direction of 100 gives ceil(0.67 - 0.5) = 1 step, so 120; a direction of
    // 90 gives ceil(0) = 0 steps, so 60.
    const double step = 2 * std::numbers::pi / sides;
    const double top = std::numbers::pi / 2 - (sides % 2 ? 0 : step / 2);
    return Angle(top + step * std::ceil((direction.asRadians() - top) / step - 0.5));
}

/// The host makes its shapes at the insertion point. `make` hands it the place for the new art.
template <class Make>
Art& addShape(DocumentEdit& edit, const Make& make) {
    // The group must become the insertion point before `make` runs, or the shape would land
    // elsewhere.
    edit.newArtGroup().setAsInsertionPoint();
    AIArtHandle made = nullptr;
    make(&made);
    Art& shape = edit.add(std::make_unique<Art>(made));
    shape.setCenterPointVisible(true);
    return shape;
}

Outcome drawRegular(short sides, const ArtboardPoint& center, const ArtboardPoint& vertex, DocumentEdit& edit) {
    const AIRealPoint at = center.toAIRealPoint(), through = vertex.toAIRealPoint();
    addShape(edit, [&](AIArtHandle* made) {
        plugin::host::shapeConstruction()->polygonByVertex(sides, &at, &through, made);
    });
    return drawn();
}

Outcome drawStretched(short sides, const ArtboardPoint& center, double width, double height, DocumentEdit& edit) {
    // The least width and height. A polygon with none could not be stretched again.
    constexpr double thinnest = 1e-5;
    const double radius = std::max(width, height);
    if (radius < thinnest) return nothingDrawn();

    const AIRealPoint at = center.toAIRealPoint();
    Art& polygon = addShape(
        edit, [&](AIArtHandle* made) { plugin::host::shapeConstruction()->polygon(sides, at.h, at.v, radius, made); });
    // The bounds of a regular polygon need not be twice the radius, nor centred on its centre. So
    // they are measured, scaled by the ratio to the wanted size, and then moved by their middle.
    const plugin::Size size = polygon.noStrokeBounds().size;
    if (size.width == 0 || size.height == 0) return nothingDrawn();
    polygon.scale(std::max(width, thinnest) / size.width, std::max(height, thinnest) / size.height, center, false);
    polygon.move(center, plugin::BoundsPinPointType::midCenter, false);
    return drawn();
}

}  // namespace

PolygonTool::PolygonTool(const ToolPlace& place) : ClickDragTool(place, polygonTraits) {}

Outcome PolygonTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const short sides = inputNumSides();
    // This catches a stored number that did not pass through the clamp of the setter.
    if (sides < fewestSides) return nothingDrawn();

    const ArtboardPoint center = request.hit(0).point(), &cursor = request.cursor;
    if (!request.keys.control) {
        const bool turns = request.keys.shift;
        return drawRegular(sides, center,
                           turns ? center.move(center | cursor, upright(center ^ cursor, sides)) : cursor, edit);
    }
    // The click is the centre, so the box is twice the way to the cursor: from (100, 100) to (130,
    // 80) it is 60 by 40, or 60 by 60 with Shift.
    const ArtboardPoint diagonal = (request.cursorHit(HitData::allButGuides).point() - center) * 2;
    double width = std::abs(diagonal.x), height = std::abs(diagonal.y);
    if (request.keys.shift) width = height = std::max(width, height);
    return drawStretched(sides, center, width, height, edit);
}

// The number of sides

void PolygonTool::setInputNumSides(int sides) { numSides_.set(std::clamp(sides, fewestSides, mostSides)); }

// The clamp makes a step past either limit do nothing.
void PolygonTool::stepSides(int step) {
    setInputNumSides(inputNumSides() + step);
    plugin::annotate::invalidateAll();
}

void PolygonTool::annotateDrag() {
    ClickDragTool::annotateDrag();
    drawValueBox(productText("KeypressAnnotationSidesStrKey") + std::to_string(inputNumSides()));
}

// The dialog

void PolygonTool::addInputRows(FormDialog& dialog) {
    dialog.setTitle(productText("PolygonToolTitleKey"));
    dialog.row("PolygonTool_NumSidesInputStrKey", Quantity::inputCount, numSides_.bound())
        .between(fewestSides, mostSides);

    const auto& method = dialog.radios(sizeMethods, inputSizeMethodSetting());
    const auto byBox = [&method] { return method.value() == SizeMethod::widthAndHeight; };
    const auto field = [&dialog](Bound<double> length) -> ValueField& {
        return dialog.field({100, dialog.nextRow(), modalWidgetTextFldWidth}, Quantity::inputLength, length);
    };
    field(inputRadiusSetting()).enabledIf([byBox] { return !byBox(); });
    field(inputWidthSetting()).enabledIf(byBox);
    dialog.row("PolygonTool_HeightInputStrKey", Quantity::inputLength, inputHeightSetting()).enabledIf(byBox);
}

void PolygonTool::drawInput() {
    const bool byRadius = inputSizeMethod() == SizeMethod::radius;
    // The corner of this square lies at the radius from its centre.
    const double side = inputRadius() * std::numbers::sqrt2;
    const ArtboardPoint diagonal = byRadius ? typedDiagonal(side, side) : typedDiagonal(inputWidth(), inputHeight());
    DrawRequest request = gesture();
    // Shift makes draw() take the distance to the point as the radius, and Control makes it double
    // the halves to the full box again. For a radius of 36 the square's side is 50.9, and half its
    // diagonal is 36 long.
    request.keys = {.shift = byRadius, .control = !byRadius};
    drawTypedShape(request, diagonal / 2);
}

}  // namespace kel::dv
