// Stories, frames, lines and glyph runs; the host's text frame suite.

#include "platform/host/shell/Host.h"
#include "platform/host/text/TextCalls.h"
#include "platform/interface/text/TextFrameSuites.h"

#include <algorithm>

namespace platform::host {

namespace {

using Lines = EngineIterator<ATE::_TextLinesIterator, Line>;
using GlyphRuns = EngineIterator<ATE::_GlyphRunsIterator, Glyphs>;
using Points = EngineArray<ATE::_ArrayRealPoint, AIRealPoint>;
using GlyphNumbers = EngineArray<ATE::_ArrayGlyphID, std::int32_t>;
/// Start and end of baselines.
using Baselines = EngineArray<ATE::_ArrayLine, std::pair<AIRealPoint, AIRealPoint>>;

// The size itself is refused too: formatAt would accept it, but no character stands there.
void checkIndex(Story& story, int index) {
    if (index < 0 || static_cast<std::size_t>(index) >= story.size()) throw Refused{error::indexOutOfRange};
}

// Calls on one story. Those that alter the text's formats or add a story run requireChange before
// they touch anything, and a new call of that sort must do the same.
struct StoryCalls : TextCalls<Story> {
    static int GetIndex(Story& story) {
        const std::vector<Story*>& all = story.stories().all();
        // The position among the live stories, not the story's number, so it moves down when an
        // earlier story leaves. A story that is not listed gives the size of the list.
        return static_cast<int>(std::ranges::find(all, &story) - all.begin());
    }
    static int GetSize(Story& story) { return static_cast<int>(story.size()); }
    static Ref<Stories> GetStories(Story& story) { return &story.stories(); }
    static Ref<Range> GetWholeTextRange(Story& story) { return rangeOver(partsOf(story).front()); }
    static Ref<Range> GetTextRange(Story& story, int start, int end) {
        // Ends outside the text are pulled in and not refused: 3 to 100 in a text of 10 gives
        // 3–10, and a negative start gives 0.
        return rangeOver({&story, story.clamped(start, end)});
    }
    static Ref<Frames> GetTextFramesIterator(Story& story) { return framesOf(story); }
    // A story has at most one frame, so any index but 0 answers null, as does a story that is
    // shown nowhere.
    static Ref<Frame> GetFrame(Story& story, int index) { return index == 0 ? story.frame() : nullptr; }
    static Ref<Story> Duplicate(Story& story) {
        requireChange();
        return &story.stories().duplicate(story);
    }

