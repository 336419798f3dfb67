#include "framework/ui/Window.h"

#include "framework/ui/Peer.h"

namespace kel::plugin {

namespace {

bool isBox(const Widget* widget) { return widget->type() == Widget::Type::box; }

}  // namespace

void* Window::platformWindow() const { return peer_.platformWindow(); }
Rect Window::frame() const { return peer_.contentFrame(); }
bool Window::visible() const { return peer_.visible(); }
void Window::endEditing() { peer_.endEditing(); }

void Window::addWidget(Widget* widget) {
    if (!widget) return;
    const EventScope event;
    if (widget->window_ && widget->window_ != this) widget->window_->removeWidget(widget);
    if (!widget->peer_) return;

    const auto firstInFront = isBox(widget) ? std::ranges::find_if_not(widgets_, isBox) : widgets_.end();
    if (widget->window_ == this) {
        widget->peer_->raise();
    } else {
        widgets_.insert(firstInFront, widget);
        widget->window_ = this;
        widget->peer_->attach(*this);
    }
    widget->push(Aspect::font);
    widget->push(Aspect::theme);
    std::for_each(firstInFront, widgets_.end(), [](Widget* other) { other->peer_->raise(); });
}

void Window::removeWidget(Widget* widget) {
    if (!widget || widget->window_ != this) return;
    const EventScope event;
    widgets_.erase(std::ranges::find(widgets_, widget));
    widget->window_ = nullptr;
    if (widget->peer_) widget->peer_->detach();
}

void Window::abandonWidgets() {
    while (!widgets_.empty()) {
        Widget* widget = widgets_.front();
        const bool wasMuted = std::exchange(widget->muted_, true);
        removeWidget(widget);
        widget->muted_ = wasMuted;
    }
}

void Window::adjustBrightness() {
    peer_.adjustBrightness();
    for (Widget* widget : widgets_) widget->_adjustBrightness();
}

void Window::update() const {
    // A binding may draw at once, and a drawing callback may change the list.
    const EventScope event;
    for (const Widget* widget : WidgetList(widgets_)) widget->update();
    peer_.redraw();
}

}  // namespace kel::plugin
