#pragma once

#include "foundation/containers/Callback.h"

#include <memory>
#include <string>

namespace kel::plugin {

class InternetGETImpl;

/// Fetches one address and calls back on the main thread, inside a context. Any response with a body is a success,
/// whatever its status. Use it on the main thread only.
class InternetGET {
public:
    /// Either callback may be null. Nothing is sent yet.
    InternetGET(const std::string& url, std::unique_ptr<utils::Callback> success,
                std::unique_ptr<utils::Callback> failure, bool asynchronous);
    /// Cancels a transfer under way and waits for the end of its thread. No callback follows.
    ~InternetGET();
    InternetGET(const InternetGET&) = delete;
    InternetGET& operator=(const InternetGET&) = delete;

    bool asynchronous() const;
    /// Does nothing while a request is running. Unless asynchronous, it returns after the callback.
    void run();
    /// A request counts as running until its callback has returned.
    bool running() const;

    // These hold values only while a callback runs.
    std::string content() const;
    std::string error() const;
    int status() const;

private:
    std::shared_ptr<InternetGETImpl> impl_;
};

}  // namespace kel::plugin
