#include "framework/plugin/Alerts.h"

#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/TextConversion.h"
#include "platform/interface/system/Application.h"

#include <utility>

namespace kel::plugin {

namespace {
bool __enableAlerts = true;
}

bool setAlertsState(bool on) { return std::exchange(__enableAlerts, on); }

bool showMessageDialog(const std::string& text) {
    const ai::UnicodeString message = stdStringToUString(text);
    return __enableAlerts && host::user()->messageAlert(&message) == error::none;
}

bool showErrorDialog(const std::string& text) {
    const ai::UnicodeString message = stdStringToUString(text);
    return __enableAlerts && host::user()->errorAlert(&message) == error::none;
}

void beep() {
    if (__enableAlerts) platform::beep();
}

}  // namespace kel::plugin
