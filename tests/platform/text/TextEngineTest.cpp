/*
 * Checks the host's text engine through the wrapper classes that a plug-in uses: ranges, features,
 * paragraphs, layout, paint, selection, undo and reference counts. The fixture starts a host,
 * acquires the suites inside a message and puts them into the global pointers through which the
 * wrappers call. Each test hands its work to inPlugin, which runs it within one message, so the
 * changes made there form one turn. Results are read through the wrappers or directly from the
 * host's own objects.
 */
#include "platform/host/shell/Host.h"
#include "platform/host/text/PointText.h"
#include "platform/interface/text/TextFrameSuites.h"
#include "platform/interface/text/Wrappers.h"

#include <functional>
#include <utility>

#include <gmock/gmock.h>

namespace {

using namespace platform::host;
using testing::ElementsAre;

// Both are global because the host calls testPlugin as a plain function, without a pointer to the
// fixture.
const SPBasicSuite* basic;
std::function<void()> work;

// Messages from other callers, such as those at the start, just refresh the suite pointer. The
// work is taken out before it runs, so it runs once.
Error testPlugin(const char* caller, const char*, void* message) {
    basic = static_cast<SPMessageData*>(message)->basic;
    if (std::string_view(caller) == "Test") std::exchange(work, nullptr)();
    return 0;
}

// Asks for the version that belongs to build 18. It needs the basic suite, so a message must have
// arrived before.
template <class Suite>
const Suite* acquired() {
    const void* table = nullptr;
    EXPECT_EQ(basic->acquireSuite(Suite::id.name, Suite::id.versionFor(18), &table), 0) << Suite::id.name;
    return static_cast<const Suite*>(table);
}

/// Runs what a plug-in would do with texts, through the same classes.
struct TextEngineTest : testing::Test {
    TextEngineTest() {
        host.start(testPlugin);
        host.newDocument();
        inPlugin([this] {
// Fills one global pointer for each suite in the list, before a test can use a wrapper.
#define ACQUIRE(Kind, ...) __kelplugin_s##Kind = acquired<ATE::Kind##Suite>();
            ATE_SUITES(ACQUIRE)
            frames = acquired<AITextFrameSuite>();
            paints = acquired<AIATEPaintSuite>();
        });
    }
    ~TextEngineTest() override {
// The pointers outlive the host. Left as they are, they would lead later tests to tables of a host
// that is gone, and the tests without a fixture need them null.
#define FORGET(Kind, ...) __kelplugin_s##Kind = nullptr;
        ATE_SUITES(FORGET)
    }

    // The message has run the work by the time this returns, so the work may capture locals of the
    // caller by reference.
    void inPlugin(std::function<void()> run) {
        work = std::move(run);
        host.message("Test", "Run");
    }
    // Makes point text with its anchor at (100, -200) and returns a range over all of it. The
    // range starts empty and grows with the insertion.
    ATE::ITextRange newText(const std::u16string& text) {
        const AIRealPoint anchor{100, -200};
        EXPECT_EQ(frames->newPointText(kPlaceDefault, nullptr, 0, &anchor, &art), 0);
        ATE::_TextRange* range = nullptr;
        EXPECT_EQ(frames->textRange(art, &range), 0);
        ATE::ITextRange whole(range);
        // A length of -1 takes the text up to its closing zero.
        whole.InsertAfter(text.c_str(), -1);
        return whole;
    }
    // Looks the handle up at each call, so it follows whatever newText made last.
    Art& artObject() const {
        Art* object = nullptr;
        EXPECT_EQ(Art::find(art, object), 0);
        return *object;
    }

