#pragma once

// Greys for code that draws controls of its own, derived from the host's background grey.

#include "framework/host/values/Color.h"

#include <array>
#include <cstdint>

namespace kel::plugin {

/// The selector is 0 for dialogs and 1 for panels.
using AIUIThemeSelector = std::int32_t;
/// One of five variants, 0 to 4. Any other value leaves alone the members that depend on it.
using ColorThemeSet = int;

/// A colour, or a flag.
struct ColorThemeMember {
    Color color;
    bool flag = false;
};

template <std::size_t count>
using ColorTheme = std::array<ColorThemeMember, count>;

using ColorTheme_Slider = ColorTheme<26>;
using ColorTheme_Checkbox = ColorTheme<13>;
using ColorTheme_RadioButton = ColorTheme<9>;
using ColorTheme_Button = ColorTheme<19>;
using ColorTheme_Box = ColorTheme<4>;

// Each returns whether the host's interface is dark.
bool uiThemeGetSliderColors(AIUIThemeSelector, ColorThemeSet, ColorTheme_Slider&);
bool uiThemeGetCheckboxColors(AIUIThemeSelector, ColorThemeSet, ColorTheme_Checkbox&);
bool uiThemeGetRadioButtonColors(AIUIThemeSelector, ColorThemeSet, ColorTheme_RadioButton&);
bool uiThemeGetButtonColors(AIUIThemeSelector, ColorThemeSet, ColorTheme_Button&);
bool uiThemeGetBoxColors(AIUIThemeSelector, ColorThemeSet, ColorTheme_Box&);

/// Makes the colour a grey that differs from the base by `low`/255 at tone 0 and by `high`/255 at tone 1. Its alpha
/// stays.
void uiThemeSetColorTone(double tone, double base, double low, double high, Color&);

}  // namespace kel::plugin
