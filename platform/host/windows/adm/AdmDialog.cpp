/*
 * Turns a dialog-manager window into a ControlWindow: keeps its items and timers, reports changes
 * to the plug-in's notify procedure and routes keys. A key goes first to the focused text field,
 * then to the default button or to Tab movement, unless it cancels. The hidden menu item of a
 * panel supplies the flyout rows. Plug-in procedures may destroy what called them, so objects are
 * held by shared pointers while such a procedure runs.
 */
#include "platform/host/windows/adm/AdmDialog.h"

#include "platform/host/windows/TextLines.h"
#include "platform/macos/RunLoop.h"

#include <algorithm>

namespace platform::host {

namespace {

ControlWindow::Kind kindOf(ADMDialogStyle style) {
    using enum ControlWindow::Kind;
    return style == kADMModalStyle        ? dialog
           : style == kADMControlBarStyle ? bar
           : style == kADMUtilityStyle    ? utility
                                          : panel;
}

}  // namespace

// Carriage return comes from the main Return key, "\x03" from Enter on the keypad.
bool isReturn(const KeyEvent& key) { return key.characters == "\r" || key.characters == "\x03"; }

AdmTimer::AdmTimer(ADMDialogRef dialog, std::uint32_t milliseconds, ADMTimerProc completion, ADMTimerAbortProc abort)
    : abortProcedure(abort) {
    // Zero counts as one millisecond, so the period is never zero; 250 gives 0.25 seconds.
    const macos::Clock::Time period = macos::Clock::fromSeconds(std::max(milliseconds, 1u) / 1000.0);
    // The timer's own address marks the call, and the destructor cancels by it, so a timer must
    // not move in memory.
    macos::runLoop().add(
        period, period, [completion, dialog, timer = handle()] { completion(dialog, timer); }, this,
        kDefaultMode | kModalPanelMode);
}

AdmTimer::~AdmTimer() { cancelCalls(this); }

AdmDialog::AdmDialog(ADMDialogStyle style)
    : ControlWindow(kindOf(style), std::make_shared<Control>(ViewKind::container, CGRect{}),
                    style == kADMModalStyle ? titleBarHeight : 0) {
    if (kind == Kind::panel) addItem(ViewKind::popup, {}, kADMMenuItemID).hidden = true;
}

Error AdmDialog::find(ADMDialogRef handle, AdmDialog*& dialog) {
    ControlWindow* window = nullptr;
    if (const Error refused = ControlWindow::find(reinterpret_cast<ControlWindowObject*>(handle), window))
        return refused;
    auto* found = dynamic_cast<AdmDialog*>(window);
    if (!found) return error::foreignHandle;
    dialog = found;
    return error::none;
}

AdmItem& AdmDialog::addItem(ViewKind itemKind, const CGRect& frame, std::int32_t identifier) {
    AdmItem& added = *items_.emplace_back(std::make_shared<AdmItem>(*this, itemKind, frame, identifier));
    content().add(added);
    return added;
}

// Others may still hold the item, so it is cut off before the dialog lets go of it: the null
// dialog makes later calls with its handle fail.
void AdmDialog::destroyItem(AdmItem& item) {
    item.detach();
    item.dialog = nullptr;
    item.entries.clear();
    std::erase_if(items_, [&item](const auto& candidate) { return candidate.get() == &item; });
}

AdmItem* AdmDialog::item(std::int32_t identifier) const {
    const auto found = std::ranges::find(items_, identifier, [](const auto& item) { return item->identifier; });
    return found == items_.end() ? nullptr : found->get();
}

void AdmDialog::destroy() {
    // Timers go first, so that none can fire on a half-emptied dialog.
    timers.clear();
    while (!items_.empty()) destroyItem(*items_.back());
    close();
}

void AdmDialog::setFrame(const CGRect& wanted) {
    // With a title bar of 22, a wanted height of 222 leaves 200 for the content.
    const CGSize content{wanted.size.width, wanted.size.height - titleBar};
    const bool sameSize = content.width == size().width && content.height == size().height;
    const bool moves = origin.x != wanted.origin.x || origin.y != wanted.origin.y;
    origin = wanted.origin;
    // A resize is reported through sizeChanged, so only a pure move is reported here. An unchanged
    // frame reports nothing.
    if (!sameSize)
        resize(content);
    else if (moves)
        notify(admNotifier::boundsChanged);
}

// Events

void AdmDialog::notify(const char* type) {
    const auto held = shared_from_this();
    const AdmNotifier notifier(type);
    if (notifyProcedure) notifyProcedure(handle(), notifier.handle());
}

void AdmDialog::visibilityChanged() { notify(visible() ? admNotifier::windowShown : admNotifier::windowHidden); }

void AdmDialog::pressItem(std::int32_t identifier) {
    // Identifier 0 means that no such button is set. Once the run has ended, further keys press
    // nothing.
    if (AdmItem* button = identifier && !runEnded ? item(identifier) : nullptr) button->press();
}

void AdmDialog::keyDown(const KeyEvent& key) {
    if (key.characters == "\x1B" || (key.characters == "." && key.flags & kCommandFlag)) return pressItem(cancelItem);
    const auto field = focus() && focus()->takesText() ? focus()->shared_from_this() : nullptr;
    // The count of focus moves shows whether the plug-in moved the focus while it handled the key,
    // even if it moved it back.
    const unsigned undisturbed = focusMoves();
    if (field) static_cast<AdmItem&>(*field).keyTyped(key);
    // A procedure that has moved the focus has dealt with the key.
    if (focusMoves() != undisturbed || (field && field->kind == ViewKind::textView)) return;
    // A multi-line view has returned above, so Return there never presses the default button.
    if (isReturn(key)) return pressItem(defaultItem);
    const bool backwards = key.characters == "\x19";
    if (field && field->hasFocus() && (backwards || key.characters == "\t")) setFocus(fieldAfter(*field, backwards));
}

std::vector<FlyoutItem> AdmDialog::flyout() const {
    std::vector<FlyoutItem> rows;
    const AdmItem* menu = item(kADMMenuItemID);
    // A row's identifier is its index in the menu, which chooseFlyout hands back to choose.
    for (std::size_t i = 0; menu && i < menu->items.size(); ++i)
        rows.push_back({int(i), toUnits(menu->items[i].title), menu->items[i].separator, menu->entries[i]->checked});
    return rows;
}

void AdmDialog::chooseFlyout(const FlyoutItem& row) { item(kADMMenuItemID)->choose(row.identifier); }

}  // namespace platform::host
