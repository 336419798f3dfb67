// Ranges, collections of ranges, paragraphs and words.

#include "platform/host/text/TextCalls.h"

#include <algorithm>
#include <clocale>
#include <cwctype>

namespace platform::host {

namespace {

// A negative length means that the text ends at its first zero unit. A length of 0 is an empty
// text.
std::u16string_view textFrom(const char16_t* text, int length) {
    return length < 0 ? std::u16string_view(text) : std::u16string_view(text, static_cast<std::size_t>(length));
}

/// Case of all scripts, whatever the program's own locale is.
char16_t changedCase(char16_t unit, int kind) {
    static const locale_t locale = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    const auto character = static_cast<wint_t>(unit);
    const wint_t changed = kind == ATE::upperCase ? towupper_l(character, locale) : towlower_l(character, locale);
    // A result that does not fit into one unit is dropped for the old unit, so changing the case
    // never changes the length.
    return changed < 0x10000 ? static_cast<char16_t>(changed) : unit;
}

/// What one range and a collection of ranges have in common.
template <class Text>
struct EditingCalls : TextCalls<Text> {
    static void Select(Text& text, bool add) {
        // The old selection is cleared once, before the first part. Clearing it at every part
        // would lose the parts selected just before.
        bool first = !add;
        for (const TextPart& part : partsOf(text)) {
            Stories& stories = part.story->stories();
            if (std::exchange(first, false)) stories.deselectAll();
            stories.select(*part.story, part.span);
        }
    }
    static void DeSelect(Text& text) {
        for (const TextPart& part : partsOf(text)) part.story->stories().deselect(*part.story, part.span);
    }
    static void ChangeCase(Text& text, int kind) {
        // Other kinds are ignored without an error, and before the document is asked whether it
        // may change.
        if (kind != ATE::upperCase && kind != ATE::lowerCase) return;
        requireChange();
        for (const TextPart& part : partsOf(text)) {
            std::u16string changed = part.story->text().substr(part.span.start, part.span.size());
            for (char16_t& unit : changed) unit = changedCase(unit, kind);
            // The new text is as long as the old one, so the spans of the parts still to come stay
            // right.
            part.story->overwrite(part.span.start, changed);
        }
    }

    // The flag of `only` and `clear` stands for paragraph attributes when true and for character
    // attributes when false.
    template <bool ofParagraphs>
    static bool hasLocal(Text& text) {
        for (const TextFormat& format : formats(text))
            if (!format.local.only(ofParagraphs).empty()) return true;
        return false;
    }
    static bool HasLocalCharFeatures(Text& text) { return hasLocal<false>(text); }
    static bool HasLocalParaFeatures(Text& text) { return hasLocal<true>(text); }

    /// Assigned only where the whole text agrees.
    template <class Features>
    static Ref<Features> common(Text& text, Attributes (*of)(const TextFormat&)) {
        // Empty means that no format has been seen yet, which differs from having nothing in
        // common. Once the formats share nothing, the result must stay empty and not begin anew
        // with the next format. A text without formats gives empty features.
        std::optional<Attributes> all;
        for (const TextFormat& format : formats(text)) {
            if (all) all->intersect(of(format));
            if (!all) all = of(format);
        }
        return new Features({all.value_or(Attributes{})});
    }
    static Ref<CharFeatures> GetUniqueLocalCharFeatures(Text& text) {
        return common<CharFeatures>(text, [](const TextFormat& format) { return format.local.only(false); });
    }
    static Ref<ParaFeatures> GetUniqueLocalParaFeatures(Text& text) {
        return common<ParaFeatures>(text, [](const TextFormat& format) { return format.local.only(true); });
    }
    static Ref<CharFeatures> GetUniqueCharFeatures(Text& text) {
        return common<CharFeatures>(text, [](const TextFormat& format) { return format.all().only(false); });
    }
    static Ref<ParaFeatures> GetUniqueParaFeatures(Text& text) {
        return common<ParaFeatures>(text, [](const TextFormat& format) { return format.all().only(true); });
    }

