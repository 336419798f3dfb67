#include "framework/ui/mixins/EditableText.h"

#include "framework/ui/Peer.h"
#include "framework/ui/widgets/Label.h"

#include <algorithm>

namespace kel::plugin {

namespace {

unsigned int lengthInUTF16(const std::string& text) {
    unsigned int length = 0;
    for (const unsigned char byte : text) {
        const bool continues = (byte & 0xC0) == 0x80, needsPair = byte >= 0xF0;
        length += continues ? 0 : needsPair ? 2 : 1;
    }
    return length;
}

}  // namespace

void EditableText::cutOff() {
    setLinkedLabel(nullptr);
    Widget::cutOff();
}

void EditableText::setText(const std::string& text) {
    typedOver_ = text;
    TextWidget::setText(text);
}

void EditableText::refreshText(const std::string& text) {
    if (!isTyping()) return setText(text);
    typedOver_ = text;
}

void EditableText::revertTyping() {
    if (isTyping()) setText(typedOver_);
}

void EditableText::valueChanging() {
    const EventScope event;
    ValueChangingWidget::valueChanging();
    EditableText::keyTyped({});
}

void EditableText::valueChanged() {
    const EventScope event;
    if (reports()) typedOver_ = text();
    ValueChangedWidget::valueChanged();
    EditableText::keyTyped({});
}

void EditableText::keyTyped(const std::string& characters, ModifierKey modifiers) {
    const bool isReturn = characters == "\r", isEnter = characters == "\x03";
    lastCharTyped_ = isReturn || isEnter ? "\n" : characters;
    lastModifierKeys_ = modifiers;
}

bool EditableText::hasFocus() const { return window() && peer()->hasFocus(); }

void EditableText::focus() {
    const EventScope event;
    if (window()) peer()->focus();
}

void EditableText::blur() {
    const EventScope event;
    if (window()) peer()->blur();
}

bool EditableText::selectionRange(unsigned int& start, unsigned int& length) const {
    const auto selection = hasFocus() ? peer()->selection() : std::nullopt;
    if (!selection) return false;
    start = selection->start;
    length = selection->length;
    return true;
}

void EditableText::setSelectionRange(unsigned int start, unsigned int length) {
    const EventScope event;
    focus();
    if (!window()) return;
    const unsigned int end = lengthInUTF16(text());
    start = std::min(start, end);
    peer()->select({start, std::min(length, end - start)});
}

void EditableText::setLinkedLabel(Label* label) {
    if (label_) label_->linked_ = nullptr;
    if (label && label->linked_) label->linked_->label_ = nullptr;
    label_ = label;
    if (label) label->linked_ = this;
}

}  // namespace kel::plugin
