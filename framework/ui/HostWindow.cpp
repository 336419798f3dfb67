#include "framework/ui/HostWindow.h"

#include "framework/ui/Peer.h"

namespace kel::plugin {

HostWindow::HostWindow() = default;
HostWindow::~HostWindow() = default;

void HostWindow::open(Window::Type type, std::unique_ptr<HostWindowPeer> peer) {
    peer_ = std::move(peer);
    window_ = std::make_unique<Window>(type, *peer_);
}

void HostWindow::close() {
    window_.reset();
    peer_.reset();
}

void HostWindow::show() { peer_->show(); }
void HostWindow::hide() { peer_->hide(); }

void HostWindow::addWidget(Widget* widget) {
    if (widget && widget->window() != window_.get()) window_->addWidget(widget);
}

}  // namespace kel::plugin