    /// Paragraph attributes reach every paragraph that the text touches.
    static void change(Text& text, bool ofParagraphs, const std::function<void(TextFormat&)>& change) {
        requireChange();
        for (const TextPart& part : partsOf(text)) {
            // A part that waits has no characters to carry a look, so character attributes are
            // kept with the range until `insert` uses them. Paragraph attributes need no waiting,
            // because the paragraph around the place can take them at once.
            if (part.waits() && !ofParagraphs) {
                // The first change starts from the look at that place, so attributes it does not
                // touch are kept. Later changes add to the same waiting look.
                if (!*part.waiting) *part.waiting = part.format();
                change(**part.waiting);
            } else {
                part.story->format(ofParagraphs ? part.story->wholeParagraphs(part.span) : part.span, change);
            }
        }
    }
    static void SetLocalCharFeatures(Text& text, CharFeatures& features) {
        change(text, false, [&features](TextFormat& format) {
            // Clearing first makes this a replacement: local character attributes that the
            // features lack are gone afterwards. ReplaceOrAddLocalCharFeatures leaves them in
            // place.
            format.local.clear(false);
            format.local.add(features.attributes);
        });
    }
    static void SetLocalParaFeatures(Text& text, ParaFeatures& features) {
        change(text, true, [&features](TextFormat& format) {
            // Only the paragraph attributes are cleared, so local character attributes in the same
            // format stay.
            format.local.clear(true);
            format.local.add(features.attributes);
        });
    }
    static void ReplaceOrAddLocalCharFeatures(Text& text, CharFeatures& features) {
        change(text, false, [&features](TextFormat& format) { format.local.add(features.attributes); });
    }
    static void ReplaceOrAddLocalParaFeatures(Text& text, ParaFeatures& features) {
        change(text, true, [&features](TextFormat& format) { format.local.add(features.attributes); });
    }
    static void ClearLocalCharFeatures(Text& text) {
        change(text, false, [](TextFormat& format) { format.local.clear(false); });
    }
    static void ClearLocalParaFeatures(Text& text) {
        change(text, true, [](TextFormat& format) { format.local.clear(true); });
    }
    static void ClearNamedCharStyle(Text& text) {
        // Only the link to the style is cut; local attributes remain.
        change(text, false, [](TextFormat& format) { format.charStyle = nullptr; });
    }
    static void ClearNamedParaStyle(Text& text) {
        change(text, true, [](TextFormat& format) { format.paraStyle = nullptr; });
    }

    static Ref<CharInspector> GetCharInspector(Text& text) { return new CharInspector({formats(text)}); }
    // Collects one look for each paragraph and not for each run. The look at a paragraph's start
    // can speak for all of it, because `change` sets paragraph attributes on whole paragraphs.
    static Ref<ParaInspector> GetParaInspector(Text& text) {
        InspectedData inspected;
        for (const TextPart& part : partsOf(text))
            for (const TextSpan& paragraph : part.story->paragraphs(part.span))
                inspected.formats.push_back(part.story->formatAt(paragraph.start));
        return new ParaInspector(std::move(inspected));
    }

protected:
    /// One for each stretch of equal looks.
    static std::vector<TextFormat> formats(Text& text) {
        std::vector<TextFormat> found;
        for (const TextPart& part : partsOf(text)) {
            // An empty part still has one look, so inspectors and common features have something
            // to show for a mere insertion point.
            if (!part.span.size()) found.push_back(part.format());
            for (const TextSpan& run : part.story->formatRuns(part.span))
                found.push_back(part.story->formatAt(run.start));
        }
        return found;
    }
};

// Reads the ends of a range through `span`, which fits them to the present text, and moves them
// through `place`. A range stored as 5 to 9 reports 5 to 6 once its story has only 6 units.
struct RangeCalls : EditingCalls<Range> {
    static int GetStart(Range& range) { return static_cast<int>(range.span().start); }
    static int GetEnd(Range& range) { return static_cast<int>(range.span().end); }
    static int GetSize(Range& range) { return static_cast<int>(range.span().size()); }
    static int GetContents(Range& range, char16_t* buffer, int limit) {
        return copyText(partsOf(range), buffer, limit);
    }

