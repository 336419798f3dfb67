#pragma once

#include "foundation/containers/Vector.h"
#include "framework/host/values/ArtboardPoint.h"
#include "product/tools/base/ModifierKeys.h"

namespace kel::dv {

class Tool;

namespace draw {

using Clicks = utils::Vector<plugin::ArtboardPoint>;

/// A gesture that no hand makes.
struct Gesture {
    Clicks downLocs = {};
    /// As many, or one fewer: then the last click is still held at `cursorLoc`, and the tool previews.
    Clicks upLocs = {};
    plugin::ArtboardPoint cursorLoc = {};
    /// All others are as the user holds them.
    ModifierKeys modifiers = {};
    bool deselectArtOnClick = false;
    bool preventArtSelection = false;
    /// Without the plug-in's alerts.
    bool silent = true;
};

/// Lets the tool draw as if the user had made the gesture; the last click counts as dragged. A click that the tool
/// refuses ends it. Afterwards the tool is idle and has its own settings again. Null does nothing.
void drawWithTool(Tool* tool, const Gesture& gesture);

}  // namespace draw

}  // namespace kel::dv
