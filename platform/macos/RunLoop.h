#pragma once

#include "platform/interface/system/RunLoop.h"
#include "platform/macos/Clock.h"

#include <deque>
#include <functional>
#include <list>
#include <memory>
#include <optional>

namespace platform::macos {

/// Calls of the main thread that are due at some time of the clock, and those that other threads hand over.
class RunLoop {
public:
    /// With an interval, the call repeats.
    std::uint64_t add(Clock::Time delay, std::optional<Clock::Time> interval, std::function<void()>, const void* key,
                      unsigned modes);
    void cancel(const void* key);
    void cancel(std::uint64_t number);

    /// Returns when the next call in that mode is due.
    std::optional<Clock::Time> nextDue(unsigned mode) const;
    /// Runs the first call that is due by now. Returns false when there is none.
    bool runDue(unsigned mode);

    void handOver(std::function<void()>, bool wait);
    bool hasHandOver() const;
    void runHandOver();

    void open();
    /// Drops everything, lets waiting threads go, and takes nothing more. Returns how many calls were left.
    std::size_t close();

private:
    struct Call {
        std::uint64_t number;
        Clock::Time due;
        std::optional<Clock::Time> interval;
        std::function<void()> run;
        const void* key;
        unsigned modes;
    };
    struct HandOver {
        std::function<void()> run;
        bool done = false;
    };

    std::list<Call>::const_iterator next(unsigned mode) const;

    std::list<Call> calls_;
    std::uint64_t lastNumber_ = 0;
    // Guarded by the lock of the threads.
    std::deque<std::shared_ptr<HandOver>> handOvers_;
    bool open_ = false;
};

RunLoop& runLoop();

}  // namespace platform::macos
