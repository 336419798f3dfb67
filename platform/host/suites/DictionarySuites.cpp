/*
 * Lets plug-ins create, read and change dictionaries and walk through their items. Operations on
 * an item first resolve both handles with findItem, then translate between the types of the suite
 * and the stored Value with toValue and fromValue. Setting and deleting ask mayChange just before
 * they touch the dictionary. An iterator shares ownership of its dictionary and works out its
 * position anew at each call, so changes to the dictionary between calls are allowed.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/RecordCalls.h"

#include <algorithm>

namespace platform::host {

namespace {

// Looks at the dictionary before the key, so its error is the one reported when both handles are
// bad. Both pointers may be used only after success.
Error findItem(AIDictionaryRef handle, AIDictKey keyHandle, Dictionary*& dictionary, Key*& key) {
    if (const Error refused = findOpen(handle, dictionary)) return refused;
    return Key::find(keyHandle, key);
}

// The result type picks the conversion, so one body serves the getters and entryType alike. A
// missing key gives notFound and leaves the result unwritten.
template <class Result>
Error getItem(AIDictionaryRef handle, AIDictKey keyHandle, Result* result) {
    Dictionary* dictionary = nullptr;
    Key* key = nullptr;
    if (const Error refused = findItem(handle, keyHandle, dictionary, key)) return refused;
    const Value* value = dictionary->find(*key);
    return value ? fromValue(*value, result) : error::notFound;
}

template <class Given>
Error setItem(AIDictionaryRef handle, AIDictKey keyHandle, Given given) {
    Dictionary* dictionary = nullptr;
    Key* key = nullptr;
    if (const Error refused = findItem(handle, keyHandle, dictionary, key)) return refused;
    Value value;
    if (const Error refused = toValue(given, value)) return refused;
    // Storing a value that holds this dictionary would make the dictionary contain itself. The
    // test comes before the change, so a refused call leaves the old item in place.
    if (holds(value, *dictionary)) return error::badArgument;
    if (const Error refused = mayChange(*dictionary)) return refused;
    dictionary->set(*key, std::move(value));
    return error::none;
}

// The guard is made before anything can fail, so the caller's reference to the entry is used up
// whether or not the item gets set.
Error setItemEntry(AIDictionaryRef handle, AIDictKey key, AIEntryRef entry) {
    const UsedUp used(entry);
    return setItem(handle, key, entry);
}

Error deleteItem(AIDictionaryRef handle, AIDictKey keyHandle) {
    Dictionary* dictionary = nullptr;
    Key* key = nullptr;
    if (const Error refused = findItem(handle, keyHandle, dictionary, key)) return refused;
    // Deleting a missing key succeeds, and does so even where mayChange would refuse, because
    // nothing is changed.
    if (!dictionary->find(*key)) return error::none;
    if (const Error refused = mayChange(*dictionary)) return refused;
    dictionary->remove(*key);
    return error::none;
}

Error isKnown(AIDictionaryRef handle, AIDictKey keyHandle, AIBoolean* known) {
    Dictionary* dictionary = nullptr;
    Key* key = nullptr;
    if (const Error refused = findItem(handle, keyHandle, dictionary, key)) return refused;
    if (!known) return error::badArgument;
    *known = dictionary->find(*key) != nullptr;
    return error::none;
}

// Needs no dictionary: a key stands on its own, and its handle can be used with different
// dictionaries.
Error keyFromText(const char* text, AIDictKey* key) {
    if (!text || !key) return error::badArgument;
    *key = Key::of(text).handle();
    return error::none;
}

// Hands out a pointer to the characters and not a copy that the caller would own.
Error keyText(AIDictKey handle, const char** text) {
    Key* key = nullptr;
    if (const Error refused = Key::find(handle, key)) return refused;
    if (!text) return error::badArgument;
    *text = key->text().c_str();
    return error::none;
}

void bindDictionaries() {
    using Suite = AIDictionarySuite;
    SuiteBinding<Suite> suite;
    suite.bind<&Suite::create, Create<Dictionary>{}>("create");
    suite.bind<&Suite::addRef, AddRef<Dictionary>{}>("addRef");
    suite.bind<&Suite::release, Release<Dictionary>{}>("release");
    suite.bind<&Suite::keyFromText, keyFromText>("keyFromText");
    suite.bind<&Suite::keyText, keyText>("keyText");
    suite.bind<&Suite::isKnown, isKnown>("isKnown");
    suite.bind<&Suite::deleteEntry, deleteItem>("deleteEntry");
    suite.bind<&Suite::size, Size<Dictionary>{}>("size");
    suite.bind<&Suite::entryType, getItem<AIEntryType>>("entryType");
    suite.bind<&Suite::getBoolean, getItem<AIBoolean>>("getBoolean");
    suite.bind<&Suite::setBoolean, setItem<AIBoolean>>("setBoolean");
    suite.bind<&Suite::getInteger, getItem<std::int32_t>>("getInteger");
    suite.bind<&Suite::setInteger, setItem<std::int32_t>>("setInteger");
    suite.bind<&Suite::getReal, getItem<double>>("getReal");
    suite.bind<&Suite::setReal, setItem<double>>("setReal");
    suite.bind<&Suite::getString, getItem<const char*>>("getString");
    suite.bind<&Suite::getUnicodeString, getItem<ai::UnicodeString>>("getUnicodeString");
    suite.bind<&Suite::setUnicodeString, setItem<const ai::UnicodeString*>>("setUnicodeString");
    suite.bind<&Suite::getDictionary, getItem<AIDictionaryRef>>("getDictionary");
    suite.bind<&Suite::setDictionary, setItem<AIDictionaryRef>>("setDictionary");
    suite.bind<&Suite::getArray, getItem<AIArrayRef>>("getArray");
    suite.bind<&Suite::setArray, setItem<AIArrayRef>>("setArray");
    suite.bind<&Suite::getEntry, getItem<AIEntryRef>>("getEntry");
    // The last function takes the place of setItemEntry when the call is made to fail. It still
    // uses up the entry, so the plug-in's count of references comes out the same either way.
    suite.bind<&Suite::setEntry, setItemEntry, [](AIDictionaryRef, AIDictKey, AIEntryRef entry) { UsedUp{entry}; }>(
        "setEntry");
}

/// Stands on the item of a number, so that deleting others does not move it.
class DictionaryIterator final : public Lent, public Handled<DictionaryIterator, AIDictionaryIterator> {
public:
    // Number 0 is not above the number of any item, so the search in index() finds the first one,
    // or the end if the dictionary is empty.
    explicit DictionaryIterator(Dictionary& dictionary) : dictionary_(&dictionary) {}
    DictionaryIterator(Dictionary& dictionary, std::uint64_t number) : dictionary_(&dictionary), number_(number) {}

    const char* kind() const override { return "dictionary iterator"; }
    Home* home() const override { return dictionary_->home(); }

    Ref<DictionaryIterator> clone() const { return new DictionaryIterator(*dictionary_, number_); }
    /// Index of the item, or the size at the end.
    std::size_t index() const {
        // Finds the first item whose number is not below number_, which requires items() to be in
        // ascending order of number. With items 2, 5 and 9 and number_ 5 the index is 1; once item
        // 5 is deleted the index is still 1, which is now item 9.
        return static_cast<std::size_t>(std::ranges::lower_bound(items(), number_, {}, &Dictionary::Item::number) -
                                        items().begin());
    }
    bool atEnd() const { return index() == items().size(); }
    // Must not be called at the end, where index() lies one past the last item.
    const Dictionary::Item& item() const { return items()[index()]; }
    // An index past the last item is stored as the largest number there is, so the iterator stays
    // at the end even if items with smaller numbers are added later.
    void moveTo(std::size_t index) { number_ = index < items().size() ? items()[index].number : ~std::uint64_t{0}; }
    // Compares positions and not numbers. Iterators made for items 5 and 9 become equal when 5 is
    // deleted, since both then stand on 9.
    bool operator==(const DictionaryIterator& other) const {
        return dictionary_ == other.dictionary_ && index() == other.index();
    }

private:
    const std::vector<Dictionary::Item>& items() const { return dictionary_->items(); }
    // Keeps the dictionary alive for as long as an iterator stands on it, even if the plug-in
    // releases its own reference.
    Ref<Dictionary> dictionary_;
    std::uint64_t number_ = 0;
};

Error beginIterator(AIDictionaryRef handle, AIDictionaryIterator* iterator) {
    Dictionary* dictionary = nullptr;
    if (const Error refused = findOpen(handle, dictionary)) return refused;
    // The local reference owns the iterator until lend has given the plug-in one of its own. If
    // lend refuses a null pointer, the iterator goes away with this reference.
    const Ref<DictionaryIterator> made = new DictionaryIterator(*dictionary);
    return lend(iterator, *made);
}

// Turns a function on an iterator into an operation on its handle, so the functions below receive
// an iterator that has been found already.
template <auto Function>
struct OnIterator {
    template <class... Arguments>
    Error operator()(AIDictionaryIterator handle, Arguments... arguments) const {
        DictionaryIterator* iterator = nullptr;
        if (const Error refused = findOpen(handle, iterator)) return refused;
        return run(Function, *iterator, arguments...);
    }
};

Error cloneIterator(DictionaryIterator& iterator, AIDictionaryIterator* clone) {
    const Ref<DictionaryIterator> made = iterator.clone();
    return lend(clone, *made);
}

Error iteratorAtEnd(DictionaryIterator& iterator, AIBoolean* atEnd) {
    if (!atEnd) return error::badArgument;
    *atEnd = iterator.atEnd();
    return error::none;
}

// Stepping off the last item is allowed and leads to the end; only a step from there is refused.
// With three items, next succeeds from index 2 and fails from index 3.
Error nextItem(DictionaryIterator& iterator) {
    if (iterator.atEnd()) return error::indexOutOfRange;
    iterator.moveTo(iterator.index() + 1);
    return error::none;
}

// At the end the index equals the size, so this steps back to the last item. In an empty
// dictionary the index is 0 and the step is refused.
Error previousItem(DictionaryIterator& iterator) {
    if (iterator.index() == 0) return error::indexOutOfRange;
    iterator.moveTo(iterator.index() - 1);
    return error::none;
}

Error keyOfItem(DictionaryIterator& iterator, AIDictKey* key) {
    if (iterator.atEnd()) return error::indexOutOfRange;
    if (!key) return error::badArgument;
    *key = iterator.item().key->handle();
    return error::none;
}

// OnIterator resolves the first handle only; the second is an ordinary argument and has to be
// found here.
Error iteratorsEqual(DictionaryIterator& iterator, AIDictionaryIterator handle, AIBoolean* equal) {
    DictionaryIterator* other = nullptr;
    if (const Error refused = findOpen(handle, other)) return refused;
    if (!equal) return error::badArgument;
    *equal = iterator == *other;
    return error::none;
}

void bindIterators() {
    using Suite = AIDictionaryIteratorSuite;
    SuiteBinding<Suite> suite;
    suite.bind<&Suite::begin, beginIterator>("begin");
    suite.bind<&Suite::clone, OnIterator<cloneIterator>{}>("clone");
    // Release expects a second argument that this suite's operation does not have, hence the null.
    suite.bind<&Suite::release, [](AIDictionaryIterator iterator) {
        return Release<DictionaryIterator>{}(iterator, nullptr);
    }>("release");
    suite.bind<&Suite::atEnd, OnIterator<iteratorAtEnd>{}>("atEnd");
    suite.bind<&Suite::next, OnIterator<nextItem>{}>("next");
    suite.bind<&Suite::previous, OnIterator<previousItem>{}>("previous");
    suite.bind<&Suite::key, OnIterator<keyOfItem>{}>("key");
    suite.bind<&Suite::equal, OnIterator<iteratorsEqual>{}>("equal");
}

}  // namespace

void bindDictionarySuites() {
    bindDictionaries();
    bindIterators();
}

}  // namespace platform::host
