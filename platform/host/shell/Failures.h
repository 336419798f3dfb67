#pragma once

#include "platform/host/suites/SuiteTable.h"

#include <cstdint>
#include <functional>
#include <string>

namespace platform::host {

/// Which of the coming calls is the first to fail, how many fail (-1 for ever, 0 ends it), and with which code.
struct Failure {
    std::int64_t at = 1, times = -1;
    Error code = error::notOffered;
};

/// Stands between the plug-in and every operation: counts, refuses, and lets scripts in.
class Failures {
public:
    /// A call of the plug-in comes in; see enterOperation.
    static Error enter(SuiteTable&, BoundOperation&);

    // See the functions of the same names in `Host`.
    void fail(const std::string& suite, const std::string& operation, const Failure&);
    void withhold(const std::string& suite, int times);

    /// Tells whether anything was made to fail since the host started: then leaks are no fault of the plug-in.
    bool forced() const { return forced_; }

    /// Runs once, at the plug-in's next call.
    std::function<void()> atNextCall;

private:
    /// This counts, and fails, the calls of all operations together.
    BoundOperation any_;
    bool forced_ = false;
};

}  // namespace platform::host
