#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/windows/DisplayList.h"
#include "platform/interface/system/Views.h"

#include <deque>

namespace platform::host {

/// A control of the one tree that both Cocoa and the dialog manager show. It holds what the user sees and changes; a
/// face derives from it and turns what the user does into its own events.
///
/// Whoever calls an event holds the control, since the plug-in may give it up in any of them.
class Control : public Handled<Control, struct ControlObject*>, public std::enable_shared_from_this<Control> {
public:
    Control(ViewKind, const CGRect& frame);
    virtual ~Control();

    const ViewKind kind;
    /// In the coordinates of the parent.
    CGRect frame;
    std::u16string text, tip;
    SystemFont font;
    TextAlignment alignment = TextAlignment::left;
    /// None: as suits the window's background.
    std::optional<SystemColour> textColour, background;
    ImageRef image;
    bool enabled = true, hidden = false, editable = true, selectable = true;
    ButtonState state = ButtonState::off;
    /// Of a slider, from 0 to 1.
    double value = 0;
    std::deque<ViewItem> items;
    int selected = -1;
    TextSelection selection;
    /// Limits typing alone.
    std::size_t maximumLength = std::u16string::npos;

    CGRect bounds() const { return {{}, frame.size}; }
    bool takesText() const;
    bool hasItems() const;
    /// Whether it follows the mouse from the press to the release by itself.
    bool tracksMouse() const;

    // The tree
    Control* parent() const { return parent_; }
    /// From back to front.
    const std::vector<Control*>& children() const { return children_; }
    /// Puts it in front.
    void add(Control& child);
    /// Leaves the parent; a focus at or below it is dropped without an event.
    void detach();
    bool isInside(const Control& ancestor) const;
    ControlWindow* window() const;
    CGRect frameInWindow() const;
    bool hasFocus() const;

    // What the user changes
    /// A running edit goes on behind the new text.
    void setText(std::u16string);
    void replaceSelection(std::u16string_view);
    /// What the key inserts, nothing for Backspace; none where it does not change the text.
    std::optional<std::u16string> insertionFor(const KeyEvent&) const;
    /// Answers whether the text changed.
    bool type(std::u16string_view insertion);
    /// Moves the knob of a slider; answers whether its value changed.
    bool slideTo(double x);
    /// Switches a check box or radio button, as a click does.
    void switchState();
    CGRect rowFrame(std::size_t row) const;
    /// -1 below the last one.
    int rowAt(CGPoint) const;

    // Drawing
    void mark();
    bool marked() const { return marked_; }
    /// Lets the face draw it anew.
    void display();
    /// What was drawn last.
    const std::vector<DrawingStep>& drawing() const { return drawing_; }

    // The face. Points are in the control's own coordinates.
    /// Before the control answers to the press, also when it is disabled.
    virtual void mousePressed(const MouseEvent&) {}
    virtual void mouseDragged(const MouseEvent&) {}
    /// After the control has answered to the release.
    virtual void mouseReleased(const MouseEvent&) {}
    virtual void mouseMoved(const MouseEvent&) {}
    virtual void mouseCrossed(bool /*entered*/) {}
    /// The mouse was released inside; the new state is in place.
    virtual void clicked() {}
    virtual void slid() {}
    /// The user picks an item, -1 for none; the face puts it in place.
    virtual void choose(int index) { selected = index; }
    virtual void focusGained() {}
    virtual void focusLost() {}
    /// Whether the plug-in takes part in drawing it.
    virtual bool drawnByPlugin() const { return false; }
    virtual void draw(DisplayList&);
    virtual bool isDefaultButton() const { return false; }

private:
    friend class ControlWindow;

    Control* parent_ = nullptr;
    std::vector<Control*> children_;
    /// Of the content alone.
    ControlWindow* window_ = nullptr;
    bool marked_ = true;
    std::vector<DrawingStep> drawing_;
};

}  // namespace platform::host
