/*
 * Holds the surface that an image is painted from.
 */
#pragma once

#include "platform/macos/Pictures.h"

namespace platform {

struct SystemImage {
    macos::Surface surface;
};

}  // namespace platform
