// Attribute sets, inspectors, named styles, tab stops, paints and arrays.

#include "platform/host/shell/Host.h"
#include "platform/host/text/TextCalls.h"
#include "platform/interface/text/TextFrameSuites.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

// Values as the engine hands them out; null where nothing says them.

template <class Value>
Value presented(const Value* value) {
    // An attribute that is not assigned reads as false or zero; the assigned flag in
    // AttributeCalls::get tells it from a real zero.
    return value ? *value : Value{};
}
Ref<Paint> presented(const std::shared_ptr<const TextPaint>* paint) {
    // The new Paint shares the kept TextPaint. That works because the TextPaint is const and a
    // change of colour needs another one.
    return paint && *paint ? new Paint({*paint}) : nullptr;
}
// A font is handed out as itself, so no wrapper is made for it.
Ref<Font> presented(Font* const* font) { return font ? *font : nullptr; }
Ref<Reals> presented(const std::vector<float>* values) { return values ? new Reals({*values}) : nullptr; }
Ref<CharFeatures> presented(const std::shared_ptr<const Attributes>* attributes) {
    // The attributes are copied, so changes to the returned object do not reach the kept set until
    // it is assigned again.
    return attributes && *attributes ? new CharFeatures({**attributes}) : nullptr;
}
/// A stop keeps its reference. Once the plug-in has changed it, though, it no longer stands for the old values.
Ref<TabStop> stopFor(const TabStopValues& values) {
    // The holder is shared by all copies of the values, so whichever copy is read finds the same
    // engine object. The cast relies on stopFor and Taken::keep putting nothing but a TabStop into
    // it.
    auto* known = static_cast<TabStop*>(values.object->get());
    // The comparison leaves out the object holder, so it asks only whether type, position, leader
    // and decimal character still agree.
    if (known && known->values == values) return known;
    const Ref<TabStop> stop(new TabStop({values}));
    // The holder refers to the stop. If the stop's own values kept the holder too, the two would
    // keep each other alive for ever.
    stop->values.object = nullptr;
    *values.object = stop.get();
    return stop;
}
Ref<TabStops> presented(const std::vector<TabStopValues>* values) {
    // Null means that no tab stops are assigned, whereas an empty list still gives a TabStops
    // object without stops.
    if (!values) return nullptr;
    const Ref<TabStops> stops(new TabStops({}));
    for (const TabStopValues& stop : *values) stops->stops.push_back(stopFor(stop));
    return stops;
}
// Overload resolution on the kept type picks the result: double is kept as float and stays a
// float, while ATE::IFont gives a Ref<Font>.
template <class Type>
using Presented = decltype(presented(static_cast<const Kept<Type>*>(nullptr)));

// Values as they come, and how they are kept

template <class Type>
struct Taken {
    using Argument = Kept<Type>;
    // Covers the types passed by value. The Argument type has already converted them, so a double
    // arrives here as a float.
    static Kept<Type> keep(Argument value) { return value; }
};
template <>
struct Taken<ATE::IApplicationPaint> {
    using Argument = Paint&;
    static auto keep(Paint& paint) { return paint.paint; }
};
template <>
struct Taken<ATE::IFont> {
    using Argument = Font&;
    // A plain pointer is kept, which holds no reference, so the font has to outlive the attribute.
    static Font* keep(Font& font) { return &font; }
};
template <>
struct Taken<ATE::IArrayReal> {
    using Argument = Reals&;
    static auto keep(Reals& reals) { return reals.elements; }
};
template <>
struct Taken<ATE::ICharFeatures> {
    using Argument = CharFeatures&;
    // Takes a snapshot: later changes to the features object do not alter the attribute.
    static auto keep(CharFeatures& features) { return shared(features.attributes); }
};
template <>
struct Taken<ATE::ITabStops> {
    using Argument = TabStops&;
    static auto keep(TabStops& stops) {
        std::vector<TabStopValues> values;
        // Each copy gets a new holder that refers to the caller's stop, because a stop made by
        // stopFor has none of its own. A later read then returns the same TabStop, provided its
        // values have not changed.
        for (const Ref<TabStop>& stop : stops.stops)
            values.emplace_back(stop->values).object = std::make_shared<Ref<Lent>>(stop.get());
        return values;
    }
};

// Type must be the interface type listed for the attribute, because std::get throws if the stored
// value is of another kind.
template <class Features, Attribute attribute, class Type>
struct AttributeCalls {
    static auto get(Features& features, bool* assigned) {
        const AttributeValue* value = features.attributes.find(attribute);
        *assigned = value;
        return presented(value ? &std::get<Kept<Type>>(*value) : nullptr);
    }
    static void set(Features& features, typename Taken<Type>::Argument value) {
        // Converts the argument to its kept form first, so the attribute stores a value and not
        // the engine object passed in.
        features.attributes.set(attribute, Taken<Type>::keep(value));
    }
    static void clear(Features& features) { features.attributes.clear(attribute); }
};

