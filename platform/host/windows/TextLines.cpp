/*
 * Breaks a text into measured lines, tells where a drawing step puts each of them, and converts
 * between bytes and UTF-16. The constructor splits the text at line ends, and addParagraph cuts
 * each paragraph into the pieces that fitting allows. size() and place() work from the stored
 * lines, and the same FontMeasure is handed out for painting, so that breaks and drawn widths
 * agree.
 */
#include "platform/host/windows/TextLines.h"

#include "platform/interface/UnicodeString.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace platform::host {

namespace {

// The entry at i stands for byte 128 + i, so toUnits depends on there being exactly 128.
constexpr std::u16string_view macRoman =
    u"ÄÅÇÉÑÖÜáàâäãåçéèêëíìîïñóòôöõúùûü†°¢£§•¶ß®©™´¨≠ÆØ∞±≤≥¥µ∂∑∏π∫ªºΩæø"
    u"¿¡¬√ƒ≈∆«»…\u00A0ÀÃÕŒœ–—“”‘’÷◊ÿŸ⁄€‹›ﬁﬂ‡·‚„‰ÂÊÁËÈÍÎÏÌÓÔ\uF8FFÒÚÛÙıˆ˜¯˘˙˚¸˝˛ˇ";
static_assert(macRoman.size() == 128);

/// The open family is wider than the system's own faces, its bold much more so.
FontMeasure measureOf(const SystemFont& font) {
    const std::string face = std::string(font.bold ? "Bold" : "") + (font.italic ? "Italic" : "");
    return {face, font.size * (font.bold ? 0.87 : 0.92)};
}

bool isIdeographic(char32_t character) { return character >= 0x2E80; }

bool mayBreakBetween(char32_t before, char32_t after) {
    // None of these may begin a line. The blank is among them, so a run of blanks stays at the end
    // of its line and the break comes after the last one.
    if (std::u32string_view(U" 、。，．：；！？）」』ー").find(after) != std::u32string_view::npos) return false;
    return before == ' ' || isIdeographic(before) || isIdeographic(after);
}

/// How many units of the text go on its first line.
std::size_t fitting(const FontMeasure& measure, std::u16string_view text, double width) {
    std::size_t lastBreak = 0;
    char32_t before = 0;
    double used = 0;
    for (std::size_t i = 0; i < text.size();) {
        const auto [character, units] = characterAt(text, i);
        if (i > 0 && mayBreakBetween(before, character)) lastBreak = i;
        used += measure.advance(measure.glyph(character));
        // A blank never overflows. The first character is taken however narrow the width is, or
        // addParagraph would loop for ever. Without a break so far, the word is cut here.
        if (i > 0 && character != ' ' && used > width + 1e-6) return lastBreak ? lastBreak : i;
        before = character;
        i += units;
    }
    return text.size();
}

}  // namespace

std::u16string toUnits(const std::string& bytes) {
    const ai::UnicodeString text(bytes);
    // Bytes that survive the way to UTF-16 and back count as UTF-8; otherwise each byte is read on
    // its own, 0x80 as Ä.
    if (ai::isPlain(text.units()) || text.as_Platform() == bytes) return text.units();
    std::u16string units;
    for (const unsigned char byte : bytes) units += byte < 128 ? char16_t(byte) : macRoman[byte - 128];
    return units;
}

std::string toBytes(const std::u16string& units) { return ai::UnicodeString(units).as_Platform(); }

TextLines::TextLines(std::u16string_view text, const SystemFont& font, double width)
    : measure_(measureOf(font)), lineHeight_(std::round(font.size * 1.18) + 1) {
    // The <= gives an empty text one line, and a text that ends in a line end an empty last one.
    // In "a\r\nb" the first paragraph ends at 1 and the next starts at 3.
    for (std::size_t start = 0; start <= text.size();) {
        const std::size_t end = std::min(text.find_first_of(u"\r\n", start), text.size());
        addParagraph(text.substr(start, end - start), start, width);
        start = end + (text.substr(end).starts_with(u"\r\n") ? 2 : 1);
    }
}

TextLines::TextLines(const DrawingStep& step)
    : TextLines(step.string, step.look.font,
                step.look.centredLine ? std::numeric_limits<double>::max() : step.rect.size.width - 2 * cellMargin) {}

void TextLines::addParagraph(std::u16string_view text, std::size_t start, double width) {
    // Runs once even for an empty paragraph, so lines_ is never empty; size() relies on that.
    // Blanks at the end stay in the text but do not count in the width.
    do {
        const std::size_t length = fitting(measure_, text, width);
        const std::u16string_view line = text.substr(0, length);
        lines_.push_back(
            {start, std::u16string(line), measure_.width(line.substr(0, line.find_last_not_of(u' ') + 1))});
        text.remove_prefix(length);
        start += length;
    } while (!text.empty());
}

CGSize TextLines::size() const {
    return {std::ranges::max_element(lines_, {}, &Line::width)->width, lineHeight_ * double(lines_.size())};
}

CGRect TextLines::place(const DrawingStep& step, std::size_t line) const {
    const CGRect room = inset(step.rect, cellMargin, 0);
    const TextAlignment alignment = step.look.alignment;
    // The share of the free width that goes to the left of the line: 60 in a room of 100 starts at
    // 20 if centred and at 40 if set right.
    const double share = alignment == TextAlignment::centre ? 0.5 : alignment == TextAlignment::right ? 1 : 0;
    const double top = room.origin.y + (step.look.centredLine ? std::floor((room.size.height - lineHeight_) / 2) : 0);
    const double width = lines_[line].width;
    return {{room.origin.x + (room.size.width - width) * share, top + lineHeight_ * double(line)},
            {width, lineHeight_}};
}

}  // namespace platform::host