    // Every change of the ends passes through here. The ends are clamped before they are narrowed
    // and stored, and waiting attributes are dropped because they belonged to the old place.
    static void place(Range& range, int start, int end) {
        const TextSpan span = range.story->clamped(start, end);
        range.start = static_cast<std::int32_t>(span.start);
        range.end = static_cast<std::int32_t>(span.end);
        range.waiting.reset();
    }
    // A start behind the end takes the end along: SetStart(8) on 2 to 5 gives 8 to 8 if the text
    // is long enough.
    static void SetStart(Range& range, int start) { place(range, start, std::max(start, GetEnd(range))); }
    // An end before the start takes the start along: SetEnd(1) on 2 to 5 gives 1 to 1.
    static void SetEnd(Range& range, int end) { place(range, std::min(GetStart(range), end), end); }
    // An end before the start gives an empty range at the start, so 4 and 2 become 4 to 4.
    static void SetRange(Range& range, int start, int end) { place(range, start, std::max(start, end)); }
    static int Move(Range& range, int distance) {
        const int start = GetStart(range), end = GetEnd(range);
        // The limits keep both ends inside the text, so the range keeps its length. For 2 to 5 in
        // a text of 10 units, a distance of -4 becomes -2 and 9 becomes 5. The caller gets the
        // distance really moved.
        const int moved = std::clamp(distance, -start, static_cast<int>(range.story->size()) - end);
        place(range, start + moved, end + moved);
        return moved;
    }
    static void Collapse(Range& range, int direction) {
        // Any direction but collapseToEnd leads to the start.
        const int offset = direction == ATE::collapseToEnd ? GetEnd(range) : GetStart(range);
        place(range, offset, offset);
    }

    static Ref<Story> GetStory(Range& range) { return range.story; }
    static void SetStory(Range& range, Story& story) {
        // The story must be set before `place` runs, which clamps the old offsets to the story
        // that the range then has.
        range.story = &story;
        place(range, range.start, range.end);
    }

    /// The range grows over what is inserted at its end or start.
    static void insert(Range& range, std::size_t at, std::u16string_view text) {
        requireChange();
        // The span is read before the insertion, because the new ends are counted from the old
        // ones.
        const TextSpan span = range.span();
        const TextPart here{range.story.get(), {at, at}, &range.waiting};
        // New text takes the look of its neighbour inside the range. For 2 to 5, text inserted at
        // 5 looks like the unit at 4, and text inserted at 2 looks like the unit at 2. An empty
        // range has no such neighbour, so the look of the place counts, with any waiting
        // attributes.
        range.story->insert(at, text,
                            span.size() ? range.story->formatAt(at == span.end ? at - 1 : at) : here.format());
        // The start stays even when the text goes in front: 2 to 5 with 3 new units becomes 2 to
        // 8. This also drops the waiting look, which the new text has now received.
        place(range, static_cast<int>(span.start), static_cast<int>(span.end + text.size()));
    }
    static void InsertAfter(Range& range, const char16_t* text, int length) {
        insert(range, range.span().end, textFrom(text, length));
    }
    static void InsertBefore(Range& range, const char16_t* text, int length) {
        insert(range, range.span().start, textFrom(text, length));
    }
    static void insertCopy(Range& range, std::size_t at, Range& source) {
        requireChange();
        // Both spans are read first, because range and source may lie in the same story or even be
        // the same object, and the insertion then shifts the text under them.
        const TextSpan span = range.span(), copied = source.span();
        range.story->insert(at, *source.story, copied);
        place(range, static_cast<int>(span.start), static_cast<int>(span.end + copied.size()));
    }
    static void InsertRangeAfter(Range& range, Range& source) { insertCopy(range, range.span().end, source); }
    static void InsertRangeBefore(Range& range, Range& source) { insertCopy(range, range.span().start, source); }
    static void Remove(Range& range) {
        requireChange();
        const TextSpan span = range.span();
        range.story->erase(span);
        // The range stays as an empty one where the text was, ready for an insertion.
        place(range, static_cast<int>(span.start), static_cast<int>(span.start));
    }
    static void FitHeadlines(Range&) {}

