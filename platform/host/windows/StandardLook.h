#pragma once

// How controls look that the plug-in does not draw itself.

#include "platform/host/windows/ControlWindow.h"

namespace platform::host {

/// The colours of a window's controls.
struct Palette {
    SystemColour background, text, disabledText, field, edge, faceTop, faceBottom;
    static constexpr SystemColour accent{0.23, 0.51, 0.93};

    /// The palette is light or dark, as suits the window's background.
    static Palette of(const ControlWindow*);
};

/// Adds the control's bezel, image and texts to the list.
void addStandardLook(const Control&, DisplayList&);
/// The rows of a list that fit into its frame.
std::size_t visibleRows(const Control& list);

}  // namespace platform::host
