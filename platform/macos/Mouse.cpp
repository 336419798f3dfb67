#include "platform/interface/system/Mouse.h"

#include "platform/macos/Pictures.h"
#include "platform/macos/Services.h"

namespace platform {

CGPoint mouseLocation() { return macos::services().pointer; }

void postMouse(PostedMouse kind, CGPoint where) { macos::services().posted.push_back({kind, where}); }

CursorRef makeCursor(const std::uint8_t* png, std::size_t size, CGPoint hotSpot) {
    const std::string_view bytes(reinterpret_cast<const char*>(png), png ? size : 0);
    return macos::decodePNG(bytes) ? std::make_shared<CursorImage>(CursorImage{std::string(bytes), hotSpot}) : nullptr;
}

void setCursor(const CursorRef& cursor) {
    if (cursor) macos::services().cursor = cursor;
}

}  // namespace platform
