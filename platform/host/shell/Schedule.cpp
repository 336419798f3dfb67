/*
 * Moves the clock forward to a given time and handles what falls due on the way, earliest first.
 * Each pass looks again at timers, run loop and web, since the turn before may have changed them.
 */
#include "platform/host/shell/Schedule.h"

#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/macos/RunLoop.h"

#include <algorithm>
#include <limits>

namespace platform::host {

void Schedule::advance(macos::Clock::Time until) {
    while (runNextDue(until)) {
    }
    macos::clock().set(std::max(until, macos::clock().now()));
}

Timer* Schedule::nextTimer() {
    Timer* next = nullptr;
    // Of two timers due at the same time, the one added first goes first.
    for (Timer& timer : timers)
        if (timer.active && (!next || timer.due < next->due)) next = &timer;
    return next;
}

bool Schedule::runNextDue(macos::Clock::Time until) {
    constexpr macos::Clock::Time never = std::numeric_limits<macos::Clock::Time>::max();
    const bool modal = desktop().modal();
    Timer* timer = modal ? nullptr : nextTimer();
    const macos::Clock::Time timerDue = timer ? timer->due : never;
    // The run loop's own mode is not served while the mouse is held over a document.
    const bool served = modal || !host_.mouse().down();
    const RunLoopMode mode = desktop().tracking() ? kMouseTrackingMode : modal ? kModalPanelMode : kDefaultMode;
    const macos::Clock::Time callDue = served ? macos::runLoop().nextDue(mode).value_or(never) : never;
    const macos::Clock::Time answerDue = macos::web().nextDue().value_or(never);

    const macos::Clock::Time due = std::min({timerDue, callDue, answerDue});
    if (due > until) return false;
    // A due time may lie in the past, for instance for a timer held up by a modal window. The
    // clock then stays where it is.
    macos::clock().set(std::max(due, macos::clock().now()));
    host_.turns().run([&] {
        // On a tie the timer goes first, and the call stays due for the next pass. For a web
        // answer the action does nothing, as the turn serves the web when it settles.
        if (due == timerDue) return send(*timer);
        if (due == callDue) macos::runLoop().runDue(mode);
    });
    return true;
}

void Schedule::send(Timer& timer) {
    // Moved on first, so that a change the plug-in makes to its timer during the message isn't
    // overwritten.
    timer.scheduleNext();
    AITimerMessage message;
    message.timer = timer.handle();
    host_.plugins().send(timer.plugin, "AI Timer", "AI Go", message.d);
}

}  // namespace platform::host
