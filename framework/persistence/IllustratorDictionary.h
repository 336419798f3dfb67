#pragma once

#include "framework/persistence/DocumentRecord.h"
#include "framework/persistence/TypedEntries.h"

namespace kel::plugin {

/// A dictionary of the host: of a document, of art, or stored in another one. Keys are UTF-8; empty ones and those that
/// begin with "-" belong to the host and are refused.
class IllustratorDictionary : public DocumentRecord<IllustratorDictionary, AIDictionaryRef, host::dictionary>,
                              public EntriesByKey {
public:
    explicit IllustratorDictionary(const AIDictionaryRef& adopted) : DocumentRecord(adopted) {}

    /// A new one, which belongs to nothing until it is stored.
    static Ref<IllustratorDictionary> create();
    static Ref<IllustratorDictionary> CurrentDocumentDictionary();
    using DocumentRecord::acquire;
    /// Made when the art has none.
    static Ref<IllustratorDictionary> acquire(const AIArtHandle& art);

    const AIDictionaryRef& dictionaryRef() const { return handle(); }

    bool hasKey(const std::string& key) const;
    /// A missing key counts as deleted.
    bool deleteEntry(const std::string& key);
    /// Leaves the host's own keys.
    bool clear();

    class Iterator;
    /// Does not hold the dictionary.
    Iterator begin();

private:
    friend EntriesByKey;

    static AIDictKey keyOf(const std::string& text);

    template <class Value>
    bool read(const std::string& key, Operation<AIDictionaryRef, AIDictKey, Value*> AIDictionarySuite::*get,
              Value* value) const {
        const AIDictKey hostKey = keyOf(key);
        return hostKey && (host::dictionary()->*get)(handle(), hostKey, value) == error::none;
    }
    /// `set(dictionary, key)` stores the new value. The host replaces an old one of any kind, and keeps it on failure.
    template <class Set>
    bool store(const std::string& key, const Set& set) {
        const AIDictKey hostKey = keyOf(key);
        return hostKey && set(handle(), hostKey) == error::none;
    }
};

/// Goes over the keys in the order of the host, forwards past those that are the host's own. The first iterator does
/// not hold the dictionary, its copies do.
class IllustratorDictionary::Iterator {
public:
    explicit Iterator(IllustratorDictionary* dictionary);
    Iterator(const Iterator& other);
    Iterator& operator=(Iterator other);
    ~Iterator();

    bool atEnd() const;
    /// Empty at the end.
    std::string key() const;
    Ref<IllustratorEntry> value() const;

    Iterator& operator++();
    Iterator operator++(int);
    /// Skips nothing.
    Iterator& operator--();
    Iterator operator--(int);
    bool operator==(const Iterator& other) const;

    AIDictionaryIterator iterator() const { return iterator_; }

private:
    void finish();
    void step();
    void skipHostKeys();

    IllustratorDictionary* dictionary_;
    Ref<IllustratorDictionary> held_;
    AIDictionaryIterator iterator_ = nullptr;
    HomeDocument home_;
};

}  // namespace kel::plugin
