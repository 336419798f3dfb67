/*
 * Drives text ranges against the test host: text is drawn, its range is narrowed or duplicated,
 * features are read, changed and handed back, and the outcome is read again as contents, runs or
 * sizes. Ranges over one text see one another's edits, though each has its own ends. Tests under
 * IN_HOST call the framework directly, while those under TEST_F wrap such calls in inMessage() and
 * change the host between them, to see what undo, a reloaded file or a withheld suite does.
 */
#include "framework/art/Draw.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextLine.h"
#include "framework/text/TextPara.h"
#include "framework/text/TextRange.h"
#include "framework/text/TextStorySet.h"
#include "framework/text/TextWord.h"
#include "tests/framework/text/TextTest.h"

namespace kel::plugin {

struct TextRangeTest : TextTest {
    // Gives -1 when fontSize() finds no single value, as for a range that holds both 12 and 7
    // points.
    static double sizeOf(const Ref<TextRange>& range) {
        double size = 0;
        return range->localCharFeatures()->fontSize(size) ? size : -1;
    }
};

IN_HOST(TextRangeTest, CountsUnitsAndReplacesTheEndsOfParagraphs) {
    const Ref<TextRange> range = newRange("");
    EXPECT_EQ(range->contents("\n"), "");
    // Sizes are in UTF-16 units: the pair \r\n counts as two and 𝛼 as two, which makes 12. When
    // contents are read, \r\n and \r each become one separator, while a lone \n stays as it is.
    range->insertAfter("A\r\nB\rC\nD 𝛼°");
    EXPECT_EQ(range->size(), 12);
    EXPECT_EQ(range->contents("\n"), "A\nB\nC\nD 𝛼°");
    EXPECT_EQ(range->contents("\r\n"), "A\r\nB\r\nC\nD 𝛼°");
    EXPECT_EQ(range->contents(""), "ABC\nD 𝛼°");
    // Units 9 to 11, which are the two halves of 𝛼; the ° at 11 is left out.
    range->setRange(range->size() - 3, range->size() - 1);
    EXPECT_EQ(range->contents(""), "𝛼");
    // Inserting at either end widens the range over the new text, so its size goes from 2 to 3 and
    // then, with its own duplicate behind it, to 6.
    range->insertBefore("<");
    range->insertAfter(range->duplicate().get());
    EXPECT_EQ(range->contents(""), "<𝛼<𝛼");
    // The cast picks the overload that takes a range; null inserts nothing.
    range->insertAfter(static_cast<const TextRange*>(nullptr));
    EXPECT_EQ(range->size(), 6);
}

IN_HOST(TextRangeTest, StylesAStretchOfADimension) {
    const auto art = newText("12.5 m2");
    const Ref<TextRange> whole = art->text()->textRange(), power = art->text()->textRange();
    power->setStart(power->end() - 1);
    EXPECT_EQ(whole->contents(""), "12.5 m2") << "ranges are narrowed one by one";

    // These features are a copy. Changing them leaves the text at 12 points until they are handed
    // back to the range.
    const Ref<TextCharFeatures> raised = power->localCharFeatures();
    raised->setFontSize(7);
    raised->setBaselineShift(4);
    EXPECT_EQ(sizeOf(power), 12) << "not before the range takes them";
    power->setLocalCharFeatures(raised.get());
    EXPECT_EQ(sizeOf(power), 7);
    EXPECT_EQ(sizeOf(whole), -1) << "differs inside";

    const auto runs = whole->runs();
    ASSERT_EQ(runs.size(), 2);
    EXPECT_EQ(runs[0]->contents(""), "12.5 m");

    // Shows how the two setters differ: replaceOrAdd keeps the shift of 4, which sizeAlone does
    // not mention, while setLocalCharFeatures drops it. Null changes nothing, so the size stays 8.
    const Ref<TextCharFeatures> sizeAlone = raised->duplicate();
    sizeAlone->clearBaselineShift();
    sizeAlone->setFontSize(8);
    double shift = 0;
    power->replaceOrAddLocalCharFeatures(sizeAlone.get());
    EXPECT_TRUE(power->localCharFeatures()->baselineShift(shift) && shift == 4);
    power->setLocalCharFeatures(sizeAlone.get());
    EXPECT_FALSE(power->localCharFeatures()->baselineShift(shift));
    power->setLocalCharFeatures(nullptr);
    EXPECT_EQ(sizeOf(power), 8);
}

IN_HOST(TextRangeTest, ListsItsParts) {
    // Drawn text turns this \n into the end of a paragraph, unlike the \n that insertAfter() puts
    // in: contents(" ") replaces it below.
    const auto art = newText("one two,\nthree");
    const Ref<TextRange> range = art->text()->textRange();
    const auto words = range->words();
    EXPECT_EQ(words.size(), 3);
    EXPECT_NE(words[0], words[1]);
    EXPECT_EQ(range->paragraphs().size(), 2);
    EXPECT_EQ(art->text()->textLines().size(), 2);
    EXPECT_EQ(range->story(), art->text()->parentStory()) << "a story has one wrapper";

    auto frames = range->textFrames();
    ASSERT_EQ(frames.size(), 1);
    // The copy has to work by itself once the list that held the original is cleared.
    const TextArt copy(*frames[0]);
    frames.clear();
    EXPECT_EQ(copy.textRange()->contents(" "), "one two, three");
    EXPECT_TRUE(newRange("")->words().empty());

    // A frame whose art cannot be found is left out of the list, but an error of the iterator
    // reaches the caller as an exception.
    host.fail("AI Text Frame Suite", "artOfEngineFrame", {});
    EXPECT_TRUE(range->textFrames().empty());
    host.fail("ATE ParagraphsIterator Suite", "next", {});
    EXPECT_THROW(range->paragraphs(), ATE::Exception);
}

IN_HOST(TextRangeTest, HasOneWrapperForEachEngineObject) {
    const Ref<TextRange> range = newRange("x");
    ATE::_TextRange* const object = range->iTextRange().GetRef();
    {
        // The second reference goes at the end of this block; the first must still work after
        // that. A duplicate is another engine object and so gets another wrapper.
        const Ref<TextRange> same = TextRange::acquire(object);
        EXPECT_EQ(same, range);
        EXPECT_NE(range->duplicate(), range);
    }
    EXPECT_EQ(range->size(), 1);
    EXPECT_FALSE(TextRange::acquire(static_cast<ATE::_TextRange*>(nullptr)));
}

IN_HOST(TextRangeTest, ViewsOnlyTextAsText) {
    TextArt nothing(nullptr, true);
    const auto line = draw::line({0, 0}, {10, 0}, nullptr);
    // Views of no art and of a path take setters without effect and answer with zero, null or an
    // empty list.
    for (TextArt* view : {&nothing, line->text()}) {
        view->setRowCount(3);
        EXPECT_EQ(view->rowCount(), 0);
        EXPECT_TRUE(view->iTextFrame().IsNull() && view->textLines().empty());
        EXPECT_FALSE(view->textRange() || view->parentStory() || view->selected());
    }
    const auto text = newText("x");
    text->text()->setRowCount(3);
    text->text()->setRowGutter(2.1);
    EXPECT_EQ(text->text()->rowCount(), 3);
    // The gutter comes back in single precision, so it equals 2.1f and not 2.1.
    EXPECT_EQ(text->text()->rowGutter(), 2.1f);
    EXPECT_EQ(text->text()->columnCount(), 1);
}

TEST_F(TextRangeTest, ComesBackAfterUndoAndWithTheFile) {
    draw::Drawn art;
    inMessage([&] { art = newText("12.5 m2"); });
    inMessage([&] {
        const Ref<TextRange> power = art->text()->textRange();
        power->setStart(6);
        const Ref<TextCharFeatures> small = power->localCharFeatures();
        small->setFontSize(7);
        power->setLocalCharFeatures(small.get());
        // The new character takes the style of the range it extends, which makes one run "2³" in 7
        // points.
        power->insertAfter("³");
    });
    // Looks the text up in the document every time, since undo and reopening can leave `art`
    // without its text.
    const auto runs = [&] {
        std::vector<std::pair<std::string, double>> runs;
        inMessage([&] {
            const auto texts = Illustrator::instance()->currentDocument()->artOfType(kTextFrameArt);
            for (const Ref<TextRange>& run : texts.at(0)->text()->textRange()->runs())
                runs.emplace_back(run->contents("\n"), sizeOf(run));
        });
        return runs;
    };
    using testing::ElementsAre, testing::Pair;
    const auto styled = ElementsAre(Pair("12.5 m", 12), Pair("2³", 7));
    EXPECT_THAT(runs(), styled);
    // The two messages above are two undo steps: the first undo takes back the styling together
    // with the ³, the second the art itself.
    host.command("undo");
    EXPECT_THAT(runs(), ElementsAre(Pair("12.5 m2", 12)));
    host.command("undo");
    inMessage([&] { EXPECT_FALSE(art->text()->textRange()) << "the art is gone"; });
    host.command("redo");
    host.command("redo");
    EXPECT_THAT(runs(), styled);

    const std::string file = host.runFolder() + "/text.svg";
    host.save(*host.document(), file);
    host.close(*host.document());
    host.open(file);
    EXPECT_THAT(runs(), styled);
}

IN_HOST(TextRangeTest, PutsItsStoryIntoEditing) {
    const Ref<TextRange> range = newRange("12.5");
    const Ref<TextStory> story = range->story();
    const Ref<TextStorySet> stories = story->stories();
    EXPECT_FALSE(stories->focusedStory());
    stories->setFocusedStory(story.get());
    // Null does not take the focus away: the story stays focused.
    stories->setFocusedStory(nullptr);
    EXPECT_EQ(stories->focusedStory(), story);
    range->select(false);
    EXPECT_TRUE(Illustrator::instance()->currentDocument()->hasTextFocus());
}

TEST_F(TextRangeTest, DoesWithoutSuitesThatNobodyCalls) {
    host.withhold("ATE Spell Suite");
    inMessage([] { EXPECT_EQ(newRange("x")->contents(""), "x"); });
}

TEST_F(TextRangeTest, GivesNoRangesWithoutTheirSuite) {
    host.withhold("ATE TextRange Suite");
    inMessage([] { EXPECT_FALSE(newText("x")->valid()); });
    // Gives the suite back; ranges must then work again in the same session.
    host.withhold("ATE TextRange Suite", 0);
    inMessage([] { EXPECT_EQ(newRange("x")->contents(""), "x"); });
}

struct OldestHostText : HostTest {
    OldestHostText() : HostTest(15) {}
};

IN_HOST(OldestHostText, IsDrawnToo) {
    const auto art = draw::text("x", {}, nullptr, 12, ATE::leftJustified, ArtColor::black(), nullptr);
    EXPECT_EQ(art->text()->textRange()->contents(""), "x");
}

}  // namespace kel::plugin
