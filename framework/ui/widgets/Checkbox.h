#pragma once

#include "framework/ui/Widget.h"
#include "framework/ui/mixins/ClickWidget.h"

namespace kel::plugin {

/// A text with a box that is off, on or mixed. The click callback finds the new state in place.
class Checkbox : public Widget, public ClickWidget {
public:
    using StateType = CheckState;

    static constexpr double height = 20;

    Checkbox(const Point& origin, double width, const std::string& text, bool checked = false);
    Checkbox(const Point& origin, double width, const std::string& text, StateType);
    Checkbox(const Checkbox&);
    Owned<Widget> clone() const override;

    std::string text() const override { return state_.text; }
    StateType state() const { return pulled().check; }
    void setState(StateType);
    bool checked() const { return state() == StateType::on; }
    void setChecked(bool checked) { setState(checked ? StateType::on : StateType::off); }
};

}  // namespace kel::plugin
