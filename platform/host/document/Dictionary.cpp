/*
 * Keeps values by key in the order of insertion, and plain lists of values, both able to take part
 * in a document's undo. A dictionary records single items, which undo and redo exchange with the
 * present ones; an array edits its list through a tracked value. Whatever is put into a record
 * with a home joins that home too, down through nested records. Few items are searched one by one,
 * many through an index.
 */
#include "platform/host/document/Dictionary.h"

#include "platform/host/document/Document.h"

#include <algorithm>

namespace platform::host {

namespace {

/// Being put into something of the document is a change of that turn.
void join(const Value& value, Home* home) {
    // A record outside a document has no home, and the home of a destroyed document points to
    // none; there is nothing to join then.
    if (!home || !home->document) return;
    const std::uint32_t turn = home->document->journal().turn();
    if (const auto* dictionary = std::get_if<Ref<Dictionary>>(&value)) (*dictionary)->joinDocument(*home, turn);
    if (const auto* array = std::get_if<Ref<Array>>(&value)) (*array)->joinDocument(*home, turn);
}

Value copyOf(const Value& value) {
    if (const auto* dictionary = std::get_if<Ref<Dictionary>>(&value)) return (*dictionary)->copy();
    if (const auto* array = std::get_if<Ref<Array>>(&value)) return (*array)->copy();
    return value;
}

}  // namespace

AIEntryType typeOf(const Value& value) {
    // The order follows the alternatives of Value: a bool has index 2, kBooleanEntry. PatternValue
    // lies beyond the table's end and must be answered before the lookup.
    static constexpr AIEntryType types[] = {kUnknownEntry, kIntegerEntry, kBooleanEntry,
                                            kRealEntry,    kStringEntry,  kUnicodeStringEntry,
                                            kDictEntry,    kArrayEntry,   kUIDREFEntry};
    if (const auto* pattern = std::get_if<PatternValue>(&value)) return pattern->type;
    return types[value.index()];
}

// Records are compared by identity, not by content. The search ends only while no record contains
// itself.
bool holds(const Value& value, const Record& record) {
    if (const auto* dictionary = std::get_if<Ref<Dictionary>>(&value))
        return dictionary->get() == &record ||
               std::ranges::any_of((*dictionary)->items(), [&](const auto& item) { return holds(item.value, record); });
    if (const auto* array = std::get_if<Ref<Array>>(&value))
        return array->get() == &record ||
               std::ranges::any_of((*array)->values(), [&](const Value& inner) { return holds(inner, record); });
    return false;
}

const Key& Key::of(std::string_view text) {
    // Keys are few and live as long as the program.
    static auto& keys = *new std::unordered_map<std::string_view, const Key*>;
    if (const auto found = keys.find(text); found != keys.end()) return *found->second;
    const Key* key = new Key(text);
    // The map's view must lie on the key's own text, since the caller's may end sooner.
    keys.emplace(key->text_, key);
    return *key;
}

/// An item as it was: `value` nothing when it was missing. Exchanged with the one in force.
class Dictionary::Write final : public Change {
public:
    Write(Dictionary& dictionary, const Key& key) : dictionary_(&dictionary), key_(key) {
        const std::size_t place = dictionary.position(key);
        if (place < dictionary.items_.size()) item_ = dictionary.items_[place];
    }
    void undo() override { exchange(); }
    void redo() override { exchange(); }
    Aspects aspects() const override { return aspect::records; }
    /// Stands for the item: dictionary and key together.
    const void* subject() const override {
        return reinterpret_cast<const void*>(reinterpret_cast<std::uintptr_t>(dictionary_.get()) * 31 +
                                             reinterpret_cast<std::uintptr_t>(&key_));
    }
    bool differs() const override {
        // Missing then and missing now is no difference, as after an item was added and removed
        // again.
        const Value* present = dictionary_->find(key_);
        return present ? !(*present == item_.value) : item_.value.index() != 0;
    }

private:
    void exchange() {
        dictionary_->changing(aspect::records);
        // The present item goes out first, so that no key is in twice. After an insertion item_
        // has no key: undo then only takes the item out, and redo puts it back under its old
        // number.
        Item present = dictionary_->take(key_);
        if (item_.key) dictionary_->put(std::move(item_));
        item_ = std::move(present);
    }

