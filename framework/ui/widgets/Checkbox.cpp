#include "framework/ui/widgets/Checkbox.h"

namespace kel::plugin {

Checkbox::Checkbox(const Point& origin, double width, const std::string& text, bool checked)
    : Checkbox(origin, width, text, checked ? StateType::on : StateType::off) {}

Checkbox::Checkbox(const Point& origin, double width, const std::string& text, StateType state)
    : Widget(Type::checkbox, {origin, {width, height}}, text) {
    setState(state);
    createPeer();
}

Checkbox::Checkbox(const Checkbox& other) : Widget(other), ClickWidget(other) {
    setState(other.state());
    createPeer();
}

Owned<Widget> Checkbox::clone() const { return makeOwned<Checkbox>(*this); }

void Checkbox::setState(StateType state) {
    if (state != StateType::on && state != StateType::mixed) state = StateType::off;
    if (pulled().check == state) return;
    state_.check = state;
    push(Aspect::value);
}

}  // namespace kel::plugin
