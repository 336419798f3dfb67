/*
 * Works out when a timer is next due and in which order a turn's notifications go out. Schedule
 * moves a timer on before it sends the message, and Turns sorts the types it has collected by
 * their rank.
 */
#include "platform/host/shell/Notifiers.h"

#include "platform/macos/Clock.h"

#include <algorithm>
#include <iterator>

namespace platform::host {

void Timer::restart() { due = macos::clock().now() + period * macos::Clock::tick; }

void Timer::scheduleNext() {
    // Counting from the old due time keeps the beat steady when a message is late. With a period
    // of 6, a timer due at tick 60 and served at 63 is next due at 66; served at 70, it has missed
    // 66 and starts again for 76.
    due += period * macos::Clock::tick;
    if (due <= macos::clock().now()) restart();
}

int notificationRank(const std::string& type) {
    static constexpr const char* order[] = {
        "AI Application Started Notifier",
        "AI Application Shutdown Notifier",
        "AI Application Activated Notifier",
        "AI Application Deactivated Notifier",
        "AI UI Brightness Changed Notifier",
        "AI Command Notifier: After Undo",
        "AI Command Notifier: After Redo",
        "AI Command Notifier: After Paste",
        "AI Command Notifier: After Paste in Front",
        "AI Command Notifier: After Paste in Back",
        "AI Command Notifier: After Paste in Place",
        "AI Command Notifier: After Paste in All Artboards",
        "AI Command Notifier: After Alt/Option Drag Copy",
        "AI Command Notifier: After Show/Hide Grid",
        "AI Document About To Close Notifier",
        "AI Document Closed Notifier",
        "AI Document Changed Notifier",
        "AI Document Opened Notifier",
        "AI Command Notifier: After New",
        "AI Command Notifier: After Open",
        "AI Layer Set Notifier",
        "AI Current Layer Notifier",
        "AI Layer Options Notifier",
        "AI Isolation Mode Changed Notifier",
        "AI Art Selection Changed Notifier",
        "AI Document View Changed Notifier",
        "AI Tool Suspended by Cmd Key Notifier",
        "AI Tool Resumed by Cmd Key Notifier",
        "AI Tool Suspended by Spacebar Notifier",
        "AI Tool Resumed by Spacebar Notifier",
    };
    // A type that isn't listed gets the length of the list, 30, and so ranks behind the listed
    // ones.
    return static_cast<int>(std::ranges::find(order, type) - std::begin(order));
}

}  // namespace platform::host
