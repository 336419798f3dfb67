#pragma once

#include "foundation/containers/Callback.h"
#include "framework/plugin/keyboard/VirtualKey.h"

#include <map>
#include <memory>

namespace kel::plugin {

class KeyWatch;

/// Calls back when a single key goes down while the host is the active application, whatever has the focus. The
/// keyboard is watched as long as there is any monitor. Main thread only.
class KeypressMonitors {
public:
    KeypressMonitors();
    ~KeypressMonitors();
    KeypressMonitors(const KeypressMonitors&) = delete;
    KeypressMonitors& operator=(const KeypressMonitors&) = delete;

    /// Returns the monitor's identifier, or 0 when there is no callback or the key is taken.
    unsigned add(VirtualKey, std::unique_ptr<utils::Callback>);
    void remove(unsigned id);
    bool find(VirtualKey, unsigned& id, utils::Callback*& callback) const;
    /// Runs what is registered for the key, which may remove itself.
    void keyDown(VirtualKey) const;

private:
    struct Monitor {
        unsigned id;
        std::unique_ptr<utils::Callback> callback;
    };

    std::map<VirtualKey, Monitor> monitors_;
    std::unique_ptr<KeyWatch> watch_;
};

}  // namespace kel::plugin