    static void SetKernForSelection(Story& story, Range& range, int kind) {
        requireChange();
        // Sets the value locally, where it goes before the one from a style. The story splits its
        // runs at the ends of the range; an empty range changes nothing unless the text is empty
        // too.
        story.format(range.span(), [kind](TextFormat& format) { format.local.set(Attribute::AutoKernType, kind); });
    }
    static void SetKernAtChar(Story& story, int index, int value) {
        checkIndex(story, index);
        requireChange();
        const auto at = static_cast<std::size_t>(index);
        // Covers one unit. Index 2 within a run of 5 leaves runs of 2, 1 and 2, unless the new
        // format equals that of a neighbour and tidy joins them again.
        story.format({at, at + 1}, [value](TextFormat& format) { format.local.set(Attribute::Kern, value); });
    }
    // Gives two answers: the kind of kerning is returned and the amount goes to `value`, which
    // must not be null. Either is 0 if nothing sets it.
    static int kernAt(const TextFormat& format, int* value) {
        *value = format.get<std::int32_t>(Attribute::Kern);
        return format.get<std::int32_t>(Attribute::AutoKernType);
    }
    static int GetKernOfRange(Story&, Range& range, int* value) {
        // The first part speaks for the whole range, even where the formats in it differ.
        return kernAt(partsOf(range).front().format(), value);
    }
    static int GetModelKernAtChar(Story& story, int index, int* value) {
        checkIndex(story, index);
        return kernAt(story.formatAt(static_cast<std::size_t>(index)), value);
    }
    // Nothing is held back: edits made between this and ResumeReflow reach the story as they are
    // made.
    static void SuspendReflow(Story&) {}
    static void ResumeReflow(Story&) {}
};

struct StoriesCalls : TextCalls<Stories> {
    static int GetSize(Stories& stories) { return static_cast<int>(stories.all().size()); }
    static Ref<Story> Item(Stories& stories, int index) {
        // Compared as int, so that a negative index is caught before the cast below.
        if (index < 0 || index >= GetSize(stories)) throw Refused{error::indexOutOfRange};
        return stories.all()[static_cast<std::size_t>(index)];
    }
    static Ref<Ranges> GetTextRanges(Stories& stories) {
        RangesData all;
        // Each part becomes a range of its own; no parts give an empty set.
        for (const TextPart& part : partsOf(stories)) all.ranges.push_back(rangeOver(part));
        return new Ranges(std::move(all));
    }
    static Ref<Story> GetFocus(Stories& stories) { return stories.focus(); }
    // A story without a frame cannot take the focus: Stories::setFocus then passes on null, and
    // the old focus is given up.
    static void SetFocus(Stories& stories, Story& story) { stories.setFocus(&story); }
    static bool HasFocus(Stories& stories) { return stories.focus(); }
    static void LoseFocus(Stories& stories) { stories.setFocus(nullptr); }
    static void SuspendReflow(Stories&) {}
    static void ResumeReflow(Stories&) {}
};

// Makes the getter and setter for one member of a frame's area: RowCount with rowCount gives
// GetRowCount and SetRowCount. Reading goes through area(), writing through editArea() and only
// after requireChange, so a new property should be added with this macro and not by hand.
#define AREA_PROPERTY(Name, member, Value)                               \
    static Value Get##Name(Frame& frame) { return frame.area().member; } \
    static void Set##Name(Frame& frame, Value value) {                   \
        requireChange();                                                 \
        frame.editArea().member = value;                                 \
    }

struct FrameCalls {
    AREA_PROPERTY(RowCount, rowCount, std::int32_t)
    AREA_PROPERTY(ColumnCount, columnCount, std::int32_t)
    AREA_PROPERTY(RowMajorOrder, rowMajorOrder, bool)
    AREA_PROPERTY(RowGutter, rowGutter, float)
    AREA_PROPERTY(ColumnGutter, columnGutter, float)
    AREA_PROPERTY(Spacing, spacing, float)
    AREA_PROPERTY(OpticalAlignment, opticalAlignment, bool)
    AREA_PROPERTY(LineOrientation, lineOrientation, std::int32_t)
    static bool GetSelected(Frame& frame) { return frame.art()->selected(); }
    static int GetType(Frame&) { return 0; }
    /// Point text shows all of its text.
    static Ref<Range> GetTextRange(Frame& frame, bool) { return StoryCalls::GetWholeTextRange(frame.story()); }
    static Ref<Story> GetStory(Frame& frame) { return &frame.story(); }
    static Ref<Lines> GetTextLinesIterator(Frame& frame) {
        const Ref<Lines> lines(new Lines({}));
        // A line carries its story along, because LineCalls needs it for the text range, the frame
        // and the positions on the page.
        for (const TextLine& line : frame.layout().lines) lines->items.push_back(new Line({&frame.story(), line}));
        return lines;
    }
};

// Turns a point of the layout into one on the page by the matrix of the art. Without a frame there
// is no matrix, and the point stays as it is.
AIRealPoint onPage(const Story& story, const AIRealPoint& point) {
    return story.frame() ? apply(story.frame()->art()->matrix(), point) : point;
}

struct LineCalls {
    static Ref<Range> GetTextRange(Line& line) { return rangeOver({line.story.get(), line.line.span}); }
    static Ref<Frame> GetTextFrame(Line& line) { return line.story->frame(); }
    static Ref<GlyphRuns> GetGlyphRunsIterator(Line& line) {
        const Ref<GlyphRuns> runs(new GlyphRuns({}));
        // The run keeps its line, which is how GetTextLine finds the way back.
        for (const GlyphRun& run : line.line.runs) runs->items.push_back(new Glyphs({line.story, &line, run}));
        return runs;
    }
    static Ref<Baselines> GetBaselines(Line& line) {
        // The end is worked out before the matrix is applied: origin 10, 20 and width 50 give 10,
        // 20 to 60, 20. Both ends are then put on the page, so the baseline turns and scales with
        // the art.
        const AIRealPoint start = line.line.origin, end{start.h + line.line.width, start.v};
        return new Baselines({{{onPage(*line.story, start), onPage(*line.story, end)}}});
    }
};

struct BaselineCalls : ArrayCalls<Baselines> {
    // An element here is a pair of points, which leaves through two pointers. This hides the Item
    // of ArrayCalls, which still does the lookup; the other calls are inherited.
    static void Item(Baselines& baselines, int index, ASRealPoint* start, ASRealPoint* end) {
        const auto [from, to] = ArrayCalls::Item(baselines, index);
        *start = {single(from.h), single(from.v)};
        *end = {single(to.h), single(to.v)};
    }
};

struct GlyphCalls {
    static int GetSize(Glyphs& glyphs) { return static_cast<int>(glyphs.run.glyphs.size()); }
    // Counts units of text, not glyphs. The two can differ, as when a ligature draws two units
    // with one glyph.
    static int GetCharacterCount(Glyphs& glyphs) { return static_cast<int>(glyphs.run.span.size()); }
    static int GetContents(Glyphs& glyphs, char16_t* buffer, int limit) {
        const TextSpan span = glyphs.run.span;
        return copyText(
            {{glyphs.story.get(), glyphs.story->clamped(static_cast<int>(span.start), static_cast<int>(span.end))}},
            buffer, limit);
    }
    static Ref<Points> GetOrigins(Glyphs& glyphs) {
        const Ref<Points> points(new Points({}));
        for (const PlacedGlyph& glyph : glyphs.run.glyphs) {
            // Layout positions are moved to the page here, as for baselines, so both can be
            // compared.
            const AIRealPoint origin = onPage(*glyphs.story, glyph.origin);
            points->elements.push_back({single(origin.h), single(origin.v)});
        }
        return points;
    }
    static Ref<GlyphNumbers> GetGlyphIDs(Glyphs& glyphs) {
        const Ref<GlyphNumbers> numbers(new GlyphNumbers({}));
        for (const PlacedGlyph& glyph : glyphs.run.glyphs)
            numbers->elements.push_back(static_cast<std::int32_t>(glyph.glyph));
        return numbers;
    }
    static Ref<Line> GetTextLine(Glyphs& glyphs) { return glyphs.line; }
    static Ref<CharFeatures> GetCharFeatures(Glyphs& glyphs) {
        // Takes the effective attributes, with those of the styles and the defaults, and leaves
        // out the ones that belong to paragraphs.
        return new CharFeatures({glyphs.run.format.all().only(false)});
    }
    static Ref<Font> GetFlattenedFont(Glyphs& glyphs) { return glyphs.run.font; }
    static int GetGlyphOrientation(Glyphs&) { return 0; }

