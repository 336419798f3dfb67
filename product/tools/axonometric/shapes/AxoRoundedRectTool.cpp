#include "product/tools/axonometric/shapes/AxoRoundedRectTool.h"

#include "framework/art/Draw.h"
#include "framework/plugin/Annotate.h"
#include "product/axonometric/AxoData.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/styles/DimensionStyle.h"
#include "product/tools/base/ValueBox.h"
#include "product/units/Formatting.h"
#include "product/units/UnitConversion.h"

#include <algorithm>

namespace kel::dv {

namespace {

constexpr ToolTraits roundedRectTraits{
    .readout = AxoShapeTool::boxReadout | Readout::perimeter,
    .showsDragInfo = true,
    .arrows = ToolTraits::Arrows::upAndDown,
    .inputDialog = {240, 110},
};

}  // namespace

AxoRoundedRectTool::AxoRoundedRectTool(const ToolPlace& place, Start start)
    : Single(place, roundedRectTraits, Inputs{"AxoRect", "AxoRoundedRectToolTitleKey"}, start) {}

Outcome AxoRoundedRectTool::drawShape(const FaceBox& box, DocumentEdit& edit) const {
    const double radius = inputRadius() * drawingScale(nullptr);
    box.lay(edit.add(plugin::draw::roundedRect(box.flat, radius, &edit.newArtGroup())), AxoData::projected);
    return drawn();
}

void AxoRoundedRectTool::addShapeRows(FormDialog& dialog) {
    dialog.row("AxoRectTool_RadiusInputStrKey", Quantity::inputLength, inputRadiusSetting());
}

void AxoRoundedRectTool::stepRadius(int units) {
    const UnitType unit = userSettings().units->input()->units();
    const double stepped = convertPointsToUnits(inputRadius(), unit) + units;
    // One whole unit may come back from points a little short.
    if (units > 0 || stepped > -1e-9) setInputRadius(convertUnitsToPoints(std::max(stepped, 0.0), unit));
    plugin::annotate::invalidateAll();
}

void AxoRoundedRectTool::annotateDrag() {
    AxoShapeTool::annotateDrag();
    const DimensionStyle& style = currentDimensionStyle();
    drawValueBox(productText("KeypressAnnotationRadiusStrKey") +
                 convertPointsAndFormatNumber(inputRadius(), style.units(), FormattingDimType::length,
                                              style.upperUnitsAppendLabels()));
}

}  // namespace kel::dv
