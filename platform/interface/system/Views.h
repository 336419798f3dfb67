#pragma once

// The system's views, controls and modal windows, all for the main thread only. Positions are points, y down; texts are
// UTF-8 (other bytes are read as Mac Roman), and ranges in them count UTF-16 units.

#include "platform/interface/system/Graphics.h"

#include <functional>
#include <optional>
#include <vector>

namespace platform {

namespace host {
class Control;
class ControlWindow;
}  // namespace host

enum EventFlag : std::uint32_t {
    kShiftFlag = 1 << 17,
    kControlFlag = 1 << 18,
    kOptionFlag = 1 << 19,
    kCommandFlag = 1 << 20
};

struct MouseEvent {
    /// The point is in the view's own coordinates.
    CGPoint point;
    std::uint32_t flags = 0;
    bool rightButton = false;
};

struct KeyEvent {
    /// Return "\r", keypad Enter "\x03", Tab "\t", Shift-Tab "\x19", Escape "\x1B", Backspace "\x7F".
    std::string characters;
    std::uint32_t flags = 0;
};

/// A key monitor sees every key that goes down in a window of the application, before it is delivered. Returning false
/// swallows the key.
using KeyMonitorRef = std::uint64_t;
PLATFORM_API KeyMonitorRef addKeyMonitor(std::function<bool(const KeyEvent&)>);
/// A monitor may be removed from inside its own handler. A reference of 0 is ignored.
PLATFORM_API void removeKeyMonitor(KeyMonitorRef);

enum class ViewKind {
    container,
    box,
    label,
    image,
    button,
    checkbox,
    radioButton,
    colourWell,
    slider,
    textField,
    textView,
    popup,
    comboBox,
    list,
    custom
};

enum class ButtonState { mixed = -1, off = 0, on = 1 };
enum class EditCommand { insertNewline, insertTab, insertBacktab };

struct TextSelection {
    std::size_t start = 0, length = 0;
};

/// A row of a popup, a combo box or a list.
struct ViewItem {
    std::string title = {};
    bool enabled = true, separator = false;
};

/// The handlers through which a view reports to its owner. Any may be empty, and any may destroy the view. Setters
/// never call them, except `selectionChanged`; moving the focus and removing a view that is being edited do.
struct ViewHandlers {
    /// The user pressed a button or a colour well, moved a slider (for every change), chose from a popup (also the same
    /// item again) or clicked in a list (also below the last row). The new state or value is in place.
    std::function<void()> action;

    /// A view hears of the press before it responds. Buttons, colour wells, sliders, popups and lists then track the
    /// mouse themselves; disabled ones hear nothing. No click moves the focus, but one into a text field, combo box or
    /// text view.
    std::function<void(const MouseEvent&)> mouseDown;
    /// These events go to the view that got the press, unless it tracks the mouse itself.
    std::function<void(const MouseEvent&)> mouseDragged, mouseUp;
    /// This is called while no button is down.
    std::function<void(const MouseEvent&)> mouseMoved;
    std::function<void()> mouseEntered, mouseExited;

    /// Escape, keys with Command and keys that nobody took are offered to all views of the window, from back to front.
    /// True takes the key; after false a button still answers to its key equivalent.
    std::function<bool(const KeyEvent&)> keyEquivalent;
    std::function<void()> focusGained, focusLost;

    /// Return, Tab and Shift-Tab in a text field or combo box. After false Tab ends the edit and moves to the next
    /// field; Return ends it and then, unless the focus has been moved, presses the default button or starts a new
    /// edit.
    std::function<bool(EditCommand)> command;
    /// This is called before the user changes the text, with what will be inserted ("\n" for Return, empty for a
    /// deletion).
    std::function<void(const std::string&)> textWillChange;
    std::function<void()> textChanged;
    /// This is called once for each edit, even when nothing was changed. The view has lost the focus by then.
    std::function<void()> editEnded;
    /// Another item of a combo box was selected, by the user or by code. The field's text is left alone.
    std::function<void()> selectionChanged;

    /// Replaces the standard look. A view that is marked and can be seen is drawn before the next event.
    std::function<void(Graphics&)> draw;
    /// Replaces the standard look of one row of a list.
    std::function<void(Graphics&, std::size_t row, const CGRect& frame, bool selected)> drawRow;
};

/// Any view or control; each kind uses the settings that make sense for it and keeps the others. Every setter marks
/// the view for drawing, as do the user's changes and gaining or losing the focus.
class PLATFORM_API View {
public:
    View(ViewKind, const CGRect& frame);
    /// Leaves its superview and ends its edit without calling any handler. Its subviews live on.
    ~View();
    View(const View&) = delete;
    View& operator=(const View&) = delete;

