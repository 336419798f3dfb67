#pragma once

#include "platform/interface/system/UrlLoading.h"
#include "platform/macos/Clock.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace platform::macos {

struct WebAnswer {
    int status = 200;
    std::string body = {};
    /// The delay is in seconds of the host's clock.
    double delay = 0.1;
    /// If this is not empty, the transfer fails with this text.
    std::string error = {};
    /// No answer ever comes.
    bool drop = false;
};

/// Stands for the network. Nothing leaves the machine: scripts register the answers.
class Web {
public:
    using Answer = std::function<WebAnswer(const std::string& url)>;

    void answer(const std::string& host, Answer answer) { answers_[host] = std::move(answer); }
    /// Looks up the answers for new transfers. Call it on the main thread.
    void serve();
    /// Returns when the next answer is due.
    std::optional<Clock::Time> nextDue() const;
    /// Ends all transfers under way; returns how many there were.
    std::size_t abort();

    UrlAnswer load(const std::string& url, const std::atomic<bool>* cancelled);

    /// Addresses fetched, in the order of asking.
    std::vector<std::string> requests;

private:
    struct Transfer;
    void lookUp(Transfer&);

    std::map<std::string, Answer> answers_;
    /// Guarded by the lock of the threads.
    std::vector<std::shared_ptr<Transfer>> transfers_;
};

Web& web();
/// Resets the web for the next run.
void renewWeb();

}  // namespace platform::macos
