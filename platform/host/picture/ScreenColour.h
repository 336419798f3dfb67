#pragma once

#include "platform/interface/suites/Art.h"

#include <array>
#include <optional>

namespace platform::host {

using RGB = std::array<double, 3>;

/// From samples of a colour space.
RGB toRGB(AIColorConversionSpace, const float* samples);

/// How a colour looks on the screen. Gradients and patterns have no single colour, and "none" has none.
std::optional<RGB> shownColour(const AIColor&);

}  // namespace platform::host
