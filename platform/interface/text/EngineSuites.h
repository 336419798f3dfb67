#pragma once

// The tables of the text engine: `ATE::TextRangeSuite` is "ATE TextRange Suite", and so on. In every one the first two
// operations add a reference to an object and give one back. Operations bear the names of the wrappers' methods.

#include "platform/interface/Suite.h"
#include "platform/interface/text/Operations.h"
#include "platform/interface/text/Values.h"

#include <type_traits>

namespace ATE {

/// How a value crosses between plug-in and engine: an object as its bare reference.
template <class Value>
struct Crossing {
    using Type = Value;
};
template <class Value>
using Crossed = typename Crossing<Value>::Type;

template <class Object>
inline constexpr SuiteId engineSuiteId{};

#define ATE_DECLARE(Kind, host15, later) \
    struct _##Kind;                      \
    class I##Kind;                       \
    template <>                          \
    struct Crossing<I##Kind> {           \
        using Type = _##Kind*;           \
    };                                   \
    template <>                          \
    inline constexpr SuiteId engineSuiteId<_##Kind>{"ATE " #Kind " Suite", {host15, later, later, later}};
ATE_SUITES(ATE_DECLARE)
#undef ATE_DECLARE

/// What a table holds for an operation: the object first, the address for the result last.
template <class Object, class Result, class... Arguments>
struct SlotOf {
    using Type = Operation<Object*, Crossed<Arguments>..., Crossed<Result>*>;
};
template <class Object, class... Arguments>
struct SlotOf<Object, void, Arguments...> {
    using Type = Operation<Object*, Crossed<Arguments>...>;
};

template <class Reference>
struct CountingSuite {
    static constexpr SuiteId id = engineSuiteId<Reference>;
    using Object = Reference;
    template <class Result, class... Arguments>
    using Slot = typename SlotOf<Object, Result, Arguments...>::Type;

    Operation<Object*> addReference;
    Operation<Object*> release;
};

/// Of these suites the plug-in uses only the reference counting.
template <class Object>
struct EngineSuite : CountingSuite<Object> {};

#define ATE_SLOT0(Result, Name) Slot<Result> Name;
#define ATE_SLOT1(Result, Name, Argument) Slot<Result, Argument> Name;
#define ATE_SLOT2(Result, Name, First, Second) Slot<Result, First, Second> Name;

#define ATE_SUITE(Kind, OPERATIONS, ...)                                       \
    template <>                                                                \
    struct EngineSuite<_##Kind> : CountingSuite<_##Kind> {                     \
        OPERATIONS(ATE_SLOT0, ATE_SLOT1, ATE_SLOT2 __VA_OPT__(, ) __VA_ARGS__) \
    };

ATE_SUITE(TextRange, ATE_TEXT_RANGE)
ATE_SUITE(TextFrame, ATE_TEXT_FRAME)
ATE_SUITE(Story, ATE_STORY)
ATE_SUITE(Stories, ATE_STORIES)
ATE_SUITE(Paragraph, ATE_PARAGRAPH)
ATE_SUITE(TextLine, ATE_TEXT_LINE)
ATE_SUITE(GlyphRun, ATE_GLYPH_RUN)
ATE_SUITE(CharStyle, ATE_STYLE, ICharStyle, ICharFeatures)
ATE_SUITE(ParaStyle, ATE_STYLE, IParaStyle, IParaFeatures)
ATE_SUITE(CharStyles, ATE_STYLES, ICharStyle)
ATE_SUITE(ParaStyles, ATE_STYLES, IParaStyle)
ATE_SUITE(TabStop, ATE_TAB_STOP)
ATE_SUITE(TabStops, ATE_TAB_STOPS)

#define ATE_ARRAY_SUITE(Kind, Element) ATE_SUITE(Kind, ATE_ARRAY, Element)
ATE_ARRAYS(ATE_ARRAY_SUITE)

template <>
struct EngineSuite<_ArrayLine> : CountingSuite<_ArrayLine> {
    Slot<int> GetSize;
    Operation<_ArrayLine*, int, ASRealPoint*, ASRealPoint*> Item;
};

