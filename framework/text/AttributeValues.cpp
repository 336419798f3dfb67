/*
 * Converts colours, fonts and dash lengths between the engine's objects and the plug-in's types.
 * The fromEngine functions leave the output alone when they return false, and the toEngine
 * functions for colours and dashes turn a failed conversion into a null object.
 */
#include "framework/text/AttributeValues.h"

namespace kel::plugin {

bool fromEngine(bool assigned, const ATE::IApplicationPaint& paint, ArtColor& out) {
    AIColor color;
    // The order matters: a null paint is ruled out before its reference goes to the host, and the
    // output is written only after the conversion has succeeded.
    if (!assigned || paint.IsNull() || host::atePaint()->toColour(paint.GetRef(), &color) != error::none) return false;
    out = color;
    return true;
}

bool fromEngine(bool assigned, const ATE::IFont& font, Ref<Font>& out) {
    if (!assigned || font.IsNull()) return false;
    out = Font::acquire(font.GetRef());
    return true;
}

bool fromEngine(bool assigned, const ATE::IArrayReal& lengths, std::vector<double>& out) {
    if (!assigned || lengths.IsNull()) return false;
    out = valuesOf<double>(lengths);
    return true;
}

ATE::IApplicationPaint toEngine(const ArtColor& value) {
    const AIColor color = value.toAIColor();
    ATE::_ApplicationPaint* paint = nullptr;
    const bool converted = host::atePaint()->fromColour(&color, &paint) == error::none;
    return ATE::IApplicationPaint(converted ? paint : nullptr);
}

ATE::IFont toEngine(const Ref<Font>& font) { return ATE::IFont(font ? font->fontRef() : nullptr); }

ATE::IArrayReal toEngine(const std::vector<double>& lengths) {
    AIDashStyle dashes;
    for (const double length : lengths) {
        // Lengths beyond the room of the fixed array are dropped. The test comes before the write,
        // so the index stays below the array's size.
        if (dashes.length == std::ssize(dashes.array)) break;
        dashes.array[dashes.length++] = static_cast<float>(ATE::clampedReal(length));
    }
    ATE::_ArrayReal* array = nullptr;
    const bool converted = host::atePaint()->dashArray(&dashes, &array) == error::none;
    return ATE::IArrayReal(converted ? array : nullptr);
}

}  // namespace kel::plugin
