/*
 * Holds a widget's entries and the index of the current one, and keeps the peer informed. Changes
 * to the list end in update(), which pushes the entries before the selection, because an index
 * means something only in the list it belongs to. A list that looks the same as before moves the
 * selection alone.
 */
#include "framework/ui/entries/EntriesWidget.h"

#include <algorithm>

namespace kel::plugin {

namespace {

// Finds the first match, passing over empty slots, and returns -1 if there is none.
template <class Property>
int indexOf(const Entries& entries, Property property, const std::string& wanted) {
    const auto found =
        std::ranges::find_if(entries, [&](const auto& entry) { return entry && ((*entry).*property)() == wanted; });
    return found == entries.end() ? -1 : static_cast<int>(found - entries.begin());
}

}  // namespace

BaseEntryData* EntriesWidget::entryAt(int index) const {
    return index >= 0 && index < std::ssize(entries_) ? entries_[index].get() : nullptr;
}

int EntriesWidget::indexOfID(const std::string& entryID) const {
    return indexOf(entries_, &BaseEntryData::entryID, entryID);
}
int EntriesWidget::indexOfValue(const std::string& value) const {
    return indexOf(entries_, &BaseEntryData::value, value);
}

bool EntriesWidget::setCurrentIndex(int index) {
    // An empty slot is within range and may become current; its ID and value then read as empty
    // strings.
    if (index < 0 || index >= std::ssize(entries_)) return false;
    select(index);
    return true;
}

void EntriesWidget::select(int index) {
    if (pulled().index == index) return;
    state_.index = index;
    push(Aspect::selection);
}

std::string EntriesWidget::currentID() const {
    const BaseEntryData* entry = entryAt(currentIndex());
    return entry ? entry->entryID() : std::string();
}

std::string EntriesWidget::currentEntryValue() const {
    const BaseEntryData* entry = entryAt(currentIndex());
    return entry ? entry->value() : std::string();
}

void EntriesWidget::setEntries(Entries entries) {
    // Entries set directly belong to no source, so the source of an earlier list() must not be
    // taken for theirs.
    source_.clear();
    // Two empty slots do not count as alike, so a list that has any is pushed in full. The new
    // entries replace the old in either case, as they may differ in more than is compared here.
    const bool looksAlike = std::ranges::equal(entries, entries_, [](const auto& a, const auto& b) {
        return a && b && a->entryID() == b->entryID() && a->value() == b->value() && a->enabled() == b->enabled();
    });
    entries_ = std::move(entries);
    looksAlike ? select(indexAfterUpdate(currentIndex())) : update();
}

bool EntriesWidget::list(const std::string& source, const std::function<Entries()>& make) {
    if (source == source_) return false;
    setEntries(make());
    // Has to follow setEntries(), which clears it.
    source_ = source;
    return true;
}

void EntriesWidget::pushEntry(std::unique_ptr<BaseEntryData> entry) {
    // A null entry or an ID already in the list is dropped without a word.
    if (!entry || hasEntry(entry->entryID())) return;
    entries_.push_back(std::move(entry));
    update();
}

bool EntriesWidget::insertEntry(std::unique_ptr<BaseEntryData> entry, const std::string& afterID) {
    const int before = indexOfID(afterID);
    if (!entry || before < 0 || hasEntry(entry->entryID())) return false;
    // With afterID at position 2, the new entry lands at 3.
    entries_.insert(entries_.begin() + before + 1, std::move(entry));
    update();
    return true;
}

// For an empty list the index comes to -1, and removeAt() returns null.
std::unique_ptr<BaseEntryData> EntriesWidget::popEntry() { return removeAt(static_cast<int>(entries_.size()) - 1); }
std::unique_ptr<BaseEntryData> EntriesWidget::removeEntry(const std::string& entryID) {
    return removeAt(indexOfID(entryID));
}

std::unique_ptr<BaseEntryData> EntriesWidget::removeAt(int index) {
    // Only the lower bound is checked, so callers must pass -1 or a valid position. The removed
    // entry passes to the caller.
    if (index < 0) return nullptr;
    auto entry = std::move(entries_[index]);
    entries_.erase(entries_.begin() + index);
    update();
    return entry;
}

void EntriesWidget::update() {
    // Worked out before the entries are pushed and stored afterwards, so that reloading the view's
    // list cannot disturb it.
    const int index = indexAfterUpdate(currentIndex());
    push(Aspect::entries);
    state_.index = index;
    push(Aspect::selection);
}

void EntriesWidget::copyEntries(const EntriesWidget& other) {
    const BaseEntryData* current = other.entryAt(other.currentIndex());
    for (const auto& entry : other.entries_) {
        if (!entry) continue;
        // Empty slots are not copied, so the index is counted anew: in A, an empty slot and B, a
        // current B moves from 2 to 1. The count assumes that this widget has no entries yet.
        if (entry.get() == current) state_.index = static_cast<int>(entries_.size());
        entries_.push_back(entry->clone());
    }
}

void EntriesWidget::copyCallback(const EntriesWidget& other) {
    // The copy gets a callback of its own, so neither widget depends on the other's lifetime for
    // it.
    if (const utils::Callback* callback = other.valueChangedCallback()) setValueChangedCallback(callback->clone());
}

}  // namespace kel::plugin
