#pragma once

#include "platform/host/suites/SuiteTable.h"

#include <cstdint>
#include <functional>
#include <string>

namespace platform::host {

/// Stands between the plug-in and every operation: counts, refuses, and lets scripts in.
class Failures {
public:
    /// A call of the plug-in comes in; see enterOperation.
    static Error enter(SuiteTable&, BoundOperation&);

    /// Which of the coming calls is the first to fail, how many fail (-1 for ever), and with which code.
    void fail(BoundOperation&, std::int64_t at, std::int64_t times, Error code);
    /// The same, counted over calls of every kind.
    void failAny(std::int64_t at, std::int64_t times, Error code) { fail(any_, at, times, code); }

    /// Whether something was made to fail since the host started: then leaks are no fault of the plug-in.
    bool forced() const { return forced_; }
    void noteForced() { forced_ = true; }

    /// Runs once, at the plug-in's next call.
    std::function<void()> atNextCall;

private:
    Error count(BoundOperation&);

    BoundOperation any_;
    bool forced_ = false;
};

}  // namespace platform::host
