/*
 * Turns each operation list into a class whose methods go through one path: a generated method
 * calls `ask`, which makes room for the result and passes it to `call`, which converts the
 * arguments, calls the suite's slot and throws on an error. Copying a wrapper adds a reference and
 * destroying it gives one back, so objects are shared, not duplicated. The suite pointers must be
 * filled before the first call and stay filled until the last wrapper is gone, or its reference is
 * not given back.
 */
#pragma once

// Classes that hold references to the text engine's objects: `ATE::ITextRange` holds an `ATE::_TextRange*`. They need
// nothing but the suite pointers. A failed call, or a null pointer, raises `ATE::Exception`.

#include "platform/interface/text/EngineSuites.h"

#include <utility>

namespace ATE {

/// Holds one reference to an object of the engine, or none.
template <class Object>
class Reference {
public:
    Reference() = default;
    /// Adopts the reference.
    explicit Reference(Object* adopted) : object_(adopted) {}
    // If adding the reference throws, the destructor does not run for this half-made copy, so
    // nothing is released that was not added.
    Reference(const Reference& other) : object_(other.object_) {
        if (object_) call(&Suite::addReference);
    }
    Reference(Reference&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    // The parameter is already a copy or a moved value, so a failure happens before this object
    // changes. The old object leaves with `other` and is released there; self-assignment adds one
    // reference and drops one.
    Reference& operator=(Reference other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }
    ~Reference() {
        // Asks `suiteOf` rather than `suite()`, which throws: an exception leaving a destructor
        // ends the program. The error code of `release` is dropped for the same reason.
        if (object_ && suiteOf(object_)) suiteOf(object_)->release(object_);
    }

    /// Returns the bare pointer without adding a reference.
    Object* GetRef() const { return object_; }
    bool IsNull() const { return !object_; }

protected:
    using Suite = EngineSuite<Object>;

    static const Suite& suite() {
        // The null pointer only selects the overload of `suiteOf` by its type; it is not read.
        const Suite* table = suiteOf(static_cast<Object*>(nullptr));
        if (!table) throw Exception(error::notOffered);
        return *table;
    }

    static void check(Error error) {
        if (error) throw Exception(error);
    }

    // `Table` is deduced because `addReference` belongs to the base `CountingSuite`, so its member
    // pointer does not have the type `EngineSuite<Object>::*`.
    template <class Table, class... Slot, class... Arguments>
    void call(Operation<Slot...> Table::*operation, const Arguments&... arguments) const {
        check((suite().*operation)(object_, crossing(arguments)...));
    }

    template <class Result, class Table, class... Slot, class... Arguments>
    Result ask(Operation<Slot...> Table::*operation, const Arguments&... arguments) const {
        if constexpr (std::is_void_v<Result>) {
            call(operation, arguments...);
        } else {
            // Starts at zero or null, so the value is defined even if the engine leaves it
            // untouched.
            Crossed<Result> result{};
            call(operation, arguments..., &result);
            // For an object this is the adopting constructor: the reference handed out by the
            // engine is taken over without adding another.
            return Result(result);
        }
    }

private:
    // 1e300 becomes the largest float, about 3.4e38. Integers match the template below exactly and
    // do not come here.
    static double crossing(double value) { return clampedReal(value); }
    template <class Other>
    static Other* crossing(const Reference<Other>& other) {
        return other.GetRef();
    }
    // Classes are excluded because an `ITextRange` would fit this template better than the
    // overload for its base `Reference`, and the wrapper itself would be passed instead of its
    // pointer.
    template <class Value>
    static std::enable_if_t<!std::is_class_v<Value>, Value> crossing(const Value& value) {
        return value;
    }

    Object* object_ = nullptr;
};

// The methods are templates only because the classes name one another before they are complete.
#define ATE_METHOD0(Result, Name)                        \
    template <class Answer = Result>                     \
    Answer Name() const {                                \
        return this->template ask<Answer>(&Suite::Name); \
    }
// `std::type_identity_t` keeps `Only` from being deduced, so it stays the listed type and
// arguments convert to it: SetPosition(12) passes a double, which is then clamped.
#define ATE_METHOD1(Result, Name, Argument)                     \
    template <class Answer = Result, class Only = Argument>     \
    Answer Name(const std::type_identity_t<Only>& only) const { \
        return this->template ask<Answer>(&Suite::Name, only);  \
    }
#define ATE_METHOD2(Result, Name, One, Two)                                                                   \
    template <class Answer = Result, class First = One, class Second = Two>                                   \
    Answer Name(const std::type_identity_t<First>& first, const std::type_identity_t<Second>& second) const { \
        return this->template ask<Answer>(&Suite::Name, first, second);                                       \
    }

// `__VA_OPT__` adds the comma only if extra arguments follow: ATE_TEXT_LINE gets three, ATE_STYLES
// gets `ICharStyle` as a fourth.
#define ATE_WRAPPER(Kind, OPERATIONS, ...)                                           \
    class I##Kind : public Reference<_##Kind> {                                      \
    public:                                                                          \
        using Reference::Reference;                                                  \
        OPERATIONS(ATE_METHOD0, ATE_METHOD1, ATE_METHOD2 __VA_OPT__(, ) __VA_ARGS__) \
    };

#define ATE_NO_OPERATIONS(...)
ATE_WRAPPER(ApplicationPaint, ATE_NO_OPERATIONS)
ATE_WRAPPER(Font, ATE_NO_OPERATIONS)

#define ATE_ARRAY_WRAPPER(Kind, Element) ATE_WRAPPER(Kind, ATE_ARRAY, Element)
ATE_ARRAYS(ATE_ARRAY_WRAPPER)

class IArrayLine : public Reference<_ArrayLine> {
public:
    using Reference::Reference;
    // Item is written out below because it fills two points and so has no single result.
    ATE_METHOD0(int, GetSize)
    void Item(int index, ASRealPoint* start, ASRealPoint* end) const { call(&Suite::Item, index, start, end); }
};

#define ATE_ITERATOR_WRAPPER(Kind, Element) ATE_WRAPPER(Kind, ATE_ITERATOR, Element)
ATE_ITERATORS(ATE_ITERATOR_WRAPPER)

#define ATE_ATTRIBUTE_METHODS(Type, Name)                              \
    template <class Value = Type>                                      \
    Value Get##Name(bool* assigned) const {                            \
        return this->template ask<Value>(&Suite::Get##Name, assigned); \
    }                                                                  \
    ATE_METHOD1(void, Set##Name, Type)                                 \
    ATE_METHOD0(void, Clear##Name)

class ICharFeatures : public Reference<_CharFeatures> {
public:
    using Reference::Reference;
    // Check `assigned` before using a getter's value: an unassigned attribute still returns one.
    ATE_CHAR_FEATURES(ATE_METHOD0, ATE_METHOD1, ATE_METHOD2)
    ATE_CHAR_ATTRIBUTES(ATE_ATTRIBUTE_METHODS)
};

class IParaFeatures : public Reference<_ParaFeatures> {
public:
    using Reference::Reference;
    ATE_PARA_FEATURES(ATE_METHOD0, ATE_METHOD1, ATE_METHOD2)
    ATE_PARA_ATTRIBUTES(ATE_ATTRIBUTE_METHODS)
};

// An inspector answers with an array of values: GetFontSize returns `IArrayReal`, GetFont
// `IArrayFontRef`.
#define ATE_INSPECTED_METHOD(Type, Name) ATE_METHOD0(ArrayOf<Type>, Get##Name)

class ICharInspector : public Reference<_CharInspector> {
public:
    using Reference::Reference;
    ATE_CHAR_ATTRIBUTES_INSPECTED(ATE_INSPECTED_METHOD)
    ATE_CHAR_ATTRIBUTES_DERIVED(ATE_INSPECTED_METHOD)
};

class IParaInspector : public Reference<_ParaInspector> {
public:
    using Reference::Reference;
    ATE_PARA_ATTRIBUTES_INSPECTED(ATE_INSPECTED_METHOD)
};

class ITextRange : public Reference<_TextRange> {
public:
    using Reference::Reference;
    ATE_TEXT_RANGE(ATE_METHOD0, ATE_METHOD1, ATE_METHOD2)
    void InsertAfter(const ITextRange& text) const { InsertRangeAfter(text); }
    void InsertBefore(const ITextRange& text) const { InsertRangeBefore(text); }
};

class ITextRanges : public Reference<_TextRanges> {
public:
    /// Creates an empty collection.
    ITextRanges() : Reference(created()) {}
    using Reference::Reference;
    ATE_TEXT_RANGES(ATE_METHOD0, ATE_METHOD1, ATE_METHOD2)

private:
    // Static, since it runs before the base exists. As the default constructor creates an object,
    // a null `ITextRanges` has to be made from a null pointer.
    static _TextRanges* created() {
        _TextRanges* ranges = nullptr;
        check(suite().create(&ranges));
        return ranges;
    }
};

class IWordsIterator : public Reference<_WordsIterator> {
public:
    using Reference::Reference;
    // Declaring this constructor removes the implicit default one. `ranges` is only lent for the
    // call.
    IWordsIterator(const ITextRanges& ranges, Direction direction) : Reference(created(ranges, direction)) {}
    ATE_WORDS_ITERATOR(ATE_METHOD0, ATE_METHOD1, ATE_METHOD2)

private:
    static _WordsIterator* created(const ITextRanges& ranges, Direction direction) {
        _WordsIterator* words = nullptr;
        check(suite().create(ranges.GetRef(), direction, &words));
        return words;
    }
};

class IStory : public Reference<_Story> {
public:
    using Reference::Reference;
    ATE_STORY(ATE_METHOD0, ATE_METHOD1, ATE_METHOD2)
    ITextRange GetTextRange() const { return GetWholeTextRange(); }
    // `kind` must not be null. If the call throws, `*kind` keeps its value.
    void GetKern(const ITextRange& range, AutoKernType* kind, int* value) const {
        *kind = GetKernOfRange(range, value);
    }
};

ATE_WRAPPER(Stories, ATE_STORIES)
ATE_WRAPPER(TextFrame, ATE_TEXT_FRAME)
ATE_WRAPPER(Paragraph, ATE_PARAGRAPH)
ATE_WRAPPER(TextLine, ATE_TEXT_LINE)
ATE_WRAPPER(GlyphRun, ATE_GLYPH_RUN)
ATE_WRAPPER(CharStyle, ATE_STYLE, ICharStyle, ICharFeatures)
ATE_WRAPPER(ParaStyle, ATE_STYLE, IParaStyle, IParaFeatures)
ATE_WRAPPER(CharStyles, ATE_STYLES, ICharStyle)
ATE_WRAPPER(ParaStyles, ATE_STYLES, IParaStyle)
ATE_WRAPPER(TabStop, ATE_TAB_STOP)
ATE_WRAPPER(TabStops, ATE_TAB_STOPS)

#undef ATE_METHOD0
#undef ATE_METHOD1
#undef ATE_METHOD2
#undef ATE_WRAPPER
#undef ATE_NO_OPERATIONS
#undef ATE_ARRAY_WRAPPER
#undef ATE_ITERATOR_WRAPPER
#undef ATE_ATTRIBUTE_METHODS
#undef ATE_INSPECTED_METHOD

}  // namespace ATE