template <class Features>
struct FeaturesCalls {
    // The clone has its own copy of the attributes, so clearing or setting in one does not show in
    // the other.
    static Ref<Features> Clone(Features& features) { return new Features({features.attributes}); }
    // Attributes that are not assigned are passed over, so clearing a group works when only some
    // of it is set.
    static void clear(Features& features, std::initializer_list<Attribute> attributes) {
        for (const Attribute attribute : attributes) features.attributes.clear(attribute);
    }
    static void ClearWordSpacing(Features& features) {
        clear(features, {Attribute::DesiredWordSpacing, Attribute::MaxWordSpacing, Attribute::MinWordSpacing});
    }
    static void ClearLetterSpacing(Features& features) {
        clear(features, {Attribute::DesiredLetterSpacing, Attribute::MaxLetterSpacing, Attribute::MinLetterSpacing});
    }
    static void ClearGlyphScaling(Features& features) {
        clear(features, {Attribute::DesiredGlyphScaling, Attribute::MaxGlyphScaling, Attribute::MinGlyphScaling});
    }
};

// The elements have the presented type, so an array of double holds floats and an array of fonts
// holds references.
template <class Type>
using ArrayOf = EngineArray<std::remove_pointer_t<ATE::Crossed<ATE::ArrayOf<Type>>>, Presented<Type>>;

/// The values that an attribute takes, one for each stretch of equal value.
template <class Inspector, Attribute attribute, class Type>
Ref<ArrayOf<Type>> inspect(Inspector& inspector) {
    const Ref<ArrayOf<Type>> values(new ArrayOf<Type>({}));
    const AttributeValue* last = nullptr;
    // Sizes of 12, 12, not assigned and 12 give 12, 0 and 12: the second is a repeat, the gap
    // counts as a stretch of its own, and the last 12 starts a new one.
    for (const TextFormat& format : inspector.formats) {
        const AttributeValue* value = format.find(attribute);
        // The size check matters for the first format. If it lacks the attribute, its null would
        // equal the initial last and the stretch would be lost. Two assigned values are compared
        // by content, otherwise the pointers decide, so two nulls in a row are a repeat.
        const bool repeated = values->elements.size() && (value && last ? same(*value, *last) : value == last);
        if (!repeated) values->elements.push_back(presented(value ? &std::get<Kept<Type>>(*value) : nullptr));
        last = value;
    }
    return values;
}

/// The faces exist: none is made by thickening or slanting.
Ref<ArrayOf<bool>> inspectSynthetic(CharInspector& inspector) {
    // All formats share the answer false, so a selection with any formats is one stretch and an
    // empty one has none.
    return new ArrayOf<bool>({std::vector<bool>(inspector.formats.empty() ? 0 : 1)});
}

template <class Features>
struct StyleCalls {
    static int GetName(TextStyle& style, char16_t* buffer, int limit) { return copyText(style.name(), buffer, limit); }
    static bool SetName(TextStyle& style, const char16_t* name) {
        // Comes before the style is touched, here and in the other changing calls on a style.
        requireChange();
        return style.setName(name);
    }
    static bool HasParent(TextStyle& style) { return style.parent(); }
    static Ref<TextStyle> GetParent(TextStyle& style) { return style.parent(); }
    static bool SetParent(TextStyle& style, TextStyle& parent) {
        requireChange();
        return style.setParent(&parent);
    }
    // Returns a detached copy. Changes to it take effect only when it is passed to SetFeatures or
    // ReplaceOrAddFeatures.
    static Ref<Features> GetFeatures(TextStyle& style) { return new Features({style.attributes()}); }
    static void SetFeatures(TextStyle& style, Features& features) {
        requireChange();
        style.setAttributes(features.attributes);
    }
    static void ReplaceOrAddFeatures(TextStyle& style, Features& features) {
        requireChange();
        // Merges into a copy and assigns the result in one go. A style with size 12 and a fill
        // that is given size 14 keeps its fill here, whereas SetFeatures would leave it with the
        // size alone.
        Attributes all = style.attributes();
        all.add(features.attributes);
        style.setAttributes(std::move(all));
    }
};

