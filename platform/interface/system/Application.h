#pragma once

// The application and its user as the system knows them. Main thread, but for applicationActive().

#include "platform/interface/Types.h"
#include "platform/interface/system/Export.h"

#include <cstdint>
#include <string>
#include <vector>

namespace platform {

/// The one application object; opaque.
PLATFORM_API void* sharedApplication();
PLATFORM_API bool applicationActive();
PLATFORM_API double appKitVersion();
PLATFORM_API CGSize mainScreenSize();
PLATFORM_API void beep();
/// Notes an exception that the plug-in has caught at its entry.
PLATFORM_API void logException(const char* what);
/// Bits as in the host's event record (`modifier`).
PLATFORM_API std::uint16_t modifiersHeld();
/// 1 primary, 2 secondary, 4 third.
PLATFORM_API std::uint32_t mouseButtonsHeld();
/// "com.apple.keylayout.US"; empty when there is none.
PLATFORM_API std::string keyboardInputSource();
PLATFORM_API std::vector<std::string> pasteboardStrings();

}  // namespace platform
