/*
 * Turns mouse, focus, choice and drawing events into calls of the view's handlers and decides
 * which of them count as an action. The calls go through tell, so a handler may replace itself or
 * destroy the view. Clicks, slides, choices and key equivalents meet in sendAction, except that a
 * combo box reports a changed selection instead.
 */
#include "platform/host/windows/cocoa/CocoaControl.h"

#include "platform/host/windows/StandardLook.h"

#include <utility>

namespace platform::host {

bool CocoaControl::sendAction() {
    if (!handlers.action) return false;
    // The text is recorded first, because the handler may close the window.
    if (kind == ViewKind::button && window()) window()->lastButton = text;
    tell(&ViewHandlers::action);
    return true;
}

void CocoaControl::select(int index) {
    // With three items, both 3 and -1 mean no selection.
    const int wanted = index >= 0 && index < std::ssize(items) ? index : -1;
    mark();
    // The new index is stored before the handler runs, and choosing the same item again is not
    // reported.
    if (std::exchange(selected, wanted) != wanted && kind == ViewKind::comboBox) tell(&ViewHandlers::selectionChanged);
}

bool CocoaControl::performKeyEquivalent(const KeyEvent& key) {
    if (tell(&ViewHandlers::keyEquivalent, key)) return true;
    const std::string characters = key.characters == "\x03" ? "\r" : key.characters;
    if (!enabled || characters != keyEquivalent.characters) return false;
    // Only Command has to agree; Shift, Option and Control are not compared.
    if ((key.flags & kCommandFlag) != (keyEquivalent.flags & kCommandFlag)) return false;
    sendAction();
    return true;
}

void CocoaControl::mousePressed(const MouseEvent& event) {
    if (takesText() && enabled && !hasFocus()) window()->setFocus(this);
    if (enabled || !tracksMouse()) tell(&ViewHandlers::mouseDown, event);
}

void CocoaControl::mouseReleased(const MouseEvent& event) {
    if (!tracksMouse()) tell(&ViewHandlers::mouseUp, event);
}

void CocoaControl::mouseCrossed(bool entered) {
    tell(entered ? &ViewHandlers::mouseEntered : &ViewHandlers::mouseExited);
}

void CocoaControl::clicked() {
    // A slider has already sent its action from slid.
    if (tracksMouse() && kind != ViewKind::slider) sendAction();
}

void CocoaControl::choose(int index) {
    select(index);
    if (kind != ViewKind::comboBox) sendAction();
}

void CocoaControl::focusLost() {
    if (takesText()) tell(&ViewHandlers::editEnded);
    tell(&ViewHandlers::focusLost);
}

void CocoaControl::draw(DisplayList& list) {
    Graphics graphics(list);
    if (handlers.draw)
        tell(&ViewHandlers::draw, graphics);
    else if (handlers.drawRow)
        list.add({DrawingStep::bezel});
    else
        Control::draw(list);
    if (handlers.drawRow) drawRows(list);
}

void CocoaControl::drawRows(DisplayList& list) {
    Graphics graphics(list);
    for (std::size_t row = 0; row < visibleRows(*this); ++row) {
        // The pen is set anew for each row, so a colour left by one row does not reach the next.
        list.pen = {{}, inset(bounds(), 1, 1)};
        tell(&ViewHandlers::drawRow, graphics, row, rowFrame(row), int(row) == selected);
    }
}

}  // namespace platform::host
