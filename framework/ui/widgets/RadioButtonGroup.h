#pragma once

#include "foundation/containers/List.h"
#include "framework/host/Registered.h"
#include "framework/ui/widgets/RadioButton.h"

namespace kel::plugin {

/// Radio buttons of which at most one is on. It owns none of them; adding and removing change no state.
class RadioButtonGroup : private Registered<RadioButtonGroup> {
public:
    RadioButtonGroup() = default;
    ~RadioButtonGroup();

    /// Ignores a button that has a group already.
    void add(RadioButton*);
    void remove(RadioButton*);
    bool hasButton(const RadioButton* button) const { return button && button->group() == this; }
    const utils::List<RadioButton*>& buttons() const { return buttons_; }

    /// The default button is switched on when another is switched off and none is left on.
    RadioButton* defaultButton() const { return default_; }
    /// Takes null or a button of the group.
    void setDefaultButton(RadioButton*);

private:
    friend class RadioButton;
    friend class Registered<RadioButtonGroup>;

    /// Removes a button that is being destroyed from every group, also as its default.
    static void forget(RadioButton*);
    /// Updates the buttons of the group because one of them has just got this state.
    void makeWayFor(const RadioButton& changed, CheckState);
    void keepOneOn();

    utils::List<RadioButton*> buttons_;
    RadioButton* default_ = nullptr;
};

}  // namespace kel::plugin
