#pragma once

#include "framework/plugin/BasePlugin.h"

#include <map>
#include <memory>

namespace kel::plugin {

/// The keys that one object listens to, until it is destroyed or clears them.
class KeyMonitors {
public:
    KeyMonitors() = default;
    ~KeyMonitors() { clear(); }
    KeyMonitors(const KeyMonitors&) = delete;
    KeyMonitors& operator=(const KeyMonitors&) = delete;

    /// A key that is listened to already, here or elsewhere, stays as it is.
    void add(VirtualKey key, std::unique_ptr<utils::Callback> callback) {
        if (has(key)) return;
        if (const unsigned id = BasePlugin::instance()->dispatcher()->addKeypressMonitor(key, std::move(callback)))
            ids_.emplace(key, id);
    }
    bool has(VirtualKey key) const { return ids_.contains(key); }
    void clear() {
        for (const auto& [key, id] : ids_) BasePlugin::instance()->dispatcher()->removeKeypressMonitor(id);
        ids_.clear();
    }

private:
    std::map<VirtualKey, unsigned> ids_;
};

}  // namespace kel::plugin
