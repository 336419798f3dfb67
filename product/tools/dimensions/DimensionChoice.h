#pragma once

#include "framework/art/HitData.h"

#include <optional>

namespace kel::dv {

class Tool;

/// What lies under the cursor, as far as it decides which dimension suits it.
enum class Dimensionable {
    /// No dimension can be drawn on this art.
    unsuitable,
    empty,
    markup,
    circle,
    arc,
    curve,
    level,
    upright,
    inclined,
    center,
    axoCircle,
    axoLevel,
    axoUpright,
    axoCenter
};

/// Returns nothing for a hit that should not change the choice, such as one inside a filled path.
std::optional<Dimensionable> classify(const plugin::HitData&);
/// The tool that is offered first; null for what is unsuitable.
Tool* firstToolFor(Dimensionable);
/// The next tool of those that suit the same art, or the one before.
Tool* nextToolFor(Dimensionable, Tool& current, bool backwards);
/// The tool that draws in place of this one while Option is held; null when there is none.
Tool* toolWithOption(const Tool&);

}  // namespace kel::dv
