/*
 * Reduces ranges, stories and collections of them to one list of text parts, each a story with a
 * span, and answers text questions from that list. The word, run and paragraph iterators share one
 * template, which cuts each part with a Story method and wraps the pieces. Parts hold bare
 * pointers, so a list must not outlive its stories.
 */
#include "platform/host/text/TextCalls.h"

#include "platform/host/shell/Host.h"

#include <algorithm>

namespace platform::host {

void requireChange() {
    if (const Error error = Host::running().mayChange()) throw Refused{error};
}

TextParts partsOf(Ranges& ranges) {
    TextParts parts;
    // A range whose story is no longer alive is passed over, so the result can be shorter than the
    // collection, or empty.
    for (const Ref<Range>& range : ranges.ranges)
        if (range->story->alive()) parts.push_back(partsOf(*range).front());
    return parts;
}

TextParts partsOf(Stories& stories) {
    TextParts parts;
    for (Story* story : stories.all()) parts.push_back(partsOf(*story).front());
    return parts;
}

Ref<Range> rangeOver(const TextPart& part) {
    return new Range(
        {part.story, static_cast<std::int32_t>(part.span.start), static_cast<std::int32_t>(part.span.end)});
}

Ref<Ranges> selectedIn(const TextParts& parts) {
    RangesData selected;
    // The stories are reached through the first part, so an empty list has to leave here.
    if (parts.empty()) return new Ranges(std::move(selected));
    for (const auto& [story, span] : parts.front().story->stories().selection())
        for (const TextPart& part : parts) {
            // Selection 2 to 8 and part 5 to 12 share 5 to 8. Spans that lie apart or merely touch
            // leave no start before an end and are dropped.
            const TextSpan common{std::max(span.start, part.span.start), std::min(span.end, part.span.end)};
            if (story == part.story && common.start < common.end) selected.ranges.push_back(rangeOver({story, common}));
        }
    return new Ranges(std::move(selected));
}

namespace {

/// An iterator over pieces of the parts.
template <class Iterator, class Make>
Ref<Iterator> pieces(const TextParts& parts, std::vector<TextSpan> (Story::*cut)(TextSpan) const, Make make) {
    const Ref<Iterator> iterator(new Iterator({}));
    for (const TextPart& part : parts)
        for (const TextSpan& piece : (part.story->*cut)(part.span))
            iterator->items.push_back(make({part.story, piece}));
    return iterator;
}

}  // namespace

Ref<Words> wordsOf(const TextParts& parts) { return pieces<Words>(parts, &Story::words, rangeOver); }
Ref<Runs> runsOf(const TextParts& parts) { return pieces<Runs>(parts, &Story::formatRuns, rangeOver); }
Ref<Paragraphs> paragraphsOf(const TextParts& parts) {
    return pieces<Paragraphs>(parts, &Story::paragraphs, [](const TextPart& part) {
        return Ref(new Paragraph({part.story, part.span}));
    });
}

Ref<Frames> framesOf(const Story& story) {
    const Ref<Frames> frames(new Frames({}));
    if (story.frame()) frames->items.emplace_back(story.frame());
    return frames;
}

std::vector<Ref<TextStyle>> stylesUsed(const TextParts& parts, TextStyle::Kind kind) {
    std::vector<Ref<TextStyle>> used;
    for (const TextPart& part : parts)
        for (const TextSpan& run : part.story->formatRuns(part.span)) {
            const TextFormat& format = part.story->formatAt(run.start);
            Ref<TextStyle> style = kind == TextStyle::Kind::characters ? format.charStyle : format.paraStyle;
            // A format without a style counts as using the first style of that kind.
            if (!style) style = part.story->stories().styles(kind).front();
            if (std::find(used.begin(), used.end(), style) == used.end()) used.push_back(style);
        }
    return used;
}

int copyText(std::u16string_view text, char16_t* buffer, int limit) {
    // A negative limit becomes 0; converted to an unsigned size it would be huge.
    return static_cast<int>(text.copy(buffer, static_cast<std::size_t>(std::max(limit, 0))));
}

int copyText(const TextParts& parts, char16_t* buffer, int limit) {
    // With a limit of 10, parts of 6 and 7 units give 6 and then 4; later parts get a limit of 0.
    int copied = 0;
    for (const TextPart& part : parts)
        copied += copyText(std::u16string_view(part.story->text()).substr(part.span.start, part.span.size()),
                           buffer + copied, limit - copied);
    return copied;
}

}  // namespace platform::host
