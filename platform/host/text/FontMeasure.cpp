/*
 * Measures text and builds glyph outlines with FreeType, showing every font name in one of four
 * shared faces. A character that the face lacks is sought in a second font, whose glyph numbers
 * carry an extra bit so that `advance` and `outline` know where to look. Faces keep their measures
 * as fractions of the size, and FontMeasure multiplies them by its own size. Measures with the
 * same face share its caches and its one FreeType glyph slot, which each load overwrites.
 */
#include "platform/host/text/FontMeasure.h"

#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <unordered_map>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace platform::host {

namespace {

/// The slant of the family's oblique faces, which are its upright ones turned over.
constexpr double slant = 0.1944;

FT_Library library() {
    // A start that throws leaves the static unset, so the next call tries again.
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw std::runtime_error("FreeType does not start.");
        return made;
    }();
    return library;
}

/// Systems keep their fonts in folders of their own.
std::string pathOf(const char* file) {
    namespace fs = std::filesystem;
    // The usual folders come first, which spares the walk through whole font trees in most calls
    // that succeed here.
    for (const std::string usual : {"/usr/share/fonts/truetype/dejavu/", "/usr/share/fonts/truetype/droid/"})
        if (fs::exists(usual + file)) return usual + file;
    // With an error code, a folder that cannot be opened gives an empty walk instead of an
    // exception.
    std::error_code ignored;
    for (const char* folder : {"/usr/share/fonts", "/usr/local/share/fonts"})
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, ignored))
            if (entry.path().filename() == file) return entry.path();
    throw std::runtime_error("Missing font: " + std::string(file));
}

bool contains(std::string_view name, std::string_view word) { return name.find(word) != name.npos; }

}  // namespace

/// All measures are fractions of the size.
struct Face {
    Face(const char* file, bool oblique) : slanted(oblique) {
        const std::string path = pathOf(file);
        if (FT_New_Face(library(), path.c_str(), 0, &face)) throw std::runtime_error("Unreadable font: " + path);
        // FreeType reports unscaled measures in font units. In a font with 2048 units to the size,
        // a height of 1024 becomes 0.5.
        unit = 1.0 / face->units_per_EM;
        if (FT_Load_Char(face, 'H', FT_LOAD_NO_SCALE) == 0)
            capHeight = static_cast<double>(face->glyph->metrics.horiBearingY) * unit;
    }

    std::uint32_t glyph(char32_t character) {
        // Glyph 0, which means that the font lacks the character, is remembered like any other.
        const auto [found, isNew] = glyphs.try_emplace(character);
        if (isNew) found->second = FT_Get_Char_Index(face, character);
        return found->second;
    }

    double advance(std::uint32_t glyph) {
        // A new entry begins as 0, so a glyph that does not load keeps the width 0 and is not
        // tried again.
        const auto [found, isNew] = advances.try_emplace(glyph);
        if (isNew && FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE) == 0)
            found->second = static_cast<double>(face->glyph->metrics.horiAdvance) * unit;
        return found->second;
    }

    FT_Face face = nullptr;
    bool slanted;
    double unit = 0, capHeight = 0;
    std::unordered_map<char32_t, std::uint32_t> glyphs;
    std::unordered_map<std::uint32_t, double> advances;
};

namespace {

/// Marks the glyphs of the second font, which has the Japanese and Chinese characters.
constexpr std::uint32_t fallbackGlyph = 1 << 24;

// Opened at the first character that needs it, so its file is not looked for before.
Face& fallbackFace() {
    static Face& face = *new Face("DroidSansFallbackFull.ttf", false);
    return face;
}

// Oblique adds 2 and bold adds 1: "Verdana Bold Italic" gives 3, the bold file with a slant.
// Oblique faces open the upright files, so their widths are the upright ones and only outlines
// lean.
Face& faceFor(std::string_view name) {
    static const std::unique_ptr<Face> faces[] = {
        std::make_unique<Face>("DejaVuSans.ttf", false), std::make_unique<Face>("DejaVuSans-Bold.ttf", false),
        std::make_unique<Face>("DejaVuSans.ttf", true), std::make_unique<Face>("DejaVuSans-Bold.ttf", true)};
    const bool oblique = contains(name, "Italic") || contains(name, "Oblique");
    return *faces[(oblique ? 2 : 0) + (contains(name, "Bold") ? 1 : 0)];
}

/// Collects what FreeType tells while it walks along an outline.
struct ContourBuilder {
    // Leans a point by its height, so the baseline stays where it is. With a slope of 0.1944, a
    // point 100 above the baseline moves 19.44 to the right.
    AIRealPoint at(const FT_Vector* point) const {
        const double x = static_cast<double>(point->x) * scale, y = static_cast<double>(point->y) * scale;
        return {x + y * slope, y};
    }
    // Needs a contour to be open already; FreeType begins each one with a move.
    void curve(AIRealPoint first, AIRealPoint second, AIRealPoint end) {
        contours.back().curves.push_back({first, second, end});
        last = end;
    }