    // The metrics below ask for the measure of the run's font anew on every call; none is kept
    // between calls.
    static FontMeasure measure(Glyphs& glyphs) { return glyphs.run.measure(); }
    static float GetAscent(Glyphs& glyphs) { return single(measure(glyphs).ascender()); }
    static float GetDescent(Glyphs& glyphs) { return single(measure(glyphs).descender()); }
    static float GetTracking(Glyphs& glyphs) {
        // The attribute is a whole number and is only converted; without a value it is 0.
        return static_cast<float>(glyphs.run.format.get<std::int32_t>(Attribute::Tracking));
    }
    static float GetSpaceGlyphWidth(Glyphs& glyphs) { return single(measure(glyphs).width(u" ")); }
    static float GetDistanceToBaseline(Glyphs& glyphs) { return GetAscent(glyphs); }
    static float GetUnderlinePosition(Glyphs& glyphs) { return single(measure(glyphs).underlinePosition()); }
    static float GetUnderlineThickness(Glyphs& glyphs) { return single(measure(glyphs).underlineThickness()); }
    static float GetMinCapHeight(Glyphs& glyphs) { return single(measure(glyphs).capHeight()); }
    // A run has one font measure, so its smallest and largest cap heights are the same.
    static float GetMaxCapHeight(Glyphs& glyphs) { return GetMinCapHeight(glyphs); }
};

// The host's own suite

struct ArtCalls {
    static Ref<Frame> frameOf(Art& art) {
        // The kind is checked first because the result of textOf is used without a test for null.
        if (art.type() != kTextFrameArt) throw Refused{error::wrongKind};
        return &textOf(art)->frame();
    }
    // Goes through frameOf, so art of another kind is refused here as well.
    static Ref<Range> textRange(Art& art) { return StoryCalls::GetWholeTextRange(frameOf(art)->story()); }
    static AIArtHandle artOfFrame(Frame& frame) { return frame.art()->handle(); }

