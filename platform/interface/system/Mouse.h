#pragma once

// Pointer and cursors. Screen points: from the top left of the main screen, y down.

#include "platform/interface/Types.h"
#include "platform/interface/system/Export.h"

#include <cstddef>
#include <memory>

namespace platform {

PLATFORM_API CGPoint mouseLocation();

enum class PostedMouse : std::uint32_t { leftDown = 1, leftUp = 2 };
/// The event is delivered after the running one, to the frontmost window at that point.
PLATFORM_API void postMouse(PostedMouse, CGPoint);

/// A cursor is opaque. It is null when the PNG bytes cannot be read.
using CursorRef = std::shared_ptr<const struct CursorImage>;
/// The hot spot counts image pixels.
PLATFORM_API CursorRef makeCursor(const std::uint8_t* png, std::size_t size, CGPoint hotSpot);
PLATFORM_API void setCursor(const CursorRef&);

}  // namespace platform
