#pragma once

#include "framework/host/values/Rect.h"

#include <string>

namespace kel::plugin {

/// The state of a check box or radio button. A click never leads to `mixed`.
enum class CheckState : int { mixed = -1, off = 0, on = 1 };

/// What a widget shares with its peer. The user may change the last four.
struct WidgetState {
    /// This is the frame as callers see it, without the binding's adjustment.
    Rect frame = {};
    std::string tooltip = {};
    bool enabled = true;

    std::string text = {};
    CheckState check = CheckState::off;
    /// A slider's value runs from 0 to 1.
    double value = 0;
    /// This is the position of the current entry, counting empty slots, or -1 for none.
    int index = -1;
};

/// What a peer is told to show anew. `selection` is the current entry, `value` a state, a number or a colour.
enum class Aspect { text, frame, enabled, tooltip, font, alignment, images, style, entries, selection, value, theme };

/// A range of text, counted in UTF-16 units.
struct TextSpan {
    unsigned int start = 0, length = 0;
};

}  // namespace kel::plugin
