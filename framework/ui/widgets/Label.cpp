#include "framework/ui/widgets/Label.h"

#include "framework/ui/Binding.h"
#include "framework/ui/widgets/TextField.h"
#include "framework/ui/widgets/TextView.h"

namespace kel::plugin {

Label::Label(const Point& origin, double width, const std::string& text)
    : Widget(Type::label, {origin, {width, height}}, text) {
    createPeer();
}

Label::Label(const Rect& frame, std::int16_t light, std::int16_t rollover, std::int16_t dark)
    : Widget(Type::label, frame - binding().metrics().adjustment(Type::label)), ImageWidget(light, rollover, dark) {
    createPeer();
}

Label::Label(const Label& other) : Widget(other), TextWidget(), ClickWidget(other), ImageWidget(other) { createPeer(); }

Owned<Widget> Label::clone() const { return makeOwned<Label>(*this); }

void Label::cutOff() {
    unlink();
    Widget::cutOff();
}

void Label::setText(const std::string& text) {
    if (!showsImage_) Widget::setText(text);
}

void Label::setImageIDs(std::int16_t light, std::int16_t rollover, std::int16_t dark) {
    if (showsImage_) ImageWidget::setImageIDs(light, rollover, dark);
}

void Label::click() {
    const EventScope event;
    ClickWidget::click();
    if (linked_) linked_->focus();
}

TextField* Label::linkedTextField() const { return dynamic_cast<TextField*>(linked_); }
void Label::setLinkedTextField(TextField* field) { field ? field->setLinkedLabel(this) : unlink(); }
TextView* Label::linkedTextView() const { return dynamic_cast<TextView*>(linked_); }
void Label::setLinkedTextView(TextView* view) { view ? view->setLinkedLabel(this) : unlink(); }

void Label::unlink() {
    if (linked_) linked_->setLinkedLabel(nullptr);
}

}  // namespace kel::plugin