    static AIArtHandle newPointText(AIPaintOrder order, Art* reference, std::int32_t, const AIRealPoint* anchor) {
        requireChange();
        // Refused before a place is looked for, so a bad anchor leaves the document as it was.
        if (!isFinite(*anchor)) throw Refused{error::badArgument};
        // Without a reference there is nothing to be above or inside of. Above and inside on top
        // become above all, and the other orders between kPlaceAbove and kPlaceInsideOnBottom
        // become below all; orders outside that range pass unchanged.
        if (!reference && order >= kPlaceAbove && order <= kPlaceInsideOnBottom)
            order = order == kPlaceAbove || order == kPlaceInsideOnTop ? kPlaceAboveAll : kPlaceBelowAll;
        // The reference decides the document; the running host's current one is used only without
        // it, and must then exist.
        Document& document = reference ? reference->document() : *Host::running().document();
        Place place;
        // The place is used only if no error came back; otherwise the error goes to the caller and
        // no art is made.
        if (const Error error = document.placeFor(order, reference, place)) throw Refused{error};
        return makePointText(document, place, *anchor).handle();
    }
};

}  // namespace

// Ties the call structs to their suites. Iterators and arrays share the templates IteratorCalls
// and ArrayCalls, so another element type needs just a line here; baselines have their own struct
// because their Item fills two points.
void bindStorySuites() {
    BIND_ENGINE_SUITE(Story, Story, StoryCalls, ATE_STORY)
    BIND_ENGINE_SUITE(Stories, Stories, StoriesCalls, ATE_STORIES)
    BIND_ENGINE_SUITE(TextFrame, Frame, FrameCalls, ATE_TEXT_FRAME)
    BIND_ENGINE_SUITE(TextLine, Line, LineCalls, ATE_TEXT_LINE)
    BIND_ENGINE_SUITE(GlyphRun, Glyphs, GlyphCalls, ATE_GLYPH_RUN)
    BIND_ENGINE_SUITE(GlyphRunsIterator, GlyphRuns, IteratorCalls<GlyphRuns>, ATE_ITERATOR, void)
    BIND_ENGINE_SUITE(ParagraphsIterator, Paragraphs, IteratorCalls<Paragraphs>, ATE_ITERATOR, void)
    BIND_ENGINE_SUITE(TextFramesIterator, Frames, IteratorCalls<Frames>, ATE_ITERATOR, void)
    BIND_ENGINE_SUITE(TextLinesIterator, Lines, IteratorCalls<Lines>, ATE_ITERATOR, void)
    BIND_ENGINE_SUITE(TextRunsIterator, Runs, IteratorCalls<Runs>, ATE_ITERATOR, void)
    BIND_ENGINE_SUITE(ArrayRealPoint, Points, ArrayCalls<Points>, ATE_ARRAY, void)
    BIND_ENGINE_SUITE(ArrayGlyphID, GlyphNumbers, ArrayCalls<GlyphNumbers>, ATE_ARRAY, void)
    BIND_ENGINE_SUITE(ArrayLine, Baselines, BaselineCalls, ATE_ARRAY, void)

    SuiteBinding<AITextFrameSuite> suite;
    suite.bind<&AITextFrameSuite::newPointText, EngineCall<&ArtCalls::newPointText>{}>("newPointText");
    suite.bind<&AITextFrameSuite::textRange, EngineCall<&ArtCalls::textRange>{}>("textRange");
    // This member and the next are served by functions with other names: frameOf, which textRange
    // uses as well, and artOfFrame for the way back.
    suite.bind<&AITextFrameSuite::engineFrame, EngineCall<&ArtCalls::frameOf>{}>("engineFrame");
    suite.bind<&AITextFrameSuite::artOfEngineFrame, EngineCall<&ArtCalls::artOfFrame>{}>("artOfEngineFrame");
}

}  // namespace platform::host
