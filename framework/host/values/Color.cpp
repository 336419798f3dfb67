#include "framework/host/values/Color.h"

#include "foundation/numbers/Numbers.h"
#include "platform/interface/system/Graphics.h"

namespace kel::plugin {

Color::Color(const platform::SystemColour& colour) : Color(colour.red, colour.green, colour.blue, colour.alpha) {}

platform::SystemColour Color::toNSColor() const { return {r, g, b, a}; }

AIRGBColor Color::toAIRGBColor() const {
    // Beyond its range a channel would wrap around, and white a little too bright would turn black.
    const auto channel = [](double c) {
        return static_cast<std::uint16_t>(utils::round(utils::checkRange(c, 0, 1) * fullIntensity));
    };
    return {channel(r), channel(g), channel(b)};
}

void Color::lighten(double amount) {
    for (double* channel : {&r, &g, &b}) *channel = utils::checkMax(*channel + *channel * amount, 1);
}

void Color::darken(double amount) {
    for (double* channel : {&r, &g, &b}) *channel = utils::checkMin(*channel - *channel * amount, 0);
}

}  // namespace kel::plugin
