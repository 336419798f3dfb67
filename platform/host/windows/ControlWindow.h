#pragma once

#include "platform/host/windows/Control.h"
#include "platform/host/windows/FlyoutItem.h"

namespace platform::host {

/// A panel, the control bar or a dialog: controls from back to front, and a focus. A face derives from it.
class ControlWindow : public Handled<ControlWindow, struct ControlWindowObject*>,
                      public std::enable_shared_from_this<ControlWindow> {
public:
    enum class Kind { panel, bar, dialog, utility };
    static constexpr double titleBarHeight = 22;

    ControlWindow(Kind, std::shared_ptr<Control> content, double titleBar);
    virtual ~ControlWindow();

    const Kind kind;
    /// The part of the frame that lies above the content.
    const double titleBar;
    /// The host remembers by this name which panels were shown.
    std::string name;
    std::u16string title;
    /// This is the origin of the frame on the screen.
    CGPoint origin;
    /// The limits apply only to the user.
    CGSize minimum, maximum;
    /// An unset background is that of the theme.
    std::optional<SystemColour> background;
    /// The title of the push button that was pressed last.
    std::u16string lastButton;
    /// Setting this ends the window's modal run.
    bool runEnded = false;

    Control& content() const { return *content_; }
    CGSize size() const { return content_->frame.size; }
    CGRect frame() const { return {origin, {size().width, size().height + titleBar}}; }
    void centreOnScreen();
    bool visible() const { return visible_; }
    /// Takes it off the screen for good, without an event.
    void close();

    // Each of these tells the face when it changes anything.
    void show(bool);
    void resize(CGSize content);
    /// Resizes the window as if its corner were dragged, within the limits.
    void dragTo(CGSize content);

    /// Returns all controls except containers and hidden ones, from back to front.
    std::vector<std::shared_ptr<Control>> controls() const;
    /// Returns the frontmost control at a point of the content, which may be a container. Boxes let the mouse through.
    Control* controlAt(CGPoint) const;

    /// Returns null when the window itself has the focus.
    Control* focus() const { return focus_; }
    /// The control that has the focus loses it first. A field selects its whole text. Returns false when it is refused.
    bool setFocus(Control*);
    /// Counts the calls of `setFocus`, so that a face can tell whether an event handler has moved the focus.
    unsigned focusMoves() const { return focusMoves_; }
    void dropFocusInside(const Control&);
    /// The next enabled control that takes text, round the window; null when there is none.
    Control* fieldAfter(const Control&, bool backwards) const;

    void markContent() { marked_ = true; }
    bool needsDisplay() const { return visible_ && marked_; }
    /// Lets the plug-in draw the marked controls.
    void display();

    // The face
    virtual void keyDown(const KeyEvent&) = 0;
    virtual void visibilityChanged() {}
    virtual void sizeChanged() {}
    virtual std::vector<FlyoutItem> flyout() const { return {}; }
    virtual void chooseFlyout(const FlyoutItem&) {}

private:
    void resignFocus();

    std::shared_ptr<Control> content_;
    Control* focus_ = nullptr;
    unsigned focusMoves_ = 0;
    bool visible_ = false, marked_ = true;
};

}  // namespace platform::host
