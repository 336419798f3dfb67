#pragma once

// The main thread's run loop: calls that come later, timers, and what other threads hand over.

#include "platform/interface/system/Export.h"

#include <cstdint>
#include <functional>

namespace platform {

enum RunLoopMode : unsigned { kDefaultMode = 1, kModalPanelMode = 2, kMouseTrackingMode = 4 };

PLATFORM_API bool onMainThread();
/// The main thread sleeps and serves nothing; other threads and their transfers go on.
PLATFORM_API void holdMainThread(double seconds);

/// Runs the function once, never inside the asking call, also without a delay. The loop owns it until it has run.
/// Main thread only.
PLATFORM_API void callLater(double delay, std::function<void()>, const void* key = nullptr,
                            unsigned modes = kDefaultMode);
/// Takes away all calls waiting under that key.
PLATFORM_API void cancelCalls(const void* key);

using RunLoopTimer = std::uint64_t;
PLATFORM_API RunLoopTimer startTimer(double interval, std::function<void()>, unsigned modes = kDefaultMode);
PLATFORM_API void stopTimer(RunLoopTimer);

/// Runs the function on the main thread, between the host's messages; called on the main thread with `wait`, it runs it
/// at once. Calls still waiting when the plug-in is unloaded are dropped, and their threads are released.
PLATFORM_API void callOnMainThread(std::function<void()>, bool wait);

}  // namespace platform
