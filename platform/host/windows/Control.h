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
    /// The frame is in the coordinates of the parent.
    CGRect frame;
    std::u16string text, tip;
    SystemFont font;
    TextAlignment alignment = TextAlignment::left;
    /// An unset colour is chosen to suit the window's background.
    std::optional<SystemColour> textColour, background;
    ImageRef image;
    bool enabled = true, hidden = false, editable = true, selectable = true;
    ButtonState state = ButtonState::off;
    /// A slider's value runs from 0 to 1.
    double value = 0;
    std::deque<ViewItem> items;
    int selected = -1;
    TextSelection selection;
    /// The limit applies to typing only.
    std::size_t maximumLength = std::u16string::npos;

    CGRect bounds() const { return {{}, frame.size}; }
    bool takesText() const;
    bool hasItems() const;
    /// Tells whether it follows the mouse from the press to the release by itself.
    bool tracksMouse() const;

    // The tree
    Control* parent() const { return parent_; }
    /// The children are ordered from back to front.
    const std::vector<Control*>& children() const { return children_; }
    /// The child goes in front of the others.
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
    /// Returns what the key inserts: an empty text for Backspace, and nothing for a key that does not change the text.
    std::optional<std::u16string> insertionFor(const KeyEvent&) const;
    /// Returns whether the text changed.
    bool type(std::u16string_view insertion);
    /// Moves the knob of a slider; returns whether its value changed.
    bool slideTo(double x);
    /// Switches a check box or radio button, as a click does.
    void switchState();
    CGRect rowFrame(std::size_t row) const;
    /// Returns -1 below the last row.
    int rowAt(CGPoint) const;

    // Drawing
    void mark();
    bool marked() const { return marked_; }
    /// Lets the face draw the control anew.
    void display();
    /// What was drawn last.
    const std::vector<DrawingStep>& drawing() const { return drawing_; }

    // The face. Points are in the control's own coordinates.
    /// This is called before the control responds to the press, even when it is disabled.
    virtual void mousePressed(const MouseEvent&) {}
    virtual void mouseDragged(const MouseEvent&) {}
    /// This is called after the control has responded to the release.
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
    /// Tells whether the plug-in takes part in drawing it.
    virtual bool drawnByPlugin() const { return false; }
    virtual void draw(DisplayList&);
    virtual bool isDefaultButton() const { return false; }

private:
    friend class ControlWindow;

    Control* parent_ = nullptr;
    std::vector<Control*> children_;
    /// Only a window's content control has this set.
    ControlWindow* window_ = nullptr;
    bool marked_ = true;
    std::vector<DrawingStep> drawing_;
};

}  // namespace platform::host
