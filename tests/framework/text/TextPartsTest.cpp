/*
 * Covers the wrappers for the parts of a text: range sets, stories, paragraphs, words, lines and
 * glyph runs. Most tests create text in the test host, reach a part from its range or art, and
 * compare it with offsets or font measures worked out by hand. Two concerns run through them:
 * indices outside a part must be refused without changing output arguments, and references taken
 * from the engine must be given back even when it fails halfway through a list. `host.calls()`
 * shows whether a refusal came before the engine was asked.
 */
#include "framework/text/TextCharInspector.h"
#include "framework/text/TextGlyphRun.h"
#include "framework/text/TextLine.h"
#include "framework/text/TextPara.h"
#include "framework/text/TextRangeSet.h"
#include "framework/text/TextStorySet.h"
#include "framework/text/TextWord.h"
#include "platform/host/text/Font.h"
#include "tests/framework/text/TextTest.h"

namespace kel::plugin {

using testing::ElementsAre;

struct TextPartsTest : TextTest {};

IN_HOST(TextPartsTest, ARangeSetReadsAndFormatsAllItsRanges) {
    const Ref<TextRange> whole = newRange("first line\rsecond line");
    const Ref<TextRangeSet> set = whole->selections();
    // Nothing is selected yet, so this gives an empty set to fill.
    EXPECT_EQ(set->contents("|"), "");
    set->add(stretch(whole, 0, 5).get());
    // Null is ignored, which is why the size below is 2.
    set->add(nullptr);
    // Begins at the return, offset 10. The argument of `contents()` replaces that return; it is
    // not put between ranges, which is why the text below reads "first|second" here and
    // "FIRSTSECOND" with an empty argument.
    set->add(stretch(whole, 10, 17).get());
    EXPECT_EQ(set->size(), 2);
    EXPECT_EQ(set->contents("|"), "first|second");
    EXPECT_THAT(textsOf(set->words()), ElementsAre("first", "second"));

    set->changeCase(ATE::upperCase);
    const Ref<TextCharFeatures> features = set->localCharFeatures();
    features->setFontSize(20);
    set->replaceOrAddLocalCharFeatures(features.get());
    // The new size splits each line into two runs, and the return belongs to the second formatted
    // range.
    EXPECT_THAT(textsOf(whole->runs()), ElementsAre("FIRST", " line", "|SECOND", " line"));
    EXPECT_THAT(set->charInspector()->fontSize(), ElementsAre(20));
    set->select(false);
    EXPECT_EQ(whole->story()->selections()->contents(""), "FIRSTSECOND");
    set->deselect();
    EXPECT_EQ(set->selections()->size(), 0);
}

IN_HOST(TextPartsTest, ARangeSetRefusesIndicesOutsideIt) {
    const Ref<TextRange> whole = newRange("ab");
    // Already holds the range of the one story, "ab", so adding "b" makes two ranges and 2 the
    // first index outside.
    const Ref<TextRangeSet> set = whole->story()->stories()->textRanges();
    set->add(stretch(whole, 1, 2).get());
    EXPECT_FALSE(set->textRange(-1));
    set->remove(-1);
    // Negative indices are turned away before the engine is asked even for the size.
    EXPECT_EQ(host.calls("ATE TextRanges Suite", "getSize"), 0);
    EXPECT_FALSE(set->textRange(2));
    set->remove(2);

    const Ref<TextRange> first = set->textRange(0);
    set->remove(0);
    EXPECT_EQ(set->contents(""), "b");
    set->removeAll();
    EXPECT_EQ(set->size(), 0);
    // A range fetched earlier stays usable after the set has dropped it.
    EXPECT_EQ(first->contents(""), "ab");
}

IN_HOST(TextPartsTest, StoriesKnowTheirPlaceTextAndFrames) {
    // Takes index 0 among the stories, so the next text has index 1.
    newText("one");
    const Ref<TextStory> story = newRange("two\rthree")->story();
    const Ref<TextStorySet> stories = story->stories();
    // Nine characters are "two", the return and "three".
    EXPECT_TRUE(story->index() == 1 && story->charCount() == 9 && stories->size() == 2);
    EXPECT_EQ(stories->story(1), story);
    EXPECT_FALSE(stories->story(-1) || stories->story(2));
    // Offsets 2 to 6 are "o", the return, "t" and "h".
    EXPECT_EQ(story->textRange(2, 6)->contents("|"), "o|th");
    EXPECT_THAT(textsOf(stories->paragraphs()), ElementsAre("one", "two|", "three"));
    EXPECT_THAT(textsOf(stories->words()), ElementsAre("one", "two", "three"));

    EXPECT_FALSE(story->textFrame(-1));
    EXPECT_EQ(host.calls("ATE Story Suite", "getFrame"), 0);
    EXPECT_FALSE(story->textFrame(1));
    EXPECT_EQ(story->textFrame(0)->parentStory(), story);
    EXPECT_EQ(story->textFrames().size(), 1);

    const Ref<TextStory> copy = story->duplicate();
    EXPECT_NE(copy, story);
    EXPECT_EQ(copy->textRange()->contents("|"), "two|three");
    // The duplicate has the text but is not placed in any frame.
    EXPECT_TRUE(copy->textFrames().empty());

    stories->setFocusedStory(story.get());
    EXPECT_TRUE(stories->hasFocus());
    stories->loseFocus();
    EXPECT_FALSE(stories->hasFocus());
}

IN_HOST(TextPartsTest, AStoryKernsOnlyItsOwnCharacters) {
    const Ref<TextStory> story = newRange("AV")->story();
    // Both outputs start at 9, so the check further down shows that refused reads leave them
    // alone.
    const ATE::AutoKernType optical{2}, untouched{9};
    ATE::AutoKernType kind = untouched;
    int value = 9;
    // "AV" has the indices 0 and 1; these lie on either side.
    for (const int outside : {-1, 2}) {
        story->setKerningForChar(outside, 50);
        EXPECT_FALSE(story->getKerningForChar(outside, kind, value));
    }
    story->setAutoKerningForRange(nullptr, optical);
    EXPECT_FALSE(story->kerningForRange(nullptr, kind, value));
    EXPECT_TRUE(kind == untouched && value == 9);

    story->setKerningForChar(1, -80);
    story->setAutoKerningForRange(story->textRange(0, 1).get(), optical);
    // A value set by hand turns automatic kerning off for that character, while the automatic kind
    // on character 0 leaves the value at 0.
    EXPECT_TRUE(story->getKerningForChar(1, kind, value) && kind == ATE::noAutoKern && value == -80);
    EXPECT_TRUE(story->kerningForRange(story->textRange(0, 1).get(), kind, value) && kind == optical && value == 0);
}

IN_HOST(TextPartsTest, ParagraphsHoldWords) {
    const Ref<TextRange> whole = newRange("Title\rReally?!  Yes\r\r");
    const auto paragraphs = whole->paragraphs();
    const Ref<TextPara>& paragraph = paragraphs.at(1);
    // "Really?!" is 8 characters, then come 2 spaces, "Yes" and the return: 14. The paragraph
    // starts at 6, after "Title" and its return.
    EXPECT_EQ(paragraph->length(), 14);
    EXPECT_EQ(paragraph->contents("\r\n"), "Really?!  Yes\r\n");
    EXPECT_EQ(paragraph->story(), whole->story());
    EXPECT_EQ(paragraph->textRange()->start(), 6);
    EXPECT_EQ(paragraph->textRangeSet()->contents(""), "Really?!  Yes");
    // Offsets 3 to 10 cover "le", the return and "Real", of which only the last four fall in this
    // paragraph.
    stretch(whole, 3, 10)->select(false);
    EXPECT_EQ(paragraph->selections()->contents(""), "Real");
    // This paragraph consists of its return alone.
    EXPECT_TRUE(paragraphs.at(2)->words().empty());

    const Ref<TextWord> word = paragraph->words().at(0);
    // Each call makes new wrappers, so words cannot be compared by identity across calls.
    EXPECT_NE(paragraph->words().at(0), word);
    EXPECT_THAT(textsOf(std::vector{word, word}), ElementsAre("Really?!", "Really?!")) << "reading does not advance";
    EXPECT_EQ(word->trailingSpaceCount(), 2);
    EXPECT_EQ(word->trailingTerminatingPunctuationCount(), 2);
    // Two returns follow "Yes", its own paragraph's and that of the empty one after it.
    EXPECT_EQ(paragraph->words().at(1)->trailingCount(), 2);
}

IN_HOST(TextPartsTest, LinesLieOnTheArtboard) {
    const auto art = newText("top\rbottom");
    const Ref<TextLine> line = art->text()->textLines().at(1);
    EXPECT_EQ(line->textRange()->contents(""), "bottom");
    EXPECT_EQ(line->textFrame()->parentStory(), art->text()->parentStory());

    ArtboardPoint start{1, 2}, end{3, 4};
    EXPECT_FALSE(line->baseline(-1, start, end));
    EXPECT_EQ(host.calls("ATE TextLine Suite", "getBaselines"), 0);
    // The count itself is the first index past the end.
    EXPECT_FALSE(line->baseline(line->baselineCount(), start, end));
    EXPECT_TRUE(start.x == 1 && end.y == 4);

    // Automatic leading is 120 % of the size.
    ASSERT_TRUE(line->baseline(0, start, end));
    const auto face = platform::host::defaultFont().measure(12);
    // The second baseline lies one leading below the first: 12 * 1.2 = 14.4, added to the top at
    // 100 and the ascender.
    const double width = face.width(u"bottom"), y = 100 + face.ascender() + 14.4;
    EXPECT_TRUE(start.closeTo({100, y}, 1e-3));
    EXPECT_TRUE(end.closeTo({100 + width, y}, 1e-3));

    host.fail("AI Text Frame Suite", "artOfEngineFrame", {});
    // When the art for the frame cannot be found, the result is null instead of an exception.
    EXPECT_FALSE(line->textFrame());
}

IN_HOST(TextPartsTest, GlyphRunsKnowTheirGlyphsAndMetrics) {
    const auto art = newText("mm11𝛼");
    // The last letter takes two UTF-16 units, so 2 to 6 covers "11𝛼": four characters but three
    // glyphs, as checked below.
    setSize(stretch(art->text()->textRange(), 2, 6), 7);
    const Ref<TextLine> line = art->text()->textLines().at(0);
    const auto runs = line->glyphRuns();
    ASSERT_THAT(textsOf(runs), ElementsAre("mm", "11𝛼"));
    const Ref<TextGlyphRun>& run = runs[1];
    EXPECT_TRUE(run->charCount() == 4 && run->glyphCount() == 3 && run->originsCount() == 3 &&
                run->glyphIDCount() == 3);
    EXPECT_EQ(run->textLine(), line);
    double size = 0;
    EXPECT_TRUE(run->charFeatures()->fontSize(size) && size == 7);
    EXPECT_EQ(run->flattenedFont()->name(), platform::host::defaultFont().name);

    ArtboardPoint origin{1, 2};
    int id = -5;
    // With three glyphs, -1 and 3 are the nearest indices outside.
    for (const int outside : {-1, 3}) EXPECT_FALSE(run->origin(outside, origin) || run->glyphID(outside, id));
    EXPECT_TRUE(origin.x == 1 && id == -5);
    const auto large = platform::host::defaultFont().measure(12), small = platform::host::defaultFont().measure(7);
    EXPECT_TRUE(run->origin(1, origin) &&
                origin.closeTo({100 + large.width(u"mm") + small.width(u"1"), 100 + large.ascender()}, 1e-3));
    EXPECT_TRUE(run->glyphID(1, id) && id == static_cast<int>(small.glyph('1')));

    const std::pair<double, double> metrics[] = {{run->ascent(), small.ascender()},
                                                 {run->descent(), small.descender()},
                                                 {run->tracking(), 0},
                                                 {run->spaceGlyphWidth(), small.width(u" ")},
                                                 {run->distToBaseline(), small.ascender()},
                                                 {run->underlinePosition(), small.underlinePosition()},
                                                 {run->underlineThickness(), small.underlineThickness()},
                                                 {run->minCapHeight(), small.capHeight()},
                                                 {run->maxCapHeight(), small.capHeight()}};
    // The engine's metrics are in single precision, so the exact value is narrowed before
    // comparing.
    for (const auto& [found, exact] : metrics) EXPECT_EQ(found, static_cast<float>(exact));
}

IN_HOST(TextPartsTest, GivesEverythingBackWhenTheEngineFailsInAList) {
    const auto art = newText("one two\rthree");
    // Formatting from offset 4, "two", to the end gives the text two fonts and two fills, so those
    // lists have a second item to fail on.
    const Ref<TextRange> range = art->text()->textRange(), last = stretch(range, 4, 13);
    const Ref<TextCharFeatures> features = last->localCharFeatures();
    features->setFont(sample<Ref<Font>>(1));
    features->setFillColor(ArtColor::red());
    last->setLocalCharFeatures(features.get());

    struct Case {
        const char *suite, *operation;
        std::function<void()> list;
    };
    const Case cases[] = {
        {"ATE WordsIterator Suite", "create", [&] { range->story()->words(); }},
        {"ATE TextRanges Suite", "add", [&] { range->paragraphs().at(0)->words(); }},
        {"ATE ParagraphsIterator Suite", "item", [&] { range->story()->stories()->paragraphs(); }},
        {"ATE TextRunsIterator Suite", "next", [&] { range->story()->stories()->textRanges()->runs(); }},
        {"ATE TextFramesIterator Suite", "isNotDone", [&] { range->story()->textFrames(); }},
        {"ATE TextLinesIterator Suite", "item", [&] { art->text()->textLines(); }},
        {"ATE GlyphRun Suite", "addReference", [&] { art->text()->textLines().at(0)->glyphRuns(); }},
        {"ATE ArrayFontRef Suite", "item", [&] { range->charInspector()->font(); }},
        {"ATE ArrayApplicationPaintRef Suite", "item", [&] { range->charInspector()->fillColor(); }},
    };
    // Taken after the test's own objects are made, so that only what a failing list leaves behind
    // can change it.
    const auto held = platform::host::loans().counts();
    for (const auto& [suite, operation, list] : cases) {
        // Fails at the second call, when the list already holds something that has to be released.
        host.fail(suite, operation, {.at = 2, .times = 1});
        EXPECT_THROW(list(), ATE::Exception) << suite;
        EXPECT_EQ(platform::host::loans().counts(), held) << suite;
    }
    // No word, paragraph or line wrapper may stay registered once the lists have been unwound.
    EXPECT_FALSE(TextWord::Registry::__map || TextPara::Registry::__map || TextLine::Registry::__map);
}

IN_HOST(TextPartsTest, AcquiresItsSuitesWhenAWrapperIsMade) {
    // The test means nothing if the suites were acquired earlier, so it stops here in that case.
    ASSERT_FALSE(__kelplugin_sAITextFrame || __kelplugin_sSpell);
    // Null gives no wrapper, and so acquires no suite.
    EXPECT_FALSE(TextLine::acquire(static_cast<ATE::_TextLine*>(nullptr)));
    EXPECT_FALSE(__kelplugin_sAITextFrame);
    // Even a view without art acquires suites, but the paint suite is not among them.
    const TextArt view(nullptr, false);
    EXPECT_TRUE(__kelplugin_sAITextFrame && __kelplugin_sSpell && !__kelplugin_sAIATEPaint);
}

TEST(EngineText, IsNotReadBeyondItsBuffer) {
    // Fills no more than `limit` units, whatever count it reports, so that the report can be wrong
    // without the write being so.
    const auto claiming = [](int count) {
        return [count](char16_t* units, int limit) {
            std::fill_n(units, limit, u'x');
            return count;
        };
    };
    EXPECT_TRUE(unitsFromEngine(3, claiming(2)) == u"xx");
    // The reported count is cut to the size asked for, 3; a negative count or size gives an empty
    // text.
    EXPECT_TRUE(unitsFromEngine(3, claiming(1000)) == u"xxx");
    EXPECT_TRUE(unitsFromEngine(3, claiming(-1)).empty());
    EXPECT_TRUE(unitsFromEngine(-3, claiming(2)).empty());
}

}  // namespace kel::plugin
