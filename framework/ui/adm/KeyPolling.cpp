#include "framework/ui/adm/KeyPolling.h"

#include "foundation/text/Strings.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/registrations/Timer.h"
#include "framework/ui/adm/AdmSuites.h"
#include "platform/interface/system/Application.h"

#include <iterator>

namespace kel::plugin::adm {

namespace {

/// Codes that follow one another, whose keys step by 10.
struct CodeRun {
    int firstCode, lastCode;
    VirtualKey firstKey;
};

using enum VirtualKey;

constexpr CodeRun codeRuns[] = {
    {4, 7, home},
    {8, 8, backspace},
    {9, 9, tab},
    {13, 13, enter},
    {14, 25, f1},
    {26, 26, clear},
    {27, 27, escape},
    {28, 29, left},
    {30, 31, up},
    {' ', ' ', space},
    {'\'', '\'', quote},
    {',', ',', comma},
    {'-', '-', minus},
    {'.', '.', period},
    {'/', '/', slash},
    {'0', '9', digit0},
    {';', ';', semicolon},
    {'=', '=', equals},
    {'A', 'Z', a},
    {'[', '[', leftBracket},
    {'\\', '\\', backslash},
    {']', ']', rightBracket},
    {'`', '`', grave},
    {127, 127, forwardDelete},
    {224, 233, keypad0},
    {235, 235, keypadMultiply},
    {236, 236, keypadMinus},
    {237, 237, keypadPlus},
    {238, 238, keypadDivide},
    {239, 239, keypadPoint},
    {kADMCommandKey, kADMCommandKey, command},
    {kADMShiftKey, 242, shift},
    {kADMOptionKey, kADMControlKey, option},
    {245, 248, VirtualKey{620}},  // F13 to F16
    {249, 249, help},
};

Dispatcher& dispatcher() { return *BasePlugin::instance()->dispatcher(); }

void __keypressMonitorADM() {
    if (!platform::applicationActive()) return;
    const auto keyboard = ask<ADMKeyboardState>(host::admTracker()->keyboardState);
    for (int code = 0; code < std::ssize(keyboard.held); ++code)
        if (const VirtualKey key = keyboard.held[code] ? __enumVirtKeyForPlatVirtKey(code) : none; key != none)
            dispatcher().keyDown(key);
}

}  // namespace

VirtualKey __enumVirtKeyForPlatVirtKey(int code) {
    for (const CodeRun& run : codeRuns)
        if (code >= run.firstCode && code <= run.lastCode)
            return VirtualKey{static_cast<int>(run.firstKey) + 10 * (code - run.firstCode)};
    return none;
}

KeyPolling::KeyPolling()
    : timerName_("__KEL_PLUGIN_KEYPRESS_TIMER_" +
                 utils::stringReplaceAll(BasePlugin::instance()->pluginName(), " ", "_")) {
    constexpr double period = 0.02;
    dispatcher().registerTimer(
        std::make_unique<Timer>(timerName_, period, utils::callback([] { __keypressMonitorADM(); })));
}

void KeyPolling::start() {
    if (const Timer* timer = dispatcher().timer(timerName_)) timer->activate();
}

void KeyPolling::pause() {
    if (const Timer* timer = dispatcher().timer(timerName_)) timer->deactivate();
}

}  // namespace kel::plugin::adm
