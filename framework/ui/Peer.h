#pragma once

// Peers show widgets and windows in one binding. These base classes show nothing: their windows are hidden and ignore
// every operation.

#include "foundation/containers/Callback.h"
#include "framework/ui/Widget.h"
#include "framework/ui/entries/BaseEntryData.h"

#include <optional>
#include <span>

namespace kel::plugin {

struct Color;

/// Shows one widget and tells it what the user does: `click()`, `valueChanged()`, `valueChanging()`, `keyTyped()` and
/// the mouse operations. Every call from the system opens an `EventScope`, in which widget and peer stay valid.
class Peer {
public:
    explicit Peer(Widget& widget) : widget_(widget) {}
    virtual ~Peer() = default;
    Peer(const Peer&) = delete;
    Peer& operator=(const Peer&) = delete;

    virtual void* platformWidget() { return nullptr; }

    /// Puts the control in front of the window's others.
    virtual void attach(Window&) {}
    /// Brings an attached control to the front again.
    virtual void raise() {}
    /// This is called after the widget has left its window. It may report the end of a running edit.
    virtual void detach() {}
    /// This is the last call that a peer gets. It leaves the window, drops what is queued and never touches the widget
    /// again.
    virtual void cutOff() {}

    /// Shows one aspect of the widget, if its kind has that one. It never runs a callback.
    virtual void push(Aspect) {}
    void pushAll();
    /// Writes what the user has changed into `state()`.
    virtual void pull() {}
    virtual void redraw() {}

    virtual bool hasFocus() const { return false; }
    virtual void focus() {}
    virtual void blur() {}
    /// There is no selection without the focus.
    virtual std::optional<TextSpan> selection() const { return {}; }
    /// The span lies within the text.
    virtual void select(TextSpan) {}

protected:
    Widget& widget() const { return widget_; }
    /// `push` reads the state here, because the widget's own getters would pull first.
    WidgetState& state() const { return widget_.state_; }

private:
    Widget& widget_;
};

/// Lent to a custom widget for one pass. It draws in the widget's own coordinates.
class Painter {
public:
    virtual ~Painter() = default;

    /// Fills the widget with its window's background.
    virtual void clear() = 0;
    virtual void setColor(const Color&) = 0;
    virtual void line(const Point& from, const Point& to) = 0;
    virtual void rectangle(const Rect&, bool fill) = 0;
    /// The polygon has at least one corner.
    virtual void polygon(std::span<const Point> corners, bool fill) = 0;
};

class WindowPeer {
public:
    WindowPeer() = default;
    virtual ~WindowPeer() = default;
    WindowPeer(const WindowPeer&) = delete;
    WindowPeer& operator=(const WindowPeer&) = delete;

    /// Returns the container of the controls: a view, or a dialog of the dialog manager.
    virtual void* platformWindow() { return nullptr; }
    /// The handle of the host's panel or bar, or the window of a dialog.
    virtual void* handle() { return nullptr; }
    virtual Rect contentFrame() const { return {}; }
    virtual bool visible() const { return false; }
    virtual void redraw() {}
    virtual void adjustBrightness() {}
    /// Takes the focus from whatever is being edited, which reports the end of its edit.
    virtual void endEditing() {}
};

class HostWindowPeer : public WindowPeer {
public:
    virtual void show() {}
    virtual void hide() {}
};

/// A panel's peer reports through `Panel::visibilityChanged`, `resized` and `flyoutEntryChosen`.
class PanelPeer : public HostWindowPeer {
public:
    /// The panel's place on the screen, and the size of its content.
    virtual Rect frame() const { return {}; }
    virtual void resize(const Size&) {}
    virtual void move(const Point&) {}

    /// Builds the flyout menu anew; null takes it away.
    virtual void setFlyout(const Entries*) {}
    // The index is that of an entry.
    virtual bool flyoutEntryChecked(int /*index*/) const { return false; }
    virtual bool checkFlyoutEntry(int /*index*/, bool /*on*/) { return false; }
};

class BarPeer : public HostWindowPeer {
public:
    virtual double width() const { return 0; }
    virtual void setWidth(double) {}
    virtual void move(const Point&) {}
};

/// Lives for one modal run. Sizes include the room for OK and Cancel.
class DialogPeer : public WindowPeer {
public:
    /// Makes the window, calls `fill` once controls can be attached, and returns when the run has ended.
    virtual void run(const std::string& /*title*/, const Size&, const utils::Callback& /*fill*/) {}
    /// Ends this run, and no other: at once if it is the innermost, else as soon as it becomes so.
    virtual void end() {}
    virtual void setTitle(const std::string&) {}
    /// The dialog keeps its centre.
    virtual void resize(const Size&) {}
};

}  // namespace kel::plugin
