/*
 * Leads from a glyph run to its line, attributes and font, and reads glyph origins and IDs by
 * index. Both index readers check the bounds before they ask the engine for an item.
 */
#include "framework/text/TextGlyphRun.h"

#include "framework/art/paint/Font.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextLine.h"

namespace kel::plugin {

Ref<TextLine> TextGlyphRun::textLine() const { return TextLine::acquire(engine_.GetTextLine().GetRef()); }

Ref<TextCharFeatures> TextGlyphRun::charFeatures() const {
    return TextCharFeatures::acquire(engine_.GetCharFeatures().GetRef());
}

Ref<Font> TextGlyphRun::flattenedFont() const {
    const ATE::IFont font = engine_.GetFlattenedFont();
    // A null engine font is answered here, so Font::acquire is not called for it.
    return font.IsNull() ? nullptr : Font::acquire(font.GetRef());
}

bool TextGlyphRun::origin(int index, ArtboardPoint& point) const {
    if (index < 0 || index >= originsCount()) return false;
    point = engine_.GetOrigins().Item(index);
    return true;
}

// IDs are checked against their own count, not against that of the origins.
bool TextGlyphRun::glyphID(int index, int& id) const {
    if (index < 0 || index >= glyphIDCount()) return false;
    id = engine_.GetGlyphIDs().Item(index);
    return true;
}

}  // namespace kel::plugin
