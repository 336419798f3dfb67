/*
 * Draws a rectangle with square or round corners in the box that its base works out from the
 * gesture. `rounded_` is fixed at construction and decides the shape, the dialog rows and the
 * readout. The radius is kept as a real-world length and is scaled to the layer only when it is
 * drawn.
 */
#include "product/tools/drawing/RectTools.h"

#include "framework/art/Draw.h"
#include "framework/plugin/Annotate.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/tools/base/ValueBox.h"

namespace kel::dv {

namespace {

// The radius row makes the dialog 30 higher.
constexpr ToolTraits rectTraits(bool rounded) {
    return {
        .aim = Aim::points,
        .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle |
                   Readout::perimeter | Readout::area | Readout::layerScale,
        .showsDragInfo = true,
        .arrows = ToolTraits::Arrows::upAndDown,
        .inputDialog = {220, rounded ? 110.0 : 80.0},
    };
}

}  // namespace

RectTool::RectTool(const ToolPlace& place, Origin origin, Corners corners)
    : Single(place, rectTraits(corners == Corners::round), origin), rounded_(corners == Corners::round) {}

Outcome RectTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const ArtboardRect box = boxOf(request);
    const Art* group = &edit.newArtGroup();
    // A radius of 18 on a layer with a scale of 0.5 is 9 on the page.
    edit.add(rounded_ ? plugin::draw::roundedRect(box, inputRadius() * scaleOfLayer(), group)
                      : plugin::draw::rect(box, group));
    return drawn();
}

// The tools with square corners step the stored radius too, though they do not show it.
void RectTool::stepRadius(int units) {
    setInputRadius(steppedByInputUnits(inputRadius(), units));
    plugin::annotate::invalidateAll();
}

void RectTool::annotateDrag() {
    BoxTool::annotateDrag();
    if (rounded_) drawValueBox(productText("KeypressAnnotationRadiusStrKey") + lengthInCurrentStyle(inputRadius()));
}

void RectTool::addInputRows(FormDialog& dialog) {
    dialog.setTitle(productText(rounded_ ? "RoundedRectToolTitleKey" : "RectToolTitleKey"));
    dialog.row("RectTool_WidthInputStrKey", Quantity::inputLength, inputWidthSetting());
    dialog.row("RectTool_HeightInputStrKey", Quantity::inputLength, inputHeightSetting());
    if (rounded_) dialog.row("RectTool_RadiusInputStrKey", Quantity::inputLength, inputRadiusSetting());
}

}  // namespace kel::dv
