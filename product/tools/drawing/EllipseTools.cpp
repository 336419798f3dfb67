/*
 * Draws an ellipse that fills the dragged or typed box, whichever corner or centre the box starts
 * from. The box gives the centre and the size, and drawnEllipse() chooses what the read-out adds
 * for that size.
 */
#include "product/tools/drawing/EllipseTools.h"

#include "foundation/numbers/Numbers.h"
#include "framework/art/Draw.h"
#include "product/forms/FormDialog.h"

#include <cmath>

namespace kel::dv {

namespace {

constexpr ToolTraits ellipseTraits{
    .aim = Aim::points,
    .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle | Readout::area |
               Readout::layerScale,
    .showsDragInfo = true,
    .inputDialog = {220, 80},
};

}  // namespace

EllipseTool::EllipseTool(const ToolPlace& place, Origin origin) : Single(place, ellipseTraits, origin) {}

Outcome EllipseTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const ArtboardRect box = boxOf(request);
    // A box dragged backwards may have negative sides, but an ellipse needs lengths, and
    // drawnEllipse() compares them.
    const double width = std::abs(box.size.width), height = std::abs(box.size.height);
    edit.add(plugin::draw::ellipse(box.midCenter(), width, height, true, &edit.newArtGroup()));

    return drawnEllipse(width, height);
}

void EllipseTool::addInputRows(FormDialog& dialog) {
    dialog.setTitle(productText("EllipseToolTitleKey"));
    dialog.row("EllipseTool_WidthInputStrKey", Quantity::inputLength, inputWidthSetting());
    dialog.row("EllipseTool_HeightInputStrKey", Quantity::inputLength, inputHeightSetting());
}

Outcome drawnEllipse(double width, double height) {
    constexpr double tolerance = 0.00001;
    // Dragged sides are computed, so they are compared with a tolerance: 72 by 72.000001 still
    // reads out as a circle, 72 by 73 as an ellipse.
    const bool isCircle = utils::equalWithinTol(width, height, tolerance);
    const Readout::Options outline = isCircle ? Readout::diameter | Readout::circumference : Readout::perimeter;
    return drawn([outline](Readout& readout) { readout.options = readout.options | outline; });
}

}  // namespace kel::dv
