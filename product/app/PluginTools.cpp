// What the product does around the messages to its tools.

#include "foundation/containers/Finally.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/app/DelayedSteps.h"
#include "product/app/DocumentEvents.h"
#include "product/app/DrawingAids.h"
#include "product/app/Plugin.h"
#include "product/events/Events.h"
#include "product/panels/guides/GuideAnnotators.h"
#include "product/tools/base/Tool.h"

namespace kel::dv {

Tool* Plugin::currentDovTool() const { return dynamic_cast<Tool*>(currentTool()); }

void Plugin::_selectTool() {
    BasePlugin::_selectTool();
    if (!running()) return;
    if (Tool* tool = currentDovTool()) {
        // The grid snapping is already that of the new tool when selected() runs.
        setGridSnapping(tool->snapsToGrid());
        tool->selected();
    }
    documentEvents_->__checkIfDimLayerNeeded();
    events::toolSelected.announce();
    switchGuideAnnotators();
}

void Plugin::_deselectTool() {
    // The tool is told before the framework, and even when the plug-in is no longer running. Only
    // the guide annotators and the event wait for that check.
    if (Tool* tool = currentDovTool()) tool->deselected();
    BasePlugin::_deselectTool();
    if (!running()) return;
    switchGuideAnnotators();
    events::toolDeselected.announce();
}

void Plugin::_reselectTool() {
    BasePlugin::_reselectTool();
    if (running()) documentEvents_->__checkIfDimLayerNeeded();
}

plugin::ArtboardPoint Plugin::cursorPoint() { return dispatcher()->lastToolMessage()->cursor; }

void Plugin::_toolMouseDown() {
    if (!running()) return;
    // _toolMouseDrag() measures from this point, so it is set before the framework handles the
    // press.
    mouseDownPoint_ = cursorPoint();
    // Noted before the tool can draw, so that _toolMouseUp() can go back to the layer from before
    // the drawing.
    delayedSteps_->keepCurrentLayer();
    BasePlugin::_toolMouseDown();
    drawingAids_->showTracking(false);
}

void Plugin::_toolMouseDrag() {
    plugin::CurrentDocument* document = plugin::currentDocument();
    if (!running() || !document) return;
    // Ignore jitter within 2 pixels of the press.
    constexpr double pixels = 2;
    // Dividing by the zoom turns pixels into page distance: at zoom 4 the limit is 0.5, at zoom
    // 0.5 it is 4. The distance counts from the press and not from the last drag, so coming back
    // to the press is ignored too.
    if (cursorPoint().closeTo(mouseDownPoint_, pixels / document->zoom())) return;
    BasePlugin::_toolMouseDrag();
    drawingAids_->showDragging(true);
}

void Plugin::_toolMouseUp() {
    if (!running()) return;
    // Also when the drawing fails in the middle.
    const utils::Finally end([this] {
        drawingAids_->showDragging(false);
        // The drawing may have switched to the dimension layer.
        delayedSteps_->restoreLayer();
    });
    BasePlugin::_toolMouseUp();
    // This runs before `end` restores the layer, because `end` acts only when the function is
    // left.
    if (const Tool* tool = currentDovTool(); tool && tool->traits().offersNewText) delayedSteps_->focusNewText();
}

void Plugin::_trackToolCursor() {
    if (!running()) return;
    BasePlugin::_trackToolCursor();
    drawingAids_->showTracking(true);
}

}  // namespace kel::dv