    Ref<Dictionary> dictionary_;
    const Key& key_;
    Item item_;
};

/// Where the item is, or the number of items.
std::size_t Dictionary::position(const Key& key) const {
    if (index_.empty()) {
        const auto found = std::ranges::find(items_, &key, &Item::key);
        return static_cast<std::size_t>(found - items_.begin());
    }
    const auto found = index_.find(&key);
    if (found == index_.end()) return items_.size();
    // The index holds numbers instead of places, as places shift with removals. The items are
    // sorted by number, so a binary search finds the place.
    return static_cast<std::size_t>(std::ranges::lower_bound(items_, found->second, {}, &Item::number) -
                                    items_.begin());
}

const Value* Dictionary::find(const Key& key) const {
    const std::size_t place = position(key);
    return place < items_.size() ? &items_[place].value : nullptr;
}

Dictionary::Item Dictionary::take(const Key& key) {
    const std::size_t place = position(key);
    if (place == items_.size()) return {};
    Item item = std::move(items_[place]);
    items_.erase(items_.begin() + static_cast<std::ptrdiff_t>(place));
    index_.erase(&key);
    return item;
}

void Dictionary::put(Item item) {
    static constexpr std::size_t few = 32;
    if (!index_.empty()) index_[item.key] = item.number;
    // Placed by number, not at the end: when the removal of item 2 is undone, it returns between 1
    // and 3.
    items_.insert(std::ranges::upper_bound(items_, item.number, {}, &Item::number), std::move(item));
    // The index is built with the 33rd item. It then stays until its last key is taken, even with
    // few items left.
    if (index_.empty() && items_.size() > few)
        for (const Item& each : items_) index_[each.key] = each.number;
}

void Dictionary::record(const Key& key) {
    if (Journal* changes = journal(); changes && changes->recording() && !isNew(*changes))
        changes->record(std::make_unique<Write>(*this, key));
    changing(aspect::records);
}

void Dictionary::set(const Key& key, Value value) {
    const std::size_t place = position(key);
    if (place < items_.size() && items_[place].value == value) return;
    // Must come before the write, because the journal entry copies the item as it stands now.
    record(key);
    join(value, home());
    if (place < items_.size()) {
        items_[place].value = std::move(value);
    } else {
        // A new key goes last; an overwritten one keeps its number and so its place.
        put({next_++, &key, std::move(value)});
    }
}

void Dictionary::remove(const Key& key) {
    if (!find(key)) return;
    record(key);
    take(key);
}

Ref<Dictionary> Dictionary::copy() const {
    Ref<Dictionary> copy = new Dictionary;
    // Numbers start afresh in the copy: items 2 and 5 become 1 and 2.
    for (const Item& item : items_) copy->set(*item.key, copyOf(item.value));
    return copy;
}

void Dictionary::joinDocument(Home& home, std::uint32_t madeIn) {
    if (this->home()) return;
    Record::joinDocument(home, madeIn);
    for (const Item& item : items_) join(item.value, &home);
}

// The index may be at most size(); a larger one would write outside the list.
void Array::set(std::size_t index, Value value) {
    if (index < size() && values()[index] == value) return;
    join(value, home());
    std::vector<Value>& values = values_.edit(*this, aspect::records);
    if (index == values.size()) {
        values.push_back(std::move(value));
    } else {
        values[index] = std::move(value);
    }
}

// The index must be below size(), as the end itself cannot be erased.
void Array::remove(std::size_t index) {
    std::vector<Value>& values = values_.edit(*this, aspect::records);
    values.erase(values.begin() + static_cast<std::ptrdiff_t>(index));
}

Ref<Array> Array::copy() const {
    Ref<Array> copy = new Array;
    for (const Value& value : values()) copy->append(copyOf(value));
    return copy;
}

void Array::joinDocument(Home& home, std::uint32_t madeIn) {
    if (this->home()) return;
    Record::joinDocument(home, madeIn);
    for (const Value& value : values()) join(value, &home);
}

}  // namespace platform::host
