#pragma once

#include "foundation/containers/Callback.h"
#include "platform/interface/system/UrlLoading.h"

#include <atomic>
#include <memory>
#include <string>
#include <thread>

namespace kel::plugin {

/// The request behind an InternetGET. Its thread never waits for the main thread, so the main thread can always wait
/// for it. It is shared because a callback may delete the InternetGET.
class InternetGETImpl : public std::enable_shared_from_this<InternetGETImpl> {
public:
    InternetGETImpl(std::string url, std::unique_ptr<utils::Callback> success, std::unique_ptr<utils::Callback> failure,
                    bool asynchronous);

    bool asynchronous() const { return asynchronous_; }
    bool running() const { return running_; }
    const platform::UrlAnswer& answer() const { return answer_; }

    void run();
    void executeSuccessCb() const;
    void executeFailureCb() const;
    /// Forgets the request and its answer; a transfer under way goes on.
    void stop();
    /// Cancels the transfer for good, and waits for the end of its thread.
    void cleanup();

private:
    platform::UrlAnswer transfer() const;
    void deliver(platform::UrlAnswer);

    const std::string url_;
    const std::unique_ptr<utils::Callback> success_, failure_;
    const bool asynchronous_;
    bool running_ = false;
    platform::UrlAnswer answer_;
    /// This flag is the only member that changes while the thread reads it.
    std::atomic<bool> cancelled_ = false;
    std::thread thread_;
};

}  // namespace kel::plugin
