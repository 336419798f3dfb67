#include "platform/macos/Threads.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <thread>

#include <dirent.h>
#include <sys/stat.h>
#include <unistd.h>

namespace platform::macos {

namespace {

/// Asked for at every call of the host.
int thisThread() {
    thread_local const int id = gettid();
    return id;
}

}  // namespace

Threads& threads() {
    static Threads threads;
    return threads;
}

void Threads::start() {
    main_ = thisThread();
    ignored_.clear();
    ignored_ = running();
}

bool Threads::onMain() const { return !main_ || thisThread() == main_; }

std::set<int> Threads::running() const {
    std::set<int> found;
    // A folder for each thread: mostly there is but one, and every turn asks.
    struct stat folders;
    if (ignored_.empty() && stat("/proc/self/task", &folders) == 0 && folders.st_nlink == 3) return found;
    DIR* directory = opendir("/proc/self/task");
    if (!directory) return found;
    while (const dirent* entry = readdir(directory))
        if (const int thread = std::atoi(entry->d_name); thread && thread != main_ && !ignored_.contains(thread))
            found.insert(thread);
    closedir(directory);
    return found;
}

std::set<int> Threads::busy() {
    std::set<int> busy = running();
    if (busy.empty()) return busy;
    const std::lock_guard lock(mutex_);
    std::erase_if(busy, [this](int thread) {
        const auto parked = parked_.find(thread);
        return parked != parked_.end() && !parked->second();
    });
    return busy;
}

void Threads::park(const std::function<bool()>& ready) {
    using namespace std::chrono_literals;
    std::unique_lock lock(mutex_);
    parked_[thisThread()] = ready;
    while (!ready()) {
        lock.unlock();
        std::this_thread::sleep_for(100us);
        lock.lock();
    }
    parked_.erase(thisThread());
}

void Threads::waitWhile(const std::function<bool()>& condition) {
    using namespace std::chrono_literals;
    const auto end = std::chrono::steady_clock::now() + 1s;
    while (condition() && std::chrono::steady_clock::now() < end) std::this_thread::sleep_for(50us);
}

void Threads::settle() {
    waitWhile([this] { return !busy().empty(); });
    ignored_.merge(busy());
}

std::size_t Threads::remaining() {
    waitWhile([this] { return !running().empty(); });
    return running().size();
}

}  // namespace platform::macos