    static bool applyStyle(Range& range, TextStyle::Kind kind, const char16_t* name) {
        requireChange();
        // A name that no style of this kind has gives false and leaves the text as it was.
        TextStyle* style = range.story->stories().findStyle(kind, name);
        if (!style) return false;
        const bool ofParagraphs = kind == TextStyle::Kind::paragraphs;
        // Going through `change` makes a paragraph style reach whole paragraphs and lets a
        // character style wait on an empty range. Local attributes are left alone.
        change(range, ofParagraphs,
               [&](TextFormat& format) { (ofParagraphs ? format.paraStyle : format.charStyle) = style; });
        return true;
    }
    static bool SetNamedCharStyle(Range& range, const char16_t* name) {
        return applyStyle(range, TextStyle::Kind::characters, name);
    }
    static bool SetNamedParaStyle(Range& range, const char16_t* name) {
        return applyStyle(range, TextStyle::Kind::paragraphs, name);
    }
    static Ref<CharStyles> GetNamedCharStyles(Range& range) {
        return new CharStyles({&range.story->stories(), TextStyle::Kind::characters,
                               stylesUsed(partsOf(range), TextStyle::Kind::characters)});
    }
    static Ref<ParaStyles> GetNamedParaStyles(Range& range) {
        return new ParaStyles({&range.story->stories(), TextStyle::Kind::paragraphs,
                               stylesUsed(partsOf(range), TextStyle::Kind::paragraphs)});
    }
    static Ref<Frames> GetTextFramesIterator(Range& range) { return framesOf(*range.story); }
    // Copies the data alone, waiting attributes included, into a new object with its own handle.
    // Both ranges share the story, but moving one does not move the other.
    static Ref<Range> Clone(Range& range) { return new Range(static_cast<const RangeData&>(range)); }
};

struct RangesCalls : EditingCalls<Ranges> {
    static Ref<Range> at(Ranges& ranges, int index) {
        // The sign is tested before the cast, which would turn a negative index into a huge one.
        if (index < 0 || static_cast<std::size_t>(index) >= ranges.ranges.size()) throw Refused{error::indexOutOfRange};
        return ranges.ranges[static_cast<std::size_t>(index)];
    }
    static int GetSize(Ranges& ranges) { return static_cast<int>(ranges.ranges.size()); }
    static int GetContents(Ranges& ranges, char16_t* buffer, int limit) {
        return copyText(partsOf(ranges), buffer, limit);
    }
    // Hands out a copy, so a caller who moves it leaves the collection as it was. `Add` stores a
    // copy for the same reason.
    static Ref<Range> Item(Ranges& ranges, int index) { return RangeCalls::Clone(*at(ranges, index)); }
    static void Add(Ranges& ranges, Range& range) { ranges.ranges.push_back(RangeCalls::Clone(range)); }
    static void Remove(Ranges& ranges, int index) {
        // Called only for its check, which throws before `erase` could get a bad position.
        at(ranges, index);
        ranges.ranges.erase(ranges.ranges.begin() + index);
    }
    static void RemoveAll(Ranges& ranges) { ranges.ranges.clear(); }
    static Ref<Ranges> create() { return new Ranges({}); }
};

struct ParagraphCalls {
    // The stored span dates from when the paragraph was handed out, so each operation fits it to
    // the present length of the text.
    static TextPart part(Paragraph& paragraph) {
        return {paragraph.story.get(), paragraph.story->clamped(static_cast<std::int64_t>(paragraph.span.start),
                                                                static_cast<std::int64_t>(paragraph.span.end))};
    }
    static int GetLength(Paragraph& paragraph) { return static_cast<int>(part(paragraph).span.size()); }
    static int GetContents(Paragraph& paragraph, char16_t* buffer, int limit) {
        return copyText({part(paragraph)}, buffer, limit);
    }
    static Ref<Words> GetWordsIterator(Paragraph& paragraph) { return wordsOf({part(paragraph)}); }
    static Ref<Story> GetStory(Paragraph& paragraph) { return paragraph.story; }
    static Ref<Range> GetTextRange(Paragraph& paragraph) { return rangeOver(part(paragraph)); }
    static Ref<Ranges> GetTextRanges(Paragraph& paragraph) { return new Ranges({{GetTextRange(paragraph)}}); }
    static Ref<Ranges> GetTextSelection(Paragraph& paragraph) { return selectedIn({part(paragraph)}); }
};

struct WordsCalls : IteratorCalls<Words> {
    /// From the end of the current word to the next one, or to the end of the text.
    static std::u16string_view behind(Words& words) {
        const Ref<Range> word = Item(words);
        const std::u16string_view text = word->story->text();
        const std::size_t end = word->span().end;
        // When only blanks follow, the search finds nothing and the minimum turns that into the
        // end of the text. In "one  two" with two spaces, the word ends at 3 and the next begins
        // at 5, so 2 units lie between.
        return text.substr(end, std::min(text.find_first_not_of(u" \t\r\n", end), text.size()) - end);
    }
    static int GetTrailingCount(Words& words) { return static_cast<int>(behind(words).size()); }
    static int GetTrailingSpaceCount(Words& words) {
        const std::u16string_view between = behind(words);
        // Tabs and line ends are left out here, though GetTrailingCount includes them. A space and
        // a tab count as 1 here and as 2 there.
        return static_cast<int>(std::count(between.begin(), between.end(), u' '));
    }
    static int GetTrailingTerminatingPunctuationCount(Words& words) {
        const Ref<Range> word = Item(words);
        const TextSpan span = word->span();
        const std::u16string_view text = std::u16string_view(word->story->text()).substr(span.start, span.size());
        // Counts the marks at the end of the word itself, not behind it. In "end?!" the last other
        // character is at 2, so 5 - 3 gives 2. In a word of nothing but marks the search gives
        // npos, which wraps to 0 when 1 is added, so all of them count.
        return static_cast<int>(text.size() - (text.find_last_not_of(u".!?") + 1));
    }
    static Ref<Words> create(Ranges& ranges, int direction) {
        const Ref<Words> words = wordsOf(partsOf(ranges));
        // Any direction but forward turns the whole list round, so stepping onwards through it
        // leads from the last word to the first.
        if (direction != ATE::forwardDirection) std::reverse(words->items.begin(), words->items.end());
        return words;
    }
};

}  // namespace

void bindTextRangeSuites() {
    {
        using Table = ATE::TextRangesSuite;
        using Calls = RangesCalls;
        // Written out instead of using BIND_ENGINE_SUITE because `create` is bound in addition to
        // the list. Its empty first argument is the result type, which BIND_OPERATION does not
        // use.
        EngineBinding<ATE::_TextRanges, Ranges> suite;
        ATE_TEXT_RANGES(BIND_OPERATION, BIND_OPERATION, BIND_OPERATION)
        BIND_OPERATION(, create)
    }
    {
        using Table = ATE::WordsIteratorSuite;
        using Calls = WordsCalls;
        EngineBinding<ATE::_WordsIterator, Words> suite;
        ATE_WORDS_ITERATOR(BIND_OPERATION, BIND_OPERATION, BIND_OPERATION)
        BIND_OPERATION(, create)
    }
    // The first name is pasted into the types, here TextRangeSuite and _TextRange, while the
    // second names the host's class.
    BIND_ENGINE_SUITE(TextRange, Range, RangeCalls, ATE_TEXT_RANGE)
    BIND_ENGINE_SUITE(Paragraph, Paragraph, ParagraphCalls, ATE_PARAGRAPH)
}

}  // namespace platform::host
