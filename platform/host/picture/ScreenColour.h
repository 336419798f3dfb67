#pragma once

#include "platform/host/picture/ColourSpaces.h"

#include <optional>

namespace platform::host {

/// How a colour looks on the screen. Gradients and patterns have no single colour, and "none" has none.
std::optional<RGB> shownColour(const AIColor&);

}  // namespace platform::host
