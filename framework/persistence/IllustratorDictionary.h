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

    /// Creates a dictionary, which belongs to nothing until it is stored.
    static Ref<IllustratorDictionary> create();
    static Ref<IllustratorDictionary> CurrentDocumentDictionary();
    using DocumentRecord::acquire;
    /// Creates the dictionary when the art has none.
    static Ref<IllustratorDictionary> acquire(const AIArtHandle& art);

    const AIDictionaryRef& dictionaryRef() const { return handle(); }

    bool hasKey(const std::string& key) const;
    /// A missing key counts as deleted.
    bool deleteEntry(const std::string& key);
    /// The host's own keys are kept.
    bool clear();

    class Iterator;
    /// The iterator holds no reference to the dictionary.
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

/// Iterates over the keys in the host's order; going forwards, it skips the host's own keys. The first iterator holds
/// no reference to the dictionary, but its copies do.
class IllustratorDictionary::Iterator {
public:
    explicit Iterator(IllustratorDictionary* dictionary);
    Iterator(const Iterator& other);
    Iterator& operator=(Iterator other);
    ~Iterator();

    bool atEnd() const;
    /// The key is empty at the end.
    std::string key() const;
    Ref<IllustratorEntry> value() const;

    Iterator& operator++();
    Iterator operator++(int);
    /// Going backwards does not skip the host's own keys.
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
