/*
 * Keeps the key monitors and routes the keys of a window that is filled by a view. A key must
 * first pass the monitors; Command keys and Escape then try the key equivalents before the focused
 * control, other keys after it. Return and Tab go to the field's command handler, and if that
 * declines, they press a button or move the focus.
 */
#include "platform/host/windows/cocoa/CocoaWindow.h"

#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/cocoa/CocoaControl.h"

#include <algorithm>

namespace platform {

KeyMonitorRef addKeyMonitor(std::function<bool(const KeyEvent&)> handler) {
    // Numbers start at 1 and are not given out again, so an old reference cannot remove a newer
    // monitor.
    static KeyMonitorRef last = 0;
    host::desktop().keyMonitors.emplace(++last, std::move(handler));
    return last;
}

void removeKeyMonitor(KeyMonitorRef monitor) { host::desktop().keyMonitors.erase(monitor); }

}  // namespace platform

namespace platform::host {

namespace {

/// A monitor that is added meanwhile does not see the key, nor does one that is removed.
bool passesMonitors(const KeyEvent& key) {
    // The loop walks a copy because a handler may add or remove monitors. The first handler that
    // returns false stops the key.
    const auto monitors = desktop().keyMonitors;
    return std::ranges::all_of(monitors, [&key](const auto& monitor) {
        return !desktop().keyMonitors.contains(monitor.first) || monitor.second(key);
    });
}

std::optional<EditCommand> commandFor(const KeyEvent& key) {
    if (key.characters == "\r" || key.characters == "\x03") return EditCommand::insertNewline;
    if (key.characters == "\t") return EditCommand::insertTab;
    if (key.characters == "\x19") return EditCommand::insertBacktab;
    return std::nullopt;
}

}  // namespace

CocoaWindow::CocoaWindow(Kind kind, platform::View& content)
    : ControlWindow(kind, content.control().shared_from_this(), kind == Kind::bar ? 0 : titleBarHeight) {}

void CocoaWindow::keyDown(const KeyEvent& key) {
    if (!passesMonitors(key)) return;
    const bool equivalentFirst = key.flags & kCommandFlag || key.characters == "\x1B";
    if (equivalentFirst && offerKeyEquivalent(key)) return;
    if (focus() && typeInto(asCocoa(*focus()), key)) return;
    if (!equivalentFirst) offerKeyEquivalent(key);
}

bool CocoaWindow::offerKeyEquivalent(const KeyEvent& key) {
    return std::ranges::any_of(controls(), [&](const auto& control) {
        // A handler that ran for an earlier control may have taken this one out of the window.
        return control->window() == this && asCocoa(*control).performKeyEquivalent(key);
    });
}

bool CocoaWindow::typeInto(CocoaControl& control, const KeyEvent& key) {
    // The handlers below may destroy the view, so the control is kept alive until the end.
    const auto held = control.shared_from_this();
    if (const auto insertion = control.insertionFor(key)) {
        control.tell(&ViewHandlers::textWillChange, toBytes(*insertion));
        // The handler above may have moved the focus, in which case nothing is typed.
        if (control.hasFocus() && control.type(*insertion)) control.tell(&ViewHandlers::textChanged);
        return true;
    }
    const std::optional<EditCommand> command = commandFor(key);
    // A text view does not take these commands, so keyDown can still offer the key as an
    // equivalent.
    if (!command || !control.takesText() || control.kind == ViewKind::textView) return false;
    if (!control.tell(&ViewHandlers::command, *command) && control.hasFocus()) runCommand(control, *command);
    return true;
}

void CocoaWindow::runCommand(CocoaControl& field, EditCommand command) {
    if (command != EditCommand::insertNewline) {
        setFocus(fieldAfter(field, command == EditCommand::insertBacktab));
        return;
    }
    // Removing the focus should count as one move. If the count was 7 and a handler moves the
    // focus as editing ends, it passes 8, and the handler's choice is left alone.
    const unsigned undisturbed = focusMoves() + 1;
    setFocus(nullptr);
    // Return presses the matching button; if there is none, the field gets the focus back.
    if (focusMoves() == undisturbed && !offerKeyEquivalent({"\r"})) setFocus(&field);
}

}  // namespace platform::host
