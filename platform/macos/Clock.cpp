#include "platform/macos/Clock.h"

#include "platform/interface/system/Export.h"

#include <sys/syscall.h>
#include <sys/time.h>
#include <time.h>
#include <unistd.h>

namespace platform::macos {

void Clock::start() {
    now_ = 1'400'000'000 * second;
    running_ = true;
}

Clock& clock() {
    static Clock clock;
    return clock;
}

namespace {

timespec timeOfDay() {
    const Clock::Time now = clock().now();
    return {static_cast<time_t>(now / Clock::second), static_cast<long>(now % Clock::second * 5000 / 3)};
}

}  // namespace

}  // namespace platform::macos

// Found before the C library's own by everything in the program, the loaded module included.

extern "C" {

PLATFORM_API int clock_gettime(clockid_t kind, timespec* result) noexcept {
    const bool ofDay = kind == CLOCK_REALTIME || kind == CLOCK_REALTIME_COARSE;
    if (!ofDay || !platform::macos::clock().running())
        return static_cast<int>(syscall(SYS_clock_gettime, kind, result));
    *result = platform::macos::timeOfDay();
    return 0;
}

PLATFORM_API time_t time(time_t* result) noexcept {
    timespec now{};
    clock_gettime(CLOCK_REALTIME, &now);
    if (result) *result = now.tv_sec;
    return now.tv_sec;
}

PLATFORM_API int gettimeofday(timeval* result, void*) noexcept {
    timespec now{};
    clock_gettime(CLOCK_REALTIME, &now);
    *result = {now.tv_sec, now.tv_nsec / 1000};
    return 0;
}
}
