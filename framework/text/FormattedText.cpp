/*
 * Carries character and paragraph formatting between the plug-in's wrappers and the engine, with
 * the same code for a single range and for a set of ranges. Readers ask the engine for a feature
 * set or an inspector and pass its reference to acquire(). Writers take the engine's object out of
 * a wrapper and hand it on. The header only declares the wrapper types, so the members that need
 * their definitions are here.
 */
#include "framework/text/FormattedText.h"

#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextCharInspector.h"
#include "framework/text/TextParaFeatures.h"
#include "framework/text/TextParaInspector.h"
#include "framework/text/TextRange.h"
#include "framework/text/TextRangeSet.h"

namespace kel::plugin {

template <class Wrapper, class Engine>
Ref<TextCharFeatures> FormattedText<Wrapper, Engine>::localCharFeatures() const {
    // The engine's result is a temporary that lasts until the end of the full expression, so it
    // still exists while acquire() works with its reference. The other readers rely on this too.
    return TextCharFeatures::acquire(engine_.GetUniqueLocalCharFeatures().GetRef());
}

template <class Wrapper, class Engine>
Ref<TextParaFeatures> FormattedText<Wrapper, Engine>::localParaFeatures() const {
    return TextParaFeatures::acquire(engine_.GetUniqueLocalParaFeatures().GetRef());
}

template <class Wrapper, class Engine>
Ref<TextCharFeatures> FormattedText<Wrapper, Engine>::uniqueCharFeatures() const {
    return TextCharFeatures::acquire(engine_.GetUniqueCharFeatures().GetRef());
}

template <class Wrapper, class Engine>
Ref<TextParaFeatures> FormattedText<Wrapper, Engine>::uniqueParaFeatures() const {
    return TextParaFeatures::acquire(engine_.GetUniqueParaFeatures().GetRef());
}

template <class Wrapper, class Engine>
void FormattedText<Wrapper, Engine>::setLocalCharFeatures(const TextCharFeatures* features) {
    // The test must come first, as iCharFeatures() is called on the object. Null is therefore no
    // way to clear the attributes; clearLocalCharFeatures() does that.
    if (features) engine_.SetLocalCharFeatures(features->iCharFeatures());
}

template <class Wrapper, class Engine>
void FormattedText<Wrapper, Engine>::setLocalParaFeatures(const TextParaFeatures* features) {
    if (features) engine_.SetLocalParaFeatures(features->iParaFeatures());
}

template <class Wrapper, class Engine>
void FormattedText<Wrapper, Engine>::replaceOrAddLocalCharFeatures(const TextCharFeatures* features) {
    // With a set that assigns only the font size, a local font stays here, while
    // setLocalCharFeatures() would remove it.
    if (features) engine_.ReplaceOrAddLocalCharFeatures(features->iCharFeatures());
}

template <class Wrapper, class Engine>
void FormattedText<Wrapper, Engine>::replaceOrAddLocalParaFeatures(const TextParaFeatures* features) {
    if (features) engine_.ReplaceOrAddLocalParaFeatures(features->iParaFeatures());
}

template <class Wrapper, class Engine>
Ref<TextCharInspector> FormattedText<Wrapper, Engine>::charInspector() const {
    // An inspector differs from a feature set in its attributes: it lists syntheticBold and
    // syntheticItalic, but not autoKernType.
    return TextCharInspector::acquire(engine_.GetCharInspector().GetRef());
}

template <class Wrapper, class Engine>
Ref<TextParaInspector> FormattedText<Wrapper, Engine>::paraInspector() const {
    return TextParaInspector::acquire(engine_.GetParaInspector().GetRef());
}

// A further wrapper needs its own line here, or these members will be missing at link time.
template class FormattedText<TextRange, ATE::ITextRange>;
template class FormattedText<TextRangeSet, ATE::ITextRanges>;

}  // namespace kel::plugin
