#pragma once

// All keys of the keyboards and keypads, whatever has the focus.

#include "platform/interface/system/Export.h"

#include <functional>
#include <memory>

namespace platform {

struct KeyChange {
    /// 7 for keyboards and keypads.
    int usagePage = 0;
    int usage = 0;
    /// 1 down, 0 up.
    int value = 0;
};

/// Listens on a thread of its own.
class PLATFORM_API KeyboardMonitor {
public:
    KeyboardMonitor();
    ~KeyboardMonitor();
    KeyboardMonitor(const KeyboardMonitor&) = delete;
    KeyboardMonitor& operator=(const KeyboardMonitor&) = delete;

    /// Calls the handler on the calling thread until stopped. False when the keyboards can't be opened.
    bool run(const std::function<void(const KeyChange&)>& handler);
    /// From any thread; a stop asked for before the monitor runs is kept.
    void stop();

private:
    std::unique_ptr<struct KeyQueue> queue_;
};

}  // namespace platform
