#pragma once

#include "framework/plugin/registrations/Annotator.h"
#include "product/app/Rulers.h"

namespace kel::dv {

/// What is drawn over the document view beside the art: rulers, cross-hair, and what the current tool has to tell.
class DrawingAids {
public:
    /// Adds the annotators to the host. They stay off until somebody wants them.
    DrawingAids();

    // What the tool tells while the cursor moves, and while it draws.
    void showTracking(bool on) const { tracking_->setActive(on); }
    void showDragging(bool on) const { dragging_->setActive(on); }

private:
    void __drawToolTrackAnnotation();
    void __drawToolDragAnnotation();
    void __drawFullScreenCursor();
    void __drawDovrulerCursor();
    void __drawDovrulers();

    // The dispatcher owns them.
    plugin::Annotator *tracking_, *dragging_;
    Rulers rulers_;
};

}  // namespace kel::dv
