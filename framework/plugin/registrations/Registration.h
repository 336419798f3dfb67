#pragma once

#include "foundation/containers/Callback.h"
#include "framework/host/suites/HostSuites.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// What notifiers, timers and annotators have in common: an object of the host through which it calls back. The host
/// keeps its object for the whole run; deactivated it stays silent.
template <class Handle, auto suite>
class Registration {
public:
    Registration(const Registration&) = delete;
    Registration& operator=(const Registration&) = delete;

    /// The handle is null when the host refused to make its object.
    Handle handle() const { return handle_; }
    const std::string& name() const { return name_; }

    bool active() const {
        AIBoolean active = false;
        suite()->active(handle_, &active);
        return active;
    }
    Error activate() const { return suite()->setActive(handle_, true); }
    Error deactivate() const { return suite()->setActive(handle_, false); }
    void setActive(bool active) const { active ? activate() : deactivate(); }

    /// The callback may delete this object.
    void go() const {
        if (const auto running = callback_) running->execute();
    }
    utils::Callback* callback() const { return callback_.get(); }
    void setCallback(std::unique_ptr<utils::Callback> callback) { callback_ = std::move(callback); }

protected:
    Registration(const std::string& name, std::unique_ptr<utils::Callback> callback)
        : name_(name), callback_(std::move(callback)) {}
    ~Registration() = default;

    Handle handle_ = nullptr;

private:
    std::string name_;
    std::shared_ptr<utils::Callback> callback_;
};

}  // namespace kel::plugin
