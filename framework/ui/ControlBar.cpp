#include "framework/ui/ControlBar.h"

#include "framework/ui/Binding.h"

namespace kel::plugin {

ControlBar::ControlBar(const Rect& frame, double minimumWidth, double maximumWidth) {
    open(Window::Type::controlBar, binding().bar(frame, minimumWidth, maximumWidth));
}

BarPeer& ControlBar::peer() const { return static_cast<BarPeer&>(hostPeer()); }

double ControlBar::width() const { return peer().width(); }
void ControlBar::setWidth(double width) { peer().setWidth(width); }
void ControlBar::move(const Point& origin) { peer().move(origin); }
void* ControlBar::platformControlBar() const { return peer().handle(); }

void ControlBar::__allAdjustBrightness() {
    forEach([](ControlBar& bar) { bar.adjustBrightness(); });
}

}  // namespace kel::plugin
