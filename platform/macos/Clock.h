#pragma once

#include <atomic>
#include <cstdint>

namespace platform::macos {

/// The one clock of a run: serves the C library's `time` and its kin, also in the plug-in, and everything that is due
/// at some time. It moves only when told to. Real time stays with std::chrono::steady_clock.
class Clock {
public:
    /// The unit is chosen so that ticks and milliseconds are both whole numbers.
    using Time = std::int64_t;
    static constexpr Time second = 600'000, tick = second / 60;

    static constexpr Time fromSeconds(double seconds) {
        return static_cast<Time>(seconds * second + (seconds < 0 ? -0.5 : 0.5));
    }
    static constexpr double toSeconds(Time time) { return static_cast<double>(time) / second; }

    Time now() const { return now_; }
    void set(Time time) { now_ = time; }

    /// While it runs, it replaces the system's time of day.
    void start();
    void stop() { running_ = false; }
    bool running() const { return running_; }

private:
    std::atomic<Time> now_ = 0;
    std::atomic<bool> running_ = false;
};

Clock& clock();

}  // namespace platform::macos
