#include "product/tools/base/Replay.h"

#include "platform/interface/text/Wrappers.h"
#include "product/tools/base/Tool.h"

namespace kel::dv::draw {

Outcome drawWithTool(Tool& tool, const DrawRequest& request, DocumentEdit& edit) {
    const int wanted = tool.traits().clicks, given = static_cast<int>(request.clicks.size());
    if (given == 0 || (wanted != ToolTraits::anyNumber && given != wanted)) return nothingDrawn();
    // Recorded clicks have snapped to their art, so two of them may well share an anchor.
    if (!request.redrawn && !tool.traits().allowsCoincidentClicks && request.clicksCoincide()) return nothingDrawn();
    if (!request.preview) edit.nameNewArt(tool.title());
    Outcome outcome = tool.draw(request.aimedAt(tool.traits().aim), edit);
    return outcome.endsGesture() ? nothingDrawn() : outcome;
}

AIArtHandle drawWithTool(Tool& tool, const DrawRequest& request) {
    DocumentEdit edit({.preview = request.preview, .selects = request.selects});
    try {
        if (!drawWithTool(tool, request, edit) || !edit.commit()) return nullptr;
    } catch (const ATE::Exception&) {
        // The text engine refused this drawing; the caller may have more to draw.
        return nullptr;
    }
    const std::vector<AIArtHandle> added = edit.addedArt();
    return added.empty() ? nullptr : added.front();
}

}  // namespace kel::dv::draw
