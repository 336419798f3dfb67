#pragma once

#include "foundation/containers/Callback.h"

namespace kel::plugin {

using CallbackPtr = std::unique_ptr<utils::Callback>;

/// The callback of one kind of event. It runs in a context of the host, and may replace itself meanwhile.
class Handler {
public:
    Handler() = default;
    /// The copy holds a clone of the other's callback.
    Handler(const Handler&);
    Handler& operator=(const Handler&) = delete;
    ~Handler() { set(nullptr); }

    utils::Callback* get() const { return callback_.get(); }
    void set(CallbackPtr);
    bool running() const { return running_; }

    /// Returns false when there is no callback, or when it is running already; the event is then dropped.
    bool fire();
    /// Has no guard against running twice, so that the callback may destroy this object.
    void run() const;

private:
    CallbackPtr callback_;
    bool running_ = false;
};

}  // namespace kel::plugin
