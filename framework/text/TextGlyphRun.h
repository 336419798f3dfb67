#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/text/TextObject.h"

#include <string>

namespace kel::plugin {

class Font;
class TextCharFeatures;
class TextLine;

/// The glyphs of a line that are set with one font and one set of attributes.
class TextGlyphRun : public TextObject<TextGlyphRun, ATE::IGlyphRun> {
public:
    using TextObject::TextObject;

    ATE::IGlyphRun iGlyphRun() const { return engine_; }

    Ref<TextLine> textLine() const;
    Ref<TextCharFeatures> charFeatures() const;
    /// Returns the font that the glyphs actually come from.
    Ref<Font> flattenedFont() const;

    /// The count is in UTF-16 units.
    int charCount() const { return engine_.GetCharacterCount(); }
    /// Every end of a paragraph becomes the given text; line feeds stay.
    std::string contents(const std::string& newline) const { return contentsOfSize(charCount(), newline); }

    int glyphCount() const { return engine_.GetSize(); }
    /// The orientation is the text engine's own code.
    int glyphOrientation() const { return engine_.GetGlyphOrientation(); }
    // Where there is nothing at the index, the answer is false and nothing is written.
    int originsCount() const { return engine_.GetOrigins().GetSize(); }
    bool origin(int index, ArtboardPoint& point) const;
    int glyphIDCount() const { return engine_.GetGlyphIDs().GetSize(); }
    bool glyphID(int index, int& id) const;

    // The engine measures in single precision.
    double ascent() const { return engine_.GetAscent(); }
    double descent() const { return engine_.GetDescent(); }
    double tracking() const { return engine_.GetTracking(); }
    double spaceGlyphWidth() const { return engine_.GetSpaceGlyphWidth(); }
    double distToBaseline() const { return engine_.GetDistanceToBaseline(); }
    double underlinePosition() const { return engine_.GetUnderlinePosition(); }
    double underlineThickness() const { return engine_.GetUnderlineThickness(); }
    double minCapHeight() const { return engine_.GetMinCapHeight(); }
    double maxCapHeight() const { return engine_.GetMaxCapHeight(); }
};

}  // namespace kel::plugin
