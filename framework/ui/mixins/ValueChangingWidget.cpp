#include "framework/ui/mixins/ValueChangingWidget.h"

#include "framework/ui/Widget.h"

namespace kel::plugin {

void ValueChangingWidget::valueChanging() {
    Widget& widget = dynamic_cast<Widget&>(*this);
    if (changing_.running() || !widget.reports()) return;
    __lastValueChangingWidget = &widget;
    changing_.fire();
}

void ValueChangingWidget::forget(const Widget* widget) {
    if (__lastValueChangingWidget == widget) __lastValueChangingWidget = nullptr;
}

}  // namespace kel::plugin
