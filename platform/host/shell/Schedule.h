#pragma once

#include "platform/host/shell/Notifiers.h"
#include "platform/macos/Clock.h"

#include <deque>

namespace platform::host {

class Host;

/// Lets the clock run: timers, delayed calls and answers from the web come in order of time, each as a turn.
class Schedule {
public:
    explicit Schedule(Host& host) : host_(host) {}

    void advance(macos::Clock::Time until);

    std::deque<Timer> timers;

private:
    Timer* nextTimer();
    bool runNextDue(macos::Clock::Time until);
    void send(Timer&);

    Host& host_;
};

}  // namespace platform::host
