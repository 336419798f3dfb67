#pragma once

#include "framework/host/values/Size.h"
#include "product/events/Readout.h"
#include "product/tools/base/ClickedArt.h"
#include "product/tools/base/DimensionType.h"

namespace kel::dv {

/// The attributes of the current style that single keys step while a markup is dragged.
struct SteppedAttributes {
    bool format = true, terminator = true, fontSize = true, leader = false, border = false;
    /// The dimension type whose text placement the key cycles.
    DimensionType placement = DimensionType::none;
};

inline constexpr SteppedAttributes noStyleKeys{false, false, false};

/// How a tool behaves apart from what it draws. Each tool has one constant of these.
struct ToolTraits {
    /// A gesture of any number of clicks ends with a dragged one.
    static constexpr short anyNumber = -1;
    enum class Arrows { none, upAndDown, leftAndRight, all };

    short clicks = 1;
    Aim aim = Aim::outlines;
    /// The tool draws while the last click is dragged.
    bool previews = true;
    /// Every press, drag and release deselects all art.
    bool deselects = true;
    /// A later click may lie on top of the first.
    bool allowsCoincidentClicks = false;
    /// The values of a preview that the tracker shows. With `nothing` the tracker stays as it is.
    Readout::Options readout = Readout::nothing;
    /// The read-out is shown beside the cursor too.
    bool showsDragInfo = false;
    /// The arrow keys that the tool listens to while it is chosen.
    Arrows arrows = Arrows::none;
    /// Only markup tools have style keys.
    SteppedAttributes styleKeys = {};
    /// The user may type into the text of new markup at once.
    bool offersNewText = true;
    /// The size of the dialog that asks for values after a plain click, and of the one that a double click on the
    /// tool's icon opens. A tool has those that have a size.
    plugin::Size inputDialog = {}, optionsDialog = {};
};

}  // namespace kel::dv
