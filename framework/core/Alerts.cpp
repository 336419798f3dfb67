/*
 * Shows messages and errors through the host, unless one switch shared by both is off.
 */
#include "framework/core/Alerts.h"

#include "framework/core/suites/HostSuites.h"
#include "framework/core/values/TextConversion.h"

#include <utility>

namespace kel::plugin {

namespace {
bool __enableAlerts = true;
}

// Returns the former state, so that a caller can turn alerts off for a while and then restore it.
bool setAlertsState(bool on) { return std::exchange(__enableAlerts, on); }

void showMessageDialog(const std::string& text) {
    const ai::UnicodeString message = stdStringToUString(text);
    if (__enableAlerts) host::user()->messageAlert(&message);
}

void showErrorDialog(const std::string& text) {
    const ai::UnicodeString message = stdStringToUString(text);
    if (__enableAlerts) host::user()->errorAlert(&message);
}

}  // namespace kel::plugin
