/*
 * Both constructors end by creating the peer, when the widget and the editable flag are already
 * set, so a copy makes that call for itself.
 */
#include "framework/ui/widgets/TextView.h"

namespace kel::plugin {

TextView::TextView(const Rect& frame, const std::string& text, bool editable)
    : Widget(Type::textView, frame, text), editable_(editable) {
    createPeer();
}

TextView::TextView(const TextView& other) : Widget(other), EditableText(other, other), editable_(other.editable_) {
    createPeer();
}

Owned<Widget> TextView::clone() const { return makeOwned<TextView>(*this); }

}  // namespace kel::plugin