template <class Styles>
struct StylesCalls {
    static int GetSize(Styles& styles) { return static_cast<int>(styles.shown.size()); }
    static void MoveStyleTo(Styles& styles, TextStyle& style, int index) {
        // Only the shown list is reordered; the list held by the stories stays as it is.
        auto& shown = styles.shown;
        const auto found = std::find(shown.begin(), shown.end(), Ref(&style));
        if (found == shown.end()) throw Refused{error::notFound};
        // Both checks come before the erase, so a refused move leaves the list complete.
        if (index < 0 || index >= GetSize(styles)) throw Refused{error::indexOutOfRange};
        shown.erase(found);
        // The index counts after the removal: moving A to 2 in A, B, C gives B, C, A. As it is
        // below the old size, it is at most the end of the shortened list.
        shown.insert(shown.begin() + index, &style);
    }
    // Returns the stories' own list by reference. Callers copy it into shown before they filter or
    // reorder.
    static const std::vector<Ref<TextStyle>>& all(Styles& styles) { return styles.stories->styles(styles.of); }
    static void ShowAllStyles(Styles& styles) { styles.shown = all(styles); }
    static void ShowOnlyUnreferencedStyles(Styles& styles) {
        // Usage is gathered over all parts of the stories, not over the styles shown at the
        // moment, so earlier filtering has no effect on the result.
        const std::vector<Ref<TextStyle>> used = stylesUsed(partsOf(*styles.stories), styles.of);
        styles.shown = all(styles);
        std::erase_if(styles.shown, [&used](const Ref<TextStyle>& style) {
            return std::find(used.begin(), used.end(), style) != used.end();
        });
    }
    static void ShowOnlyStylesReferencedIn(Styles& styles, Range& range) {
        // Replaces the shown list outright, so its order is the one in which stylesUsed reports
        // the styles and earlier moves are lost.
        styles.shown = stylesUsed(partsOf(range), styles.of);
    }
};

// These calls alter the stop object alone. Text that was given the stop earlier keeps its own copy
// of the values, and stopFor then makes a new object for them because the two differ.
struct TabStopCalls {
    static int GetTabType(TabStop& stop) { return stop.values.type; }
    static void SetTabType(TabStop& stop, int type) { stop.values.type = type; }
    static double GetPosition(TabStop& stop) { return stop.values.position; }
    /// The later hosts keep positions in double precision.
    static void SetPosition(TabStop& stop, double position) {
        // A NaN goes through single on every build; other positions do so only below build 17.
        const bool asGiven = Host::running().build() >= 17 && !std::isnan(position);
        stop.values.position = asGiven ? position : single(position);
    }
    static bool HasLeader(TabStop& stop) { return !stop.values.leader.empty(); }
    static int GetLeader(TabStop& stop, char16_t* buffer, int limit) {
        return copyText(stop.values.leader, buffer, limit);
    }
    // The leader must end in a zero unit, since the assignment copies up to it.
    static void SetLeader(TabStop& stop, const char16_t* leader) { stop.values.leader = leader; }
    static char16_t GetDecimalCharacter(TabStop& stop) { return stop.values.decimalCharacter; }
    static void SetDecimalCharacter(TabStop& stop, char16_t unit) { stop.values.decimalCharacter = unit; }
};

struct TabStopsCalls {
    static int GetSize(TabStops& stops) { return static_cast<int>(stops.stops.size()); }
    static Ref<TabStop> Item(TabStops& stops, int index) {
        if (index < 0 || index >= GetSize(stops)) throw Refused{error::indexOutOfRange};
        return stops.stops[static_cast<std::size_t>(index)];
    }
    static void ReplaceOrAdd(TabStops& stops, TabStop& stop) {
        const double position = stop.values.position;
        // Replacing means the same exact position. With stops at 36, 72 and 108, adding one at 72
        // drops the old 72 and inserts the new one before 108.
        std::erase_if(stops.stops, [=](const Ref<TabStop>& other) { return other->values.position == position; });
        // Inserting before the first larger position keeps an ascending list ascending; without
        // one the stop goes to the end. SetPosition on a stop already in the list does not move
        // it.
        const auto behind = std::find_if(stops.stops.begin(), stops.stops.end(),
                                         [=](const Ref<TabStop>& other) { return other->values.position > position; });
        stops.stops.insert(behind, &stop);
    }
    static void Remove(TabStops& stops, int index) {
        // Called only for its range check, which throws before the erase can use a bad index.
        Item(stops, index);
        stops.stops.erase(stops.stops.begin() + index);
    }
    static void RemoveAll(TabStops& stops) { stops.stops.clear(); }
};

// The host's own suite

Error toColour(ATE::_ApplicationPaint* handle, AIColor* colour) {
    Paint* paint = nullptr;
    // Errors are returned and not thrown, as this function is bound directly and not through
    // EngineCall. The handle is judged before the colour pointer.
    if (const Error error = Paint::find(handle, paint)) return error;
    if (!colour) return error::badArgument;
    *colour = paint->paint->colour;
    return error::none;
}

Ref<Paint> fromColour(const AIColor* colour) {
    // The test relies on the colour kinds being numbered without a break from kGrayColor to
    // kNoneColor. The function returns an object, so a refusal has to be thrown.
    if (colour->kind < kGrayColor || colour->kind > kNoneColor) throw Refused{error::badArgument};
    return new Paint({textPaint(*colour)});
}

