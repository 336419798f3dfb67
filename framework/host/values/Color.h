#pragma once

#include "platform/interface/Types.h"

namespace platform {
struct SystemColour;
}

namespace kel::plugin {

/// A colour on the screen, channels from 0 to 1. Paint in the document is an `ArtColor`.
struct Color {
    double r = 0, g = 0, b = 0, a = 1;

    constexpr Color() = default;
    constexpr Color(double red, double green, double blue, double alpha) : r(red), g(green), b(blue), a(alpha) {}
    constexpr Color(const AIRGBColor& color)
        : r(color.red / fullIntensity), g(color.green / fullIntensity), b(color.blue / fullIntensity) {}
    constexpr Color(const AIUIThemeColor& color) : r(color.red), g(color.green), b(color.blue), a(color.alpha) {}
    Color(const platform::SystemColour&);

    /// Drops the alpha.
    AIRGBColor toAIRGBColor() const;
    constexpr AIUIThemeColor toAIUIThemeColor() const { return {a, r, g, b}; }
    platform::SystemColour toNSColor() const;

    // Scale each channel by itself, so that the hue stays: 0.1 is 10 % more or less.
    void lighten(double amount);
    void darken(double amount);

    static constexpr Color red() { return {1, 0, 0, 1}; }
    static constexpr Color orange() { return {1, 165 / 255.0, 0, 1}; }
    static constexpr Color yellow() { return {1, 1, 0, 1}; }
    static constexpr Color green() { return {0, 1, 0, 1}; }
    static constexpr Color cyan() { return {0, 1, 1, 1}; }
    static constexpr Color blue() { return {0, 0, 1, 1}; }
    static constexpr Color purple() { return {0.5, 0, 0.5, 1}; }
    static constexpr Color magenta() { return {1, 0, 1, 1}; }
    static constexpr Color white() { return {1, 1, 1, 1}; }
    static constexpr Color lightGray() { return {0.75, 0.75, 0.75, 1}; }
    static constexpr Color gray() { return {0.5, 0.5, 0.5, 1}; }
    static constexpr Color darkGray() { return {0.25, 0.25, 0.25, 1}; }
    static constexpr Color black() { return {}; }

private:
    static constexpr double fullIntensity = 65535;
};

}  // namespace kel::plugin
