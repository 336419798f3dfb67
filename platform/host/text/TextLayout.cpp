/*
 * Sets a story's text in lines, breaking at line ends and never for width. For each line the
 * constructor lets a LineSetter place glyphs from x = 0 and measure them, then finds the line's
 * start and moves the finished line there. This order is needed because right and centred lines
 * start at a place that depends on their width. The baseline begins at 0 and moves down line by
 * line, while the box grows around what has been placed.
 */
#include "platform/host/text/TextLayout.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

/// The ways in which a line can be justified that make a difference.
enum Justification { left = 0, right = 1, centre = 2 };

/// Sets the glyphs of one line from x = 0 on.
class LineSetter {
public:
    LineSetter(const Story& story, TextSpan span) : story_(story) { line_.span = span; }

    // Moves the line out, so a setter serves for one line; the leading stays readable afterwards.
    TextLine set() {
        for (const TextSpan& part : story_.formatRuns(line_.span)) setRun(part);
        // An empty line is as high as what stands around it.
        if (line_.runs.empty()) measure(emptyRun(line_.span));
        line_.width = x_;
        return std::move(line_);
    }
    double leading() const { return leading_; }

private:
    GlyphRun emptyRun(TextSpan span) const {
        const TextFormat& format = story_.formatAt(span.start);
        return {span,
                format,
                format.get<Font*>(Attribute::Font),
                format.get<float>(Attribute::FontSize),
                format.get<float>(Attribute::HorizontalScale),
                format.get<float>(Attribute::VerticalScale),
                {}};
    }

    void measure(const GlyphRun& run) {
        const FontMeasure face = run.measure();
        // A raised baseline adds to the ascender and takes from the descender: with a shift of 3,
        // heights of 9 and 3 become 12 and 0. The line keeps the largest of each over its runs.
        const double shift = run.format.get<float>(Attribute::BaselineShift);
        line_.ascender = std::max(line_.ascender, face.ascender() * run.verticalScale + shift);
        line_.descender = std::max(line_.descender, face.descender() * run.verticalScale - shift);
        const double leading = run.format.get<bool>(Attribute::AutoLeading)
                                   ? run.size * run.format.get<float>(Attribute::AutoLeadingPercentage)
                                   : run.format.get<float>(Attribute::Leading);
        leading_ = std::max(leading_, leading);
    }

    void setRun(TextSpan part) {
        GlyphRun run = emptyRun(part);
        measure(run);
        const FontMeasure face = run.measure();
        const double shift = run.format.get<float>(Attribute::BaselineShift);
        // Tracking and kerning count in thousandths of the size: 50 at size 12 adds 0.6 to each
        // advance. The horizontal scale does not apply to it.
        const double spacing =
            (run.format.get<std::int32_t>(Attribute::Tracking) + run.format.get<std::int32_t>(Attribute::Kern)) *
            run.size / 1000;
        // Cutting only the tail keeps the story's own indices valid while ending the view at the
        // run's end.
        const std::u16string_view text = std::u16string_view(story_.text()).substr(0, part.end);
        for (std::size_t i = part.start; i < part.end;) {
            const auto [character, units] = characterAt(text, i);
            i += units;
            // A tab only moves x; as a control character it then falls to the next check and gets
            // no glyph.
            if (character == '\t') x_ = nextTab(run.format);
            if (character < ' ') continue;
            const std::uint32_t glyph = face.glyph(character);
            const double advance = face.advance(glyph) * run.horizontalScale + spacing;
            run.glyphs.push_back({glyph, {x_, shift}, advance});
            x_ += advance;
        }
        line_.runs.push_back(std::move(run));
    }

    // Takes the first listed stop beyond x, else the next multiple of the default width: with 36,
    // both x = 36 and x = 40 lead to 72. Without a positive width x stays.
    double nextTab(const TextFormat& format) const {
        for (const TabStopValues& stop : format.get<std::vector<TabStopValues>>(Attribute::TabStops))
            if (stop.position > x_) return stop.position;
        const double width = format.get<float>(Attribute::DefaultTabWidth);
        return width > 0 ? (std::floor(x_ / width) + 1) * width : x_;
    }

    const Story& story_;
    TextLine line_{};
    double x_ = 0, leading_ = 0;
};

/// Without the line ends. Behind a line end that closes the text no line begins.
std::vector<TextSpan> linesOf(const std::u16string& text) {
    std::vector<TextSpan> lines;
    // "a\rb" gives 0 to 1 and 2 to 3, while "a\r" gives only 0 to 1. Even an empty text would give
    // one line.
    for (std::size_t start = 0;;) {
        const std::size_t end = std::min(text.find_first_of(u"\r\n", start), text.size());
        lines.push_back({start, end});
        if (end + 1 >= text.size()) return lines;
        start = end + 1;
    }
}

double startOf(const TextLine& line, const TextFormat& format, bool opensParagraph) {
    const double indent = format.get<float>(Attribute::StartIndent) +
                          (opensParagraph ? format.get<float>(Attribute::FirstLineIndent) : 0);
    const double endIndent = format.get<float>(Attribute::EndIndent);
    switch (format.get<std::int32_t>(Attribute::Justification)) {
        case right:
            return -line.width - endIndent;
        case centre:
            return (indent - endIndent - line.width) / 2;
        default:
            return indent;
    }
}

void moveTo(TextLine& line, const AIRealPoint& origin) {
    line.origin = origin;
    for (GlyphRun& run : line.runs)
        for (PlacedGlyph& glyph : run.glyphs) glyph.origin = glyph.origin + origin;
}

}  // namespace

TextLayout::TextLayout(const Story& story) {
    if (story.text().empty()) return;
    Extent extent;
    double baseline = 0;
    for (const TextSpan& span : linesOf(story.text())) {
        const bool first = lines.empty();
        // Only a carriage return opens a paragraph. A line after a line feed goes on with the same
        // one, without first-line indent or paragraph spacing.
        const bool opensParagraph = first || story.text()[span.start - 1] == u'\r';
        const TextFormat& format = story.formatAt(span.start);
        LineSetter setter(story, span);
        TextLine line = setter.set();
        if (!first) {
            // y points up, so going down subtracts. The first line's leading is never used, as its
            // baseline stays on the anchor.
            baseline -= setter.leading();
            if (opensParagraph)
                baseline -= format.get<float>(Attribute::SpaceBefore) +
                            story.formatAt(span.start - 1).get<float>(Attribute::SpaceAfter);
        }
        moveTo(line, {startOf(line, format, opensParagraph), baseline});
        include(extent, {line.origin.h, baseline + line.ascender});
        include(extent, {line.origin.h + line.width, baseline - line.descender});
        lines.push_back(std::move(line));
    }
    box = *extent;
    // Line ends alone have a place too.
    if (box.right - box.left <= 0) box.right = box.left + lines.front().ascender / 4;

    // A stroke is centred on the outline, so half its width lies outside. The margin is kept apart
    // from the box, which does not include it.
    for (const TextRun& run : story.runs())
        if (const AIPathStyle paint = paintOf(run.format); paint.strokePaint)
            strokeMargin = std::max(strokeMargin, paint.stroke.width / 2);
}

}  // namespace platform::host
