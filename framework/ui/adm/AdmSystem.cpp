/*
 * Gives the plug-in its alerts, delayed callbacks, keyboard state, screen size and tool pictures
 * through the dialog manager. `open` makes a hidden dialog, `schedule` hangs timers on it, and
 * `close` aborts those still waiting. Outside that span `schedule` drops its callback. A callback
 * is owned by a map under its timer until the timer fires or `close` empties the map.
 */
#include "framework/ui/adm/AdmSystem.h"

#include "framework/plugin/Guarded.h"
#include "framework/plugin/SystemServices.h"
#include "framework/ui/adm/AdmSuites.h"
#include "framework/ui/adm/KeyPolling.h"

#include <algorithm>
#include <limits>
#include <map>
#include <utility>

namespace kel::plugin {

using adm::toUnits;
using host::admBasic;
using host::admDialog;

namespace {

/// Never shown; it carries the timers.
ADMDialogRef __utilityDialog = nullptr;
std::map<ADMTimerRef, std::unique_ptr<utils::Callback>> __timerCallbacksADM;

// Runs one callback, once. The timer is aborted and its entry taken out of the map first, so the
// callback may itself schedule another. The extracted entry keeps the callback alive until the
// function returns.
bool __timerOKProcADM(ADMDialogRef dialog, ADMTimerRef timer) {
    // After `close` the hidden dialog is null, so a late timer is turned away here.
    if (dialog != __utilityDialog) return false;
    admDialog()->abortTimer(dialog, timer);
    const auto filed = __timerCallbacksADM.extract(timer);
    if (!filed) return false;
    runGuarded(*filed.mapped());
    return true;
}

// Has nothing to free, since the map owns the callbacks.
void __timerCancelProcADM(ADMDialogRef, ADMTimerRef, std::int32_t) {}

// Shows an alert and turns the host's answer into the button pressed: default is the first, cancel
// the second. The button's callback, if it has one, runs before the answer is returned.
AlertAnswer runQuestion(const Operation<const char16_t*, ADMAnswer*>& alert, const std::string& text,
                        const AlertButton& first, const AlertButton& second, const AlertButton& third) {
    // The host takes the texts in another order than the parameters: second, third, first.
    admBasic()->setButtonTexts(toUnits(second.text).c_str(), toUnits(third.text).c_str(), toUnits(first.text).c_str());
    // Keeps its value if the alert fails to write an answer. The result is then `otherAnswer`, and
    // no callback runs.
    ADMAnswer answer = kADMNoAnswer;
    alert(toUnits(text).c_str(), &answer);
    const auto press = [](const AlertButton& button, AlertAnswer result) {
        if (button.callback) button.callback->execute();
        return result;
    };
    if (answer == kADMDefaultAnswer) return press(first, firstButton);
    if (answer == kADMCancelPosition) return press(second, secondButton);
    // Both outcomes return `otherAnswer`; only a press of the third button runs its callback.
    return answer == kADMThirdAnswer ? press(third, otherAnswer) : otherAnswer;
}

/// 0 when there is no such picture.
std::int32_t toolIcon(short resource) {
    const ADMIconRef icon = adm::makeIcon(resource);
    return icon ? adm::ask<std::int32_t>(host::admIcon()->number, icon) : 0;
}

}  // namespace

void AdmSystem::open(SPPluginRef plugin, const std::string& pluginName) {
    // The alerts have to be at hand when something goes wrong later.
    admBasic();
    const std::string name = pluginName + " UTIL DLOG";
    __utilityDialog =
        adm::ask<ADMDialogRef>(admDialog()->create, plugin, name.c_str(), 0, kADMUtilityStyle, nullptr, nullptr, 0);
    // When the host refuses the dialog the pointer stays null, and `schedule` tests for that.
    if (__utilityDialog) admDialog()->show(__utilityDialog, false);
}

// The dialog pointer and the map are emptied before the first timer is aborted, so a timer
// procedure that runs meanwhile finds nothing to do. The callbacks are destroyed without having
// run once the loop ends.
void AdmSystem::close() {
    const ADMDialogRef dialog = std::exchange(__utilityDialog, nullptr);
    for (const auto& [timer, callback] : std::exchange(__timerCallbacksADM, {})) admDialog()->abortTimer(dialog, timer);
}

// Alerts

bool AdmSystem::showMessage(const std::string& text) {
    return admBasic()->messageAlert(toUnits(text).c_str()) == error::none;
}

bool AdmSystem::showError(const std::string& text) {
    return admBasic()->errorAlert(toUnits(text).c_str()) == error::none;
}

void AdmSystem::showGenericError(const std::string& text) {
    // Uses the suite if it has been acquired already. Otherwise an older version of it is acquired
    // just for this message, and if that fails too nothing is shown. The text goes out as plain
    // bytes, without conversion to UTF-16.
    if (__kelplugin_sADMBasic) return void(admBasic()->plainErrorAlert(text.c_str()));
    const ADMBasicSuite2* oldest = nullptr;
    __Suite<ADMBasicSuite2> holder(ADMBasicSuite2::id.name, ADMBasicSuite2::id.versionFor(15), &oldest);
    if (holder.acquire()) oldest->plainErrorAlert(text.c_str());
}

AlertAnswer AdmSystem::confirm(const std::string& text, AlertButton first, AlertButton second) {
    // The empty third button has no callback to run.
    return runQuestion(admBasic()->yesNoAlert, text, first, second, {});
}

AlertAnswer AdmSystem::ask(const std::string& text, AlertButton first, AlertButton second, AlertButton third) {
    return runQuestion(admBasic()->questionAlert, text, first, second, third);
}

void AdmSystem::beep() { admBasic()->beep(); }

void AdmSystem::schedule(std::unique_ptr<utils::Callback> callback, double seconds) {
    if (!__utilityDialog) return;
    constexpr double longest = std::numeric_limits<std::uint32_t>::max();
    // Converting a double beyond the range of the integer is undefined, so the delay is capped at
    // 4294967295 milliseconds, nearly 50 days. Fractions are cut off: 0.0015 seconds become 1
    // millisecond. The delay must not be negative.
    const auto milliseconds = static_cast<std::uint32_t>(std::min(longest, seconds * 1000));
    const auto timer = adm::ask<ADMTimerRef>(admDialog()->createTimer, __utilityDialog, milliseconds, 0u,
                                             __timerOKProcADM, __timerCancelProcADM, 0);
    if (timer) __timerCallbacksADM[timer] = std::move(callback);
}

// Keyboard and screen

std::unique_ptr<KeyWatch> AdmSystem::keyWatch() { return std::make_unique<adm::KeyPolling>(); }

unsigned AdmSystem::modifierKeysPressed() {
    // One call fetches the state of the whole keyboard. If it fails the state stays empty and
    // reads as no keys held.
    const auto keys = adm::ask<ADMKeyboardState>(host::admTracker()->keyboardState);
    const auto bit = [&keys](ADMKeyCode code, unsigned key) { return keys.held[code] ? key : 0; };
    return bit(kADMShiftKey, shiftPressed) | bit(kADMOptionKey, optionPressed) | bit(kADMControlKey, controlPressed) |
           bit(kADMCommandKey, commandPressed);
}

Size AdmSystem::screenDimensions() {
    constexpr ADMPoint onMainScreen;
    const auto screen = adm::ask<ADMRect>(admBasic()->screenRectangle, &onMainScreen);
    // Right and bottom equal width and height as long as the rectangle starts at 0, 0.
    return {double(screen.right), double(screen.bottom)};
}

// Icons

AIToolHandle AdmSystem::addTool(AIAddToolData data, AIToolOptions options, const ToolIcons& icons) {
    // The data came by value, so the caller's copy keeps its own icon.
    data.normalIcon = toolIcon(icons.light);
    const auto tool = adm::ask<AIToolHandle>(host::tool()->addTool, runningPlugin, data.title, &data, options);
    if (tool) host::tool()->setRolloverIcon(tool, toolIcon(icons.rollover));
    return tool;
}

bool AdmSystem::drawImage(AIAnnotatorDrawer* drawer, short imageID, const Point& topLeft) {
    const ADMIconRef icon = adm::makeIcon(imageID);
    if (!icon) return false;
    const AIPoint place = topLeft.toAIPoint();
    // The result is kept first so that the icon is destroyed whether or not the drawing worked.
    const bool drawn = host::annotatorDrawer()->icon(drawer, icon, &place) == error::none;
    host::admIcon()->destroy(icon);
    return drawn;
}

}  // namespace kel::plugin
