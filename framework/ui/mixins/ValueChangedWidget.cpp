#include "framework/ui/mixins/ValueChangedWidget.h"

#include "framework/ui/Widget.h"

namespace kel::plugin {

void ValueChangedWidget::valueChanged() {
    Widget& widget = dynamic_cast<Widget&>(*this);
    if (changed_.running() || !widget.reports()) return;
    __lastValueChangedWidget = &widget;
    changed_.fire();
}

void ValueChangedWidget::forget(const Widget* widget) {
    if (__lastValueChangedWidget == widget) __lastValueChangedWidget = nullptr;
}

}  // namespace kel::plugin
