#pragma once

// The application and its user as the system knows them. Call these on the main thread, except for
// `applicationActive()`.

#include "platform/interface/Types.h"
#include "platform/interface/system/Export.h"

#include <cstdint>
#include <string>
#include <vector>

namespace platform {

/// Returns the one application object, which is opaque.
PLATFORM_API void* sharedApplication();
PLATFORM_API bool applicationActive();
PLATFORM_API double appKitVersion();
PLATFORM_API CGSize mainScreenSize();
PLATFORM_API void beep();
/// Notes what is wrong with the plug-in itself, such as an exception that it has caught at its entry.
PLATFORM_API void logFault(const char* what);
/// The bits are those of the host's event record (`modifier`).
PLATFORM_API std::uint16_t modifiersHeld();
/// The bits are 1 for the primary button, 2 for the secondary and 4 for the third.
PLATFORM_API std::uint32_t mouseButtonsHeld();
/// Returns a name like "com.apple.keylayout.US", or an empty text when there is no input source.
PLATFORM_API std::string keyboardInputSource();
PLATFORM_API std::vector<std::string> pasteboardStrings();

}  // namespace platform
