#pragma once

#include <algorithm>
#include <iterator>
#include <string>

namespace kel::dv {

/// The key of the popup entry that shows a value. Some settings are stored as such keys.
template <class Value>
struct EntryKey {
    Value value;
    const char* key;
};

/// Returns an empty result for a value without an entry.
template <class Value, std::size_t count>
std::string entryKey(const EntryKey<Value> (&entries)[count], Value value) {
    const auto entry = std::ranges::find(entries, value, &EntryKey<Value>::value);
    return entry == std::end(entries) ? "" : entry->key;
}

template <class Value, std::size_t count>
Value entryValue(const EntryKey<Value> (&entries)[count], const std::string& key, Value otherwise) {
    const auto entry = std::ranges::find(entries, key, &EntryKey<Value>::key);
    return entry == std::end(entries) ? otherwise : entry->value;
}

}  // namespace kel::dv
