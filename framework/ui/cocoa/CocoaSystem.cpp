#include "framework/ui/cocoa/CocoaSystem.h"

#include "framework/host/values/TextConversion.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/Guarded.h"
#include "framework/plugin/SystemServices.h"
#include "framework/ui/cocoa/CocoaAlert.h"
#include "platform/interface/system/Application.h"
#include "platform/interface/system/Keyboard.h"
#include "platform/interface/system/RunLoop.h"

#include <thread>
#include <utility>

namespace kel::plugin {

namespace {

/// Listens on a thread that sleeps while the watch is paused, since drags come and go quickly. It hands keys over
/// without waiting: the main thread may be waiting for the end of this one.
class ListeningThread final : public KeyWatch {
public:
    ListeningThread() : thread_([this] { keyboard_.run(&ListeningThread::keyChanged); }) {}
    ~ListeningThread() override {
        keyboard_.stop();
        thread_.join();
    }

    void start() override { keyboard_.open(); }
    void pause() override { keyboard_.close(); }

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

}  // namespace

void CocoaSystem::close() { platform::cancelCalls(this); }

bool CocoaSystem::showMessage(const std::string& text) {
    const ai::UnicodeString message = stdStringToUString(text);
    return host::user()->messageAlert(&message) == error::none;
}

bool CocoaSystem::showError(const std::string& text) {
    const ai::UnicodeString message = stdStringToUString(text);
    return host::user()->errorAlert(&message) == error::none;
}

void CocoaSystem::showGenericError(const std::string& text) { showErrorDialog(text); }

AlertAnswer CocoaSystem::confirm(const std::string& text, AlertButton first, AlertButton second) {
    return ask(text, std::move(first), std::move(second), {});
}

AlertAnswer CocoaSystem::ask(const std::string& text, AlertButton first, AlertButton second, AlertButton third) {
    return __modalDialogAlert(text, std::move(first), std::move(second), std::move(third));
}

void CocoaSystem::beep() { platform::beep(); }

void CocoaSystem::schedule(std::unique_ptr<utils::Callback> callback, double seconds) {
    const auto run = [kept = std::shared_ptr(std::move(callback))] { runGuarded(*kept); };
    platform::callLater(seconds, run, this);
}

std::unique_ptr<KeyWatch> CocoaSystem::keyWatch() { return std::make_unique<ListeningThread>(); }

unsigned CocoaSystem::modifierKeysPressed() {
    const std::uint16_t held = platform::modifiersHeld();
    const auto bit = [held](std::uint16_t flag, unsigned key) { return held & flag ? key : 0; };
    return bit(modifier::shift, shiftPressed) | bit(modifier::option, optionPressed) |
           bit(modifier::control, controlPressed) | bit(modifier::command, commandPressed);
}

Size CocoaSystem::screenDimensions() {
    const auto screen = platform::mainScreenSize();
    return {screen.width, screen.height};
}

AIToolHandle CocoaSystem::addTool(AIAddToolData data, AIToolOptions options, const ToolIcons& icons) {
    data.normalIcon = icons.light;
    data.darkIcon = icons.dark;
    AIToolHandle tool = nullptr;
    host::tool()->addTool(BasePlugin::instance()->pluginRef(), data.title, &data, options, &tool);
    return tool;
}

bool CocoaSystem::drawImage(AIAnnotatorDrawer* drawer, short imageID, const Point& topLeft) {
    const auto png = BasePlugin::instance()->resourceData(pictureResource, imageID);
    if (png.empty()) return false;
    const AIPoint place = topLeft.toAIPoint();
    return host::annotatorDrawer()->png(drawer, png.data(), static_cast<std::uint32_t>(png.size()), &place) ==
           error::none;
}

}  // namespace kel::plugin
