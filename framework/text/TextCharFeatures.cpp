/*
 * Generates the methods that read, set and clear character attributes from one macro. Values pass
 * through fromEngine when read and through toEngine when set.
 */
#include "framework/text/TextCharFeatures.h"

#include "framework/text/AttributeValues.h"

namespace kel::plugin {

namespace {

// A type without IsNull always counts as existing, so a plain number is set even when it is zero.
template <class Value>
bool exists(const Value& value) {
    if constexpr (requires { value.IsNull(); }) return !value.IsNull();
    return true;
}

}  // namespace

// A value that converts to a null engine object is not passed on, so the attribute keeps its
// earlier state; only the clear method unassigns it.
#define KEL_DEFINE_ATTRIBUTE(name, Name, Value)                                             \
    bool TextCharFeatures::name(Value& value) const {                                       \
        bool assigned = false;                                                              \
        const auto found = engine_.Get##Name(&assigned);                                    \
        return fromEngine(assigned, found, value);                                          \
    }                                                                                       \
    void TextCharFeatures::set##Name(const Value& value) {                                  \
        if (const auto wanted = toEngine(value); exists(wanted)) engine_.Set##Name(wanted); \
    }                                                                                       \
    void TextCharFeatures::clear##Name() { engine_.Clear##Name(); }

KEL_CHAR_ATTRIBUTES(KEL_DEFINE_ATTRIBUTE)

}  // namespace kel::plugin
