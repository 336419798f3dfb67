/*
 * Holds a text together with runs of formats whose lengths add up to the text's length. An edit
 * splits the runs at its edges with splitAt, changes runs and text together, and ends in tidy,
 * which evens out paragraphs and joins equal neighbours. The content sits in content_, and edits
 * go through its edit or set with the art aspect. Reading an attribute falls back from the local
 * value to a style and then to the defaults.
 */
#include "platform/host/text/Story.h"

#include "platform/host/text/PointText.h"

#include <algorithm>

namespace platform::host {

namespace {

constexpr char16_t paragraphEnd = u'\r';

bool separatesWords(char16_t unit) { return unit == u' ' || unit == u'\t' || unit == u'\r' || unit == u'\n'; }

std::size_t paragraphStart(const std::u16string& text, std::size_t offset) {
    // The search begins before the offset, so a CR at the offset still closes its own paragraph:
    // in "ab\rcd" offset 2 gives 0 and offset 3 gives 3. Offset 0 is set apart because 0 - 1 would
    // wrap round and search the whole text.
    const std::size_t end = offset ? text.rfind(paragraphEnd, offset - 1) : text.npos;
    return end == text.npos ? 0 : end + 1;
}

/// Behind the closing mark.
std::size_t paragraphLimit(const std::u16string& text, std::size_t offset) {
    const std::size_t end = text.find(paragraphEnd, offset);
    return end == text.npos ? text.size() : end + 1;
}

bool alikeAsParagraphs(const TextFormat& a, const TextFormat& b) {
    return a.paraStyle == b.paraStyle && a.local.only(true) == b.local.only(true);
}

}  // namespace

const AttributeValue* TextFormat::find(Attribute attribute) const {
    if (const AttributeValue* value = local.find(attribute)) return value;
    // A paragraph attribute is looked up in paraStyle alone, and a character attribute in
    // charStyle alone.
    const Ref<TextStyle>& style = isOfParagraphs(attribute) ? paraStyle : charStyle;
    const AttributeValue* value = style ? style->valueOf(attribute) : nullptr;
    return value ? value : defaultAttributes().find(attribute);
}

Attributes TextFormat::all() const {
    Attributes all;
    for (std::size_t i = 0; i < attributeCount; ++i)
        if (const AttributeValue* value = find(static_cast<Attribute>(i))) all.set(static_cast<Attribute>(i), *value);
    return all;
}

namespace {

/// Answers whether the colour shows anything.
bool setPaint(const TextFormat& format, Attribute on, Attribute visible, Attribute attribute, AIColor& colour) {
    const AttributeValue* value = format.find(attribute);
    const auto* paint = value ? &std::get<std::shared_ptr<const TextPaint>>(*value) : nullptr;
    if (!paint || !*paint) return false;
    // The colour is handed out even when the paint is switched off or hidden; the result alone
    // says whether it shows.
    colour = (*paint)->colour;
    return format.get<bool>(on) && format.get<bool>(visible) && colour.kind != kNoneColor;
}

}  // namespace

AIPathStyle paintOf(const TextFormat& format) {
    using enum Attribute;
    AIPathStyle style;
    style.fillPaint = setPaint(format, Fill, FillVisible, FillColor, style.fill.color);
    style.strokePaint = setPaint(format, Stroke, StrokeVisible, StrokeColor, style.stroke.color);
    style.stroke.width = format.get<float>(LineWidth);
    style.stroke.miterLimit = format.get<float>(MiterLimit);
    style.stroke.cap = static_cast<AILineCap>(format.get<std::int32_t>(LineCap));
    style.stroke.join = static_cast<AILineJoin>(format.get<std::int32_t>(LineJoin));
    const auto dashes = format.get<std::vector<float>>(LineDashArray);
    // A list of eight dashes gives length 6 and its first six entries; an empty list gives length
    // 0.
    style.stroke.dash.length = static_cast<std::int16_t>(std::min<std::size_t>(dashes.size(), 6));
    std::copy_n(dashes.begin(), style.stroke.dash.length, style.stroke.dash.array);
    style.stroke.dash.offset = format.get<float>(LineDashOffset);
    return style;
}

Story::Story(Stories& stories) : home_(stories.home()), number_(stories.nextNumber_++) {}

const TextFormat& Story::formatAt(std::size_t offset) const {
    std::size_t end = 0;
    for (const TextRun& run : runs())
        if (offset < (end += run.length)) return run.format;
    // Reached at the end of the text and for an empty text. It relies on there being at least one
    // run.
    return runs().back().format;
}

TextSpan Story::clamped(std::int64_t start, std::int64_t end) const {
    const auto limit = static_cast<std::int64_t>(size());
    const std::int64_t from = std::clamp<std::int64_t>(start, 0, limit);
    // The end is held at or behind the start, so a reversed 5, 2 becomes the empty span 5–5 in a
    // text of 10.
    return {static_cast<std::size_t>(from), static_cast<std::size_t>(std::clamp(end, from, limit))};
}

// With runs of 5 and 3, offset 2 makes them 2, 3, 3 and returns 1; offset 5 splits nothing and
// returns 1; offset 8 returns 2, one past the last run.
std::size_t Story::splitAt(Content& content, std::size_t offset) {
    auto& runs = content.runs;
    std::size_t start = 0;
    for (std::size_t i = 0; i < runs.size(); ++i) {
        if (start == offset) return i;
        if (offset < start + runs[i].length) {
            TextRun rest{start + runs[i].length - offset, runs[i].format};
            runs[i].length = offset - start;
            runs.insert(runs.begin() + static_cast<std::ptrdiff_t>(i) + 1, std::move(rest));
            return i + 1;
        }
        start += runs[i].length;
    }
    return runs.size();
}

void Story::tidy(Content& content, std::size_t offset) {
    auto& runs = content.runs;
    if (runs.size() == 1) return;
    // What was put together into one paragraph looks as its beginning does.
    const std::size_t start = paragraphStart(content.text, offset), end = paragraphLimit(content.text, offset);
    // The lower offset is split first, since a split further on does not move the index already
    // found.
    const std::size_t first = splitAt(content, start), last = splitAt(content, end);
    for (std::size_t i = first + 1; i < last; ++i) {
        TextFormat& format = runs[i].format;
        if (alikeAsParagraphs(format, runs[first].format)) continue;
        format.paraStyle = runs[first].format.paraStyle;
        // Only the paragraph side is replaced; the character style and the local character
        // attributes stay.
        format.local.clear(true);
        format.local.add(runs[first].format.local.only(true));
    }
    // If all runs have length 0, this copy survives as the waiting format of the empty text.
    TextRun kept = runs.front();
    std::erase_if(runs, [](const TextRun& run) { return run.length == 0; });
    if (runs.empty()) runs.push_back(std::move(kept));
    // Goes backwards so that an erased run does not shift those still to be compared. Equal runs
    // of 2, 3 and 4 become 2 and 7, then 9.
    for (std::size_t i = runs.size() - 1; i > 0; --i) {
        if (!(runs[i].format == runs[i - 1].format)) continue;
        runs[i - 1].length += runs[i].length;
        runs.erase(runs.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

void Story::insert(std::size_t offset, std::u16string_view text, const TextFormat& format) {
    if (text.empty()) return;
    // The caller's format may be one of those that are about to move.
    TextRun run{text.size(), format};
    Content& content = content_.edit(*this, aspect::art);
    // The waiting run of length 0 gives way to the caller's format.
    if (content.text.empty()) content.runs.clear();
    const std::size_t index = splitAt(content, offset);
    content.runs.insert(content.runs.begin() + static_cast<std::ptrdiff_t>(index), std::move(run));
    // The text must be in place before tidy, which finds the paragraphs in it.
    content.text.insert(offset, text);
    tidy(content, offset);
    // Inserted text may hold a CR, so its two ends can lie in different paragraphs. "x\ry" put at
    // 2 into "abcd" gives "abx\rycd": the first call evens out 0–4, this one 4–7.
    tidy(content, offset + text.size());
}

void Story::insert(std::size_t offset, const Story& source, TextSpan span) {
    // Text and formats are copied before the first insertion, so the source may be this very
    // story.
    const std::u16string text = source.text().substr(span.start, span.size());
    const std::vector<TextSpan> parts = source.formatRuns(span);
    std::vector<TextRun> runs;
    for (const TextSpan& part : parts) runs.push_back({part.size(), source.formatAt(part.start)});
    for (std::size_t from = 0; const TextRun& run : runs) {
        insert(offset + from, std::u16string_view(text).substr(from, run.length), run.format);
        from += run.length;
    }
}

void Story::erase(TextSpan span) {
    if (!span.size()) return;
    Content& content = content_.edit(*this, aspect::art);
    const std::size_t first = splitAt(content, span.start), last = splitAt(content, span.end);
    // Taken before the runs go, so that a text erased to nothing keeps the format of its first
    // erased unit.
    const TextFormat format = content.runs[first].format;
    const auto at = [&content](std::size_t i) { return content.runs.begin() + static_cast<std::ptrdiff_t>(i); };
    content.runs.erase(at(first), at(last));
    content.text.erase(span.start, span.size());
    if (content.runs.empty()) content.runs.push_back({0, format});
    tidy(content, span.start);
}

// The units must all lie within the text: the runs are left alone, so the length may not change.
void Story::overwrite(std::size_t offset, std::u16string_view text) {
    if (std::u16string_view(this->text()).substr(offset, text.size()) == text) return;
    content_.edit(*this, aspect::art).text.replace(offset, text.size(), text);
}

void Story::setText(std::u16string_view text) {
    if (text == this->text()) return;
    setContent(std::u16string(text), {{text.size(), formatAt(0)}});
}

// Takes the runs as they are, without tidy. There must be at least one, their lengths must add up
// to the text's size, and neighbours must differ.
void Story::setContent(std::u16string text, std::vector<TextRun> runs) {
    content_.set(*this, aspect::art, {std::move(text), std::move(runs)});
}

void Story::format(TextSpan span, const std::function<void(TextFormat&)>& change) {
    if (!span.size() && size()) return;
    // Works on a copy, so content_ stays whole if the change throws.
    Content content = *content_;
    // In an empty text splitAt would return 0 for both ends and the loop would pass over the
    // waiting run, hence the fixed 1.
    const std::size_t first = splitAt(content, span.start), last = span.size() ? splitAt(content, span.end) : 1;
    for (std::size_t i = first; i < last; ++i) change(content.runs[i].format);
    // A paragraph attribute needs a span from the paragraph's start, as wholeParagraphs gives it;
    // otherwise tidy puts the look of the beginning back over it.
    tidy(content, span.start);
    content_.set(*this, aspect::art, std::move(content));
}

std::vector<TextSpan> Story::paragraphs(TextSpan span) const {
    std::vector<TextSpan> found;
    if (!span.size()) return found;
    for (std::size_t start = paragraphStart(text(), span.start); start < span.end; start = found.back().end)
        found.push_back({start, paragraphLimit(text(), start)});
    return found;
}

TextSpan Story::wholeParagraphs(TextSpan span) const {
    // Looks from the last unit inside the span, so 0–3 in "ab\rcd" stays 0–3 and does not reach
    // into the next paragraph.
    return {paragraphStart(text(), span.start), paragraphLimit(text(), span.size() ? span.end - 1 : span.start)};
}

std::vector<TextSpan> Story::words(TextSpan span) const {
    std::vector<TextSpan> found;
    for (std::size_t i = span.start; i < span.end;) {
        std::size_t end = i;
        while (end < span.end && !separatesWords(text()[end])) ++end;
        if (end > i) found.push_back({i, end});
        // Steps over the separator that ended the word. Two in a row give an empty stretch, which
        // is not kept.
        i = end + 1;
    }
    return found;
}

std::vector<TextSpan> Story::formatRuns(TextSpan span) const {
    std::vector<TextSpan> found;
    for (std::size_t start = 0; const TextRun& run : runs()) {
        // Runs of 5 and 3 cut by the span 3–7 give 3–5 and 5–7. For a run outside the span the
        // start is not before the end.
        const TextSpan part{std::max(start, span.start), std::min(start + run.length, span.end)};
        if (part.start < part.end) found.push_back(part);
        start += run.length;
    }
    return found;
}

// Needs the document to be there still, whereas journal() answers null without one.
Stories& Story::stories() const { return home_->document->stories(); }

Journal* Story::journal() const { return home_->document ? &home_->document->journal() : nullptr; }

void Story::changing(Aspects aspects) {
    if (frame_) frame_->changing(aspects);
}

}  // namespace platform::host
