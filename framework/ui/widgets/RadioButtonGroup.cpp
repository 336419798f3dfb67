#include "framework/ui/widgets/RadioButtonGroup.h"

namespace kel::plugin {

RadioButtonGroup::~RadioButtonGroup() {
    for (RadioButton* button : buttons_) button->group_ = nullptr;
}

void RadioButtonGroup::add(RadioButton* button) {
    if (!button || button->group_) return;
    buttons_.push_back(button);
    button->group_ = this;
}

void RadioButtonGroup::remove(RadioButton* button) {
    if (!hasButton(button)) return;
    buttons_.remove(button);
    button->group_ = nullptr;
}

void RadioButtonGroup::setDefaultButton(RadioButton* button) {
    if (!button || hasButton(button)) default_ = button;
}

void RadioButtonGroup::forget(RadioButton* button) {
    forEach([button](RadioButtonGroup& group) {
        group.remove(button);
        if (group.default_ == button) group.default_ = nullptr;
    });
}

void RadioButtonGroup::makeWayFor(const RadioButton& changed, CheckState state) {
    if (state == CheckState::off) return keepOneOn();
    for (RadioButton* button : buttons_) {
        if (button == &changed) continue;
        if (state == CheckState::on)
            button->__setState(CheckState::off);
        else if (button->chosen())
            button->__setState(CheckState::mixed);
    }
}

void RadioButtonGroup::keepOneOn() {
    if (!hasButton(default_)) return;
    const auto mixedButtons = std::ranges::count(buttons_, CheckState::mixed, &RadioButton::state);
    if (mixedButtons == 1)
        (*std::ranges::find(buttons_, CheckState::mixed, &RadioButton::state))->setChosen(true);
    else if (mixedButtons == 0 && std::ranges::none_of(buttons_, &RadioButton::chosen))
        default_->__setState(CheckState::on);
}

}  // namespace kel::plugin
