#pragma once

#include "platform/host/windows/ControlWindow.h"

#include <map>

namespace platform::host {

/// All windows of the plug-in, whichever face they have.
struct Desktop {
    /// The windows are in the order in which they were made.
    std::vector<ControlWindow*> windows;
    /// This is null while a document is in front.
    ControlWindow* keyWindow = nullptr;
    /// The windows of the modal runs, the innermost last.
    std::vector<ControlWindow*> modalRuns;
    std::map<KeyMonitorRef, std::function<bool(const KeyEvent&)>> keyMonitors;
    /// The control that got the press, until the release; the one under the pointer.
    std::weak_ptr<Control> pressed, hovered;

    ControlWindow* modal() const { return modalRuns.empty() ? nullptr : modalRuns.back(); }
    /// Tells whether a control follows the mouse, which holds back what waits in the run loop.
    bool tracking() const;
    /// Tells whether a shown panel lies at that point of the screen.
    bool covers(CGPoint) const;

    bool needsDisplay() const;
    void display();
};

Desktop& desktop();

}  // namespace platform::host