    ViewHandlers& handlers();

    /// The frame is in the coordinates of the superview.
    CGRect frame() const;
    void setFrame(const CGRect&);
    CGRect bounds() const { return {{}, frame().size}; }
    /// Puts the view in front of the other subviews, even when it is one of them already.
    void addSubview(View&);
    /// Ends an edit in this view or below it, and reports that.
    void removeFromSuperview();
    View* superview() const;

    void setNeedsDisplay();
    /// Draws at once; false when the view is in no visible window.
    bool display();

    // These concern the window that holds the view. Without one they return false or an empty frame, and do nothing.
    bool inWindow() const;
    bool windowVisible() const;
    bool windowIsKey() const;
    /// The frame is in screen coordinates and includes the title bar.
    CGRect windowFrame() const;
    /// Makes the window key; a hidden panel stays hidden.
    void makeWindowKey();
    /// The view that has the focus ends its edit first. Disabled views refuse, which leaves the focus with the window.
    /// A text field or combo box selects its whole text.
    bool makeFirstResponder();
    /// Gives the focus to the window itself.
    void clearFirstResponder();
    bool isFirstResponder() const;
    /// The text field, combo box or text view that is being edited in the same window; null without one.
    View* editedView() const;

    bool enabled() const;
    void setEnabled(bool);
    std::string toolTip() const;
    void setToolTip(const std::string&);

    /// The title of a button or box, the text of a label, or that of a field (during an edit the text so far).
    std::string text() const;
    void setText(const std::string&);
    SystemFont font() const;
    void setFont(const SystemFont&);
    void setAlignment(TextAlignment);
    void setTextColour(const SystemColour&);
    /// Sets the background of text fields, text views and lists, and the colour of a colour well.
    void setBackgroundColour(const SystemColour&);
    /// The image is shown at its own size, in the middle, in place of a title.
    ImageRef image() const;
    void setImage(const ImageRef&);

    /// Text fields, combo boxes and text views start editable and selectable.
    void setEditable(bool);
    void setSelectable(bool);
    /// There is no selection unless the view is being edited.
    std::optional<TextSelection> selection() const;
    /// A range beyond the text is a fault of the caller. Does nothing unless the view is being edited.
    void setSelection(TextSelection);
    /// The length that ranges are measured against.
    std::size_t textLength() const;
    /// Replaces the selection of a running edit and selects what was inserted, without a report.
    void replaceSelection(const std::string&);

    /// A click switches a check box (mixed goes on) and switches a radio button on. Radio buttons form no groups.
    ButtonState state() const;
    void setState(ButtonState);
    /// "\r" makes a button the default button of its window; an empty text removes the key equivalent.
    void setKeyEquivalent(const std::string& characters, std::uint32_t flags = 0);
    /// Calls the action handler, if there is one, also of a disabled view.
    bool sendAction();

    /// A slider's value runs from 0 to 1.
    double value() const;
    void setValue(double);

    /// Replaces all items. A popup selects the first; a combo box and a list select none.
    void setItems(std::vector<ViewItem>);
    std::size_t itemCount() const;
    std::string itemTitle(std::size_t index) const;
    /// The index is -1 when no item is selected. Selecting an index out of range selects none.
    int selectedIndex() const;
    void selectItem(int index);

    /// Only the system itself uses this.
    host::Control& control() const { return *control_; }

private:
    std::shared_ptr<host::Control> control_;
};

/// A titled window for modal runs. Its frame is 22 points higher than its content.
class PLATFORM_API DialogWindow {
public:
    explicit DialogWindow(CGSize content);
    /// Ends its run and its edit without calling any handler.
    ~DialogWindow();
    DialogWindow(const DialogWindow&) = delete;
    DialogWindow& operator=(const DialogWindow&) = delete;

    View& contentView();
    std::string title() const;
    void setTitle(const std::string&);
    void setBackgroundColour(const SystemColour&);
    /// The frame is in screen coordinates. The content view is resized with it.
    CGRect frame() const;
    void setFrame(const CGRect&);
    void center();

    void makeKeyAndOrderFront();
    void orderOut();
    /// Serves this window alone and returns when its run has been ended. Runs nest. The window may be destroyed
    /// meanwhile.
    void runModal();
    /// Ends the run of this window once the current event and all runs inside it are done.
    void endModal();

private:
    std::shared_ptr<host::ControlWindow> window_;
    View content_;
};

}  // namespace platform
