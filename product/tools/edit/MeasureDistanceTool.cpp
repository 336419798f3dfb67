/*
 * Measures the dragged line, finds the layer whose scale applies, and ends in one of two ways.
 * During the drag it draws a preview line; on release it returns the formatted length as the text
 * of a refusal. Both ways use the same snapped line, so the reported length is that of the line
 * shown.
 */
#include "product/tools/edit/MeasureDistanceTool.h"

#include "foundation/text/Strings.h"
#include "framework/art/Draw.h"
#include "product/events/Events.h"
#include "product/markup/ClickScale.h"
#include "product/markup/LayerData.h"
#include "product/settings/Languages.h"
#include "product/styles/DimensionStyle.h"
#include "product/tools/edit/DraggedLine.h"
#include "product/units/Formatting.h"
#include "product/units/Scale.h"

#include <string>

namespace kel::dv {

namespace {

// Dividing by the scaler turns a page length into a real one: at a scaler of 0.5, 36 points are
// reported as 72. The wording depends on whether the scale has a name.
std::string report(double length, const Scale& scale, const DimensionStyle& style) {
    const std::string distance = convertPointsAndFormatNumber(
        length / scale.scaler(), style.units(), FormattingDimType::length, style.upperUnitsAppendLabels());
    std::string text = productText(scale.name().empty() ? "DistanceTool_DistanceOutputStrKey"
                                                        : "DistanceTool_DistanceNamedScaleOutputStrKey");
    text = utils::stringReplaceAll(text, "[[DV_DISTANCE]]", distance);
    text = utils::stringReplaceAll(text, "[[DV_SCALE_DESC]]", scale.description());
    return utils::stringReplaceAll(text, "[[DV_SCALE_NAME]]", scale.name());
}

}  // namespace

Outcome MeasureDistanceTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (!request.dragged) return refuse("ClickAndDragErrorKey");
    const Line line = measuredLine(request);
    const HitData start = request.hit(0, HitData::AnchorHitRequest), end = request.cursorHit(HitData::AnchorHitRequest);
    // The art under the start decides the scale, and the art under the end counts only if the
    // start hit nothing.
    const HitData& measured = start.hit() ? start : end;
    const LayerData* layer = layerOfScale({measured.hit() ? measured.art()->artHandle() : nullptr});
    if (!layer) return nothingDrawn();
    // The answer ends the gesture as a refusal does: with an alert, and with nothing drawn.
    if (!request.preview) return {Outcome::refused, report(line.length(), *layer->scale(), request.dimensionStyle())};

    edit.add(plugin::draw::line(line.start, line.end, layer->layer()->group()));
    return drawn();
}

void MeasureDistanceTool::editTool() { events::stylePanelWanted.announce(MarkupFamily::dimension); }

}  // namespace kel::dv
