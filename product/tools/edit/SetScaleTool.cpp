#include "product/tools/edit/SetScaleTool.h"

#include "framework/art/Draw.h"
#include "product/events/Events.h"
#include "product/tools/edit/DraggedLine.h"

#include <utility>

namespace kel::dv {

Outcome SetScaleTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (!request.dragged) return nothingDrawn();
    const Line line = measuredLine(request);
    if (request.preview)
        edit.add(plugin::draw::line(line.start, line.end, nullptr));
    else
        edit.afterCommit([this, line] { length_ = line.length(); });
    return drawn();
}

int SetScaleTool::mouseUp() {
    const int result = ClickDragTool::mouseUp();
    // The panel's dialog edits the document, so it opens only after this tool's own edit. A line without length gives
    // no scale.
    if (const double length = std::exchange(length_, 0); length > 0) events::scaleMeasured.announce(length);
    return result;
}

}  // namespace kel::dv
