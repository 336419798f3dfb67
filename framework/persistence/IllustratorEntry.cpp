/*
 * Wraps C++ values as entries of the host and reads them back. The factories go through `make`,
 * which calls one function of the entry suite and adopts the entry it hands out; those for
 * dictionaries, arrays, UIDs and art deal with null input first. The readers go through `as`,
 * which checks the kind, spends a spare reference on the conversion and falls back to an empty
 * value. Art has no kind of its own here: it is stored, and found again, by its UID.
 */
#include "framework/persistence/IllustratorEntry.h"

#include "framework/art/Art.h"
#include "framework/host/values/TextConversion.h"
#include "framework/persistence/HostNumbers.h"
#include "framework/persistence/IllustratorArray.h"
#include "framework/persistence/IllustratorDictionary.h"
#include "framework/persistence/UID.h"

namespace kel::plugin {

namespace {

// `Value` is deduced from the suite function alone; `std::type_identity_t` keeps the argument out
// of it, so that a `bool`, for example, converts to whatever type the host's function takes.
template <class Value>
Ref<IllustratorEntry> make(Operation<Value, AIEntryRef*> AIEntrySuite::*from, std::type_identity_t<Value> value) {
    AIEntryRef entry = nullptr;
    return (host::entry()->*from)(value, &entry) == error::none ? IllustratorEntry::adopt(entry) : nullptr;
}

}  // namespace

Ref<IllustratorEntry> IllustratorEntry::FromBool(bool value) { return make(&AIEntrySuite::fromBoolean, value); }

Ref<IllustratorEntry> IllustratorEntry::FromInt(long long value) {
    return make(&AIEntrySuite::fromInteger, hostInteger(value));
}

Ref<IllustratorEntry> IllustratorEntry::FromDouble(double value) {
    return make(&AIEntrySuite::fromReal, hostReal(value));
}

Ref<IllustratorEntry> IllustratorEntry::FromString(const std::string& text) {
    // The host gets the address of this text, so it needs a name and must outlive the call.
    const ai::UnicodeString hostText = stdStringToUString(text);
    return make(&AIEntrySuite::fromUnicodeString, &hostText);
}

Ref<IllustratorEntry> IllustratorEntry::FromDict(const IllustratorDictionary* dictionary) {
    return dictionary ? make(&AIEntrySuite::fromDictionary, dictionary->dictionaryRef()) : nullptr;
}

Ref<IllustratorEntry> IllustratorEntry::FromArray(const IllustratorArray* array) {
    return array ? make(&AIEntrySuite::fromArray, array->arrayRef()) : nullptr;
}

Ref<IllustratorEntry> IllustratorEntry::FromUID(const UID* uid) {
    const UIDReference reference = uid ? uid->uidREFRef() : nullptr;
    return reference ? make(&AIEntrySuite::fromUIDREF, reference.get()) : nullptr;
}

Ref<IllustratorEntry> IllustratorEntry::FromArt(const Art* art) { return art ? FromUID(art->uid().get()) : nullptr; }

AIEntryType IllustratorEntry::entryType() const {
    AIEntryType type = kUnknownEntry;
    return host::entry()->type(handle(), &type) == error::none ? type : kUnknownEntry;
}

// Call this once for each use that consumes a reference: the handle returned is the same one, and
// the wrapper's own reference has to remain.
AIEntryRef IllustratorEntry::spareReference() const {
    host::entry()->addRef(handle(), nullptr);
    return handle();
}

// The kind is tested before the spare reference is taken, so a mismatch leaves the count alone.
// Kinds are not converted into each other: `asInt` on a real entry of 2.5 gives 0, not 2. After a
// failed conversion, whatever the host left in `value` is dropped.
template <class Value>
Value IllustratorEntry::as(AIEntryType type, Operation<AIEntryRef, Value*> AIEntrySuite::*convert) const {
    Value value{};
    if (entryType() != type) return value;
    return (host::entry()->*convert)(spareReference(), &value) == error::none ? value : Value{};
}

bool IllustratorEntry::asBool() const { return as(kBooleanEntry, &AIEntrySuite::toBoolean); }

long long IllustratorEntry::asInt() const { return as(kIntegerEntry, &AIEntrySuite::toInteger); }

double IllustratorEntry::asDouble() const { return as(kRealEntry, &AIEntrySuite::toReal); }

// The host has two kinds of string entry. For anything but the plain kind the first read gives a
// null pointer, and the Unicode kind is tried next.
std::string IllustratorEntry::asString() const {
    if (const char* bytes = as(kStringEntry, &AIEntrySuite::toString)) return bytes;
    return uStringToStdString(as(kUnicodeStringEntry, &AIEntrySuite::toUnicodeString));
}

Ref<IllustratorDictionary> IllustratorEntry::asDict() const {
    return IllustratorDictionary::adopt(as(kDictEntry, &AIEntrySuite::toDictionary));
}

Ref<IllustratorArray> IllustratorEntry::asArray() const {
    return IllustratorArray::adopt(as(kArrayEntry, &AIEntrySuite::toArray));
}

Ref<UID> IllustratorEntry::asUID() const {
    const UIDReference reference(as(kUIDREFEntry, &AIEntrySuite::toUIDREF));
    return UID::acquire(reference.get());
}

std::unique_ptr<Art> IllustratorEntry::asArt() const {
    const Ref<UID> uid = asUID();
    return uid ? uid->art() : nullptr;
}

}  // namespace kel::plugin
