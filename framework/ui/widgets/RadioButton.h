#pragma once

#include "framework/ui/Widget.h"
#include "framework/ui/mixins/ClickWidget.h"
#include "framework/ui/mixins/ImageWidget.h"

namespace kel::plugin {

class RadioButtonGroup;

/// One of several choices, with a text or a picture. The other buttons of its group are updated before the click
/// callback runs.
class RadioButton : public Widget, public ClickWidget, public ImageWidget {
public:
    using StateType = CheckState;

    static constexpr double height = 22;

    RadioButton(const Point& origin, double width, const std::string& text, bool chosen = false);
    RadioButton(const Point& origin, double width, const std::string& text, StateType);
    RadioButton(const Rect& frame, std::int16_t light, std::int16_t rollover, std::int16_t dark, bool hasBorders,
                bool chosen);
    RadioButton(const RadioButton&);
    ~RadioButton() override;
    Owned<Widget> clone() const override;
    void cutOff() override;

    // A button with a picture has no text and takes none.
    std::string text() const override;
    void setText(const std::string&) override;
    bool hasBorders() const { return hasBorders_; }

    StateType state() const { return pulled().check; }
    /// Also updates the other buttons of the group.
    void setState(StateType);
    bool chosen() const { return state() == StateType::on; }
    void setChosen(bool chosen) { setState(chosen ? StateType::on : StateType::off); }
    RadioButtonGroup* group() const { return group_; }

private:
    friend class RadioButtonGroup;

    void acceptClick() override { setState(state()); }
    void imagesChanged() override { push(Aspect::images); }
    void __setState(StateType);

    RadioButtonGroup* group_ = nullptr;
    bool hasBorders_ = false;
};

}  // namespace kel::plugin
