#pragma once

#include "platform/host/windows/ControlWindow.h"

namespace platform::host {

class CocoaControl;

/// A window that is filled by a `View`. It routes keys as Cocoa does.
class CocoaWindow : public ControlWindow {
public:
    CocoaWindow(Kind, platform::View& content);

    void keyDown(const KeyEvent&) override;

private:
    bool offerKeyEquivalent(const KeyEvent&);
    /// Returns whether the control took the key.
    bool typeInto(CocoaControl&, const KeyEvent&);
    void runCommand(CocoaControl& field, EditCommand);
};

}  // namespace platform::host
