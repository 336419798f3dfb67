#pragma once

#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <set>

namespace platform::macos {

/// The plug-in's own threads. They are real, but runs must repeat exactly: the host goes on only when each of them
/// waits in a system service or has ended.
class Threads {
public:
    /// The calling thread is the main thread from now on; the others that exist now are none of the plug-in's.
    void start();
    bool onMain() const;

    /// Guards everything that services share with these threads.
    std::mutex& mutex() { return mutex_; }
    /// A thread of the plug-in calls this. It returns once `ready` is true, which is checked under the lock.
    void park(const std::function<bool()>& ready);
    /// Makes the parked threads check at once whether they are ready. Otherwise they check when the host waits for
    /// them.
    void wake() { changed_.notify_all(); }

    /// Waits until no thread has anything to do. Those that stay busy for a second are not waited for again.
    void settle();
    /// Waits up to a second for the threads to end, and returns how many are left.
    std::size_t remaining();

private:
    std::set<int> running() const;
    std::set<int> busy();
    bool allParked();
    /// Waits for up to a second, and returns whether the condition still holds.
    bool waitWhile(const std::function<bool()>& condition);

    std::mutex mutex_;
    std::condition_variable changed_;
    std::map<int, std::function<bool()>> parked_;
    std::set<int> ignored_;
    int main_ = 0;
};

Threads& threads();

}  // namespace platform::macos
