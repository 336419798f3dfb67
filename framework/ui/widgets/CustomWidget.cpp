#include "framework/ui/widgets/CustomWidget.h"

#include "framework/ui/Peer.h"

namespace kel::plugin {

CustomWidget::CustomWidget(const Rect& frame) : Widget(Type::customWidget, frame) {
    _doMouseDownTracking(true);
    createPeer();
}

CustomWidget::CustomWidget(const CustomWidget& other) : Widget(other), CustomEventsWidget(), on_(other.on_) {
    _doMouseDownTracking(true);
    createPeer();
}

Owned<Widget> CustomWidget::clone() const { return makeOwned<CustomWidget>(*this); }

void CustomWidget::setDrawCallback(CallbackPtr callback) {
    on_.draw.set(std::move(callback));
    redraw();
}

void CustomWidget::setDrawColor(const Color& color) {
    drawColor_ = color;
    if (painter_) painter_->setColor(color);
}

void CustomWidget::drawLine(const Point& from, const Point& to) {
    if (painter_) painter_->line(from, to);
}

void CustomWidget::drawRect(const Rect& rect, bool fill) {
    if (painter_) painter_->rectangle(rect, fill);
}

void CustomWidget::drawPolygon(const Point* points, unsigned int count, bool fill) {
    if (painter_ && count > 0) painter_->polygon({points, count}, fill);
}

bool CustomWidget::_drawControl(Painter& painter) {
    if (painter_ || !drawCallback() || !window()) return false;
    const EventScope event;
    painter_ = &painter;
    if (clearsOnRedraw_) painter.clear();
    setDrawColor(Color::black());
    on_.draw.fire();
    painter_ = nullptr;
    return true;
}

}  // namespace kel::plugin
