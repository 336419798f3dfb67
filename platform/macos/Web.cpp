#include "platform/macos/Web.h"

#include "platform/macos/Services.h"
#include "platform/macos/Threads.h"

#include <algorithm>

namespace platform::macos {

namespace {

constexpr Clock::Time timeOut = 60 * Clock::second;

std::unique_ptr<Web>& current() {
    static auto current = std::make_unique<Web>();
    return current;
}

/// Empty for addresses that are not of the web.
std::string hostOf(const std::string& url) {
    for (const std::string scheme : {"http://", "https://"})
        if (url.starts_with(scheme))
            return url.substr(scheme.size(), url.find_first_of("/?#:", scheme.size()) - scheme.size());
    return {};
}

}  // namespace

struct Web::Transfer {
    std::string url;
    const std::atomic<bool>* cancelled;
    Clock::Time asked = clock().now();
    /// Once the answer is looked up.
    std::optional<Clock::Time> due = {};
    UrlAnswer answer = {};
    bool aborted = false;

    bool isDone() const { return aborted || (cancelled && *cancelled) || (due && *due <= clock().now()); }
};

Web& web() { return *current(); }
void renewWeb() { current() = std::make_unique<Web>(); }

void Web::lookUp(Transfer& transfer) {
    requests.push_back(transfer.url);
    const auto found = answers_.find(hostOf(transfer.url));
    WebAnswer answer;
    if (services().refuses("url"))
        answer.error = "The request failed.";
    else if (found == answers_.end())
        answer.error = "The server could not be found.";
    else
        answer = found->second(transfer.url);

    const Clock::Time delay = Clock::fromSeconds(answer.delay);
    if (answer.drop || delay >= timeOut) answer.error = "The request timed out.";
    transfer.answer = {answer.error.empty(), answer.status, std::move(answer.body), answer.error};
    const std::lock_guard lock(threads().mutex());
    transfer.due = transfer.asked + (answer.drop ? timeOut : std::min(delay, timeOut));
}

void Web::serve() {
    std::vector<std::shared_ptr<Transfer>> open;
    {
        const std::lock_guard lock(threads().mutex());
        open = transfers_;
    }
    // Threads that were started together arrive in any order, and runs must repeat exactly.
    std::ranges::sort(open, {}, &Transfer::url);
    for (const auto& transfer : open)
        if (!transfer->due) lookUp(*transfer);
}

std::optional<Clock::Time> Web::nextDue() const {
    const std::lock_guard lock(threads().mutex());
    std::optional<Clock::Time> next;
    for (const auto& transfer : transfers_)
        if (transfer->due && (!next || *transfer->due < *next)) next = transfer->due;
    return next;
}

std::size_t Web::abort() {
    const std::lock_guard lock(threads().mutex());
    for (const auto& transfer : transfers_) transfer->aborted = true;
    return transfers_.size();
}

UrlAnswer Web::load(const std::string& url, const std::atomic<bool>* cancelled) {
    const auto transfer = std::make_shared<Transfer>(Transfer{url, cancelled});
    if (threads().onMain()) {
        lookUp(*transfer);
        clock().set(std::max(clock().now(), *transfer->due));
        return transfer->answer;
    }
    {
        const std::lock_guard lock(threads().mutex());
        transfers_.push_back(transfer);
    }
    threads().park([&transfer] { return transfer->isDone(); });
    const std::lock_guard lock(threads().mutex());
    std::erase(transfers_, transfer);
    const bool ended = transfer->aborted || (cancelled && *cancelled);
    return ended ? UrlAnswer{false, 0, {}, "The request was cancelled."} : transfer->answer;
}

}  // namespace platform::macos

namespace platform {

bool canLoad(const std::string& url) { return !macos::hostOf(url).empty(); }
UrlAnswer load(const std::string& url, const std::atomic<bool>* cancelled) { return macos::web().load(url, cancelled); }

}  // namespace platform
