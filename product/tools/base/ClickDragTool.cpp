#include "product/tools/base/ClickDragTool.h"

#include "foundation/containers/Finally.h"
#include "product/events/Events.h"
#include "product/settings/UserSettings.h"
#include "product/tools/base/Redrawing.h"

namespace kel::dv {

int ClickDragTool::mouseDown() {
    // The release of the last press may have been refused, or never have come.
    if (mouseDownLocs().size() > mouseUpLocs().size()) mouseDownLocs().resize(mouseUpLocs().size());
    // A click that asked for values is over, whatever came of it.
    if (mouseDownLocs().size() == static_cast<std::size_t>(numClicks_)) resetCursorLocs();
    return Tool::mouseDown();
}

int ClickDragTool::mouseDrag() {
    if (const int refused = Tool::mouseDrag()) return refused;
    const std::size_t downs = mouseDownLocs().size(), ups = mouseUpLocs().size();
    if (downs == 0) return handled;
    showCursor(ToolCursors::Phase::dragging);

    const bool lastClick = downs == static_cast<std::size_t>(numClicks_) && ups + 1 == downs;
    if (numClicks_ != anyNumber && !lastClick) return handled;
    const utils::Finally cleanUp([this] { cleanupPostDraw(); });
    drawPreview();
    if (updatesTracker_) updateTracker(dragOptions_, true);
    return handled;
}

int ClickDragTool::mouseUp() {
    if (const int refused = Tool::mouseUp()) return refused;
    const std::size_t downs = mouseDownLocs().size(), ups = mouseUpLocs().size(),
                      wanted = static_cast<std::size_t>(numClicks_);
    if (downs == 0) return handled;

    const bool isLast = numClicks_ == anyNumber ? wasDragged() : ups == wanted && downs == wanted;
    showCursor(isLast ? ToolCursors::Phase::idle : ToolCursors::Phase::adding);
    if (!isLast) return handled;

    if (takesValues() && numClicks_ != anyNumber && !wasDragged()) {
        // It draws with these clicks, or drops them.
        showInputDialog();
        return handled;
    }
    finish();
    return handled;
}

void ClickDragTool::finish() {
    // Whatever fails in the drawing, the next gesture starts afresh.
    const utils::Finally cleanUp([this] {
        cleanupPostDraw();
        resetCursorLocs();
    });
    const Redrawing* redrawing = Redrawing::running();
    watch_ = redrawing ? redrawing->watch() : plugin::HostWatch();
    drawFinal();
    postDraw();
}

int ClickDragTool::trackCursor() {
    if (const int refused = Tool::trackCursor()) return refused;
    showCursor(mouseUpLocs().empty() ? ToolCursors::Phase::idle : ToolCursors::Phase::adding);
    updateTracker(trackOptions_, false);
    return handled;
}

void ClickDragTool::updateTracker(TrackerOptions options, bool withArt) const {
    utils::Vector<plugin::Art*> art;
    if (withArt)
        for (const DrawnArt& drawn : drawnArt()) art.push_back(drawn.art.get());
    const ArtboardPoint from = mouseDownLocs().empty() ? ArtboardPoint{} : mouseDownLocs().front();
    events::readout.announce({options, from, cursorLoc(), withArt ? &art : nullptr});
}

}  // namespace kel::dv
