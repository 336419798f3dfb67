#pragma once

#include "platform/interface/system/Keyboard.h"

#include <cstddef>
#include <cstdint>
#include <set>
#include <string>
#include <vector>

namespace platform::macos {

/// Sends the change to every running keyboard monitor.
void deliverKey(const KeyChange&);
/// Returns the HID usages of the keys that are down. Call it on the main thread.
const std::set<int>& keysHeld();
/// Stops the monitors that still run; returns how many.
std::size_t stopKeyboardMonitors();

/// HID usage of "a", "7", "up", "f5", "return" and so on, or of a number given as text; 0 for an unknown name.
int keyUsage(const std::string& name);
/// HID usages of the modifier keys with these bits of `modifier`.
std::vector<int> modifierUsages(std::uint16_t modifiers);

}  // namespace platform::macos
