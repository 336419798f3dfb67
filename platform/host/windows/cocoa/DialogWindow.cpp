/*
 * Wraps one host window around a content view and passes calls on to it. The view is built before
 * the window that takes it, and the destructor closes the window while the view still exists.
 */
#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/cocoa/CocoaWindow.h"

namespace platform {

DialogWindow::DialogWindow(CGSize content) : content_(ViewKind::container, {{}, content}) {
    window_ = std::make_shared<host::CocoaWindow>(host::ControlWindow::Kind::dialog, content_);
}

DialogWindow::~DialogWindow() { window_->close(); }

View& DialogWindow::contentView() { return content_; }
std::string DialogWindow::title() const { return host::toBytes(window_->title); }
void DialogWindow::setTitle(const std::string& title) { window_->title = host::toUnits(title); }
void DialogWindow::setBackgroundColour(const SystemColour& colour) { window_->background = colour; }
CGRect DialogWindow::frame() const { return window_->frame(); }

void DialogWindow::setFrame(const CGRect& frame) {
    window_->origin = frame.origin;
    // The frame counts the title bar, but resize takes the height without it: 222 with a bar of 22
    // gives 200.
    window_->resize({frame.size.width, frame.size.height - window_->titleBar});
}

void DialogWindow::center() { window_->centreOnScreen(); }

void DialogWindow::makeKeyAndOrderFront() {
    // Showing comes first because makeWindowKey ignores a window that is not visible.
    window_->show(true);
    content_.makeWindowKey();
}

void DialogWindow::orderOut() { window_->show(false); }

void DialogWindow::runModal() {
    // An endModal from an earlier run leaves this flag set, so it is cleared before each run.
    window_->runEnded = false;
    host::Host::running().dialogs().runModal(*window_, "dialog");
}

void DialogWindow::endModal() { window_->runEnded = true; }

}  // namespace platform
