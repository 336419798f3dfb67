#pragma once

#include <string>

namespace kel::plugin {

/// Switches all alerts of the plug-in on or off, and answers what they were. See AlertsScope.
bool setAlertsState(bool on);

// Modal, with one button. While alerts are off they do nothing, and answer false.
bool showMessageDialog(const std::string& text);
bool showErrorDialog(const std::string& text);
void beep();

/// Alerts are on or off as long as it lives.
class AlertsScope {
public:
    explicit AlertsScope(bool on) : before_(setAlertsState(on)) {}
    ~AlertsScope() { setAlertsState(before_); }
    AlertsScope(const AlertsScope&) = delete;
    AlertsScope& operator=(const AlertsScope&) = delete;

private:
    bool before_;
};

}  // namespace kel::plugin
