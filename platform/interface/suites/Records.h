#pragma once

// Dictionaries, arrays and entries kept with documents and art; identifiers and names of art.

#include "platform/interface/Suite.h"
#include "platform/interface/UnicodeString.h"

enum AIEntryType : std::int32_t {
    kUnknownEntry = 0,
    kIntegerEntry = 1,
    kBooleanEntry = 2,
    kRealEntry = 3,
    kStringEntry = 4,
    kDictEntry = 5,
    kArrayEntry = 6,
    kUIDREFEntry = 18,
    kFillPatternEntry = 19,
    kBrushPatternEntry = 20,
    kSymbolEntry = 21,
    kUnicodeStringEntry = 26
};

struct AIDictionarySuite {
    static constexpr SuiteId id{"AI Dictionary Suite", {1006, 1007, 1008, 1008}};
    Operation<AIDictionaryRef*> create;
    Operation<AIDictionaryRef, std::int32_t* /*count left, or null*/> addRef;
    Operation<AIDictionaryRef, std::int32_t* /*count left, or null*/> release;
    Operation<const char*, AIDictKey*> keyFromText;
    Operation<AIDictKey, const char**> keyText;
    Operation<AIDictionaryRef, AIDictKey, AIBoolean*> isKnown;
    /// Deleting a missing key succeeds.
    Operation<AIDictionaryRef, AIDictKey> deleteEntry;
    Operation<AIDictionaryRef, std::int32_t*> size;
    Operation<AIDictionaryRef, AIDictKey, AIEntryType*> entryType;
    Operation<AIDictionaryRef, AIDictKey, AIBoolean*> getBoolean;
    Operation<AIDictionaryRef, AIDictKey, AIBoolean> setBoolean;
    Operation<AIDictionaryRef, AIDictKey, std::int32_t*> getInteger;
    Operation<AIDictionaryRef, AIDictKey, std::int32_t> setInteger;
    Operation<AIDictionaryRef, AIDictKey, double*> getReal;
    Operation<AIDictionaryRef, AIDictKey, double> setReal;
    Operation<AIDictionaryRef, AIDictKey, const char**> getString;
    Operation<AIDictionaryRef, AIDictKey, ai::UnicodeString*> getUnicodeString;
    Operation<AIDictionaryRef, AIDictKey, const ai::UnicodeString*> setUnicodeString;
    Operation<AIDictionaryRef, AIDictKey, AIDictionaryRef*> getDictionary;
    Operation<AIDictionaryRef, AIDictKey, AIDictionaryRef> setDictionary;
    Operation<AIDictionaryRef, AIDictKey, AIArrayRef*> getArray;
    Operation<AIDictionaryRef, AIDictKey, AIArrayRef> setArray;
    Operation<AIDictionaryRef, AIDictKey, AIEntryRef*> getEntry;
    /// Uses up one reference of the entry, whether it succeeds or not.
    Operation<AIDictionaryRef, AIDictKey, AIEntryRef> setEntry;
};

struct AIDictionaryIteratorSuite {
    static constexpr SuiteId id{"AI Dictionary Iterator Suite", {1001, 1002, 1003, 1003}};
    Operation<AIDictionaryRef, AIDictionaryIterator*> begin;
    Operation<AIDictionaryIterator, AIDictionaryIterator*> clone;
    Operation<AIDictionaryIterator> release;
    Operation<AIDictionaryIterator, AIBoolean*> atEnd;
    Operation<AIDictionaryIterator> next;
    Operation<AIDictionaryIterator> previous;
    Operation<AIDictionaryIterator, AIDictKey*> key;
    Operation<AIDictionaryIterator, AIDictionaryIterator, AIBoolean*> equal;
};

struct AIArraySuite {
    static constexpr SuiteId id{"AI Array Suite", {1004, 1005, 1006, 1006}};
    Operation<AIArrayRef*> create;
    Operation<AIArrayRef, AIArrayRef*> clone;
    Operation<AIArrayRef, std::int32_t* /*count left, or null*/> addRef;
    Operation<AIArrayRef, std::int32_t* /*count left, or null*/> release;
    Operation<AIArrayRef, std::int32_t*> size;
    Operation<AIArrayRef, std::int32_t> deleteEntry;
    Operation<AIArrayRef, std::int32_t, AIArrayRef, std::int32_t> swap;
    Operation<AIArrayRef, std::int32_t, AIEntryType*> entryType;
    Operation<AIArrayRef, std::int32_t, AIBoolean*> getBoolean;
    // Writing at the index after the last entry appends.
    Operation<AIArrayRef, std::int32_t, AIBoolean> setBoolean;
    Operation<AIArrayRef, std::int32_t, std::int32_t*> getInteger;
    Operation<AIArrayRef, std::int32_t, std::int32_t> setInteger;
    Operation<AIArrayRef, std::int32_t, double*> getReal;
    Operation<AIArrayRef, std::int32_t, double> setReal;
    Operation<AIArrayRef, std::int32_t, const char**> getString;
    Operation<AIArrayRef, std::int32_t, ai::UnicodeString*> getUnicodeString;
    Operation<AIArrayRef, std::int32_t, const ai::UnicodeString*> setUnicodeString;
    Operation<AIArrayRef, std::int32_t, AIDictionaryRef*> getDictionary;
    Operation<AIArrayRef, std::int32_t, AIDictionaryRef> setDictionary;
    Operation<AIArrayRef, std::int32_t, AIArrayRef*> getArray;
    Operation<AIArrayRef, std::int32_t, AIArrayRef> setArray;
    Operation<AIArrayRef, std::int32_t, AIEntryRef*> getEntry;
    // Both use up one reference of the entry, whether they succeed or not.
    Operation<AIArrayRef, std::int32_t, AIEntryRef> setEntry;
    Operation<AIArrayRef, AIEntryRef> appendEntry;
};

