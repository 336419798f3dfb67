#include "framework/ui/widgets/Button.h"

#include "framework/ui/Binding.h"

namespace kel::plugin {

Button::Button(const Point& origin, double width, const std::string& text, CallbackPtr callback)
    : Button(Rect(origin, {width, height}), text, std::move(callback)) {}

Button::Button(const Rect& frame, const std::string& text, CallbackPtr callback) : Widget(Type::button, frame, text) {
    setClickCallback(std::move(callback));
    createPeer();
}

Button::Button(const Rect& frame, std::int16_t light, std::int16_t rollover, std::int16_t dark, CallbackPtr callback)
    : Widget(Type::button, frame), ImageWidget(light, rollover, dark) {
    setClickCallback(std::move(callback));
    createPeer();
}

Button::Button(const Button& other) : Widget(other), ClickWidget(other), ImageWidget(other) { createPeer(); }

Owned<Widget> Button::clone() const { return makeOwned<Button>(*this); }

std::string Button::text() const { return hasAnyImage() ? std::string() : state_.text; }

void Button::setText(const std::string& text) {
    if (!hasAnyImage()) Widget::setText(text);
}

void Button::setStyle(StyleType style) {
    style_ = style;
    push(Aspect::style);
}

double Button::idealWidth(const std::string& text, double height, double fontSize) {
    return binding().buttonWidth(text, height, fontSize);
}

double Button::idealHeight(const std::string& text, double width, double fontSize) {
    return binding().buttonHeight(text, width, fontSize);
}

}  // namespace kel::plugin
