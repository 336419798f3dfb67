#include "framework/plugin/keyboard/KeypressMonitors.h"

#include "framework/plugin/Guarded.h"
#include "framework/ui/SystemBinding.h"

namespace kel::plugin {

KeypressMonitors::KeypressMonitors() = default;
KeypressMonitors::~KeypressMonitors() = default;

unsigned KeypressMonitors::add(VirtualKey key, std::unique_ptr<utils::Callback> callback) {
    static unsigned lastID = 0;
    if (!callback || monitors_.contains(key)) return 0;
    if (!watch_) watch_ = systemBinding().keyWatch();
    if (monitors_.empty()) watch_->start();
    monitors_.emplace(key, Monitor{++lastID, std::move(callback)});
    return lastID;
}

void KeypressMonitors::remove(unsigned id) {
    std::erase_if(monitors_, [id](const auto& entry) { return entry.second.id == id; });
    if (monitors_.empty() && watch_) watch_->pause();
}

bool KeypressMonitors::find(VirtualKey key, unsigned& id, utils::Callback*& callback) const {
    const auto found = monitors_.find(key);
    if (found == monitors_.end()) return false;
    id = found->second.id;
    callback = found->second.callback.get();
    return true;
}

void KeypressMonitors::keyDown(VirtualKey key) const {
    const auto found = monitors_.find(key);
    if (found == monitors_.end()) return;
    runGuarded(*found->second.callback->clone());
}

}  // namespace kel::plugin
