#pragma once

#include "platform/interface/system/Mouse.h"

#include <atomic>
#include <map>
#include <string>
#include <vector>

namespace platform::macos {

/// A call of a service can be made to fail: "preferences folder", "trash", "rename", "url", "hid", "keyboard source",
/// "pasteboard", "task".
struct ServiceFailure {
    /// Calls still to pass, then calls to fail; -1 for ever.
    std::int64_t passing = 0, failing = 0;
};

/// What the system services of a run work with, and what they have recorded. Only `active` may be used outside the main
/// thread.
struct Services {
    std::string preferencesFolder, trashFolder;
    std::atomic<bool> active = true;
    /// `modifiers` holds bits of `modifier`. In `buttons`, 1 is the primary, 2 the secondary and 4 the third button.
    std::uint16_t modifiers = 0;
    std::uint32_t buttons = 0;
    std::string keyboard;
    std::vector<std::string> pasteboard;
    CGPoint pointer;

    std::vector<std::string> trash, tasks, faults;
    int beeps = 0;
    CursorRef cursor;
    struct PostedEvent {
        PostedMouse kind;
        CGPoint where;
    };
    std::vector<PostedEvent> posted;

    /// Views that were made; times that the keyboards were opened, on any thread.
    std::atomic<int> views = 0, keyboardsOpened = 0;
    /// Guarded by the lock of the threads.
    std::map<std::string, ServiceFailure> failures;
    /// Tells whether this call is to fail.
    bool refuses(const std::string& service);
};

Services& services();
/// Resets the services for the next run.
void renewServices();

}  // namespace platform::macos

namespace platform {

struct CursorImage {
    std::string png;
    CGPoint hotSpot;
};

}  // namespace platform
