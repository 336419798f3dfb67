#include "platform/macos/RunLoop.h"

#include "platform/macos/Threads.h"
#include "platform/macos/Web.h"

#include <algorithm>
#include <utility>

namespace platform::macos {

RunLoop& runLoop() {
    static RunLoop loop;
    return loop;
}

std::uint64_t RunLoop::add(Clock::Time delay, std::optional<Clock::Time> interval, std::function<void()> run,
                           const void* key, unsigned modes) {
    const Clock::Time due = clock().now() + std::max<Clock::Time>(delay, 0);
    calls_.push_back({++lastNumber_, due, interval, std::move(run), key, modes});
    return lastNumber_;
}

void RunLoop::cancel(const void* key) {
    std::erase_if(calls_, [key](const Call& call) { return key && call.key == key; });
}

void RunLoop::cancel(std::uint64_t number) {
    std::erase_if(calls_, [number](const Call& call) { return call.number == number; });
}

std::list<RunLoop::Call>::const_iterator RunLoop::next(unsigned mode) const {
    auto first = calls_.end();
    for (auto call = calls_.begin(); call != calls_.end(); ++call)
        if (call->modes & mode && (first == calls_.end() || call->due < first->due)) first = call;
    return first;
}

std::optional<Clock::Time> RunLoop::nextDue(unsigned mode) const {
    const auto call = next(mode);
    return call == calls_.end() ? std::nullopt : std::optional(call->due);
}

bool RunLoop::runDue(unsigned mode) {
    const auto call = next(mode);
    if (call == calls_.end() || call->due > clock().now()) return false;
    Call due = *call;
    calls_.erase(call);
    if (due.interval) {
        // Goes on unless its own call stops it; behind calls that were asked for earlier.
        due.due = std::max(due.due, clock().now()) + *due.interval;
        calls_.push_back(due);
    }
    due.run();
    return true;
}

void RunLoop::handOver(std::function<void()> run, bool wait) {
    const auto call = std::make_shared<HandOver>(HandOver{std::move(run)});
    {
        const std::lock_guard lock(threads().mutex());
        if (!open_) return;
        handOvers_.push_back(call);
    }
    if (wait) threads().park([call] { return call->done; });
}

bool RunLoop::hasHandOver() const {
    const std::lock_guard lock(threads().mutex());
    return !handOvers_.empty();
}

void RunLoop::runHandOver() {
    std::shared_ptr<HandOver> call;
    {
        const std::lock_guard lock(threads().mutex());
        if (handOvers_.empty()) return;
        call = handOvers_.front();
        handOvers_.pop_front();
    }
    call->run();
    call->run = nullptr;
    const std::lock_guard lock(threads().mutex());
    call->done = true;
}

void RunLoop::open() {
    const std::lock_guard lock(threads().mutex());
    open_ = true;
}

std::size_t RunLoop::close() {
    std::deque<std::shared_ptr<HandOver>> dropped;
    {
        const std::lock_guard lock(threads().mutex());
        open_ = false;
        dropped.swap(handOvers_);
    }
    const std::size_t left = calls_.size() + dropped.size();
    calls_.clear();
    for (const auto& call : dropped) call->run = nullptr;
    const std::lock_guard lock(threads().mutex());
    for (const auto& call : dropped) call->done = true;
    return left;
}

}  // namespace platform::macos

namespace platform {

bool onMainThread() { return macos::threads().onMain(); }

void holdMainThread(double seconds) {
    macos::threads().settle();
    macos::web().serve();
    macos::clock().set(macos::clock().now() + macos::Clock::fromSeconds(seconds));
    macos::threads().settle();
}

void callLater(double delay, std::function<void()> run, const void* key, unsigned modes) {
    macos::runLoop().add(macos::Clock::fromSeconds(delay), std::nullopt, std::move(run), key, modes);
}

void cancelCalls(const void* key) { macos::runLoop().cancel(key); }

RunLoopTimer startTimer(double interval, std::function<void()> run, unsigned modes) {
    const auto period = std::max<macos::Clock::Time>(macos::Clock::fromSeconds(interval), 1);
    return macos::runLoop().add(period, period, std::move(run), nullptr, modes);
}

void stopTimer(RunLoopTimer timer) { macos::runLoop().cancel(timer); }

void callOnMainThread(std::function<void()> run, bool wait) {
    if (wait && onMainThread()) return run();
    macos::runLoop().handOver(std::move(run), wait);
}

}  // namespace platform
