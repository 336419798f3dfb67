#include "framework/ui/mixins/CustomEventsWidget.h"

#include "framework/ui/Widget.h"

namespace kel::plugin {

void CustomEventsWidget::getDragInfo(Point& down, Point& current, Rect& frame) const {
    down = down_;
    current = current_;
    frame = dynamic_cast<const Widget&>(*this).frame();
}

void CustomEventsWidget::mouseDown(const Point& point, ModifierKey modifiers) {
    const EventScope event;
    down_ = current_ = point;
    modifiers_ = modifiers;
    _mouseDownTrigger();
    if (!willTrack_) return;
    tracking_ = true;
    clickOrDrag_ = ClickDragState::none;
}

void CustomEventsWidget::mouseMove(const Point& point, ModifierKey modifiers) {
    current_ = point;
    modifiers_ = modifiers;
    if (tracking_) {
        if (point.x != down_.x || point.y != down_.y) clickOrDrag_ = ClickDragState::drag;
        _mouseDragTrigger();
    } else {
        clickOrDrag_ = ClickDragState::none;
        _mouseMoveTrigger();
    }
}

void CustomEventsWidget::mouseUp(ModifierKey modifiers) {
    modifiers_ = modifiers;
    if (!tracking_ || clickOrDrag_ == ClickDragState::none) clickOrDrag_ = ClickDragState::click;
    tracking_ = false;
    _mouseUpTrigger();
}

void CustomEventsWidget::setMouseIsOver(bool over) {
    if (std::exchange(over_, over) != over) dynamic_cast<Widget&>(*this).update();
}

}  // namespace kel::plugin
