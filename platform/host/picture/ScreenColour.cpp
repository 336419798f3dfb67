/*
 * Finds the RGB in which an AIColor appears on screen, or nothing if it has no single colour.
 * shownColour chooses by kind; a custom colour is looked up by its handle, converted from its own
 * space and then tinted.
 */
#include "platform/host/picture/ScreenColour.h"

#include "platform/host/document/Gradient.h"

namespace platform::host {

namespace {

template <class... Samples>
RGB from(AIColorConversionSpace space, Samples... samples) {
    const float values[] = {static_cast<float>(samples)...};
    return toRGB(space, values);
}

/// A tint mixes the colour with the white of the page.
RGB tinted(const AICustomColor& colour, double tint) {
    // The order is that of colour.kind: 0 is CMYK, 1 RGB, 2 Lab. The fourth value is passed for
    // all three, but toRGB reads it for CMYK alone.
    constexpr AIColorConversionSpace spaces[] = {kCMYKSpace, kRGBSpace, kLabSpace};
    const double(&v)[4] = colour.values;
    RGB rgb = from(spaces[colour.kind], v[0], v[1], v[2], v[3]);
    // A part of 0.2 at tint 0.25 becomes 1 - 0.25 * 0.8 = 0.8; tint 0 gives white.
    for (double& part : rgb) part = 1 - tint * (1 - part);
    return rgb;
}

}  // namespace

std::optional<RGB> shownColour(const AIColor& colour) {
    const auto& c = colour.c;
    switch (colour.kind) {
        case kGrayColor:
            // Here 0 is white and 1 black, the opposite of the samples of kGraySpace.
            return from(kGraySpace, 1 - c.g.g);
        case kFourColor:
            return from(kCMYKSpace, c.f.c, c.f.m, c.f.y, c.f.k);
        case kThreeColor:
            return RGB{c.rgb.r, c.rgb.g, c.rgb.b};
        case kCustomColor: {
            CustomColour* custom = nullptr;
            if (CustomColour::find(c.c.color, custom)) return std::nullopt;
            return tinted(custom->values, c.c.tint);
        }
        default:
            return std::nullopt;
    }
}

}  // namespace platform::host