    double scale, slope;
    AIRealPoint last;
    std::vector<GlyphContour> contours;
};

AIRealPoint between(AIRealPoint a, AIRealPoint b, double t) { return {a.h + (b.h - a.h) * t, a.v + (b.v - a.v) * t}; }

ContourBuilder& builder(void* user) { return *static_cast<ContourBuilder*>(user); }

// FreeType expects the order move, line, quadratic curve, cubic curve. Each function returns 0 to
// let the walk go on. The zeros at the end leave the coordinates unshifted.
const FT_Outline_Funcs outlineFunctions = {
    [](const FT_Vector* to, void* user) {
        ContourBuilder& b = builder(user);
        b.last = b.at(to);
        b.contours.push_back({b.last, {}});
        return 0;
    },
    [](const FT_Vector* to, void* user) {
        ContourBuilder& b = builder(user);
        // A line becomes a curve with its handles on its ends, so contours need only one kind of
        // segment.
        b.curve(b.last, b.at(to), b.at(to));
        return 0;
    },
    [](const FT_Vector* control, const FT_Vector* to, void* user) {
        ContourBuilder& b = builder(user);
        const AIRealPoint middle = b.at(control), end = b.at(to);
        // The same curve as a cubic has its handles two thirds of the way from each end to the
        // control point. From 0 to 6 with the control at 3, they lie at 2 and 4.
        b.curve(between(b.last, middle, 2.0 / 3), between(end, middle, 2.0 / 3), end);
        return 0;
    },
    [](const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* user) {
        ContourBuilder& b = builder(user);
        b.curve(b.at(first), b.at(second), b.at(to));
        return 0;
    },
    0,
    0};

}  // namespace

FontMeasure::FontMeasure(std::string_view fontName, double size) : face_(faceFor(fontName)), size_(size) {}

double FontMeasure::ascender() const { return face_.face->ascender * face_.unit * size_; }
// FreeType counts the descender as negative below the baseline.
double FontMeasure::descender() const { return -face_.face->descender * face_.unit * size_; }
double FontMeasure::capHeight() const { return face_.capHeight * size_; }
double FontMeasure::underlinePosition() const { return face_.face->underline_position * face_.unit * size_; }
double FontMeasure::underlineThickness() const { return face_.face->underline_thickness * face_.unit * size_; }

double FontMeasure::width(std::u16string_view text) const {
    double width = 0;
    for (std::size_t i = 0; i < text.size();) {
        const auto [character, units] = characterAt(text, i);
        width += advance(glyph(character));
        i += units;
    }
    return width;
}

std::uint32_t FontMeasure::glyph(char32_t character) const {
    // Characters below 0x100 are not sought in the second font, so a control character that the
    // face lacks stays glyph 0.
    if (const std::uint32_t own = face_.glyph(character); own || character < 0x100) return own;
    const std::uint32_t other = fallbackFace().glyph(character);
    // Glyph 5 of the second font becomes 16777221. A 0 is left unmarked, so it still means that
    // both fonts lack the character.
    return other ? other | fallbackGlyph : 0;
}

double FontMeasure::advance(std::uint32_t glyph) const {
    return (glyph & fallbackGlyph ? fallbackFace() : face_).advance(glyph & ~fallbackGlyph) * size_;
}

std::vector<GlyphContour> FontMeasure::outline(std::uint32_t glyph) const {
    Face& source = glyph & fallbackGlyph ? fallbackFace() : face_;
    // The slant follows the font that was asked for, even for glyphs of the second font, so mixed
    // text leans alike.
    ContourBuilder contours{source.unit * size_, face_.slanted ? slant : 0, {}, {}};
    if (FT_Load_Glyph(source.face, glyph & ~fallbackGlyph, FT_LOAD_NO_SCALE) == 0)
        FT_Outline_Decompose(&source.face->glyph->outline, &outlineFunctions, &contours);
    return std::move(contours.contours);
}

CharacterAt characterAt(std::u16string_view text, std::size_t offset) {
    // The offset must lie inside the text.
    const char32_t first = text[offset];
    const bool pair =
        first >= 0xD800 && first < 0xDC00 && offset + 1 < text.size() && (text[offset + 1] & 0xFC00) == 0xDC00;
    if (!pair) return {first, 1};
    // The units 0xD83D and 0xDE00 give 0x10000 + 0xF400 + 0x200, which is 0x1F600.
    return {0x10000 + ((first - 0xD800) << 10) + (text[offset + 1] - 0xDC00), 2};
}

}  // namespace platform::host
