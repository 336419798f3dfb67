#pragma once

#include "platform/host/text/Story.h"

namespace platform::host {

/// One glyph on its baseline.
struct PlacedGlyph {
    std::uint32_t glyph;
    AIRealPoint origin;
    double advance;
};

/// Glyphs of one format in a line.
struct GlyphRun {
    TextSpan span;
    TextFormat format;
    Font* font;
    double size;
    /// These scale the width and height of the glyphs; 1 leaves them as in the face.
    double horizontalScale, verticalScale;
    std::vector<PlacedGlyph> glyphs;

    FontMeasure measure() const { return font->measure(size); }
};

struct TextLine {
    /// The span leaves out the line end.
    TextSpan span;
    /// Start of the baseline.
    AIRealPoint origin;
    double width;
    double ascender, descender;
    std::vector<GlyphRun> runs;
};

/// A text set in lines about its anchor at (0, 0), y up.
struct TextLayout {
    explicit TextLayout(const Story&);

    std::vector<TextLine> lines;
    /// The box reaches from the first line's ascender to the last line's descender, and over the widest line. For an
    /// empty text it is the anchor alone.
    AIRealRect box;
    /// Half of the widest stroke.
    double strokeMargin = 0;
};

}  // namespace platform::host
