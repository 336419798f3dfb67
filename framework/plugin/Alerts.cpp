/*
 * Shows alerts through the system binding, behind one switch that the whole plug-in shares. The
 * short forms of the dialogs fill in button texts or empty callbacks and pass on to the full form,
 * which alone tests the switch and calls the binding.
 */
#include "framework/plugin/Alerts.h"

#include "framework/ui/SystemBinding.h"
#include "localisation/Localizer.h"

#include <utility>

namespace kel::plugin {

namespace {

// Alerts start switched on. AlertsScope saves and restores this value through setAlertsState().
bool __enableAlerts = true;

std::string buttonText(const char* key) { return Localizer::instance()->getLocalString(key); }

}  // namespace

// The exchange stores the new state and hands back the old one, which a caller needs to restore it
// later.
bool setAlertsState(bool on) { return std::exchange(__enableAlerts, on); }

// The switch is tested first, so the binding is not even asked for while alerts are off.
bool showMessageDialog(const std::string& text) { return __enableAlerts && systemBinding().showMessage(text); }

bool showErrorDialog(const std::string& text) { return __enableAlerts && systemBinding().showError(text); }

void beep() {
    if (__enableAlerts) systemBinding().beep();
}

AlertAnswer showConfirmDialog(const std::string& message, const std::string& first, AlertCallback onFirst,
                              const std::string& second, AlertCallback onSecond) {
    // The callbacks were passed by value, so returning here destroys them without running them.
    if (!__enableAlerts) return otherAnswer;
    return systemBinding().confirm(message, {first, std::move(onFirst)}, {second, std::move(onSecond)});
}

AlertAnswer showConfirmDialog(const std::string& message, const std::string& first, const std::string& second) {
    return showConfirmDialog(message, first, nullptr, second, nullptr);
}

AlertAnswer showConfirmDialog(const std::string& message, AlertCallback onOK, AlertCallback onCancel) {
    // The button texts are looked up at each call, by keys that BasePlugin::addLocalizedStrings()
    // registers.
    return showConfirmDialog(message, buttonText("OKBtnTextKey"), std::move(onOK), buttonText("CancelBtnTextKey"),
                             std::move(onCancel));
}

AlertAnswer showQuestionDialog(const std::string& message, const std::string& first, AlertCallback onFirst,
                               const std::string& second, AlertCallback onSecond, const std::string& third,
                               AlertCallback onThird) {
    if (!__enableAlerts) return otherAnswer;
    // Ownership of all three callbacks moves to the binding, together with their texts.
    return systemBinding().ask(message, {first, std::move(onFirst)}, {second, std::move(onSecond)},
                               {third, std::move(onThird)});
}

AlertAnswer showQuestionDialog(const std::string& message, const std::string& first, const std::string& second,
                               const std::string& third) {
    return showQuestionDialog(message, first, nullptr, second, nullptr, third, nullptr);
}

AlertAnswer showQuestionDialog(const std::string& message, AlertCallback onYes, AlertCallback onNo,
                               AlertCallback onCancel) {
    return showQuestionDialog(message, buttonText("YesBtnTextKey"), std::move(onYes), buttonText("NoBtnTextKey"),
                              std::move(onNo), buttonText("CancelBtnTextKey"), std::move(onCancel));
}

}  // namespace kel::plugin
