#include "framework/ui/Handler.h"

#include "framework/plugin/Guarded.h"
#include "framework/ui/Owned.h"

namespace kel::plugin {

Handler::Handler(const Handler& other) : callback_(other.callback_ ? other.callback_->clone() : nullptr) {}

void Handler::set(CallbackPtr callback) { EventScope::keep(std::exchange(callback_, std::move(callback))); }

bool Handler::fire() {
    if (running_ || !callback_) return false;
    const EventScope event;
    running_ = true;
    run();
    running_ = false;
    return true;
}

void Handler::run() const {
    if (!callback_) return;
    const EventScope event;
    runGuarded(*callback_);
}

}  // namespace kel::plugin
