/*
 * Reads, sets and clears paragraph attributes. Macros produce the methods for plain values, which
 * go to the engine unconverted; tab stops and default character features are objects, so they are
 * wrapped on reading and unwrapped on setting.
 */
#include "framework/text/TextParaFeatures.h"

#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextTabStopSet.h"

namespace kel::plugin {

namespace {

// Writes the output only once a wrapper exists, so the caller's earlier reference survives an
// unassigned attribute. The answer is also false when the attribute is assigned but its object
// gets no wrapper.
template <class Wrapper, class Engine>
bool wrap(bool assigned, const Engine& object, Ref<Wrapper>& out) {
    Ref<Wrapper> wrapper = assigned ? Wrapper::acquire(object.GetRef()) : nullptr;
    if (!wrapper) return false;
    out = std::move(wrapper);
    return true;
}

}  // namespace

#define KEL_DEFINE_ATTRIBUTE(name, Name, Value)       \
    bool TextParaFeatures::name(Value& value) const { \
        bool assigned = false;                        \
        value = engine_.Get##Name(&assigned);         \
        return assigned;                              \
    }                                                 \
    void TextParaFeatures::set##Name(Value value) { engine_.Set##Name(value); }

// Clearing has a macro and a list of its own because some attributes, such as word spacing, are
// cleared together with their minimum and maximum.
#define KEL_DEFINE_CLEARER(name, Name, Value) \
    void TextParaFeatures::clear##Name() { engine_.Clear##Name(); }

KEL_PARA_ATTRIBUTES(KEL_DEFINE_ATTRIBUTE)
KEL_PARA_ATTRIBUTES_CLEARED_ALONE(KEL_DEFINE_CLEARER)

bool TextParaFeatures::tabStops(Ref<TextTabStopSet>& stops) const {
    bool assigned = false;
    const ATE::ITabStops found = engine_.GetTabStops(&assigned);
    return wrap(assigned, found, stops);
}

void TextParaFeatures::setTabStops(const TextTabStopSet* stops) {
    if (stops) engine_.SetTabStops(stops->iTabStops());
}

bool TextParaFeatures::defaultCharFeatures(Ref<TextCharFeatures>& features) const {
    bool assigned = false;
    const ATE::ICharFeatures found = engine_.GetDefaultCharFeatures(&assigned);
    return wrap(assigned, found, features);
}

void TextParaFeatures::setDefaultCharFeatures(const TextCharFeatures* features) {
    if (features) engine_.SetDefaultCharFeatures(features->iCharFeatures());
}

}  // namespace kel::plugin
