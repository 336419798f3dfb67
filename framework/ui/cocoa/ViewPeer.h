#pragma once

#include "framework/ui/ModifierKey.h"
#include "framework/ui/Peer.h"
#include "platform/interface/system/Views.h"

namespace kel::plugin::cocoa {

ModifierKey modifierKeys(std::uint32_t flags);

/// Shows a widget in one native view, which exists as long as the peer does.
class ViewPeer : public Peer {
public:
    void* platformWidget() override { return &view_; }
    void attach(Window&) override;
    void raise() override;
    void detach() override { view_.removeFromSuperview(); }
    void cutOff() override;
    void push(Aspect) override;
    void redraw() override { view_.setNeedsDisplay(); }
    bool hasFocus() const override { return view_.isFirstResponder(); }
    void focus() override;
    void blur() override { view_.clearFirstResponder(); }

protected:
    ViewPeer(Widget&, platform::ViewKind);

    bool live() const { return live_; }
    bool inDialog() const;
    /// Returns the background colour of the window that the widget is in.
    const platform::SystemColour& background() const;
    /// Only text widgets have an alignment.
    platform::TextAlignment alignment() const;

    /// Makes a handler for the system to call. It runs in an event scope, and does nothing once the peer is cut off.
    template <class Function>
    auto event(Function function) {
        return [this, function](auto&&... arguments) {
            using Answer = decltype(function(arguments...));
            if (!live_) return Answer();
            const EventScope scope;
            return function(arguments...);
        };
    }
    /// Clicks the widget once the system has done with the press.
    void clickLater(double delay, unsigned modes);
    /// Makes a control that tracks the mouse itself take the focus at the press, so that a field that is being edited
    /// reports before the control changes.
    void focusOnPress();

    platform::View view_;

private:
    void showFont();
    void showImage();

    bool live_ = true;
};

template <class PeerKind, class WidgetKind>
std::unique_ptr<Peer> makePeer(Widget& widget) {
    return std::make_unique<PeerKind>(dynamic_cast<WidgetKind&>(widget));
}

// These make the peer for each kind of widget.
std::unique_ptr<Peer> boxPeer(Widget&);
std::unique_ptr<Peer> buttonPeer(Widget&);
std::unique_ptr<Peer> checkboxPeer(Widget&);
std::unique_ptr<Peer> colorWellPeer(Widget&);
std::unique_ptr<Peer> comboBoxPeer(Widget&);
std::unique_ptr<Peer> customWidgetPeer(Widget&);
std::unique_ptr<Peer> labelPeer(Widget&);
std::unique_ptr<Peer> listViewPeer(Widget&);
std::unique_ptr<Peer> popupMenuPeer(Widget&);
std::unique_ptr<Peer> radioButtonPeer(Widget&);
std::unique_ptr<Peer> sliderPeer(Widget&);
std::unique_ptr<Peer> textFieldPeer(Widget&);
std::unique_ptr<Peer> textViewPeer(Widget&);

}  // namespace kel::plugin::cocoa
