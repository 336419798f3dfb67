#include "platform/interface/system/Application.h"

#include "platform/macos/Services.h"

namespace platform {

void* sharedApplication() { return &macos::services(); }
bool applicationActive() { return macos::services().active; }
double appKitVersion() { return 1265; }
CGSize mainScreenSize() { return {2560, 1440}; }
void beep() { ++macos::services().beeps; }
void logFault(const char* what) { macos::services().faults.emplace_back(what); }
std::uint16_t modifiersHeld() { return macos::services().modifiers; }
std::uint32_t mouseButtonsHeld() { return macos::services().buttons; }

std::string keyboardInputSource() {
    macos::Services& services = macos::services();
    return services.refuses("keyboard source") ? std::string() : services.keyboard;
}

std::vector<std::string> pasteboardStrings() {
    macos::Services& services = macos::services();
    return services.refuses("pasteboard") ? std::vector<std::string>() : services.pasteboard;
}

}  // namespace platform
