/*
 * Draws an ellipse flat into the box of the drag, then has the box lay it on the face as projected
 * art.
 */
#include "product/tools/axonometric/shapes/AxoEllipseTool.h"

#include "framework/art/Draw.h"
#include "product/axonometric/AxoData.h"
#include "product/tools/drawing/EllipseTools.h"

namespace kel::dv {

namespace {

constexpr ToolTraits ellipseTraits{
    .aim = Aim::points, .readout = AxoShapeTool::boxReadout, .showsDragInfo = true, .inputDialog = {240, 110}};

}  // namespace

AxoEllipseTool::AxoEllipseTool(const ToolPlace& place, Start start)
    : Single(place, ellipseTraits, Inputs{"AxoEllipse", "AxoEllipseToolTitleKey"}, start) {}

Outcome AxoEllipseTool::drawShape(const FaceBox& box, DocumentEdit& edit) const {
    const double width = box.flat.size.width, height = box.flat.size.height;
    const Art& ellipse = edit.add(plugin::draw::ellipse(box.flat.origin, width, height, false, &edit.newArtGroup()));
    box.lay(ellipse, AxoData::projected);

    // Width and height come from the flat box, so they are the lengths before the ellipse was laid
    // on the face.
    return drawnEllipse(width, height);
}

}  // namespace kel::dv
