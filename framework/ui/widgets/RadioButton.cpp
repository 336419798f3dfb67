#include "framework/ui/widgets/RadioButton.h"

#include "framework/ui/widgets/RadioButtonGroup.h"

namespace kel::plugin {

RadioButton::RadioButton(const Point& origin, double width, const std::string& text, bool chosen)
    : RadioButton(origin, width, text, chosen ? StateType::on : StateType::off) {}

RadioButton::RadioButton(const Point& origin, double width, const std::string& text, StateType state)
    : Widget(Type::radioButton, {origin, {width, height}}, text) {
    setState(state);
    createPeer();
}

RadioButton::RadioButton(const Rect& frame, std::int16_t light, std::int16_t rollover, std::int16_t dark,
                         bool hasBorders, bool chosen)
    : Widget(Type::radioButton, frame), ImageWidget(light, rollover, dark), hasBorders_(hasBorders) {
    setChosen(chosen);
    createPeer();
}

RadioButton::RadioButton(const RadioButton& other)
    : Widget(other), ClickWidget(other), ImageWidget(other), hasBorders_(other.hasBorders_) {
    setState(other.state());
    createPeer();
}

RadioButton::~RadioButton() { RadioButton::cutOff(); }

Owned<Widget> RadioButton::clone() const { return makeOwned<RadioButton>(*this); }

void RadioButton::cutOff() {
    RadioButtonGroup::forget(this);
    Widget::cutOff();
}

std::string RadioButton::text() const { return hasAnyImage() ? std::string() : state_.text; }

void RadioButton::setText(const std::string& text) {
    if (!hasAnyImage()) Widget::setText(text);
}

void RadioButton::setState(StateType state) {
    if (state != StateType::on && state != StateType::mixed) state = StateType::off;
    __setState(state);
    if (!group_) return;
    group_->makeWayFor(*this, state);
    // The button's own state counts for more than the rule of the default button.
    __setState(state);
}

void RadioButton::__setState(StateType state) {
    if (pulled().check == state) return;
    state_.check = state;
    push(Aspect::value);
}

}  // namespace kel::plugin
