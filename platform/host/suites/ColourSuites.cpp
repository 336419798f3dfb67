/*
 * Converts colour samples between spaces, and makes and reads custom colours. Conversion works on
 * the caller's arrays alone and needs no document, while a new custom colour goes into the
 * resources of the current document and so needs leave to change it.
 */
#include "platform/host/picture/ColourSpaces.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

// Number of floats that a colour takes in the space. Zero stands for a space that convert refuses,
// on either side.
std::size_t samples(AIColorConversionSpace space) {
    switch (space) {
        case kGraySpace:
            return 1;
        case kRGBSpace:
        case kLabSpace:
            return 3;
        case kCMYKSpace:
            return 4;
    }
    return 0;
}

Error convert(AIColorConversionSpace from, AIColorConversionSpace to, const float* in, float* out, std::int32_t,
              AIBoolean* inGamut) {
    const std::size_t count = samples(from);
    if (!count || !samples(to) || !in || !out) return error::badArgument;
    if (!std::all_of(in, in + count, [](float sample) { return std::isfinite(sample); })) return error::badArgument;
    // Equal spaces are copied, since the way through RGB could alter the samples: four CMYK values
    // come out exactly as they went in.
    if (from == to) {
        std::copy_n(in, count, out);
    } else {
        fromRGB(to, toRGB(from, in), out);
    }
    // The caller may pass null when the answer does not matter.
    if (inGamut) *inGamut = 1;
    return error::none;
}

Error newColour(Document& document, const AICustomColor* values, const ai::UnicodeString* name,
                AICustomColorHandle* colour) {
    if (!values || !name || !colour) return error::badArgument;
    give(colour, &document.resources().addColour(*values, name->units()));
    return error::none;
}

}  // namespace

void bindColourSuites() {
    SuiteBinding<AIColorConversionSuite> conversion;
    conversion.bind<&AIColorConversionSuite::convert, convert>("convert");

    SuiteBinding<AICustomColorSuite> colours;
    colours.bind<&AICustomColorSuite::newColor, EditCurrent<newColour>{}>("newColor");
    colours.bind<&AICustomColorSuite::definition, Read<CustomColour, [](CustomColour& c) { return c.values; }>{}>(
        "definition");
    colours.bind<&AICustomColorSuite::name, Read<CustomColour, [](CustomColour& c) { return c.name; }>{}>("name");
}

}  // namespace platform::host
