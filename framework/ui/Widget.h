#pragma once

#include "framework/ui/Owned.h"
#include "framework/ui/WidgetState.h"

#include <cstdint>

namespace kel::plugin {

class Peer;
class TabOrder;
class Window;

/// Any control of a panel, a dialog or the control bar. It holds state and rules; its peer shows it. Whoever made it
/// owns it, as an `Owned`. Windows and tab orders only list it, and may be destroyed before or after it.
class Widget : public Disposable {
public:
    enum class Type : int {
        box = 10,
        button = 20,
        checkbox = 30,
        comboBox = 50,
        colorWell = 60,
        customWidget = 70,
        label = 80,
        listView = 90,
        popupMenu = 100,
        radioButton = 110,
        slider = 120,
        textField = 140,
        textView = 150
    };

    ~Widget() override;
    Widget& operator=(const Widget&) = delete;

    /// The clone calls the same handlers. It is enabled, has no tooltip, and is in no window, tab order or group.
    virtual Owned<Widget> clone() const = 0;
    void cutOff() override;

    Type type() const { return type_; }
    /// The native control; null while there is none.
    void* platformWidget() const;
    Window* window() const { return window_; }
    TabOrder* tabOrder() const { return tabOrder_; }
    /// The identifier is the lowest even number that was free at the first call, or 0 while all are taken.
    std::int16_t getID();

    // The frame is measured from the window's top left corner, with y growing downwards.
    Rect frame() const { return state_.frame; }
    void setFrame(const Rect&);
    void move(const Point& origin) { setFrame({origin, frame().size}); }
    void setOrigin(const Point& origin) { move(origin); }
    void offset(double dx, double dy) { move(frame().origin.offset(dx, dy)); }
    void setSize(const Size& size) { setFrame({frame().origin, size}); }
    void setWidth(double width) { setSize({width, frame().size.height}); }
    void setHeight(double height) { setSize({frame().size.width, height}); }
    /// The frame of the native control.
    Rect _uiFrame() const;

    /// The text is empty for widgets that show none. No setter runs a callback.
    virtual std::string text() const;
    virtual void setText(const std::string&);
    /// Shows the text anew, but leaves alone what the user is typing over it.
    virtual void refreshText(const std::string& text) { setText(text); }
    bool enabled() const { return state_.enabled; }
    virtual void setEnabled(bool);
    const std::string& tooltip() const { return state_.tooltip; }
    void setTooltip(const std::string&);

    // Only text fields and text views take the focus.
    virtual bool hasFocus() const { return false; }
    virtual void focus() {}
    virtual void blur() {}

    /// Asks for the widget to be redrawn.
    void update() const;
    void _adjustBrightness() { push(Aspect::theme); }
    /// A widget runs no callbacks once it is cut off, or while it is muted.
    bool reports() const { return peer_ && !muted_; }

protected:
    Widget(Type, const Rect& frame, const std::string& text = {});
    Widget(const Widget&);

    /// Each kind of widget calls this as the last step of its constructor.
    void createPeer();
    /// Returns null once the widget is cut off.
    Peer* peer() const { return peer_.get(); }
    void push(Aspect) const;
    /// Returns the state after fetching the user's changes from the peer.
    const WidgetState& pulled() const;

    WidgetState state_;
    bool muted_ = false;

private:
    friend class Peer;
    friend class TabOrder;
    friend class Window;

    Type type_;
    std::int16_t id_ = 0;
    std::unique_ptr<Peer> peer_;
    Window* window_ = nullptr;
    TabOrder* tabOrder_ = nullptr;
};

}  // namespace kel::plugin
