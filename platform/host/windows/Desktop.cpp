/*
 * Answers questions about all the windows together and has the marked ones redrawn.
 */
#include "platform/host/windows/Desktop.h"

#include <algorithm>

namespace platform::host {

Desktop& desktop() {
    // Windows may end after the program's statics.
    static Desktop& desktop = *new Desktop;
    return desktop;
}

bool Desktop::tracking() const {
    // A control that was destroyed during the press ends the tracking, because the weak pointer
    // then yields null.
    const auto control = pressed.lock();
    return control && control->enabled && control->tracksMouse();
}

bool Desktop::covers(CGPoint screen) const {
    return std::ranges::any_of(windows, [screen](const ControlWindow* window) {
        return window->kind == ControlWindow::Kind::panel && window->visible() && contains(window->frame(), screen);
    });
}

bool Desktop::needsDisplay() const { return std::ranges::any_of(windows, &ControlWindow::needsDisplay); }

void Desktop::display() {
    // The windows are collected first because drawing may open or close some, which changes
    // `windows`; the shared pointers keep them alive.
    std::vector<std::shared_ptr<ControlWindow>> marked;
    for (ControlWindow* window : windows)
        if (window->needsDisplay()) marked.push_back(window->shared_from_this());
    for (const auto& window : marked) window->display();
}

}  // namespace platform::host
