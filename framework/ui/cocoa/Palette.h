#pragma once

#include "framework/host/values/Color.h"
#include "platform/interface/system/Graphics.h"

namespace kel::plugin::cocoa {

/// The colours that controls are drawn in. They are those of panels, also in dialogs.
struct Palette {
    bool dark;
    platform::SystemColour background, dialogBackground;
    platform::SystemColour text, disabledText;
    platform::SystemColour fieldBackground, fieldText, focusFrame;
    platform::SystemColour controlFrame, shadowLine, highlightLine;
    platform::SystemColour buttonFace, chosenFace, selectedRow, sliderBar;

    const platform::SystemColour& title(bool enabled) const { return enabled ? text : disabledText; }
};

/// Asks the host once for each brightness.
const Palette& palette();
void forgetPalette();

}  // namespace kel::plugin::cocoa
