#include "product/forms/Row.h"

#include "framework/ui/widgets/Label.h"
#include "framework/ui/widgets/TextField.h"
#include "product/events/Events.h"
#include "product/forms/Form.h"
#include "product/settings/Languages.h"

namespace kel::dv {

void Row::setEnabled(bool enabled) {
    for (plugin::Widget* widget : widgets_) widget->setEnabled(enabled);
}

void Row::addCaption(const Place& place) {
    caption_ = &form_.label(place).widget();
    if (auto* field = dynamic_cast<plugin::TextField*>(widgets_.front())) caption_->setLinkedTextField(field);
}

void Row::followEdit() {
    form_.updateEnabling();
    if (afterEdit_) afterEdit_();
    if (onControlBar_) events::panelsOutdated.announce();
}

}  // namespace kel::dv
