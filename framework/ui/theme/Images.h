#pragma once

#include "platform/interface/system/Graphics.h"

#include <cstdint>

namespace kel::plugin {

/// A picture of the plug-in's resources, decoded once. Returns null for 0, and where it cannot be read.
platform::ImageRef resourceImage(std::int16_t id);

}  // namespace kel::plugin
