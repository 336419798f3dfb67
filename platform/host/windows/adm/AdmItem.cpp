/*
 * Gives a Control the behaviour that the dialog manager promises its items: entries, fonts, key
 * and mouse tracking, change reports and drawing. Input passes through track, which calls the
 * plug-in's track procedure or, without one, defaultTrack. Typing reports an intermediate change
 * at once and the final one when the edit ends. The rows in `items` and the objects in `entries`
 * run in parallel and must change together.
 */
#include "platform/host/windows/adm/AdmItem.h"

#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/adm/AdmDialog.h"
#include "platform/interface/system/Application.h"

#include <algorithm>
#include <utility>

namespace platform::host {

// The entry must still be in its item's list, for the loop has no other end. Of five entries the
// last is found at once, the first after four steps.
int AdmEntry::index() const {
    // Lists are filled at their end.
    int index = int(item.entries.size()) - 1;
    while (item.entries[index].get() != this) --index;
    return index;
}

// The reference holds only until rows are inserted or removed.
ViewItem& AdmEntry::row() const { return item.items[index()]; }

AdmItem::AdmItem(AdmDialog& dialog, ViewKind kind, const CGRect& frame, std::int32_t identifier)
    : Control(kind, frame), dialog(&dialog), identifier(identifier) {
    // The default font depends on the dialog's kind, so `dialog` must be set before this call.
    setFont(kADMDefaultFont);
}

Error AdmItem::find(ADMItemRef handle, AdmItem*& item) {
    Control* control = nullptr;
    if (const Error refused = Control::find(reinterpret_cast<ControlObject*>(handle), control)) return refused;
    auto* found = dynamic_cast<AdmItem*>(control);
    if (!found) return error::foreignHandle;
    // A destroyed item may still be held by a running call, so its handle can be found while its
    // dialog is already null.
    if (!found->dialog) return error::objectGone;
    item = found;
    return error::none;
}

// The value is kept beside the state, because a mixed button shows neither on nor off but must
// give its value back once it is known again.
void AdmItem::setBoolean(bool value, bool known) {
    boolean_ = value;
    state = !known ? ButtonState::mixed : value ? ButtonState::on : ButtonState::off;
}

void AdmItem::setFont(std::int32_t code) {
    // The default is large only in modal dialogs. Otherwise even codes are small: 2 gives 10
    // points, 3 gives 11.5.
    const bool small = code == kADMDefaultFont ? dialog->kind != ControlWindow::Kind::dialog : code % 2 == 0;
    // The bits of the code less one choose bold and italic; code 3 is tested as 2.
    const int face = std::max(code - 1, 0);
    font = {small ? 10 : 11.5, (face & kADMBoldFontStep) != 0, (face & kADMItalicFontStep) != 0};
}

AdmEntry& AdmItem::insertEntry(int index) {
    // Keeps the same row selected: with row 2 selected, inserting at 1 makes it 3. No selection,
    // -1, stays -1.
    if (selected >= index) ++selected;
    items.emplace(items.begin() + index);
    return **entries.insert(entries.begin() + index, std::make_unique<AdmEntry>(*this));
}

void AdmItem::removeEntry(int index) {
    // With row 2 selected, removing row 1 leaves 1 selected, and removing row 2 leaves nothing
    // selected.
    if (selected >= index) selected = selected == index ? -1 : selected - 1;
    items.erase(items.begin() + index);
    entries.erase(entries.begin() + index);
}

// Events

void AdmItem::notify(const char* type) {
    const auto held = shared_from_this();
    const AdmNotifier notifier(type);
    if (dialog && notifyProcedure) notifyProcedure(handle(), notifier.handle());
}

// Disabled and destroyed items hear nothing. A track procedure replaces the default handling,
// which it can still ask for through the suite.
void AdmItem::track(ADMAction action, CGPoint point, const KeyEvent& key) {
    if (!dialog || !enabled) return;
    const auto held = shared_from_this();
    const AdmTracker tracker(action, point, key);
    if (trackProcedure)
        trackProcedure(handle(), tracker.handle());
    else
        defaultTrack(tracker);
}

// Only custom items are tracked by mouse; the others report their clicks through clicked.
void AdmItem::trackMouse(ADMAction action, const MouseEvent& event) {
    if (kind == ViewKind::custom) track(action, event.point, {{}, event.flags});
}

void AdmItem::defaultTrack(const AdmTracker& tracker) {
    if (tracker.action != kADMKeyTyped || !takesText() || !hasFocus()) return;
    const KeyEvent& key = tracker.key;
    const bool command = key.flags & kCommandFlag;
    std::optional<std::u16string> insertion = insertionFor(key);
    // Command-V replaces whatever the key would insert with the first string on the pasteboard.
    if (command && key.characters == "v" && editable)
        if (const auto pasted = pasteboardStrings(); !pasted.empty()) insertion = toUnits(pasted.front());

    if (insertion && type(*insertion)) {
        edited_ = true;
        notify(admNotifier::intermediateChanged);
    } else if (!insertion && (command ? key.characters == "a" : isReturn(key))) {
        // Command-A and Return both select the whole text. The second number is a length, so
        // "hello" gives {0, 5}.
        selection = {0, text.size()};
        // The field of an editable popup has no track procedure that could tell of Return.
        if (!command && kind == ViewKind::comboBox) reportEdit();
    }
}

void AdmItem::reportEdit() {
    // The flag is cleared before the report, so that a focus change made by the plug-in's
    // procedure cannot report the same edit twice.
    if (std::exchange(edited_, false)) notify(admNotifier::userChanged);
}

void AdmItem::mousePressed(const MouseEvent& event) {
    if (enabled && !hasFocus()) dialog->setFocus(this);
    trackMouse(kADMButtonDown, event);
}

void AdmItem::mouseCrossed(bool entered) {
    // Leaving is one last move, to a point outside.
    if (!entered) mouseMoved({{-1, -1}});
}

// Mouse press and click can each run plug-in code, so the item is held, and the click is left out
// if the press has destroyed it.
void AdmItem::press() {
    const auto held = shared_from_this();
    if (!enabled || hidden) return;
    mousePressed({});
    if (dialog) clicked();
}

void AdmItem::clicked() {
    if (takesText() || kind == ViewKind::custom) return;
    // The control's state is the source here; a mixed state counts as false.
    boolean_ = state == ButtonState::on;
    if (kind == ViewKind::radioButton) clearNeighbours();
    // Noted before the report, in which the plug-in may change the text or destroy the item.
    if (kind == ViewKind::button) dialog->lastButton = text;
    notify(admNotifier::userChanged);
}

// A radio group is the unbroken run of radio buttons around this one. Among radio, radio, label,
// radio, clicking the second clears only the first, because the label ends the run.
void AdmItem::clearNeighbours() {
    const std::vector<Control*>& all = parent()->children();
    const std::ptrdiff_t own = std::ranges::find(all, this) - all.begin();
    for (const int step : {-1, 1})
        for (auto i = own + step; i >= 0 && i < std::ssize(all) && all[i]->kind == ViewKind::radioButton; i += step)
            static_cast<AdmItem*>(all[i])->setBoolean(false, true);
}

void AdmItem::choose(int index) {
    selected = index;
    if (kind == ViewKind::comboBox) {
        text = toUnits(items[index].title);
        selection = {0, text.size()};
        // The choice itself is reported below, so earlier typing must not be reported again when
        // the focus leaves.
        edited_ = false;
    }
    notify(admNotifier::userChanged);
}

// Drawing

void AdmItem::draw(DisplayList& list) {
    const AdmDrawer drawer(list);
    if (drawProcedure) return drawProcedure(handle(), drawer.handle());
    Control::draw(list);
    if (kind != ViewKind::label) return;
    // Static text has no margin, and may use the two pixels by which the binding narrows it.
    DrawingStep& words = list.steps.back();
    // With a width of 100 and a margin of 2, the words may run from -2 to 104. The step changed is
    // the last one, so Control::draw must add the words last.
    words.rect = {{-cellMargin, 0}, {frame.size.width + 3 * cellMargin, frame.size.height}};
    words.clip = words.rect;
}

// An item with identifier 0 can never be the default, because a default of 0 means none.
bool AdmItem::isDefaultButton() const { return dialog && identifier != 0 && dialog->defaultItem == identifier; }

}  // namespace platform::host
