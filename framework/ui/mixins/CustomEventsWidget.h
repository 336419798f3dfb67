#pragma once

#include "framework/host/values/Rect.h"
#include "framework/ui/ModifierKey.h"

namespace kel::plugin {

/// Follows the mouse in a widget and tells clicks from drags. Points count from the widget's top left corner.
class CustomEventsWidget {
public:
    enum class ClickDragState : int { none = 0, click = 1, drag = 2 };

    virtual ~CustomEventsWidget() = default;

    bool willTrackMouseDown() const { return willTrack_; }
    void _doMouseDownTracking(bool on) { willTrack_ = on; }
    bool isTrackingMouseDown() const { return tracking_; }
    /// Any move is a drag. While the button goes down this is still the state of the press before.
    ClickDragState getClickDragState() const { return clickOrDrag_; }
    ModifierKey getClickDragModifiers() const { return modifiers_; }
    void getDragInfo(Point& down, Point& current, Rect& frame) const;
    bool mouseIsOver() const { return over_; }

    // The peer calls these.
    void mouseDown(const Point&, ModifierKey);
    void mouseMove(const Point&, ModifierKey);
    void mouseUp(ModifierKey);
    /// A change redraws the widget.
    void setMouseIsOver(bool);

protected:
    // These return true when a callback ran.
    virtual bool _mouseDownTrigger() = 0;
    virtual bool _mouseUpTrigger() = 0;
    virtual bool _mouseMoveTrigger() = 0;
    virtual bool _mouseDragTrigger() = 0;

private:
    bool willTrack_ = false, tracking_ = false, over_ = false;
    Point down_, current_;
    ClickDragState clickOrDrag_ = ClickDragState::none;
    ModifierKey modifiers_ = noModifierKeys;
};

}  // namespace kel::plugin
