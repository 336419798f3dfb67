#include "product/forms/WidgetEvents.h"

#include "framework/ui/Widget.h"
#include "framework/ui/mixins/ClickWidget.h"
#include "framework/ui/mixins/ValueChangedWidget.h"
#include "framework/ui/mixins/ValueChangingWidget.h"

namespace kel::dv {

using namespace plugin;

void listen(Widget& widget, const std::function<void()>& action) {
    if (auto* chooser = dynamic_cast<ValueChangedWidget*>(&widget))
        chooser->setValueChangedCallback(utils::callback(action));
    else if (auto* knob = dynamic_cast<ValueChangingWidget*>(&widget))
        knob->setValueChangingCallback(utils::callback(action));
    else if (auto* button = dynamic_cast<ClickWidget*>(&widget))
        button->setClickCallback(utils::callback(action));
}

void fire(Widget& widget) {
    if (auto* chooser = dynamic_cast<ValueChangedWidget*>(&widget)) return chooser->valueChanged();
    if (auto* knob = dynamic_cast<ValueChangingWidget*>(&widget)) return knob->valueChanging();
    if (auto* button = dynamic_cast<ClickWidget*>(&widget)) button->click();
}

}  // namespace kel::dv
