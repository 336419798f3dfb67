#include "platform/macos/Threads.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <thread>

#include <dirent.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace platform::macos {

namespace {

/// Asked for at every call of the host.
int thisThread() {
    thread_local const int id = gettid();
    return id;
}

/// Counted without a look at each: every turn asks.
std::size_t threadCount() {
    static const int folder = open("/proc/self/task", O_PATH | O_DIRECTORY | O_CLOEXEC);
    struct stat state;
    // One link for each thread, and two of the folder itself.
    return fstat(folder, &state) == 0 && state.st_nlink > 2 ? state.st_nlink - 2 : 0;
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
    DIR* directory = opendir("/proc/self/task");
    if (!directory) return found;
    while (const dirent* entry = readdir(directory))
        if (const int thread = std::atoi(entry->d_name); thread && thread != main_ && !ignored_.contains(thread))
            found.insert(thread);
    closedir(directory);
    return found;
}

bool Threads::allParked() {
    if (!ignored_.empty()) return false;
    const std::lock_guard lock(mutex_);
    return threadCount() == parked_.size() + 1 &&
           std::ranges::none_of(parked_, [](const auto& thread) { return thread.second(); });
}

std::set<int> Threads::busy() {
    if (allParked()) return {};
    std::set<int> busy = running();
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
    while (!ready()) changed_.wait_for(lock, 10ms);
    parked_.erase(thisThread());
}

bool Threads::waitWhile(const std::function<bool()>& condition) {
    using namespace std::chrono_literals;
    if (!condition()) return false;
    const auto end = std::chrono::steady_clock::now() + 1s;
    do {
        wake();
        std::this_thread::sleep_for(50us);
        if (!condition()) return false;
    } while (std::chrono::steady_clock::now() < end);
    return true;
}

void Threads::settle() {
    if (waitWhile([this] { return !busy().empty(); })) ignored_.merge(busy());
}

std::size_t Threads::remaining() {
    waitWhile([this] { return !running().empty(); });
    return running().size();
}

}  // namespace platform::macos
