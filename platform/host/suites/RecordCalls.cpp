/*
 * Converts between the types a plug-in passes and the Value kept in dictionaries and arrays. The
 * overload is chosen by the plug-in's type: toValue checks what is given and stores it, fromValue
 * gives it back when the stored kind is the one asked for. Dictionaries, arrays and identifier
 * references are stored as a Ref to the object, and reading them lends that object again. Entries
 * wrap a value of whatever kind.
 */
#include "platform/host/suites/RecordCalls.h"

#include <cmath>

namespace platform::host {

namespace {

/// Hosts 15 and 16 keep reals in single precision.
double storedReal(double value) {
    // On build 16, 0.1 comes back as about 0.100000001490116; from build 17 it stays 0.1.
    return host().build() >= 17 ? value : static_cast<double>(static_cast<float>(value));
}

// Sets value only after the handle was found and its document is open, so a refusal leaves the old
// value in place.
template <class Object, class Handle>
Error recordValue(Handle handle, Value& value) {
    Object* object = nullptr;
    if (const Error refused = findOpen(handle, object)) return refused;
    value = Ref<Object>(object);
    return error::none;
}
// Kinds are not converted: a stored integer 5 read as a double is wrongKind, not 5.0. The kind is
// tested before the pointer, so a null result with the wrong kind is also wrongKind.
template <class Stored, class Result>
Error plainFrom(const Value& value, Result* result) {
    const Stored* stored = std::get_if<Stored>(&value);
    if (!stored) return error::wrongKind;
    if (!result) return error::badArgument;
    *result = *stored;
    return error::none;
}
template <class Object, class Handle>
Error recordFrom(const Value& value, Handle* result) {
    const Ref<Object>* stored = std::get_if<Ref<Object>>(&value);
    return stored ? lend(result, **stored) : error::wrongKind;
}
}  // namespace

// Any number other than 0 is stored as true, so 2 reads back as 1.
Error toValue(AIBoolean given, Value& value) { return value = given != 0, error::none; }
Error toValue(std::int32_t given, Value& value) { return value = given, error::none; }
Error toValue(double given, Value& value) {
    // Infinities and NaN are refused, so they do not get into a record by this way.
    if (!std::isfinite(given)) return error::badArgument;
    value = storedReal(given);
    return error::none;
}
Error toValue(const char* given, Value& value) {
    if (!given) return error::badArgument;
    // Copies the text, so the plug-in may free its buffer after the call.
    value = std::string(given);
    return error::none;
}
Error toValue(const ai::UnicodeString* given, Value& value) {
    if (!given) return error::badArgument;
    value = *given;
    return error::none;
}
Error toValue(AIDictionaryRef given, Value& value) { return recordValue<Dictionary>(given, value); }
Error toValue(AIArrayRef given, Value& value) { return recordValue<Array>(given, value); }
Error toValue(AIUIDREF given, Value& value) { return recordValue<Reference>(given, value); }
// Stores a copy of what the entry holds, not the entry, so the stored value does not depend on the
// entry lasting.
Error toValue(AIEntryRef given, Value& value) {
    Entry* entry = nullptr;
    if (const Error refused = Entry::find(given, entry)) return refused;
    value = entry->value;
    return error::none;
}

Error fromValue(const Value& value, AIBoolean* result) { return plainFrom<bool>(value, result); }
Error fromValue(const Value& value, std::int32_t* result) { return plainFrom<std::int32_t>(value, result); }
Error fromValue(const Value& value, double* result) { return plainFrom<double>(value, result); }
// Reads the Unicode kind alone; text stored through the const char* overload is a std::string and
// gives wrongKind here.
Error fromValue(const Value& value, ai::UnicodeString* result) {
    const StoredText* stored = std::get_if<StoredText>(&value);
    if (!stored) return error::wrongKind;
    if (!result) return error::badArgument;
    *result = stored->text();
    return error::none;
}
Error fromValue(const Value& value, const char** result) {
    const std::string* stored = std::get_if<std::string>(&value);
    if (!stored) return error::wrongKind;
    if (!result) return error::badArgument;
    // Keys live for ever, as the text must: its entry may be used up by this very call.
    *result = Key::of(*stored).text().c_str();
    return error::none;
}
Error fromValue(const Value& value, AIDictionaryRef* result) { return recordFrom<Dictionary>(value, result); }
Error fromValue(const Value& value, AIArrayRef* result) { return recordFrom<Array>(value, result); }
Error fromValue(const Value& value, AIUIDREF* result) { return recordFrom<Reference>(value, result); }
// Accepts every kind. Each call makes a new entry with its own copy, so reading one value twice
// gives two entries, each to be released.
Error fromValue(const Value& value, AIEntryRef* result) {
    const Ref<Entry> entry = new Entry(value);
    return lend(result, *entry);
}
Error fromValue(const Value& value, AIEntryType* result) {
    if (!result) return error::badArgument;
    *result = typeOf(value);
    return error::none;
}

Error mayChange(const Record& record) { return record.home() ? host().mayChange() : error::none; }

}  // namespace platform::host
