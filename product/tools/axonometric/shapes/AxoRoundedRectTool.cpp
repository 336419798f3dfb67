/*
 * Draws a rectangle with round corners into the box that AxoShapeTool hands over. The arrow keys,
 * the extra dialog row and the drawing all use one stored radius, so a change by either input
 * shows in the next shape.
 */
#include "product/tools/axonometric/shapes/AxoRoundedRectTool.h"

#include "framework/art/Draw.h"
#include "framework/plugin/Annotate.h"
#include "product/axonometric/AxoData.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/tools/base/ValueBox.h"

namespace kel::dv {

namespace {

constexpr ToolTraits roundedRectTraits{
    .aim = Aim::points,
    .readout = AxoShapeTool::boxReadout | Readout::perimeter,
    .showsDragInfo = true,
    .arrows = ToolTraits::Arrows::upAndDown,
    .inputDialog = {240, 110},
};

}  // namespace

// The prefix is the one that AxoRectTool passes too, so both tools share the typed width, height
// and face.
AxoRoundedRectTool::AxoRoundedRectTool(const ToolPlace& place, Start start)
    : Single(place, roundedRectTraits, Inputs{"AxoRect", "AxoRoundedRectToolTitleKey"}, start) {}

Outcome AxoRoundedRectTool::drawShape(const FaceBox& box, DocumentEdit& edit) const {
    // The setting stays a real-world length and is scaled only here: at a layer scale of 0.5, a
    // radius of 18 is drawn as 9.
    const double radius = inputRadius() * scaleOfLayer();
    box.lay(edit.add(plugin::draw::roundedRect(box.flat, radius, &edit.newArtGroup())), AxoData::projected);
    return drawn();
}

void AxoRoundedRectTool::addShapeRows(FormDialog& dialog) {
    dialog.row("AxoRectTool_RadiusInputStrKey", Quantity::inputLength, inputRadiusSetting());
}

void AxoRoundedRectTool::stepRadius(int units) {
    setInputRadius(steppedByInputUnits(inputRadius(), units));
    // The drag's value box shows the radius, so it has to be redrawn when a key changes it.
    plugin::annotate::invalidateAll();
}

void AxoRoundedRectTool::annotateDrag() {
    AxoShapeTool::annotateDrag();
    drawValueBox(productText("KeypressAnnotationRadiusStrKey") + lengthInCurrentStyle(inputRadius()));
}

}  // namespace kel::dv
