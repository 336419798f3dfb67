#pragma once

#include "foundation/containers/Callback.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// Switches all alerts of the plug-in on or off, and returns the previous state. See `AlertsScope`.
bool setAlertsState(bool on);

// These show a modal alert with one button. While alerts are off they do nothing and return false.
bool showMessageDialog(const std::string& text);
bool showErrorDialog(const std::string& text);
void beep();

/// The button that closed a confirmation or a question. While alerts are off they answer `otherAnswer`, as a third
/// button does, and run no callback.
enum AlertAnswer : unsigned { otherAnswer = 1, secondButton = 2, firstButton = 3 };
/// The callback runs when its button is pressed. It may be null.
using AlertCallback = std::unique_ptr<utils::Callback>;

// Shows two buttons, by default OK and Cancel. Return presses the first. A button without a text is not shown.
AlertAnswer showConfirmDialog(const std::string& message, const std::string& first, AlertCallback onFirst,
                              const std::string& second, AlertCallback onSecond);
AlertAnswer showConfirmDialog(const std::string& message, const std::string& first, const std::string& second);
AlertAnswer showConfirmDialog(const std::string& message, AlertCallback onOK = {}, AlertCallback onCancel = {});

// Shows three buttons, by default Yes, No and Cancel.
AlertAnswer showQuestionDialog(const std::string& message, const std::string& first, AlertCallback onFirst,
                               const std::string& second, AlertCallback onSecond, const std::string& third,
                               AlertCallback onThird);
AlertAnswer showQuestionDialog(const std::string& message, const std::string& first, const std::string& second,
                               const std::string& third);
AlertAnswer showQuestionDialog(const std::string& message, AlertCallback onYes = {}, AlertCallback onNo = {},
                               AlertCallback onCancel = {});

/// Switches alerts on or off for as long as this object lives.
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
