#include "framework/persistence/IllustratorDictionary.h"

#include "framework/host/HostWatch.h"
#include "framework/persistence/IllustratorEntry.h"

namespace kel::plugin {

Ref<IllustratorDictionary> IllustratorDictionary::create() {
    AIDictionaryRef dictionary = nullptr;
    return host::dictionary()->create(&dictionary) == error::none ? adopt(dictionary) : nullptr;
}

Ref<IllustratorDictionary> IllustratorDictionary::CurrentDocumentDictionary() {
    AIDictionaryRef dictionary = nullptr;
    return host::document()->dictionary(&dictionary) == error::none ? adopt(dictionary) : nullptr;
}

Ref<IllustratorDictionary> IllustratorDictionary::acquire(const AIArtHandle& art) {
    AIDictionaryRef dictionary = nullptr;
    return art && host::art()->dictionary(art, &dictionary) == error::none ? adopt(dictionary) : nullptr;
}

AIDictKey IllustratorDictionary::keyOf(const std::string& text) {
    AIDictKey key = nullptr;
    if (text.empty() || text.front() == '-') return key;
    return host::dictionary()->keyFromText(text.c_str(), &key) == error::none ? key : nullptr;
}

bool IllustratorDictionary::hasKey(const std::string& key) const {
    const AIDictKey hostKey = keyOf(key);
    AIBoolean known = false;
    return hostKey && host::dictionary()->isKnown(handle(), hostKey, &known) == error::none && known;
}

bool IllustratorDictionary::deleteEntry(const std::string& key) {
    const AIDictKey hostKey = keyOf(key);
    return hostKey && host::dictionary()->deleteEntry(handle(), hostKey) == error::none;
}

bool IllustratorDictionary::clear() {
    const HostWatch watch;
    for (Iterator entry = begin(); !entry.atEnd();) {
        const std::string key = entry.key();
        // Moves on first: the host's iterator must never stand on a deleted entry.
        ++entry;
        if (!deleteEntry(key)) return false;
    }
    return !watch.failed();
}

IllustratorDictionary::Iterator IllustratorDictionary::begin() { return Iterator(this); }

IllustratorDictionary::Iterator::Iterator(IllustratorDictionary* dictionary) : dictionary_(dictionary) {
    if (host::dictionaryIterator()->begin(dictionary->dictionaryRef(), &iterator_) != error::none) iterator_ = nullptr;
    skipHostKeys();
}

IllustratorDictionary::Iterator::Iterator(const Iterator& other)
    : dictionary_(other.dictionary_), held_(IllustratorDictionary::acquire(other.dictionary_)), home_(other.home_) {
    if (!other.iterator_) return;
    if (host::dictionaryIterator()->clone(other.iterator_, &iterator_) != error::none) iterator_ = nullptr;
}

IllustratorDictionary::Iterator& IllustratorDictionary::Iterator::operator=(Iterator other) {
    std::swap(dictionary_, other.dictionary_);
    std::swap(held_, other.held_);
    std::swap(iterator_, other.iterator_);
    std::swap(home_, other.home_);
    return *this;
}

IllustratorDictionary::Iterator::~Iterator() { finish(); }

void IllustratorDictionary::Iterator::finish() {
    if (iterator_ && home_.open()) host::dictionaryIterator()->release(iterator_);
    iterator_ = nullptr;
}

bool IllustratorDictionary::Iterator::atEnd() const {
    AIBoolean atEnd = true;
    return !iterator_ || host::dictionaryIterator()->atEnd(iterator_, &atEnd) != error::none || atEnd;
}

std::string IllustratorDictionary::Iterator::key() const {
    AIDictKey key = nullptr;
    const char* text = nullptr;
    if (atEnd() || host::dictionaryIterator()->key(iterator_, &key) != error::none) return {};
    return host::dictionary()->keyText(key, &text) == error::none && text ? text : "";
}

Ref<IllustratorEntry> IllustratorDictionary::Iterator::value() const {
    return atEnd() ? nullptr : dictionary_->getEntry(key());
}

void IllustratorDictionary::Iterator::step() {
    // One that cannot move on would stand on the same key for ever.
    if (!atEnd() && host::dictionaryIterator()->next(iterator_) != error::none) finish();
}

void IllustratorDictionary::Iterator::skipHostKeys() {
    while (key().starts_with('-')) step();
}

IllustratorDictionary::Iterator& IllustratorDictionary::Iterator::operator++() {
    step();
    skipHostKeys();
    return *this;
}

IllustratorDictionary::Iterator IllustratorDictionary::Iterator::operator++(int) {
    Iterator before = *this;
    ++*this;
    return before;
}

IllustratorDictionary::Iterator& IllustratorDictionary::Iterator::operator--() {
    if (iterator_) host::dictionaryIterator()->previous(iterator_);
    return *this;
}

IllustratorDictionary::Iterator IllustratorDictionary::Iterator::operator--(int) {
    Iterator before = *this;
    --*this;
    return before;
}

bool IllustratorDictionary::Iterator::operator==(const Iterator& other) const {
    AIBoolean equal = false;
    return host::dictionaryIterator()->equal(iterator_, other.iterator_, &equal) == error::none && equal;
}

}  // namespace kel::plugin
