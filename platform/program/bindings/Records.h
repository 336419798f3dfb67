#pragma once

#include "platform/host/document/Document.h"
#include "platform/program/bindings/HostValues.h"
#include "platform/program/script/Value.h"

namespace platform::program {

/// The dictionary's entry as a plain value, undefined when missing; without a key the whole dictionary.
Value readRecord(const host::Dictionary*, const Value& key);

/// Whole numbers become integers, `{bytes: "..."}` a C string, items references; undefined deletes the entry.
void writeRecord(host::Dictionary&, const std::string& key, const Value&);

/// The method `record(key)` or `record(key, value)` of a document or an item.
template <class Owner>
Value record(Owner& owner, const Value& key, const Rest& value) {
    if (value.empty()) return readRecord(owner.findDictionary(), key);
    asUser([&] { writeRecord(owner.dictionary(), Convert<std::string>::from(key), value.front()); });
    return {};
}

}  // namespace platform::program
