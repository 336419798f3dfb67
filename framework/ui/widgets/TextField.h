#pragma once

#include "framework/ui/mixins/EditableText.h"

namespace kel::plugin {

/// One line to type in. An edit may be reported to end although nothing was changed.
class TextField : public EditableText {
public:
    static constexpr double height = 20;

    TextField(const Point& origin, double width, const std::string& text = {});
    TextField(const TextField&);
    Owned<Widget> clone() const override;

    /// The field that loses the focus reports the end of its edit; this one reports nothing.
    void focus() override;
    /// Tab and Shift-Tab move on in the tab order.
    void keyTyped(const std::string& characters, ModifierKey = noModifierKeys) override;
};

}  // namespace kel::plugin
