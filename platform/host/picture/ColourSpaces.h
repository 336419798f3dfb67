#pragma once

#include "platform/interface/suites/Art.h"

#include <array>

namespace platform::host {

using RGB = std::array<double, 3>;

// These convert from and to the samples of a colour space.
RGB toRGB(AIColorConversionSpace, const float* samples);
void fromRGB(AIColorConversionSpace, const RGB&, float* samples);

}  // namespace platform::host
