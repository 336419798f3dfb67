#pragma once

#include "platform/host/windows/Control.h"

namespace platform::host {

/// A control as a `View` shows it to the plug-in.
class CocoaControl final : public Control {
public:
    CocoaControl(ViewKind kind, const CGRect& frame, platform::View& view) : Control(kind, frame), view(&view) {}

    /// The view is null once the plug-in has destroyed it.
    platform::View* view;
    ViewHandlers handlers;
    KeyEvent keyEquivalent;

    /// Calls a copy of the handler, which may replace the handler or destroy the view.
    template <class Result, class... Parameters, class... Arguments>
    Result tell(std::function<Result(Parameters...)> ViewHandlers::*handler, Arguments&&... arguments) {
        const auto held = shared_from_this();
        const auto copy = handlers.*handler;
        return copy ? copy(std::forward<Arguments>(arguments)...) : Result();
    }

    bool sendAction();
    void select(int index);
    bool performKeyEquivalent(const KeyEvent&);

    void mousePressed(const MouseEvent&) override;
    void mouseDragged(const MouseEvent& event) override { tell(&ViewHandlers::mouseDragged, event); }
    void mouseReleased(const MouseEvent&) override;
    void mouseMoved(const MouseEvent& event) override { tell(&ViewHandlers::mouseMoved, event); }
    void mouseCrossed(bool entered) override;
    void clicked() override;
    void slid() override { sendAction(); }
    void choose(int index) override;
    void focusGained() override { tell(&ViewHandlers::focusGained); }
    void focusLost() override;
    bool drawnByPlugin() const override { return handlers.draw || handlers.drawRow; }
    void draw(DisplayList&) override;
    bool isDefaultButton() const override { return keyEquivalent.characters == "\r"; }

private:
    void drawRows(DisplayList&);
};

/// Every control inside a view is a `CocoaControl`.
inline CocoaControl& asCocoa(Control& control) { return static_cast<CocoaControl&>(control); }

}  // namespace platform::host
