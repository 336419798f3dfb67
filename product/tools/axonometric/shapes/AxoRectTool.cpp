/*
 * Draws a rectangle flat into the box that AxoShapeTool works out from the gesture, then lays it
 * on the face. The mouse, the input dialog and the choice of corner or centre stay with that base
 * class.
 */
#include "product/tools/axonometric/shapes/AxoRectTool.h"

#include "framework/art/Draw.h"
#include "product/axonometric/AxoData.h"

namespace kel::dv {

namespace {

constexpr ToolTraits rectTraits{.aim = Aim::points,
                                .readout = AxoShapeTool::boxReadout | Readout::perimeter,
                                .showsDragInfo = true,
                                .inputDialog = {240, 110}};

}  // namespace

AxoRectTool::AxoRectTool(const ToolPlace& place, Start start)
    : Single(place, rectTraits, Inputs{"AxoRect", "AxoRectToolTitleKey"}, start) {}

Outcome AxoRectTool::drawShape(const FaceBox& box, DocumentEdit& edit) const {
    box.lay(edit.add(plugin::draw::rect(box.flat, &edit.newArtGroup())), AxoData::projected);
    return drawn();
}

}  // namespace kel::dv
