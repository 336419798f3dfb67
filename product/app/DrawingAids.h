#pragma once

#include "framework/plugin/registrations/Annotator.h"
#include "product/app/Rulers.h"

namespace kel::dv {

/// Draws the aids over the document view: rulers, cross-hair, and the current tool's annotations.
class DrawingAids {
public:
    /// Adds the annotators to the host. They stay off until somebody wants them.
    DrawingAids();

    // These switch the tool's annotations on or off: those for a moving cursor, and those for a drag.
    void showTracking(bool on) const { tracking_->setActive(on); }
    void showDragging(bool on) const { dragging_->setActive(on); }

private:
    void __drawToolTrackAnnotation();
    void __drawToolDragAnnotation();
    void __drawFullScreenCursor();
    void __drawDovrulerCursor();
    void __drawDovrulers();

    // The dispatcher owns the annotators.
    plugin::Annotator *tracking_, *dragging_;
    Rulers rulers_;
};

}  // namespace kel::dv
