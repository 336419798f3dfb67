#include "framework/text/TextCharFeatures.h"

namespace kel::plugin {

namespace {

// Out of the engine. Answers whether there is a value.

template <class Plain>
bool read(bool assigned, const Plain& value, Plain& out) {
    out = value;
    return assigned;
}

bool read(bool assigned, const ATE::IApplicationPaint& paint, ArtColor& out) {
    AIColor color;
    if (!assigned || paint.IsNull() || host::atePaint()->toColour(paint.GetRef(), &color) != error::none) return false;
    out = color;
    return true;
}

bool read(bool assigned, const ATE::IFont& font, Ref<Font>& out) {
    if (!assigned || font.IsNull()) return false;
    out = Font::acquire(font.GetRef());
    return true;
}

bool read(bool assigned, const ATE::IArrayReal& lengths, std::vector<double>& out) {
    if (!assigned || lengths.IsNull()) return false;
    out.clear();
    for (int i = 0, count = lengths.GetSize(); i < count; ++i) out.push_back(lengths.Item(i));
    return true;
}

// Into the engine. Null for what the host cannot convert.

template <class Plain>
Plain given(const Plain& value) {
    return value;
}

ATE::IApplicationPaint given(const ArtColor& value) {
    const AIColor color = value.toAIColor();
    ATE::_ApplicationPaint* paint = nullptr;
    const bool converted = host::atePaint()->fromColour(&color, &paint) == error::none;
    return ATE::IApplicationPaint(converted ? paint : nullptr);
}

ATE::IFont given(const Ref<Font>& font) { return ATE::IFont(font ? font->fontRef() : nullptr); }

ATE::IArrayReal given(const std::vector<double>& lengths) {
    AIDashStyle dashes;
    for (const double length : lengths) {
        if (dashes.length == std::ssize(dashes.array)) break;
        dashes.array[dashes.length++] = static_cast<float>(ATE::clampedReal(length));
    }
    ATE::_ArrayReal* array = nullptr;
    const bool converted = host::atePaint()->dashArray(&dashes, &array) == error::none;
    return ATE::IArrayReal(converted ? array : nullptr);
}

template <class Value>
bool exists(const Value& value) {
    if constexpr (requires { value.IsNull(); }) return !value.IsNull();
    return true;
}

}  // namespace

#define KEL_DEFINE_ATTRIBUTE(name, Name, Value)                                          \
    bool TextCharFeatures::name(Value& value) const {                                    \
        bool assigned = false;                                                           \
        const auto found = engine_.Get##Name(&assigned);                                 \
        return read(assigned, found, value);                                             \
    }                                                                                    \
    void TextCharFeatures::set##Name(const Value& value) {                               \
        if (const auto wanted = given(value); exists(wanted)) engine_.Set##Name(wanted); \
    }                                                                                    \
    void TextCharFeatures::clear##Name() { engine_.Clear##Name(); }

KEL_CHAR_ATTRIBUTES(KEL_DEFINE_ATTRIBUTE)

}  // namespace kel::plugin