    Host host;
    const AITextFrameSuite* frames = nullptr;
    const AIATEPaintSuite* paints = nullptr;
    AIArtHandle art = nullptr;
};

// Cuts the buffer to the number of characters that GetContents reports.
std::u16string contents(const ATE::ITextRange& range) {
    std::u16string text(static_cast<std::size_t>(range.GetSize()), u' ');
    text.resize(static_cast<std::size_t>(range.GetContents(text.data(), range.GetSize())));
    return text;
}

template <class Array>
auto values(const Array& array) {
    std::vector<decltype(array.Item(0))> found;
    for (int i = 0; i < array.GetSize(); ++i) found.push_back(array.Item(i));
    return found;
}

// Reads from where the iterator stands to its end, so it has to be passed in at its start.
template <class Iterator>
std::vector<std::u16string> texts(Iterator iterator) {
    std::vector<std::u16string> found;
    for (; iterator.IsNotDone(); iterator.Next()) found.push_back(contents(iterator.Item()));
    return found;
}

// Starts from the local features that the range has, so these travel along with the new size.
ATE::ICharFeatures sized(const ATE::ITextRange& range, double size) {
    const ATE::ICharFeatures features = range.GetUniqueLocalCharFeatures();
    features.SetFontSize(size);
    return features;
}

TEST_F(TextEngineTest, RangesGrowShrinkAndStayInsideTheStory) {
    inPlugin([this] {
        const ATE::ITextRange range = newText(u"12.50 mm");
        EXPECT_EQ(range.GetEnd(), 8);
        range.InsertBefore(u"~ ", -1);
        EXPECT_EQ(contents(range), u"~ 12.50 mm");

        const ATE::ITextRange part = range.Clone();
        part.SetRange(2, 7);
        EXPECT_EQ(contents(part), u"12.50");
        // The part ends at 7 of 10 characters, so it can move by 3 only, to 5 through 10.
        EXPECT_EQ(part.Move(100), 3);
        EXPECT_EQ(contents(part), u"50 mm");
        // A start beyond the story stops at its end, 10, and leaves the range empty.
        part.SetStart(99);
        EXPECT_EQ(part.GetStart(), 10);
        EXPECT_EQ(part.GetEnd(), 10);

        part.SetRange(0, 2);
        part.Remove();
        EXPECT_EQ(part.GetSize(), 0);
        EXPECT_EQ(contents(range), u"12.50 mm") << "a range that became too long is cut";

        range.SetRange(0, 5);
        // Inserting a range after itself doubles its text, and the range grows from 5 to 10
        // characters.
        range.InsertAfter(range);
        EXPECT_EQ(contents(range), u"12.5012.50");
        // The range ends before " mm", so the letters stay small until the whole story is changed.
        range.ChangeCase(ATE::upperCase);
        EXPECT_EQ(contents(range.GetStory().GetTextRange()), u"12.5012.50 mm");
        range.GetStory().GetTextRange().ChangeCase(ATE::upperCase);
        EXPECT_EQ(contents(range.GetStory().GetTextRange()), u"12.5012.50 MM");
    });
}

TEST_F(TextEngineTest, LocalFeaturesReachTheirSpanAlone) {
    inPlugin([this] {
        const ATE::ITextRange range = newText(u"area m2");
        const ATE::ITextRange last = range.Clone();
        // Character 6 is the "2", the last of seven.
        last.SetStart(6);
        const ATE::ICharFeatures raised = sized(last, 7.1);
        raised.SetBaselineShift(4);
        last.SetLocalCharFeatures(raised);

        // The inspector lists each differing value once, here the default size and the new one.
        EXPECT_THAT(values(range.GetCharInspector().GetFontSize()), ElementsAre(12, 7.1f));
        EXPECT_THAT(values(range.GetCharInspector().GetBaselineShift()), ElementsAre(0, 4));
        EXPECT_EQ(texts(range.GetTextRunsIterator()), (std::vector<std::u16string>{u"area m", u"2"}));

        // Starts as the opposite of the expected result, so the call must have written it.
        bool assigned = true;
        range.GetUniqueCharFeatures().GetFontSize(&assigned);
        EXPECT_FALSE(assigned) << "the sizes differ";
        EXPECT_EQ(last.GetUniqueLocalCharFeatures().GetFontSize(&assigned), 7.1f) << "single precision";
        EXPECT_TRUE(assigned);
        range.GetUniqueCharFeatures().GetFont(&assigned);
        EXPECT_TRUE(assigned) << "the default counts";

        // The features were copied into the text when they were set, so clearing them here leaves
        // its size at 7.1.
        raised.ClearFontSize();
        EXPECT_THAT(values(last.GetCharInspector().GetFontSize()), ElementsAre(7.1f)) << "a set stands alone";
        // The set comes from the whole range, where the shifts differ, so it holds no shift.
        // Adding it keeps the 4, while setting it below brings back 0.
        last.ReplaceOrAddLocalCharFeatures(sized(range, 9));
        EXPECT_THAT(values(last.GetCharInspector().GetBaselineShift()), ElementsAre(4));
        last.SetLocalCharFeatures(sized(range, 9));
        EXPECT_THAT(values(last.GetCharInspector().GetBaselineShift()), ElementsAre(0)) << "the others are removed";
        range.ClearLocalCharFeatures();
        EXPECT_FALSE(range.HasLocalCharFeatures());
        EXPECT_THAT(values(range.GetCharInspector().GetFontSize()), ElementsAre(12));
    });
}

TEST_F(TextEngineTest, AnEmptyRangeRemembersFeaturesForItsText) {
    inPlugin([this] {
        const ATE::ITextRange range = newText(u"ab");
        // The range is now empty at position 2. Features set there wait for the next text
        // inserted, so "c" gets 30 and "ab" stays at 12.
        range.Collapse(ATE::collapseToEnd);
        range.SetLocalCharFeatures(sized(range, 30));
        range.InsertAfter(u"c", 1);
        EXPECT_THAT(values(range.GetStory().GetTextRange().GetCharInspector().GetFontSize()), ElementsAre(12, 30));

        // The same holds for a story without any text.
        const ATE::ITextRange empty = newText(u"");
        empty.SetLocalCharFeatures(sized(empty, 20));
        empty.InsertAfter(u"first", -1);
        EXPECT_THAT(values(empty.GetCharInspector().GetFontSize()), ElementsAre(20));
    });
}

TEST_F(TextEngineTest, ParagraphFeaturesReachWholeParagraphs) {
    inPlugin([this] {
        const ATE::ITextRange range = newText(u"one two.\rthree, four");
        const ATE::ITextRange word = range.Clone();
        // This is one letter inside "three", yet the justification reaches its whole paragraph and
        // leaves the first alone.
        word.SetRange(11, 12);
        const ATE::IParaFeatures right = word.GetUniqueLocalParaFeatures();
        right.SetJustification(ATE::rightJustified);
        word.SetLocalParaFeatures(right);
        EXPECT_THAT(values(range.GetParaInspector().GetJustification()),
                    ElementsAre(ATE::leftJustified, ATE::rightJustified));

        ATE::IParagraphsIterator paragraphs = range.GetParagraphsIterator();
        EXPECT_EQ(paragraphs.Item().GetLength(), 9) << "with its closing mark";
        EXPECT_EQ(texts(range.GetWordsIterator()), (std::vector<std::u16string>{u"one", u"two.", u"three,", u"four"}));
        const ATE::IWordsIterator words = range.GetWordsIterator();
        // Moves on to "two.", where the full stop counts as trailing, but the paragraph mark after
        // it does not.
        words.Next();
        EXPECT_EQ(words.GetTrailingCount(), 1);
        EXPECT_EQ(words.GetTrailingSpaceCount(), 0);
        EXPECT_EQ(words.GetTrailingTerminatingPunctuationCount(), 1);

        // Character 8 is the mark that closes the first paragraph. Without it the two become one.
        word.SetRange(8, 9);
        word.Remove();
        EXPECT_THAT(values(range.GetParaInspector().GetJustification()), ElementsAre(ATE::leftJustified))
            << "a paragraph joined to another takes its looks";
    });
}

TEST_F(TextEngineTest, BoundsFollowTheText) {
    inPlugin([this] {
        // Asks again at each call, so it sees the text as it is then.
        const auto box = [this] { return *artObject().extent(false); };
        const FontMeasure measure("Helvetica", 12);
        const ATE::ITextRange range = newText(u"");
        EXPECT_EQ(box().right - box().left, 0);
        range.InsertAfter(u"400", -1);
        EXPECT_NEAR(box().left, 100, 1e-6);
        EXPECT_NEAR(box().right, 100 + measure.width(u"400"), 1e-6);
        // The anchor lies on the baseline and y grows upwards, so the ascender is added to -200
        // and the descender taken off.
        EXPECT_NEAR(box().top, -200 + measure.ascender(), 1e-6);
        EXPECT_NEAR(box().bottom, -200 - measure.descender(), 1e-6);

        // The anchor stays at 100: centred text starts half its width to the left of it,
        // right-justified text its full width.
        for (const auto& [justification, left] : {std::pair(ATE::centreJustified, 0.5), {ATE::rightJustified, 1.0}}) {
            const ATE::IParaFeatures features = range.GetUniqueLocalParaFeatures();
            features.SetJustification(justification);
            range.SetLocalParaFeatures(features);
            EXPECT_NEAR(box().left, 100 - left * measure.width(u"400"), 1e-6);
        }
        // The second line lies 14.4 lower, which is 1.2 times the size of 12.
        range.InsertAfter(u"\r4", -1);
        EXPECT_NEAR(box().bottom, -200 - 14.4 - measure.descender(), 1e-5) << "automatic leading";
    });
}

TEST_F(TextEngineTest, ComposesLinesAndGlyphs) {
    inPlugin([this] {
        newText(u"Ab\n12");
        ATE::_TextFrame* reference = nullptr;
        ASSERT_EQ(frames->engineFrame(art, &reference), 0);
        const ATE::ITextFrame frame(reference);
        AIArtHandle shown = nullptr;
        // Leads back from the engine's frame to the art it belongs to.
        EXPECT_EQ(frames->artOfEngineFrame(reference, &shown), 0);
        EXPECT_EQ(shown, art);

        const ATE::ITextLinesIterator lines = frame.GetTextLinesIterator();
        // Moves to the second line, "12". The wrapper can be const because the position belongs to
        // the object it refers to.
        lines.Next();
        const ATE::ITextLine line = lines.Item();
        EXPECT_EQ(contents(line.GetTextRange()), u"12");
        ASRealPoint start, end;
        line.GetBaselines().Item(0, &start, &end);
        // One automatic leading below the anchor: -200 - 14.4.
        EXPECT_FLOAT_EQ(start.v, -214.4f);
        const FontMeasure measure("Helvetica", 12);
        EXPECT_NEAR(end.h, 100 + measure.width(u"12"), 1e-4);
        // The line has a single baseline, and an index past it reaches the caller as an exception.
        EXPECT_THROW(line.GetBaselines().Item(1, &start, &end), ATE::Exception);

        const ATE::IGlyphRun run = line.GetGlyphRunsIterator().Item();
        EXPECT_EQ(run.GetSize(), 2);
        // The second glyph starts where the first one ends, at the anchor plus the width of "1".
        EXPECT_NEAR(run.GetOrigins().Item(1).h, 100 + measure.width(u"1"), 1e-4);
        EXPECT_EQ(run.GetGlyphIDs().Item(0), static_cast<int>(measure.glyph('1')));
        EXPECT_NEAR(run.GetAscent(), measure.ascender(), 1e-4);
        // The text has two lines, so this step leaves the iterator done.
        lines.Next();
        EXPECT_FALSE(lines.IsNotDone());
    });
}

TEST_F(TextEngineTest, PaintsKeepTheirColour) {
    inPlugin([this] {
        AIColor colour;
        colour.kind = kFourColor;
        colour.c.f = {0.1, 0.25, 0, 1};
        ATE::_ApplicationPaint* reference = nullptr;
        ASSERT_EQ(paints->fromColour(&colour, &reference), 0);
        const ATE::ITextRange range = newText(u"x");
        const ATE::ICharFeatures features = range.GetUniqueLocalCharFeatures();
        // The wrapper takes over the reference that fromColour handed out, so no release by hand
        // is needed.
        features.SetFillColor(ATE::IApplicationPaint(reference));
        range.SetLocalCharFeatures(features);

        AIColor read;
        bool assigned = false;
        EXPECT_EQ(paints->toColour(range.GetUniqueCharFeatures().GetFillColor(&assigned).GetRef(), &read), 0);
        EXPECT_EQ(read.kind, kFourColor);
        // The component comes back in single precision, hence the comparison with 0.1f.
        EXPECT_EQ(read.c.f.c, 0.1f);
        // No stroke was set, so the paint is null and counts as not assigned. The inspector still
        // lists one entry, a null one.
        EXPECT_TRUE(range.GetUniqueCharFeatures().GetStrokeColor(&assigned).IsNull());
        EXPECT_FALSE(assigned);
        EXPECT_TRUE(range.GetCharInspector().GetStrokeColor().Item(0).IsNull());

        AIDashStyle dash;
        ATE::_ArrayReal* dashes = nullptr;
        ASSERT_EQ(paints->dashArray(&dash, &dashes), 0);
        EXPECT_EQ(ATE::IArrayReal(dashes).GetSize(), 0) << "empty, not null";
        // A length of 7 is refused with an error.
        dash.length = 7;
        EXPECT_NE(paints->dashArray(&dash, &dashes), 0);
    });
}

TEST_F(TextEngineTest, SelectionAndFocus) {
    inPlugin([this] {
        const ATE::ITextRange first = newText(u"first"), second = newText(u"second");
        second.Select(false);
        first.SetRange(1, 3);
        // The true adds to the selection, so the second text stays selected.
        first.Select(true);
        EXPECT_EQ(second.GetStory().GetIndex(), 1);
        const ATE::IStories stories = first.GetStory().GetStories();
        const ATE::ITextRanges selected = stories.GetTextSelection();
        ASSERT_EQ(selected.GetSize(), 2);
        // Characters 1 to 3 of "first". It comes first although it was selected last, so the order
        // follows the stories.
        EXPECT_EQ(contents(selected.Item(0)), u"ir");
        first.DeSelect();
        EXPECT_EQ(stories.GetTextSelection().GetSize(), 1);
        stories.SetFocus(second.GetStory());
        EXPECT_EQ(stories.GetFocus().GetRef(), second.GetStory().GetRef());
    });
    // The art is the second text, the one made last. Removing it clears the focus and leaves one
    // story.
    EXPECT_EQ(host.document()->textFocus()->handle(), art);
    inPlugin([this] { host.document()->remove(artObject()); });
    EXPECT_EQ(host.document()->textFocus(), nullptr);
    EXPECT_EQ(host.document()->stories().all().size(), 1u);
}

TEST_F(TextEngineTest, UndoTakesTextAndAttributesBack) {
    // Lives outside the messages, so the same range is used across several of them.
    ATE::ITextRange held;
    inPlugin([&] { held = newText(u"old"); });
    // The insertion and the new size share one message and so one step, which a single undo takes
    // back.
    inPlugin([&] {
        held.InsertAfter(u"er", -1);
        held.SetLocalCharFeatures(sized(held, 40));
    });
    // The reference stays in use through undo and redo, which change the story's content in place.
    const Story& story = textOf(artObject())->story();
    const double wide = artObject().extent(false)->right;
    host.command("undo");
    EXPECT_EQ(story.text(), u"old");
    EXPECT_LT(artObject().extent(false)->right, wide);
    host.command("redo");
    EXPECT_EQ(story.text(), u"older");
    EXPECT_EQ(story.formatAt(0).get<float>(Attribute::FontSize), 40);

    // The first takes the change back again, the second the making of the text itself.
    host.command("undo");
    host.command("undo");
    inPlugin([&] {
        EXPECT_THROW(held.GetSize(), ATE::Exception) << "its text is gone";
        // Copying and letting go must still work on a range whose text is gone, while reading from
        // it throws.
        const ATE::ITextRange copy = held;
        held = ATE::ITextRange(static_cast<ATE::_TextRange*>(nullptr));
        EXPECT_TRUE(held.IsNull());
    });
}

TEST_F(TextEngineTest, TextThatIsMadeAndDeletedLeavesNothing) {
    // Drops what the fixture's set-up has caused.
    host.notifications.clear();
    inPlugin([this] {
        newText(u"400 mm");
        // The text is gone before the message ends, so there is no difference to tell and no step
        // to undo.
        host.document()->remove(artObject());
    });
    EXPECT_THAT(host.notifications, ElementsAre());
    EXPECT_FALSE(host.document()->journal().canUndo());
}

TEST_F(TextEngineTest, CountsReferences) {
    inPlugin([this] {
        {
            const ATE::ITextRange range = newText(u"x");
            ATE::ITextRange copy = range;
            // Assigning a wrapper to itself must neither lose nor add a reference, so the count
            // stays at two.
            copy = *&copy;
            EXPECT_EQ(loans().counts()["TextRange"], 2);
        }
        // Both wrappers ended with the block and gave their references back.
        EXPECT_EQ(loans().counts()["TextRange"], 0);
        ATE::_TextRange* range = nullptr;
        frames->textRange(art, &range);
        // A bare reference has no wrapper to release it. The first release ends it, and a second
        // is answered with objectGone.
        EXPECT_EQ(__kelplugin_sTextRange->release(range), 0);
        EXPECT_EQ(__kelplugin_sTextRange->release(range), error::objectGone);
        EXPECT_NE(frames->textRange(nullptr, &range), 0);
    });
}

TEST_F(TextEngineTest, StylesAndTabStops) {
    TextStyle& heading = host.document()->stories().addStyle(TextStyle::Kind::characters, u"Heading");
    Attributes attributes;
    attributes.set(Attribute::FontSize, 24.f);
    heading.setAttributes(attributes);
    inPlugin([this] {
        const ATE::ITextRange range = newText(u"x");
        // An unknown name is reported through the result, not by an exception.
        EXPECT_FALSE(range.SetNamedCharStyle(u"None such"));
        EXPECT_TRUE(range.SetNamedCharStyle(u"Heading"));
        EXPECT_THAT(values(range.GetCharInspector().GetFontSize()), ElementsAre(24));
        // The size of 24 comes from the style, so it does not count as a local feature.
        EXPECT_FALSE(range.HasLocalCharFeatures());
        const ATE::ICharStyles styles = range.GetNamedCharStyles();
        EXPECT_EQ(styles.GetSize(), 1);
        // Widens the same collection from the styles used in the range to all there are, which
        // adds one that this test did not make.
        styles.ShowAllStyles();
        EXPECT_EQ(styles.GetSize(), 2);
        range.ClearNamedCharStyle();
        EXPECT_THAT(values(range.GetCharInspector().GetFontSize()), ElementsAre(12));

        bool assigned = false;
        const ATE::ITabStops stops = range.GetUniqueParaFeatures().GetTabStops(&assigned);
        // Having no tab stops gives an empty list that can still be asked for its size.
        EXPECT_EQ(stops.GetSize(), 0);
    });
}

// Runs without the fixture, so the suite pointers are null. Making a new object or calling a
// method then throws instead of going through a null table.
TEST(Wrappers, RefuseWithoutTheirSuite) {
    EXPECT_THROW(ATE::ITextRanges(), ATE::Exception);
    // The address 16 is never followed, since the missing suite is noticed first.
    const ATE::ITextRange range(reinterpret_cast<ATE::_TextRange*>(16));
    EXPECT_THROW(range.GetSize(), ATE::Exception);
}

TEST(Wrappers, HandOverRealsInRange) {
    // Not a number becomes 0, and a value too large for single precision becomes the largest one
    // that fits.
    EXPECT_EQ(ATE::clampedReal(std::nan("")), 0);
    EXPECT_EQ(ATE::clampedReal(1e300), std::numeric_limits<float>::max());
    // Compared in double precision, so a value within range is passed on without being rounded.
    EXPECT_EQ(ATE::clampedReal(12.1), 12.1);
}

}  // namespace
