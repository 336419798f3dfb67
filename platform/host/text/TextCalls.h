#pragma once

// What ranges, collections of ranges, stories and collections of stories have in common: they hold text.

#include "platform/host/text/EngineCall.h"

namespace platform::host {

using Frames = EngineIterator<ATE::_TextFramesIterator, Frame>;
using Paragraphs = EngineIterator<ATE::_ParagraphsIterator, Paragraph>;
using Runs = EngineIterator<ATE::_TextRunsIterator, Range>;

/// A stretch of a story.
struct TextPart {
    Story* story;
    TextSpan span;
    /// Where an empty range keeps attributes for text to come.
    std::optional<TextFormat>* waiting = nullptr;

    bool waits() const { return waiting && !span.size() && story->size(); }
    /// Returns the format at the part's beginning; for an empty part, the format that text inserted there would get.
    const TextFormat& format() const {
        if (waits() && *waiting) return **waiting;
        return story->formatAt(span.size() || !span.start ? span.start : span.start - 1);
    }
};
using TextParts = std::vector<TextPart>;

inline TextParts partsOf(Range& range) { return {{range.story.get(), range.span(), &range.waiting}}; }
inline TextParts partsOf(Story& story) { return {{&story, {0, story.size()}}}; }
TextParts partsOf(Ranges&);
TextParts partsOf(Stories&);

Ref<Range> rangeOver(const TextPart&);
/// The selected text inside, in text order.
Ref<Ranges> selectedIn(const TextParts&);
Ref<Words> wordsOf(const TextParts&);
Ref<Paragraphs> paragraphsOf(const TextParts&);
Ref<Runs> runsOf(const TextParts&);
Ref<Frames> framesOf(const Story&);
/// Lists each style once, in text order.
std::vector<Ref<TextStyle>> stylesUsed(const TextParts&, TextStyle::Kind);
/// Copies at most `limit` units without a terminator; returns how many.
int copyText(const TextParts&, char16_t* buffer, int limit);
int copyText(std::u16string_view, char16_t* buffer, int limit);

template <class Text>
struct TextCalls {
    static Ref<Ranges> GetTextSelection(Text& text) { return selectedIn(partsOf(text)); }
    static Ref<Words> GetWordsIterator(Text& text) { return wordsOf(partsOf(text)); }
    static Ref<Paragraphs> GetParagraphsIterator(Text& text) { return paragraphsOf(partsOf(text)); }
    static Ref<Runs> GetTextRunsIterator(Text& text) { return runsOf(partsOf(text)); }
};

template <class Iterator>
struct IteratorCalls {
    static bool IsNotDone(Iterator& iterator) { return iterator.position < iterator.items.size(); }
    static bool IsEmpty(Iterator& iterator) { return iterator.items.empty(); }
    static auto Item(Iterator& iterator) {
        if (!IsNotDone(iterator)) throw Refused{error::indexOutOfRange};
        return iterator.items[iterator.position];
    }
    static void Next(Iterator& iterator) {
        if (IsNotDone(iterator)) ++iterator.position;
    }
};

template <class Array>
struct ArrayCalls {
    static int GetSize(Array& array) { return static_cast<int>(array.elements.size()); }
    static auto Item(Array& array, int index) {
        if (index < 0 || index >= GetSize(array)) throw Refused{error::indexOutOfRange};
        return static_cast<typename decltype(array.elements)::value_type>(
            array.elements[static_cast<std::size_t>(index)]);
    }
};

}  // namespace platform::host
