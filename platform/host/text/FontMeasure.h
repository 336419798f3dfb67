#pragma once

#include "platform/interface/Types.h"

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

namespace platform::host {

/// A closed contour of a glyph: cubic curves, y up, about the glyph's origin on the baseline.
struct GlyphContour {
    AIRealPoint start;
    /// Two handles and the end of each curve.
    std::vector<std::array<AIRealPoint, 3>> curves;
};

/// Measures and outlines of a font at a size. Every font is shown in one open family; the words "Bold", "Italic" and
/// "Oblique" in its name choose the face. Japanese and Chinese come from a second font. Advance widths add up without
/// kerning.
class FontMeasure {
public:
    FontMeasure(std::string_view fontName, double size);

    /// These are the distances above and below the baseline, both positive.
    double ascender() const;
    double descender() const;
    double height() const { return ascender() + descender(); }
    double capHeight() const;
    /// This is the height of the underline's middle above the baseline, so it is mostly negative.
    double underlinePosition() const;
    double underlineThickness() const;

    double width(std::u16string_view text) const;

    /// Returns 0 for a character that both fonts lack.
    std::uint32_t glyph(char32_t character) const;
    double advance(std::uint32_t glyph) const;
    std::vector<GlyphContour> outline(std::uint32_t glyph) const;

private:
    struct Face& face_;
    double size_;
};

/// The character at an offset and how many units it takes; a lone surrogate stands for itself.
struct CharacterAt {
    char32_t character;
    std::size_t units;
};
CharacterAt characterAt(std::u16string_view text, std::size_t offset);

}  // namespace platform::host
