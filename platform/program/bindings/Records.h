#pragma once

#include "platform/host/document/Document.h"
#include "platform/program/script/Value.h"

namespace platform::program {

/// The dictionary's entry as a plain value, undefined when missing; without a key the whole dictionary.
Value readRecord(const host::Dictionary*, const Value& key);

/// Whole numbers become integers, `{bytes: "..."}` a C string, items references; undefined deletes the entry.
void writeRecord(host::Dictionary&, const std::string& key, const Value&);

}  // namespace platform::program
