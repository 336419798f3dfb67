#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/interface/Messages.h"

#include <string>

namespace platform::host {

struct Notifier : Handled<Notifier, AINotifierHandle> {
    SPPluginRef plugin = nullptr;
    std::string name, type;
    bool active = true;
};

/// Runs on the clock of the host, in ticks of 1/60 second.
struct Timer : Handled<Timer, AITimerHandle> {
    SPPluginRef plugin = nullptr;
    std::string name;
    std::int32_t period = 1;
    bool active = true;
    /// This is when the timer's next message is due.
    std::int64_t due = 0;

    /// The first message comes one period after this.
    void restart();
    /// Missed periods are not made up.
    void scheduleNext();
};

/// Returns a type's place in the order in which a turn's notifications are sent.
int notificationRank(const std::string& type);

}  // namespace platform::host