Ref<Reals> dashArray(const AIDashStyle* dash) {
    // The length bounds the copy out of the dash array. A length of 0 is accepted and gives an
    // empty array.
    if (dash->length < 0 || dash->length > 6) throw Refused{error::badArgument};
    return new Reals({{dash->array, dash->array + dash->length}});
}

}  // namespace

void bindTextAttributeSuites() {
    using namespace ATE;
// Needs Table, Object and suite in the surrounding block, which is why each block below declares
// its own. With get and FontSize the label becomes "getFontSize".
#define BIND_ATTRIBUTE_CALL(Slot, call, Type, Name) \
    suite.bind<&Table::Slot, EngineCall<&AttributeCalls<Object, Attribute::Name, Type>::call>{}>(#call #Name);
#define BIND_ATTRIBUTE(Type, Name)                  \
    BIND_ATTRIBUTE_CALL(Get##Name, get, Type, Name) \
    BIND_ATTRIBUTE_CALL(Set##Name, set, Type, Name) \
    BIND_ATTRIBUTE_CALL(Clear##Name, clear, Type, Name)
#define BIND_INSPECTED(Type, Name) \
    suite.bind<&Table::Get##Name, EngineCall<&inspect<Object, Attribute::Name, Type>>{}>("get" #Name);
// Type is unused, because inspectSynthetic gives the same answer for each derived attribute.
#define BIND_DERIVED(Type, Name) suite.bind<&Table::Get##Name, EngineCall<&inspectSynthetic>{}>("get" #Name);
    {
        using Table = CharFeaturesSuite;
        using Object = CharFeatures;
        using Calls = FeaturesCalls<Object>;
        EngineBinding<_CharFeatures, Object> suite;
        ATE_CHAR_FEATURES(BIND_OPERATION, , )
        ATE_CHAR_ATTRIBUTES(BIND_ATTRIBUTE)
    }
    {
        using Table = ParaFeaturesSuite;
        using Object = ParaFeatures;
        using Calls = FeaturesCalls<Object>;
        EngineBinding<_ParaFeatures, Object> suite;
        ATE_PARA_FEATURES(BIND_OPERATION, , )
        ATE_PARA_ATTRIBUTES(BIND_ATTRIBUTE)
    }
    {
        using Table = CharInspectorSuite;
        using Object = CharInspector;
        EngineBinding<_CharInspector, Object> suite;
        ATE_CHAR_ATTRIBUTES_INSPECTED(BIND_INSPECTED)
        ATE_CHAR_ATTRIBUTES_DERIVED(BIND_DERIVED)
    }
    {
        using Table = ParaInspectorSuite;
        using Object = ParaInspector;
        EngineBinding<_ParaInspector, Object> suite;
        ATE_PARA_ATTRIBUTES_INSPECTED(BIND_INSPECTED)
    }
    // Both kinds of style are TextStyle objects; only the features type they exchange differs.
    BIND_ENGINE_SUITE(CharStyle, TextStyle, StyleCalls<CharFeatures>, ATE_STYLE, void, void)
    BIND_ENGINE_SUITE(ParaStyle, TextStyle, StyleCalls<ParaFeatures>, ATE_STYLE, void, void)
    BIND_ENGINE_SUITE(CharStyles, CharStyles, StylesCalls<CharStyles>, ATE_STYLES, void)
    BIND_ENGINE_SUITE(ParaStyles, ParaStyles, StylesCalls<ParaStyles>, ATE_STYLES, void)
    BIND_ENGINE_SUITE(TabStop, TabStop, TabStopCalls, ATE_TAB_STOP)
    BIND_ENGINE_SUITE(TabStops, TabStops, TabStopsCalls, ATE_TAB_STOPS)
    EngineBinding<_ApplicationPaint, Paint>();
    // As with the paints above, no operation is bound on this binding.
    EngineBinding<_Font, Font>();

// ArrayOf is qualified because the ATE namespace opened above has a template of the same name.
#define BIND_ARRAY(Kind, Element) BIND_ENGINE_SUITE(Kind, host::ArrayOf<Element>, ArrayCalls<Object>, ATE_ARRAY, void)
    ATE_VALUE_ARRAYS(BIND_ARRAY)

    SuiteBinding<AIATEPaintSuite> suite;
    suite.bind<&AIATEPaintSuite::toColour, toColour>("toColour");
    suite.bind<&AIATEPaintSuite::fromColour, EngineCall<&fromColour>{}>("fromColour");
    suite.bind<&AIATEPaintSuite::dashArray, EngineCall<&dashArray>{}>("dashArray");
}

}  // namespace platform::host
