#pragma once

#include "framework/ui/Widget.h"
#include "framework/ui/mixins/ClickWidget.h"
#include "framework/ui/mixins/ValueChangingWidget.h"

namespace kel::plugin {

/// A knob on a bar. Every step is reported as a changing value, and coming to rest as a click.
class Slider : public Widget, public ClickWidget, public ValueChangingWidget {
public:
    static constexpr double height = 22;

    Slider(const Point& origin, double width, double value);
    Slider(const Slider&);
    Owned<Widget> clone() const override;

    /// The value runs from 0 to 1.
    double value() const { return pulled().value; }
    void setValue(double);
};

}  // namespace kel::plugin
