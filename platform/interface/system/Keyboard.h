#pragma once

// All keys of the keyboards and keypads, whatever has the focus.

#include "platform/interface/system/Export.h"

#include <functional>
#include <memory>

namespace platform {

struct KeyChange {
    /// The usage page is 7 for keyboards and keypads.
    int usagePage = 0;
    int usage = 0;
    /// The value is 1 when the key goes down and 0 when it goes up.
    int value = 0;
};

/// Listens on a thread of its own, which may wait while the keyboards are closed. All functions except `run` may be
/// called from any thread.
class PLATFORM_API KeyboardMonitor {
public:
    KeyboardMonitor();
    ~KeyboardMonitor();
    KeyboardMonitor(const KeyboardMonitor&) = delete;
    KeyboardMonitor& operator=(const KeyboardMonitor&) = delete;

    /// Returns whether the keyboards could be opened.
    bool open();
    /// No keys are reported until the keyboards are opened again.
    void close();
    /// Calls the handler on the calling thread until stopped; a stop asked for before is kept.
    void run(const std::function<void(const KeyChange&)>& handler);
    void stop();

private:
    std::unique_ptr<struct KeyQueue> queue_;
};

}  // namespace platform