struct AIEntrySuite {
    static constexpr SuiteId id{"AI Entry Suite", {1005, 1006, 1007, 1007}};
    Operation<AIEntryRef, std::int32_t* /*count left, or null*/> addRef;
    Operation<AIEntryRef, std::int32_t* /*count left, or null*/> release;
    Operation<AIEntryRef, AIEntryType*> type;
    Operation<AIBoolean, AIEntryRef*> fromBoolean;
    Operation<std::int32_t, AIEntryRef*> fromInteger;
    Operation<double, AIEntryRef*> fromReal;
    Operation<const char*, AIEntryRef*> fromString;
    Operation<const ai::UnicodeString*, AIEntryRef*> fromUnicodeString;
    Operation<AIDictionaryRef, AIEntryRef*> fromDictionary;
    Operation<AIArrayRef, AIEntryRef*> fromArray;
    Operation<AIUIDREF, AIEntryRef*> fromUIDREF;
    Operation<AIPatternHandle, AIEntryRef*> fromFillPattern;
    Operation<AIPatternHandle, AIEntryRef*> fromBrushPattern;
    Operation<AIPatternHandle, AIEntryRef*> fromSymbol;
    // Converting uses up one reference of the entry, whether it succeeds or not.
    Operation<AIEntryRef, AIBoolean*> toBoolean;
    Operation<AIEntryRef, std::int32_t*> toInteger;
    Operation<AIEntryRef, double*> toReal;
    Operation<AIEntryRef, const char**> toString;
    Operation<AIEntryRef, ai::UnicodeString*> toUnicodeString;
    Operation<AIEntryRef, AIDictionaryRef*> toDictionary;
    Operation<AIEntryRef, AIArrayRef*> toArray;
    Operation<AIEntryRef, AIUIDREF*> toUIDREF;
    Operation<AIEntryRef, AIPatternHandle*> toFillPattern;
    Operation<AIEntryRef, AIPatternHandle*> toBrushPattern;
    Operation<AIEntryRef, AIPatternHandle*> toSymbol;
};

struct AIUIDPoolSuite {
    static constexpr SuiteId id{"AI UID Pool Suite", {1004, 1005, 1006, 1006}};
};

struct AIUIDSuite {
    static constexpr SuiteId id{"AI UID Suite", {1006, 1007, 1008, 1008}};
    Operation<AIUID, std::int32_t* /*count left, or null*/> addRef;
    Operation<AIUID, std::int32_t* /*count left, or null*/> release;
    Operation<AIUID, ai::UnicodeString*> name;
    /// The caller must release the new reference.
    Operation<AIUID, AIUIDREF*> makeReference;
};

struct AIUIDREFSuite {
    static constexpr SuiteId id{"AI UIDREF Suite", {1006, 1007, 1008, 1008}};
    Operation<AIUIDREF, std::int32_t* /*count left, or null*/> addRef;
    Operation<AIUIDREF, std::int32_t* /*count left, or null*/> release;
    Operation<AIUIDREF, AIUID*> identifier;
};

struct AIUIDUtilsSuite {
    static constexpr SuiteId id{"AI UID Utils Suite", {1007, 1008, 1009, 1009}};
    /// Creates an identifier when the art has none. That does not count as a change of the document.
    Operation<AIArtHandle, AIUID*> artUID;
    Operation<AIArtHandle, AIUIDREF*> artUIDREF;
    /// The art is null when it is gone or in another document.
    Operation<AIUIDREF, AIArtHandle*> artOfReference;
    Operation<AIArtHandle, const ai::UnicodeString* /*wished*/, ai::UnicodeString* /*to use*/> makeUniqueName;
    Operation<AIArtHandle, const ai::UnicodeString*> setArtName;
};
