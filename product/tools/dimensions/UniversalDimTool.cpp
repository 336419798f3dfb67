/*
 * Chooses a tool for the art under the cursor and acts as its front. Tracking sets the choice, the
 * mouse messages are passed on to the chosen tool, and the end of a gesture clears both. This tool
 * keeps its own list of clicks alongside that of the chosen one, which lets an arrow key replay
 * the gesture in another tool.
 */
#include "product/tools/dimensions/UniversalDimTool.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Annotate.h"
#include "product/events/Events.h"

namespace kel::dv {

namespace {

/// The tool that is chosen for the art makes the preview and deselects art.
constexpr ToolTraits universalTraits{
    .clicks = ToolTraits::anyNumber, .previews = false, .deselects = false, .arrows = ToolTraits::Arrows::leftAndRight};

}  // namespace

UniversalDimTool::UniversalDimTool(const ToolPlace& place) : Single(place, universalTraits) {}

void UniversalDimTool::pass(int (Tool::*handler)(), const ArtboardPoint& at) const {
    if (!chosen_) return;
    // The chosen tool gets no cursor position of its own, so it is set before each message.
    chosen_->setCursorLoc(at);
    (chosen_->*handler)();
}

int UniversalDimTool::trackCursor() {
    if (const int refused = ClickDragTool::trackCursor()) return refused;
    // The choice is frozen during a gesture.
    if (chosen_ && !mouseDownLocs().empty()) return handled;
    const std::optional<Dimensionable> art = classify(DrawRequest().hitAt(cursorLoc(), HitData::allButGuides));
    // A new choice is made only when the kind of art changes, so a tool picked with the arrows
    // survives while the cursor stays on the same kind. If classify returns nothing, the choice
    // stays too.
    if (art && (art != art_ || !chosen_)) chosen_ = firstToolFor(art_ = *art);
    if (art == Dimensionable::unsuitable) showNoCanDoCursor();
    return handled;
}

int UniversalDimTool::mouseDown() {
    if (const int refused = ClickDragTool::mouseDown()) return refused;
    pass(&Tool::mouseDown, cursorLoc());
    return handled;
}

int UniversalDimTool::mouseDrag() {
    if (const int refused = ClickDragTool::mouseDrag()) return refused;
    pass(&Tool::mouseDrag, cursorLoc());
    return handled;
}

int UniversalDimTool::mouseUp() {
    pass(&Tool::mouseUp, cursorLoc());
    const int result = ClickDragTool::mouseUp();
    // The gesture is over once the chosen tool has drawn or refused.
    if (!chosen_ || chosen_->mouseDownLocs().empty()) resetCursorLocs();
    return result;
}

void UniversalDimTool::resetCursorLocs() {
    ClickDragTool::resetCursorLocs();
    // The chosen tool must drop its clicks before the pointer to it is cleared.
    if (chosen_) chosen_->resetCursorLocs();
    chosen_ = nullptr;
    art_ = Dimensionable::unsuitable;
}

void UniversalDimTool::arrowPressed(plugin::VirtualKey key) {
    if (!chosen_) return;
    chosen_->resetCursorLocs();
    chosen_ = nextToolFor(art_, *chosen_, key == plugin::VirtualKey::left);
    // Replays the gesture so far in the new tool, in its original order. With two presses and one
    // release it receives down, up, down, and so stands in the middle of the second click.
    for (std::size_t click = 0; click < mouseDownLocs().size(); ++click) {
        pass(&Tool::mouseDown, mouseDownLocs()[click]);
        if (click < mouseUpLocs().size()) pass(&Tool::mouseUp, mouseUpLocs()[click]);
    }
    if (chosen_) {
        // The replay left the cursor at the last click, so its real position and the drag state
        // are restored.
        chosen_->setCursorLoc(cursorLoc());
        chosen_->setWasDragged(wasDragged());
    }
    plugin::annotate::invalidateAll();
}

void UniversalDimTool::annotateTrack() {
    plugin::CurrentDocument* document = plugin::currentDocument();
    const plugin::DocumentView* view = document ? document->currentView() : nullptr;
    if (!chosen_ || !view) return;
    constexpr double toIcon = 4;
    plugin::annotate::image(chosen_->lightIconID(), view->artworkPointToViewPoint(cursorLoc()).offset(toIcon, toIcon));

    // While Option is held the name is that of the tool that would draw instead, though the icon
    // stays. Without such a tool no name is shown.
    const Tool* named = optionKeyDown() ? toolWithOption(*chosen_) : chosen_;
    if (named) annotateAtCursor(named->title(), toIcon + 24, toIcon + 5);
}

void UniversalDimTool::annotateDrag() {
    if (chosen_) chosen_->annotateDrag();
}

void UniversalDimTool::editTool() { events::stylePanelWanted.announce(MarkupFamily::dimension); }

}  // namespace kel::dv
