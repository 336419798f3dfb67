#pragma once

#include "framework/plugin/registrations/Annotator.h"

namespace kel::dv {

/// What is drawn over the document view beside the art: rulers, cross-hair, and what the current tool has to tell.
class DrawingAids {
public:
    /// Adds the annotators to the host. They stay off until somebody wants them.
    DrawingAids();

    // While a tool is chosen, as the guides panel has it.
    void showCursorAids(bool on) const;
    void showRulers(bool on) const { rulers_->setActive(on); }
    // What the tool tells while the cursor moves, and while it draws.
    void showTracking(bool on) const { tracking_->setActive(on); }
    void showDragging(bool on) const { dragging_->setActive(on); }

private:
    void __drawToolTrackAnnotation();
    void __drawToolDragAnnotation();
    // Still to come.
    void __drawFullScreenCursor() {}
    void __drawDovrulerCursor() {}
    void __drawDovrulers() {}

    // The dispatcher owns them.
    plugin::Annotator *fullScreenCursor_, *tracking_, *dragging_, *rulerCursor_, *rulers_;
};

}  // namespace kel::dv
