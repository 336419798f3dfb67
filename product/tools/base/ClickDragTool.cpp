#include "product/tools/base/ClickDragTool.h"

#include "product/markup/DocumentData.h"

namespace kel::dv {

int ClickDragTool::mouseDown() {
    // The release of the last press may have been refused, or never have come.
    if (mouseDownLocs().size() > mouseUpLocs().size()) mouseDownLocs().resize(mouseUpLocs().size());
    // A gesture that has all its clicks is over, even if its typed values were never drawn.
    if (static_cast<int>(mouseDownLocs().size()) == numClicks()) resetCursorLocs();
    return Tool::mouseDown();
}

int ClickDragTool::mouseDrag() {
    if (const int refused = Tool::mouseDrag()) return refused;
    const int downs = static_cast<int>(mouseDownLocs().size()), ups = static_cast<int>(mouseUpLocs().size());
    if (downs == 0) return handled;
    showCursor(ToolCursors::Phase::dragging);

    const bool isLast = numClicks() == ToolTraits::anyNumber || (downs == numClicks() && ups + 1 == downs);
    if (isLast && traits().previews) drawPreview(gesture());
    return handled;
}

int ClickDragTool::mouseUp() {
    if (const int refused = Tool::mouseUp()) return refused;
    const int downs = static_cast<int>(mouseDownLocs().size()), ups = static_cast<int>(mouseUpLocs().size());
    if (downs == 0) return handled;

    const bool isLast = numClicks() == ToolTraits::anyNumber ? wasDragged() : ups == numClicks() && downs == ups;
    showCursor(isLast ? ToolCursors::Phase::idle : ToolCursors::Phase::adding);
    if (!isLast) return handled;

    if (takesValues() && !wasDragged())
        showInputDialog();
    else
        drawFinal(gesture());
    return handled;
}

int ClickDragTool::trackCursor() {
    if (const int refused = Tool::trackCursor()) return refused;
    showCursor(mouseUpLocs().empty() ? ToolCursors::Phase::idle : ToolCursors::Phase::adding);
    announceCursor();
    return handled;
}

void ClickDragTool::showInputDialog() {
    // The host may have ended the gesture while the dialog showed.
    if (askForInput() && !mouseDownLocs().empty()) drawInput();
}

DrawRequest ClickDragTool::snappedGesture() const {
    DrawRequest request = gesture();
    request.hit(0, HitData::anchorsAndSegments).snapForHit(request.clicks.front().down);
    return request;
}

void ClickDragTool::drawTypedShape(DrawRequest request, const ArtboardPoint& way) {
    const ArtboardPoint start = request.hit(0, HitData::anchorsAndSegments).point();
    request.clicks = {HitData::none(start)};
    drawFinal(request.exactlyTo(start + way));
}

void ClickDragTool::drawTypedLine(const DrawRequest& request, double length, const Angle& direction,
                                  const Art* continued) {
    const double onPage = length * scaleOfLayer(continued);
    // Option, which rounds lengths, is not meant for a length that was typed.
    drawFinal(request.exactlyTo(request.clicks.front().down.move(onPage, direction)).with(&Keys::option, false));
}

}  // namespace kel::dv
