#include "framework/ui/mixins/ClickWidget.h"

#include "framework/ui/Widget.h"

namespace kel::plugin {

void ClickWidget::click() {
    Widget& widget = dynamic_cast<Widget&>(*this);
    if (clicked_.running() || !widget.reports()) return;
    __lastClickedWidget = &widget;
    if (!widget.enabled()) return;
    acceptClick();
    clicked_.fire();
}

void ClickWidget::forget(const Widget* widget) {
    if (__lastClickedWidget == widget) __lastClickedWidget = nullptr;
}

}  // namespace kel::plugin
