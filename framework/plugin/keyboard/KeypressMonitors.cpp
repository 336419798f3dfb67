#include "framework/plugin/keyboard/KeypressMonitors.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/BasePlugin.h"
#include "platform/interface/system/Application.h"
#include "platform/interface/system/Keyboard.h"
#include "platform/interface/system/RunLoop.h"

#include <thread>

namespace kel::plugin {

/// Hands keys over to the main thread without waiting for it: the main thread may be waiting for the end of this one.
class KeypressMonitors::Listener {
public:
    Listener() : thread_([this] { keyboard_.run(&Listener::keyChanged); }) {}
    ~Listener() {
        keyboard_.stop();
        thread_.join();
    }

    void start() { keyboard_.open(); }
    void pause() { keyboard_.close(); }

private:
    static void keyChanged(const platform::KeyChange& change) {
        constexpr int keyboardPage = 7, down = 1;
        if (change.usagePage != keyboardPage || change.value != down || !platform::applicationActive()) return;
        const VirtualKey key = __enumVirtKeyForPlatVirtKey(change.usage);
        if (key == VirtualKey::none) return;
        platform::callOnMainThread(
            [key] {
                if (BasePlugin* plugin = BasePlugin::instance()) plugin->dispatcher()->keyDown(key);
            },
            false);
    }

    platform::KeyboardMonitor keyboard_;
    std::thread thread_;
};

KeypressMonitors::KeypressMonitors() = default;
KeypressMonitors::~KeypressMonitors() = default;

unsigned KeypressMonitors::add(VirtualKey key, std::unique_ptr<utils::Callback> callback) {
    static unsigned lastID = 0;
    if (!callback || monitors_.contains(key)) return 0;
    if (!listener_) listener_ = std::make_unique<Listener>();
    if (monitors_.empty()) listener_->start();
    monitors_.emplace(key, Monitor{++lastID, std::move(callback)});
    return lastID;
}

void KeypressMonitors::remove(unsigned id) {
    std::erase_if(monitors_, [id](const auto& entry) { return entry.second.id == id; });
    if (monitors_.empty() && listener_) listener_->pause();
}

void KeypressMonitors::keyDown(VirtualKey key) const {
    const auto found = monitors_.find(key);
    if (found == monitors_.end()) return;
    const std::unique_ptr<utils::Callback> callback = found->second.callback->clone();
    const ContextScope context;
    callback->execute();
}

}  // namespace kel::plugin
