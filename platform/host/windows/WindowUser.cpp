/*
 * Plays the part of a user: turns clicks, drags, choices and typing into calls on a window and its
 * controls. Every action but show goes through act(), which insists that the window is shown,
 * drops the events while another window is modal, and pauses afterwards. The calls themselves run
 * inside turn(), on the host's turns. The mouse button, modifiers, key window and pressed control
 * are kept in macos::services() and desktop(), outside this object, so a press() can be continued
 * by a later drag() or release().
 */
#include "platform/host/windows/WindowUser.h"

#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/TextLines.h"
#include "platform/macos/Services.h"

#include <algorithm>
#include <utility>

namespace platform::host {

// The modifiers count as held for as long as this object lives; the destructor puts the former
// ones back. Objects whose lives overlap must therefore end in reverse order. flags_ holds the
// same keys as event flags.
WindowUser::WindowUser(Host& host, ControlWindow& window, std::uint16_t modifiers, bool rightButton)
    : host_(host),
      window_(window.shared_from_this()),
      modifiersBefore_(std::exchange(macos::services().modifiers, modifiers)),
      rightButton_(rightButton) {
    constexpr std::pair<std::uint16_t, EventFlag> flags[] = {{modifier::shift, kShiftFlag},
                                                             {modifier::control, kControlFlag},
                                                             {modifier::option, kOptionFlag},
                                                             {modifier::command, kCommandFlag}};
    for (const auto& [bit, flag] : flags)
        if (modifiers & bit) flags_ |= flag;
}

WindowUser::~WindowUser() { macos::services().modifiers = modifiersBefore_; }

void WindowUser::turn(const std::function<void()>& event) { host_.turns().run(event); }
void WindowUser::pause() { host_.wait(0.01); }

void WindowUser::act(const std::function<void()>& events) {
    if (!window_->visible() || window_->runEnded)
        throw HostFault("The window \"" + toBytes(window_->title) + "\" is not shown");
    // Behind another window's modal state the events are left out without an error, as a user's
    // clicks would have no effect there.
    if (!desktop().modal() || desktop().modal() == window_.get()) events();
    pause();
}

// The window

void WindowUser::show(bool shown) {
    // Does not use act(), which would refuse a hidden window. Any modal window blocks this, even
    // if it is this one.
    if (!desktop().modal()) turn([&] { window_->show(shown); });
    pause();
}

void WindowUser::resize(CGSize content) {
    act([&] { turn([&] { window_->dragTo(content); }); });
}

void WindowUser::chooseFlyout(const std::u16string& text) {
    // The local list keeps the chosen item valid while the window reacts to it. A separator counts
    // as not found.
    const std::vector<FlyoutItem> items = window_->flyout();
    const auto item = std::ranges::find(items, text, &FlyoutItem::text);
    if (item == items.end() || item->separator)
        throw HostFault("There is no flyout item \"" + toBytes(text) + "\"", error::notFound);
    act([&] { turn([&] { window_->chooseFlyout(*item); }); });
}

void WindowUser::escape() {
    act([&] { keyDown(u"\x1B"); });
}

void WindowUser::leave() {
    act([&] { turn([&] { window_->setFocus(nullptr); }); });
}

// The mouse

CGPoint WindowUser::reachablePoint(const Control& control) const {
    const CGRect frame = control.frameInWindow();
    // Tries the middle first, then other points at half height: 50, 10, 30, 70 and 90 in a control
    // 100 wide. Only a point where the window finds this very control counts, so one that lies
    // partly under another can still be reached. The result is in the control's own coordinates.
    for (const double share : {0.5, 0.1, 0.3, 0.7, 0.9}) {
        const CGPoint own{frame.size.width * share, frame.size.height / 2};
        if (window_->controlAt({frame.origin.x + own.x, frame.origin.y + own.y}) == &control) return own;
    }
    throw HostFault("The mouse cannot reach the control \"" + toBytes(control.text) + "\"");
}

void WindowUser::mouseDown(Control& control, CGPoint point) {
    turn([&] {
        // Key window and button are set first, so that the control's handler already finds them.
        desktop().keyWindow = window_.get();
        macos::services().buttons = rightButton_ ? 2 : 1;
        control.mousePressed(mouseAt(point));
        // The handler may have taken the control out of its window; then nothing more is done with
        // it.
        if (!control.window()) return;
        // A press puts the caret at the end of the text, wherever the point is.
        if (control.takesText() && control.hasFocus()) control.selection = {control.text.size(), 0};
        if (control.kind == ViewKind::slider && control.enabled && control.slideTo(point.x)) control.slid();
        desktop().pressed = control.weak_from_this();
    });
}

void WindowUser::mouseDragged(Control& control, CGPoint point) {
    if (!control.window()) return;
    turn([&] {
        control.mouseDragged(mouseAt(point));
        if (control.kind == ViewKind::slider && control.enabled && control.slideTo(point.x)) control.slid();
    });
}

void WindowUser::mouseUp(Control& control, CGPoint point) {
    // Comes before the test for the window, so that the button is up again even if the control has
    // gone.
    desktop().pressed.reset();
    macos::services().buttons = 0;
    if (!control.window()) return;
    turn([&] {
        // A slider takes the release anywhere; other controls react only if the mouse is still
        // inside.
        const bool inside = contains(control.bounds(), point) || control.kind == ViewKind::slider;
        if (control.enabled && inside && control.kind == ViewKind::list) {
            control.choose(control.rowAt(point));
        } else if (control.enabled && inside && !control.hasItems()) {
            // The state changes first, so that the click handler sees the new one. Either call may
            // remove the control, hence the test before mouseReleased.
            control.switchState();
            control.clicked();
        }
        if (control.window()) control.mouseReleased(mouseAt(point));
    });
}

void WindowUser::click(Control& control) {
    // Keeps the control alive while its handlers run, even if they remove it from the window.
    const auto held = control.shared_from_this();
    act([&] {
        const CGPoint point = reachablePoint(control);
        mouseDown(control, point);
        mouseUp(control, point);
    });
}

void WindowUser::press(Control& control, CGPoint point) {
    const auto held = control.shared_from_this();
    act([&] { mouseDown(control, point); });
}

void WindowUser::drag(Control& control, const std::vector<CGPoint>& points) {
    const auto held = control.shared_from_this();
    // If the button is not yet down in this control, the drag is complete in itself: with three
    // points it presses at the first, moves to the second and third, and releases at the third.
    // After press() it only moves, so one point is enough, and release() has to follow.
    const bool whole = desktop().pressed.lock() != held;
    if (points.size() < (whole ? 2u : 1u)) throw HostFault("A drag needs a press and a point to move to");
    act([&] {
        if (whole) mouseDown(control, points.front());
        for (std::size_t i = whole ? 1 : 0; i < points.size(); ++i) mouseDragged(control, points[i]);
        if (whole) mouseUp(control, points.back());
    });
}

void WindowUser::release(Control& control, CGPoint point) {
    const auto held = control.shared_from_this();
    if (desktop().pressed.lock() != held) throw HostFault("The mouse button is not down in this control");
    act([&] {
        // mouseUp does not move a slider, so the knob is first brought to the point of release.
        if (control.kind == ViewKind::slider) mouseDragged(control, point);
        mouseUp(control, point);
    });
}

void WindowUser::hover(Control& control, std::optional<CGPoint> point) {
    // A point outside the control counts as leaving it, just like no point.
    const auto over = point && contains(control.bounds(), *point) ? control.shared_from_this() : nullptr;
    act([&] {
        // The new control is noted before any event runs. The old one hears that the mouse left
        // before the new one hears that it came; moving within one control sends neither.
        const auto before = std::exchange(desktop().hovered, over).lock();
        if (before && before != over) turn([&] { before->mouseCrossed(false); });
        if (over && over != before) turn([&] { over->mouseCrossed(true); });
        if (over) turn([&] { over->mouseMoved(mouseAt(*point)); });
    });
}

void WindowUser::choose(Control& control, std::size_t index) {
    if (index >= control.items.size()) throw HostFault("There is no entry " + std::to_string(index));
    const auto held = control.shared_from_this();
    const ViewItem& item = control.items[index];
    // Worked out before the events, since item refers into a list that they may replace. Whether
    // an entry is enabled matters only in a popup.
    const bool allowed = control.enabled && !item.separator && (item.enabled || control.kind != ViewKind::popup);
    act([&] {
        // Also done for an entry that is not allowed, so an unreachable control throws in either
        // case.
        const CGPoint point = reachablePoint(control);
        if (!allowed) return;
        mouseDown(control, point);
        // The button is let go by hand, because mouseUp would choose the row under the mouse in a
        // list, not the given index.
        desktop().pressed.reset();
        macos::services().buttons = 0;
        turn([&] {
            // The end of an edit may have replaced the entries, or the control.
            if (control.window() && index < control.items.size()) control.choose(int(index));
            if (control.window()) control.mouseReleased(mouseAt(point));
        });
    });
}

// The keyboard

void WindowUser::keyDown(const std::u16string& character) {
    KeyEvent key{character == u"\n" ? "\r" : toBytes(character), flags_};
    // Shift and tab together become the character 0x19, and that character in turn implies shift.
    // Small letters from a to z become capitals under shift.
    if (key.characters == "\t" && flags_ & kShiftFlag) key.characters = "\x19";
    if (key.characters == "\x19") key.flags |= kShiftFlag;
    if (key.flags & kShiftFlag && key.characters[0] >= 'a' && key.characters[0] <= 'z') key.characters[0] += 'A' - 'a';
    // Tested for each key, as an earlier one of the same text may have closed the window.
    if (window_->visible() && !window_->runEnded) turn([&] { window_->keyDown(key); });
}

void WindowUser::type(Control& control, const std::u16string& text) {
    const auto held = control.shared_from_this();
    act([&] {
        if (!control.enabled) return;
        desktop().keyWindow = window_.get();
        if (!control.hasFocus()) turn([&] { window_->setFocus(&control); });
        for (std::size_t i = 0; i < text.size();) {
            // A character of two UTF-16 units is sent as one key.
            const std::size_t units = characterAt(text, i).units;
            keyDown(text.substr(i, units));
            i += units;
        }
    });
}

}  // namespace platform::host
