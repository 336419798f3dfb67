#pragma once

#include "framework/persistence/DocumentRecord.h"

#include <string>

namespace kel::plugin {

class Art;
class IllustratorArray;
class IllustratorDictionary;
class UID;

/// A typed value as the host keeps it in dictionaries and arrays.
class IllustratorEntry : public DocumentRecord<IllustratorEntry, AIEntryRef, host::entry> {
public:
    explicit IllustratorEntry(const AIEntryRef& adopted) : DocumentRecord(adopted) {}

    // Those that take a pointer return null for a null one.
    static Ref<IllustratorEntry> FromBool(bool value);
    static Ref<IllustratorEntry> FromInt(long long value);
    static Ref<IllustratorEntry> FromDouble(double value);
    static Ref<IllustratorEntry> FromString(const std::string& text);
    static Ref<IllustratorEntry> FromDict(const IllustratorDictionary* dictionary);
    static Ref<IllustratorEntry> FromArray(const IllustratorArray* array);
    static Ref<IllustratorEntry> FromUID(const UID* uid);
    static Ref<IllustratorEntry> FromArt(const Art* art);

    const AIEntryRef& entryRef() const { return handle(); }
    /// Returns the handle with one more reference, because storing or converting an entry uses one up.
    AIEntryRef spareReference() const;
    AIEntryType entryType() const;

    // An entry of another kind reads as false, 0, empty or null.
    bool asBool() const;
    long long asInt() const;
    double asDouble() const;
    std::string asString() const;
    Ref<IllustratorDictionary> asDict() const;
    Ref<IllustratorArray> asArray() const;
    Ref<UID> asUID() const;
    std::unique_ptr<Art> asArt() const;

private:
    template <class Value>
    Value as(AIEntryType type, Operation<AIEntryRef, Value*> AIEntrySuite::*convert) const;
};

}  // namespace kel::plugin
