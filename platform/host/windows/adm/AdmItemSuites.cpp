/*
 * Implements the item, list and entry suites on top of AdmItem and AdmEntry. A type name picks a
 * control kind from a table, the dialog makes and owns the item, and an item with rows also
 * answers as a list under the same handle. Functions check the plug-in's arguments before they
 * change anything, and a lookup that finds nothing mostly yields a null handle rather than an
 * error. The binding functions at the end of each section connect these functions to the suite
 * slots.
 */
#include "platform/host/windows/StandardLook.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/adm/AdmCalls.h"

namespace platform::host {

namespace {

// Items

struct ItemType {
    std::string_view name;
    ViewKind kind;
};

// Several names share one kind, for instance the text and picture forms of a button. What is shown
// then depends on what the plug-in sets on the item, not on the name.
constexpr ItemType itemTypes[] = {
    {admItemType::frame, ViewKind::box},
    {admItemType::textButton, ViewKind::button},
    {admItemType::pictureButton, ViewKind::button},
    {admItemType::checkBox, ViewKind::checkbox},
    {admItemType::textRadioButton, ViewKind::radioButton},
    {admItemType::pictureRadioButton, ViewKind::radioButton},
    {admItemType::slider, ViewKind::slider},
    {admItemType::staticText, ViewKind::label},
    {admItemType::staticPicture, ViewKind::image},
    {admItemType::edit, ViewKind::textField},
    {admItemType::multiLineEdit, ViewKind::textView},
    {admItemType::readOnlyMultiLineEdit, ViewKind::textView},
    {admItemType::user, ViewKind::custom},
    {admItemType::popup, ViewKind::popup},
    {admItemType::editablePopup, ViewKind::comboBox},
    {admItemType::listBox, ViewKind::list},
};

Error create(AdmDialog& dialog, std::int32_t identifier, const char* typeName, const ADMRect* bounds,
             ADMItemInitProc init, void* userData, std::int32_t, ADMItemRef* handle) {
    if (!typeName || !bounds || !handle) return error::badArgument;
    *handle = nullptr;
    // Compares the characters of the names, not their addresses, so the plug-in may pass its own
    // copy of a name.
    const auto type = std::ranges::find(itemTypes, typeName, &ItemType::name);
    // A type that the table lacks is no error: the call succeeds with the null handle written
    // above, and init is not called.
    if (type == std::end(itemTypes)) return error::none;
    AdmItem& item = dialog.addItem(type->kind, fromADM(*bounds), identifier);
    // The read-only view shares its kind with the editable one, so this flag is what tells them
    // apart.
    item.editable = type->name != admItemType::readOnlyMultiLineEdit;
    item.userData = userData;
    *handle = item.handle();
    // The handle and the user data are set by now, so init can use both.
    return init ? init(*handle) : error::none;
}

// The reference is not to be used after this, since the dialog may have held the last share of the
// item.
void destroy(AdmItem& item) { item.dialog->destroyItem(item); }

void show(AdmItem& item, AIBoolean shown) {
    item.hidden = !shown;
    // A hidden item must not go on receiving keys, so it and anything inside it give up the focus.
    if (!shown) item.dialog->dropFocusInside(item);
    item.mark();
}

// A disabled item is also left out of tracking, of focus by mouse press and of presses by Return
// and Escape.
void enable(AdmItem& item, AIBoolean enabled) { item.enabled = enabled; }

void activate(AdmItem& item, AIBoolean active) {
    // Acts only on a real change. Deactivating an item without the focus therefore does not take
    // the focus from another one, and activating the focused item again does not count as a focus
    // move.
    if (item.hasFocus() != static_cast<bool>(active)) item.dialog->setFocus(active ? &item : nullptr);
}

void setBounds(AdmItem& item, const ADMRect& bounds) {
    item.frame = fromADM(bounds);
    item.mark();
    // The dialog's notify procedure hears of this, not the item's.
    item.dialog->notify(admNotifier::boundsChanged);
}

// An item drawn by the plug-in is drawn before this returns if its window is visible; any other is
// only marked for the next drawing.
void update(AdmItem& item) {
    if (item.dialog->visible() && item.drawnByPlugin()) return item.display();
    item.mark();
}

void setJustification(AdmItem& item, ADMJustification code) {
    using enum TextAlignment;
    // Every code other than centred and right means left.
    item.alignment = code == kADMCentred ? centre : code == kADMRight ? right : left;
}

const std::u16string& textOf(AdmItem& item) { return item.text; }
void setText(AdmItem& item, const std::u16string& text) { item.setText(text); }

void enableTip(AdmItem& item, AIBoolean on) {
    item.tipEnabled = on;
    // `tip` is what is in force and `tipText` what was set, so a tip that is switched off can be
    // switched on again without being set anew.
    item.tip = on ? item.tipText : u"";
}

void setTip(AdmItem& item, const std::u16string& tip) {
    item.tipText = tip;
    // Applies the new text under the present setting: with tips off it is stored but not put in
    // force.
    enableTip(item, item.tipEnabled);
}

// A negative length counts as 0, which keeps the conversion to an unsigned size from giving a huge
// limit.
void setMaximumTextLength(AdmItem& item, std::int32_t length) { item.maximumLength = std::size_t(std::max(length, 0)); }

// The item keeps a start and a length while the suite speaks of start and end: {2, 3} is reported
// as 2 and 5.
Error selection(AdmItem& item, std::int32_t* start, std::int32_t* end) {
    if (!start || !end) return error::badArgument;
    *start = std::int32_t(item.selection.start);
    *end = std::int32_t(item.selection.start + item.selection.length);
    return error::none;
}

Error setSelection(AdmItem& item, std::int32_t start, std::int32_t end) {
    // The end may equal the length of the text, and start and end may be equal, which selects
    // nothing. In "hello", 1 and 4 become start 1 and length 3, while an end of 6 is refused.
    if (start < 0 || end < start || end > std::ssize(item.text)) return error::indexOutOfRange;
    item.selection = {std::size_t(start), std::size_t(end - start)};
    return error::none;
}

// While the value is unknown, the button stays mixed and the new value is only remembered.
void setBooleanValue(AdmItem& item, AIBoolean value) { item.setBoolean(value, item.known()); }
// Passes the remembered value back in, so making a value unknown and then known again restores on
// or off.
void setKnown(AdmItem& item, AIBoolean known) { item.setBoolean(item.boolean(), known); }
// `value` is a fraction of the range: 0.25 between 10 and 20 gives 12.5.
double floatValue(AdmItem& item) { return item.minimum + item.value * (item.maximum - item.minimum); }

Error setFloatValue(AdmItem& item, float value) {
    // The negated comparison also refuses limits that are not numbers, and equal limits, which
    // would divide by zero below.
    if (!std::isfinite(value) || !(item.minimum < item.maximum)) return error::badArgument;
    // Between 10 and 20, a value of 15 is stored as 0.5, and 30 is held at 1.
    item.value = std::clamp(double(value - item.minimum) / (item.maximum - item.minimum), 0.0, 1.0);
    return error::none;
}

Error setPicture(AdmItem& item, std::int16_t resource, const char*) {
    const std::string png = pictureBytes(resource);
    // Leaves the item's present picture in place when the resource has no bytes.
    if (png.empty()) return error::notFound;
    item.image = makeImage(reinterpret_cast<const std::uint8_t*>(png.data()), png.size());
    return error::none;
}

// Nothing on the item changes; the host is only told the resource number.
void setRolloverPicture(AdmItem&, std::int16_t resource, const char*) { host().expectPicture(resource); }

// The list handle is the item handle under another type, which AdmItem::find casts back. Kinds
// without rows have no list.
ADMListRef listOf(AdmItem& item) { return item.hasItems() ? reinterpret_cast<ADMListRef>(item.handle()) : nullptr; }

/// An editable popup is its own edit field.
Error childItem(AdmItem& item, std::int32_t identifier, ADMItemRef* child) {
    // Any other kind or identifier gives a null child without an error.
    if (!child) return error::badArgument;
    *child = item.kind == ViewKind::comboBox && identifier == kADMEditChildID ? item.handle() : nullptr;
    return error::none;
}

Error defaultDraw(AdmItem& item, ADMDrawerRef handle) {
    AdmDrawer* drawer = nullptr;
    if (const Error refused = AdmDrawer::find(handle, drawer)) return refused;
    // Goes straight to the standard look. Calling the item's draw instead would run the plug-in's
    // draw procedure again, which is the usual caller of this function.
    addStandardLook(item, drawer->list);
    return error::none;
}

Error defaultTrack(AdmItem& item, ADMTrackerRef handle) {
    AdmTracker* tracker = nullptr;
    if (const Error refused = AdmTracker::find(handle, tracker)) return refused;
    // Calls the default handling directly and not through track, which would call the plug-in's
    // track procedure again without end.
    item.defaultTrack(*tracker);
    return error::none;
}

void bindItems() {
    using Suite = ADMItemSuite;
    using I = AdmItem;
    SuiteBinding<Suite> suite;
    // The one slot here that starts from a dialog handle, because the item does not exist yet.
    suite.bind<&Suite::create, Ask<AdmDialog, create>{}>("create");
    suite.bind<&Suite::destroy, Ask<I, destroy>{}>("destroy");
    suite.bind<&Suite::userData, Get<&I::userData>{}>("userData");
    suite.bind<&Suite::setUserData, Set<&I::userData>{}>("setUserData");
    suite.bind<&Suite::dialog, Get<&I::dialog>{}>("dialog");
    suite.bind<&Suite::identifier, Get<&I::identifier>{}>("identifier");
    suite.bind<&Suite::show, Ask<I, show>{}>("show");
    suite.bind<&Suite::enable, Ask<I, enable>{}>("enable");
    suite.bind<&Suite::activate, Ask<I, activate>{}>("activate");
    suite.bind<&Suite::visible, Read<I, [](I& item) { return !item.hidden; }>{}>("visible");
    suite.bind<&Suite::enabled, Read<I, [](I& item) { return item.enabled; }>{}>("enabled");
    suite.bind<&Suite::active, Read<I, [](I& item) { return item.hasFocus(); }>{}>("active");
    suite.bind<&Suite::bounds, Read<I, [](I& item) { return toADM(item.frame); }>{}>("bounds");
    suite.bind<&Suite::localRectangle, Read<I, [](I& item) { return toADM(item.bounds()); }>{}>("localRectangle");
    suite.bind<&Suite::setBounds, Take<I, setBounds>{}>("setBounds");
    suite.bind<&Suite::invalidate, Ask<I, [](I& item) { item.mark(); }>{}>("invalidate");
    suite.bind<&Suite::update, Ask<I, update>{}>("update");
    // Style, small step, rollover, cursor and default notification are accepted without effect.
    suite.bind<&Suite::setStyle, Accept<I>{}>("setStyle");
    suite.bind<&Suite::setFont, Ask<I, [](I& item, std::int32_t font) { item.setFont(font); }>{}>("setFont");
    suite.bind<&Suite::setJustification, Ask<I, setJustification>{}>("setJustification");
    suite.bind<&Suite::textLength, TextLength<I, textOf>{}>("textLength");
    suite.bind<&Suite::text, CopyText<I, textOf>{}>("text");
    suite.bind<&Suite::setText, Take<I, setText>{}>("setText");
    suite.bind<&Suite::setTip, Take<I, setTip>{}>("setTip");
    suite.bind<&Suite::enableTip, Ask<I, enableTip>{}>("enableTip");
    suite.bind<&Suite::setMaximumTextLength, Ask<I, setMaximumTextLength>{}>("setMaximumTextLength");
    suite.bind<&Suite::selection, Ask<I, selection>{}>("selection");
    suite.bind<&Suite::setSelection, Ask<I, setSelection>{}>("setSelection");
    suite.bind<&Suite::booleanValue, Read<I, [](I& item) { return item.boolean(); }>{}>("booleanValue");
    suite.bind<&Suite::known, Read<I, [](I& item) { return item.known(); }>{}>("known");
    suite.bind<&Suite::setBooleanValue, Ask<I, setBooleanValue>{}>("setBooleanValue");
    suite.bind<&Suite::setKnown, Ask<I, setKnown>{}>("setKnown");
    suite.bind<&Suite::floatValue, Read<I, floatValue>{}>("floatValue");
    suite.bind<&Suite::setFloatValue, Ask<I, setFloatValue>{}>("setFloatValue");
    // Changing a limit leaves the stored fraction alone, so the reported value shifts: 0.5 between
    // 0 and 1 becomes 5 once the maximum is 10. Limits are best set before the value.
    suite.bind<&Suite::setMinimum, Set<&I::minimum>{}>("setMinimum");
    suite.bind<&Suite::setMaximum, Set<&I::maximum>{}>("setMaximum");
    suite.bind<&Suite::setSmallStep, Accept<I>{}>("setSmallStep");
    suite.bind<&Suite::setPicture, Ask<I, setPicture>{}>("setPicture");
    suite.bind<&Suite::setRolloverPicture, Ask<I, setRolloverPicture>{}>("setRolloverPicture");
    suite.bind<&Suite::enableRollover, Accept<I>{}>("enableRollover");
    suite.bind<&Suite::setCursor, Accept<I>{}>("setCursor");
    suite.bind<&Suite::list, Read<I, listOf>{}>("list");
    suite.bind<&Suite::childItem, Ask<I, childItem>{}>("childItem");
    suite.bind<&Suite::setNotifyProcedure, Set<&I::notifyProcedure>{}>("setNotifyProcedure");
    // Whether this procedure is set also decides whether update draws at once.
    suite.bind<&Suite::setDrawProcedure, Set<&I::drawProcedure>{}>("setDrawProcedure");
    suite.bind<&Suite::setTrackProcedure, Set<&I::trackProcedure>{}>("setTrackProcedure");
    suite.bind<&Suite::defaultNotify, Accept<I>{}>("defaultNotify");
    suite.bind<&Suite::defaultDraw, Ask<I, defaultDraw>{}>("defaultDraw");
    suite.bind<&Suite::defaultTrack, Ask<I, defaultTrack>{}>("defaultTrack");
}

// Lists

Error insert(AdmItem& list, std::int32_t index, ADMEntryRef* entry) {
    if (!entry) return error::badArgument;
    // An index equal to the count is allowed and appends, so an empty list accepts only 0.
    if (index < 0 || index > std::ssize(list.entries)) return error::indexOutOfRange;
    *entry = list.insertEntry(index).handle();
    return error::none;
}

Error removeEntry(AdmItem& list, std::int32_t index) {
    // Here the count itself is out of range, since there is no row to remove.
    if (index < 0 || index >= std::ssize(list.entries)) return error::indexOutOfRange;
    list.removeEntry(index);
    return error::none;
}

Error entryAt(AdmItem& list, std::ptrdiff_t index, ADMEntryRef* entry) {
    if (!entry) return error::badArgument;
    *entry = index >= 0 && index < std::ssize(list.entries) ? list.entries[index]->handle() : nullptr;
    return error::none;
}

Error entryByIdentifier(AdmItem& list, std::int32_t identifier, ADMEntryRef* entry) {
    // Of several entries with the same identifier the first is found. Without a match the search
    // stops at the end, so with three entries the index is 3 and entryAt gives null.
    const auto found = std::ranges::find(list.entries, identifier, [](const auto& one) { return one->identifier; });
    return entryAt(list, found - list.entries.begin(), entry);
}

// Without a selection the index is -1, for which entryAt gives null.
Error activeEntry(AdmItem& list, ADMEntryRef* entry) { return entryAt(list, list.selected, entry); }

void bindLists() {
    using Suite = ADMListSuite;
    SuiteBinding<Suite> suite;
    // Counts the entries, which are as many as the rows because both are inserted and removed
    // together.
    suite.bind<&Suite::count, Read<AdmItem, [](AdmItem& list) { return list.entries.size(); }>{}>("count");
    suite.bind<&Suite::insert, Ask<AdmItem, insert>{}>("insert");
    suite.bind<&Suite::remove, Ask<AdmItem, removeEntry>{}>("remove");
    suite.bind<&Suite::entryAt, Ask<AdmItem, entryAt>{}>("entryAt");
    suite.bind<&Suite::entryByIdentifier, Ask<AdmItem, entryByIdentifier>{}>("entryByIdentifier");
    suite.bind<&Suite::activeEntry, Ask<AdmItem, activeEntry>{}>("activeEntry");
    suite.bind<&Suite::bindMenu, Accept<AdmItem>{}>("bindMenu");
}

// Entries

std::u16string titleOf(AdmEntry& entry) { return toUnits(entry.row().title); }
// The row keeps its title as bytes, while the suite uses 16-bit units, so the text is converted in
// both directions and its length is counted in units.
void setTitle(AdmEntry& entry, const std::u16string& text) { entry.row().title = toBytes(text); }
bool isSelected(AdmEntry& entry) { return entry.item.selected == entry.index(); }

void setSelected(AdmEntry& entry, AIBoolean selected) {
    // One index holds the selection, so selecting an entry deselects the previous one. Clearing an
    // entry that is not selected changes nothing: with entry 1 selected, clearing entry 2 leaves
    // 1. The plug-in is not notified.
    if (selected || isSelected(entry)) entry.item.selected = selected ? entry.index() : -1;
}

void bindEntries() {
    using Suite = ADMEntrySuite;
    using E = AdmEntry;
    SuiteBinding<Suite> suite;
    // The identifier and the check mark live in the entry itself; title, enabled state and
    // separator belong to the row and are reached through its index.
    suite.bind<&Suite::identifier, Get<&E::identifier>{}>("identifier");
    suite.bind<&Suite::setIdentifier, Set<&E::identifier>{}>("setIdentifier");
    suite.bind<&Suite::index, Read<E, [](E& entry) { return entry.index(); }>{}>("index");
    suite.bind<&Suite::textLength, TextLength<E, titleOf>{}>("textLength");
    suite.bind<&Suite::text, CopyText<E, titleOf>{}>("text");
    suite.bind<&Suite::setText, Take<E, setTitle>{}>("setText");
    suite.bind<&Suite::enabled, Read<E, [](E& entry) { return entry.row().enabled; }>{}>("enabled");
    suite.bind<&Suite::setEnabled, Ask<E, [](E& entry, AIBoolean on) { entry.row().enabled = on; }>{}>("setEnabled");
    // For the entries of a panel's menu item, this mark is what the flyout shows.
    suite.bind<&Suite::checked, Get<&E::checked>{}>("checked");
    suite.bind<&Suite::setChecked, Set<&E::checked>{}>("setChecked");
    suite.bind<&Suite::separator, Read<E, [](E& entry) { return entry.row().separator; }>{}>("separator");
    suite.bind<&Suite::setSeparator, Ask<E, [](E& entry, AIBoolean on) { entry.row().separator = on; }>{}>(
        "setSeparator");
    suite.bind<&Suite::selected, Read<E, isSelected>{}>("selected");
    suite.bind<&Suite::setSelected, Ask<E, setSelected>{}>("setSelected");
}

}  // namespace

void bindAdmItemSuites() {
    bindItems();
    bindLists();
    bindEntries();
}

}  // namespace platform::host
