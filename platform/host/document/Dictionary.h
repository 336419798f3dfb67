#pragma once

#include "platform/host/document/Identifier.h"
#include "platform/host/document/StoredText.h"
#include "platform/interface/suites/Records.h"

#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

namespace platform::host {

class Dictionary;
class Array;

/// A fill pattern, brush pattern or symbol.
struct PatternValue {
    AIEntryType type = kFillPatternEntry;
    AIPatternHandle pattern = nullptr;
    bool operator==(const PatternValue&) const = default;
};

/// What a dictionary or an array holds under a key or an index.
using Value = std::variant<std::monostate, std::int32_t, bool, double, std::string, StoredText, Ref<Dictionary>,
                           Ref<Array>, Ref<Reference>, PatternValue>;
AIEntryType typeOf(const Value&);
/// Tells whether the value is that dictionary or array, or contains it. Such a value must not be put into the record.
bool holds(const Value&, const Record&);

/// A text under which dictionaries keep something; equal texts are the same key.
class Key final : public Handled<Key, AIDictKey> {
public:
    static const Key& of(std::string_view text);
    const std::string& text() const { return text_; }

private:
    explicit Key(std::string_view text) : text_(text) {}
    std::string text_;
};

class Dictionary final : public Record, public Handled<Dictionary, AIDictionaryRef> {
public:
    struct Item {
        /// The number grows with every insertion, and so orders the items.
        std::uint64_t number = 0;
        const Key* key = nullptr;
        Value value;
    };

    using Handled::find;

    /// The items are in the order of insertion.
    const std::vector<Item>& items() const { return items_; }
    std::size_t size() const { return items_.size(); }
    /// These return null when the key is missing.
    const Value* find(const Key&) const;
    const Value* find(std::string_view key) const { return find(Key::of(key)); }
    void set(const Key&, Value);
    void set(std::string_view key, Value value) { set(Key::of(key), std::move(value)); }
    void remove(const Key&);
    void remove(std::string_view key) { remove(Key::of(key)); }

    /// A copy by value, dictionaries and arrays inside included; identifier references keep naming the same art.
    Ref<Dictionary> copy() const;

    const char* kind() const override { return "dictionary"; }
    void joinDocument(Home&, std::uint32_t madeIn) override;

private:
    class Write;
    std::size_t position(const Key&) const;
    Item take(const Key&);
    void put(Item);
    void record(const Key&);

    std::vector<Item> items_;
    /// Once there are many items, this index holds their numbers by key.
    std::unordered_map<const Key*, std::uint64_t> index_;
    std::uint64_t next_ = 1;
};

class Array final : public Record, public Handled<Array, AIArrayRef> {
public:
    const std::vector<Value>& values() const { return *values_; }
    std::size_t size() const { return values_->size(); }
    /// Writing at the index after the last entry appends.
    void set(std::size_t index, Value);
    void append(Value value) { set(size(), std::move(value)); }
    void remove(std::size_t index);
    Ref<Array> copy() const;

    const char* kind() const override { return "array"; }
    void joinDocument(Home&, std::uint32_t madeIn) override;

private:
    Tracked<std::vector<Value>> values_;
};

}  // namespace platform::host
