#pragma once

#include "platform/interface/suites/Art.h"

#include <array>

namespace platform::host {

using RGB = std::array<double, 3>;

// From samples of a colour space, and to them
RGB toRGB(AIColorConversionSpace, const float* samples);
void fromRGB(AIColorConversionSpace, const RGB&, float* samples);

}  // namespace platform::host