template <>
struct EngineSuite<_TextRanges> : CountingSuite<_TextRanges> {
    ATE_TEXT_RANGES(ATE_SLOT0, ATE_SLOT1, ATE_SLOT2)
    Operation<_TextRanges**> create;
};

template <>
struct EngineSuite<_WordsIterator> : CountingSuite<_WordsIterator> {
    ATE_WORDS_ITERATOR(ATE_SLOT0, ATE_SLOT1, ATE_SLOT2)
    Operation<_TextRanges*, Direction, _WordsIterator**> create;
};

#define ATE_ITERATOR_SUITE(Kind, Element) ATE_SUITE(Kind, ATE_ITERATOR, Element)
ATE_ITERATORS(ATE_ITERATOR_SUITE)

// An attribute may be unassigned. A getter reports that through its `assigned` argument, unless it is null.
#define ATE_ATTRIBUTE_SLOTS(Type, Name)                               \
    Operation<Object*, bool* /*assigned*/, Crossed<Type>*> Get##Name; \
    Slot<void, Type> Set##Name;                                       \
    Slot<void> Clear##Name;

template <>
struct EngineSuite<_CharFeatures> : CountingSuite<_CharFeatures> {
    ATE_CHAR_FEATURES(ATE_SLOT0, ATE_SLOT1, ATE_SLOT2)
    ATE_CHAR_ATTRIBUTES(ATE_ATTRIBUTE_SLOTS)
};

template <>
struct EngineSuite<_ParaFeatures> : CountingSuite<_ParaFeatures> {
    ATE_PARA_FEATURES(ATE_SLOT0, ATE_SLOT1, ATE_SLOT2)
    ATE_PARA_ATTRIBUTES(ATE_ATTRIBUTE_SLOTS)
};

/// The array that holds values of a type.
template <class Value>
struct ArrayFor;
template <class Value>
using ArrayOf = typename ArrayFor<Value>::Type;
#define ATE_ARRAY_FOR(Kind, Element) \
    template <>                      \
    struct ArrayFor<Element> {       \
        using Type = I##Kind;        \
    };
ATE_ARRAYS(ATE_ARRAY_FOR)

#define ATE_INSPECTED_SLOT(Type, Name) Slot<ArrayOf<Type>> Get##Name;

template <>
struct EngineSuite<_CharInspector> : CountingSuite<_CharInspector> {
    ATE_CHAR_ATTRIBUTES_INSPECTED(ATE_INSPECTED_SLOT)
    ATE_CHAR_ATTRIBUTES_DERIVED(ATE_INSPECTED_SLOT)
};

template <>
struct EngineSuite<_ParaInspector> : CountingSuite<_ParaInspector> {
    ATE_PARA_ATTRIBUTES_INSPECTED(ATE_INSPECTED_SLOT)
};

#define ATE_NAME_SUITE(Kind, ...) using Kind##Suite = EngineSuite<_##Kind>;
ATE_SUITES(ATE_NAME_SUITE)

}  // namespace ATE

// One pointer per suite: `__kelplugin_sTextRange` and so on. The plug-in fills them.
#define ATE_SUITE_POINTER(Kind, ...)                                                  \
    inline const ATE::Kind##Suite* __kelplugin_s##Kind = nullptr;                     \
    namespace ATE {                                                                   \
    inline const Kind##Suite* suiteOf(const _##Kind*) { return __kelplugin_s##Kind; } \
    }
ATE_SUITES(ATE_SUITE_POINTER)

#undef ATE_SLOT0
#undef ATE_SLOT1
#undef ATE_SLOT2
#undef ATE_SUITE
#undef ATE_ARRAY_SUITE
#undef ATE_ITERATOR_SUITE
#undef ATE_ATTRIBUTE_SLOTS
#undef ATE_ARRAY_FOR
#undef ATE_INSPECTED_SLOT
#undef ATE_NAME_SUITE
#undef ATE_SUITE_POINTER
