/*
 * Builds combo boxes and keeps their text in step with a picked entry. Picking by index selects
 * the entry and then copies its value into the text, while setting a value changes the text alone.
 * Constructors put the entries in place before they create the peer.
 */
#include "framework/ui/entries/ComboBox.h"

namespace kel::plugin {

ComboBox::ComboBox(const Point& origin, double width, Entries entries, int currentIndex)
    : Widget(Type::comboBox, {origin, {width, height}}), EntriesWidget(std::move(entries)) {
    // The default index of -1 is refused, which leaves no entry picked and the text untouched.
    ComboBox::setCurrentIndex(currentIndex);
    createPeer();
}

ComboBox::ComboBox(const ComboBox& other) : Widget(other), EntriesWidget(), TextWidget() {
    copyEntries(other);
    copyCallback(other);
    createPeer();
}

Owned<Widget> ComboBox::clone() const { return makeOwned<ComboBox>(*this); }

Owned<ComboBox> ComboBox::ComboBoxWithValue(const Point& origin, double width, Entries entries,
                                            const std::string& value) {
    auto box = makeOwned<ComboBox>(origin, width, std::move(entries));
    // A value that no entry has gives index -1, which is refused, so the text is set without
    // picking an entry.
    if (!box->setCurrentIndex(box->indexOfValue(value))) box->setText(value);
    return box;
}

Owned<ComboBox> ComboBox::ComboBoxWithID(const Point& origin, double width, Entries entries,
                                         const std::string& entryID) {
    auto box = makeOwned<ComboBox>(origin, width, std::move(entries));
    box->setCurrentID(entryID);
    return box;
}

bool ComboBox::setCurrentIndex(int index) {
    if (!EntriesWidget::setCurrentIndex(index)) return false;
    // Also runs when the index was already current, so picking the same entry again replaces what
    // was typed over it.
    setText(currentEntryValue());
    return true;
}

bool ComboBox::setCurrentValue(const std::string& value) {
    setText(value);
    return true;
}

}  // namespace kel::plugin
