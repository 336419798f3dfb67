/*
 * Adds focus and tab handling to an editable one-line widget: the base class does its part first,
 * and the tab order then decides whether the focus moves on.
 */
#include "framework/ui/widgets/TextField.h"

#include "framework/ui/TabOrder.h"

namespace kel::plugin {

TextField::TextField(const Point& origin, double width, const std::string& text)
    : Widget(Type::textField, {origin, {width, height}}, text) {
    createPeer();
}

TextField::TextField(const TextField& other) : Widget(other), EditableText(other, other) { createPeer(); }

Owned<Widget> TextField::clone() const { return makeOwned<TextField>(*this); }

void TextField::focus() {
    const EventScope event;
    // The earlier state is put back instead of false, so a field that was already muted stays
    // muted.
    const bool wasMuted = std::exchange(muted_, true);
    EditableText::focus();
    muted_ = wasMuted;
}

void TextField::keyTyped(const std::string& characters, ModifierKey modifiers) {
    EditableText::keyTyped(characters, modifiers);
    if (!tabOrder()) return;
    const bool isTab = characters == "\t", isBackTab = characters == "\x19";
    if (isBackTab || (isTab && holds(modifiers, ModifierKey::shift)))
        tabOrder()->focusPrevious(this);
    else if (isTab)
        tabOrder()->focusNext(this);
}

}  // namespace kel::plugin
