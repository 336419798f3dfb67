#pragma once

#include "framework/ui/WidgetContainer.h"

#include <memory>

namespace kel::plugin {

class HostWindowPeer;

/// What panels and the control bar share: a window that the host keeps, and shows or hides.
class HostWindow : public WidgetContainer {
public:
    ~HostWindow() override;

    virtual void show();
    virtual void hide();
    bool visible() const { return window_ && window_->visible(); }
    void setVisible(bool on) { on ? show() : hide(); }
    void toggleVisibility() { setVisible(!visible()); }

    void addWidget(Widget*) override;
    void removeWidget(Widget* widget) override { window_->removeWidget(widget); }
    const WidgetList& widgetList() const override { return window_->widgetList(); }
    void update() const { window_->update(); }
    void endEditing() { window_->endEditing(); }
    void adjustBrightness() { window_->adjustBrightness(); }

protected:
    HostWindow();

    void open(Window::Type, std::unique_ptr<HostWindowPeer>);
    /// Subclasses call this from their destructors, because the host may still call them while the window is being
    /// destroyed.
    void close();
    HostWindowPeer& hostPeer() const { return *peer_; }

private:
    std::unique_ptr<HostWindowPeer> peer_;
    std::unique_ptr<Window> window_;
};

}  // namespace kel::plugin
