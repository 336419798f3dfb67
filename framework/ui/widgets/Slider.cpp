#include "framework/ui/widgets/Slider.h"

#include <algorithm>

namespace kel::plugin {

Slider::Slider(const Point& origin, double width, double value) : Widget(Type::slider, {origin, {width, height}}) {
    setValue(value);
    createPeer();
}

Slider::Slider(const Slider& other) : Widget(other), ClickWidget(other), ValueChangingWidget(other) {
    setValue(other.value());
    createPeer();
}

Owned<Widget> Slider::clone() const { return makeOwned<Slider>(*this); }

void Slider::setValue(double value) {
    value = value > 0 ? std::min(value, 1.0) : 0;
    if (pulled().value == value) return;
    state_.value = value;
    push(Aspect::value);
}

}  // namespace kel::plugin
