/*
 * Wraps plain values, records and patterns in entries and unwraps them again. Making an entry goes
 * through toValue and then fromValue; a conversion finds the entry and hands its value to
 * fromValue. Conversions use up the reference they are given, so a plug-in that wants to convert
 * an entry twice has to add a reference first. Asking for the type leaves the reference alone.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/RecordCalls.h"

namespace platform::host {

namespace {

// The given type picks the toValue conversion. If that fails, no entry is made and its error is
// returned.
template <class Given>
Error makeEntry(Given given, AIEntryRef* entry) {
    Value value;
    if (const Error refused = toValue(given, value)) return refused;
    return fromValue(value, entry);
}

// The handle must name an existing definition, but its kind is not compared with Type, which is
// stored as the type of the entry.
template <AIEntryType Type>
Error makePatternEntry(AIPatternHandle pattern, AIEntryRef* entry) {
    Definition* definition = nullptr;
    if (const Error refused = Definition::find(pattern, definition)) return refused;
    return fromValue(PatternValue{Type, pattern}, entry);
}

template <class Result>
Error convertEntry(AIEntryRef handle, Result* result) {
    // Made before the first check, so a conversion that fails, for example for want of a matching
    // type, uses up the reference too.
    const UsedUp used(handle);
    Entry* entry = nullptr;
    if (const Error refused = Entry::find(handle, entry)) return refused;
    return fromValue(entry->value, result);
}

/// What the pattern really is counts, not what the entry was made as.
template <AIEntryType Type>
Error convertPatternEntry(AIEntryRef handle, AIPatternHandle* pattern) {
    const UsedUp used(handle);
    Entry* entry = nullptr;
    if (const Error refused = Entry::find(handle, entry)) return refused;
    // Gives null when the entry holds something other than a pattern, such as a number.
    const auto* value = std::get_if<PatternValue>(&entry->value);
    if (!value) return error::wrongKind;
    Definition* definition = nullptr;
    // The entry stores the handle and not the definition, so it is looked up again in case the
    // definition has gone since the entry was made.
    if (const Error refused = Definition::find(value->pattern, definition)) return refused;
    const bool isSymbol = definition->kind == Definition::Kind::symbol;
    // A symbol that was wrapped by fromFillPattern can therefore be taken out with toSymbol, while
    // toFillPattern refuses it.
    if (Type != (isSymbol ? kSymbolEntry : kFillPatternEntry)) return error::wrongKind;
    if (!pattern) return error::badArgument;
    *pattern = value->pattern;
    return error::none;
}

// Makes no UsedUp, unlike the conversions, so the entry can still be converted afterwards.
Error entryType(AIEntryRef handle, AIEntryType* type) {
    Entry* entry = nullptr;
    if (const Error refused = Entry::find(handle, entry)) return refused;
    return fromValue(entry->value, type);
}

/// A conversion uses up its reference even when it is made to fail.
template <class Result>
void useUp(AIEntryRef entry, Result*) {
    const UsedUp used(entry);
}

}  // namespace

void bindEntrySuites() {
    using Suite = AIEntrySuite;
    SuiteBinding<Suite> suite;
    suite.bind<&Suite::addRef, AddRef<Entry>{}>("addRef");
    suite.bind<&Suite::release, Release<Entry>{}>("release");
    suite.bind<&Suite::type, entryType>("type");
    suite.bind<&Suite::fromBoolean, makeEntry<AIBoolean>>("fromBoolean");
    suite.bind<&Suite::fromInteger, makeEntry<std::int32_t>>("fromInteger");
    suite.bind<&Suite::fromReal, makeEntry<double>>("fromReal");
    suite.bind<&Suite::fromString, makeEntry<const char*>>("fromString");
    suite.bind<&Suite::fromUnicodeString, makeEntry<const ai::UnicodeString*>>("fromUnicodeString");
    suite.bind<&Suite::fromDictionary, makeEntry<AIDictionaryRef>>("fromDictionary");
    suite.bind<&Suite::fromArray, makeEntry<AIArrayRef>>("fromArray");
    suite.bind<&Suite::fromUIDREF, makeEntry<AIUIDREF>>("fromUIDREF");
    suite.bind<&Suite::fromFillPattern, makePatternEntry<kFillPatternEntry>>("fromFillPattern");
    suite.bind<&Suite::fromBrushPattern, makePatternEntry<kBrushPatternEntry>>("fromBrushPattern");
    suite.bind<&Suite::fromSymbol, makePatternEntry<kSymbolEntry>>("fromSymbol");
    // In this row and those below, the second function runs in place of the conversion when the
    // call is made to fail. Without it the plug-in would keep a reference that it counts as spent.
    suite.bind<&Suite::toBoolean, convertEntry<AIBoolean>, useUp<AIBoolean>>("toBoolean");
    suite.bind<&Suite::toInteger, convertEntry<std::int32_t>, useUp<std::int32_t>>("toInteger");
    suite.bind<&Suite::toReal, convertEntry<double>, useUp<double>>("toReal");
    suite.bind<&Suite::toString, convertEntry<const char*>, useUp<const char*>>("toString");
    suite.bind<&Suite::toUnicodeString, convertEntry<ai::UnicodeString>, useUp<ai::UnicodeString>>("toUnicodeString");
    suite.bind<&Suite::toDictionary, convertEntry<AIDictionaryRef>, useUp<AIDictionaryRef>>("toDictionary");
    suite.bind<&Suite::toArray, convertEntry<AIArrayRef>, useUp<AIArrayRef>>("toArray");
    suite.bind<&Suite::toUIDREF, convertEntry<AIUIDREF>, useUp<AIUIDREF>>("toUIDREF");
    suite.bind<&Suite::toFillPattern, convertPatternEntry<kFillPatternEntry>, useUp<AIPatternHandle>>("toFillPattern");
    suite.bind<&Suite::toBrushPattern, convertPatternEntry<kBrushPatternEntry>, useUp<AIPatternHandle>>(
        "toBrushPattern");
    suite.bind<&Suite::toSymbol, convertPatternEntry<kSymbolEntry>, useUp<AIPatternHandle>>("toSymbol");
}

}  // namespace platform::host
