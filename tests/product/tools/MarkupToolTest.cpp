/*
 * Checks what the base class for markup tools does around the drawing: linking a markup with the
 * art it measures, removing it when drawing fails, counting numbers and letters, and redrawing
 * from recorded clicks. The fixture makes a small test tool and a horizontal line from 100 to 200,
 * and draw() starts a markup on that line. Results are read from the art maps of DocumentData,
 * which are reloaded before use and cleaned up afterwards.
 */
#include "framework/art/Draw.h"
#include "product/app/Plugin.h"
#include "product/live/MarkupReplay.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "product/tools/base/MarkupTool.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

using testing::ElementsAre;

namespace {

// Types that no tool of the product has.
const KindOfMarkup dimensionKind{.type = MarkupData::Type{5}, .clicks = RedrawClicks::anywhere};
const KindOfMarkup labelKind{.type = MarkupData::Label};

/// Draws a line into a markup of one click that measures the art under it, before one that measures nothing.
class TestMarkupTool : public MarkupTool {
public:
    explicit TestMarkupTool(const KindOfMarkup* kind)
        : MarkupTool({kNoTool, kNoTool, "VertDimTool", 0, 0, 0}, {}, *kind) {}

    // Reads both hits before it adds a line of its own. The first click is recorded with the art
    // it hit and the second as a bare point at the cursor, which gives the markup source entries 0
    // and 1.
    Outcome draw(const DrawRequest& request, DocumentEdit& edit) override {
        hit = request.hit(0);
        cursorHit = request.cursorHit(HitData::allButGuides);
        NewMarkup& markup = beginMarkup(request, edit);
        plugin::draw::line(request.clicks.front().down, request.cursor, &markup.art());
        // Gives up after the line has been drawn, so that the base class has something to remove.
        if (fails) return nothingDrawn();
        markup.addClick(*hit);
        markup.addClick(HitData::none(request.cursor));
        markup.useNumbers(numbers);
        newest = markup.art().artHandle();
        return drawn();
    }

    // Kept after drawing so that a test can see what the request found. Both are empty until the
    // first draw.
    std::optional<HitData> hit, cursorHit;
    AIArtHandle newest = nullptr;
    long long numbers = 1;
    bool fails = false;
};

}  // namespace

struct MarkupToolTest : ToolTest {
    MarkupToolTest() {
        inMessage([&] {
            tool = plugin::BaseTool::make<TestMarkupTool>(&dimensionKind);
            plugin::draw::line({100, 100}, {200, 100}, nullptr);
        });
    }
    // Presses on the fixture's line at x and drags 50 away from it, at right angles.
    void draw(double x) { drawWith(*tool, {x, 100}, {x, 150}); }
    static DocumentData& data() { return *DocumentData::instance(); }

    TestMarkupTool* tool = nullptr;
};

TEST_F(MarkupToolTest, LinksMarkupWithWhatItMeasures) {
    draw(120);
    draw(180);
    inMessage([&] {
        data().reloadMarkupSourceArtMaps();
        ASSERT_EQ(data().allMarkupArt()->size(), 2);
        ASSERT_EQ(data().allSourceArt()->size(), 1) << "the same line, measured twice";
        EXPECT_THAT(data().allSourceArt()->at(1)->markupArtIDs(), ElementsAre(1, 2));
        const MarkupArt& markup = *data().allMarkupArt()->at(2);
        EXPECT_TRUE(markup.markupData()->live());
        EXPECT_EQ(markup.sourceArtData()[0]->sourceArtIDNum(), 1);
        // The second click hit nothing. It keeps its entry and its index, with -1 in place of a
        // source.
        EXPECT_EQ(markup.sourceArtData()[1]->sourceArtIDNum(), -1);
        EXPECT_EQ(markup.sourceArtData()[1]->index(), 1);
        EXPECT_EQ(markup.artHandle(), tool->newest);
        data().cleanupMarkupSourceArtMaps();

        prefs().setCreateLiveDims(false);
    });
    draw(150);
    inMessage([&] {
        const MarkupArt markup(tool->newest);
        // The markup that is not live still takes the next number after 1 and 2.
        EXPECT_EQ(markup.markupData()->idNum(), 3);
        EXPECT_FALSE(markup.markupData()->live());
        // Puts the preference back, since it is not part of the tool made for this test.
        prefs().setCreateLiveDims(true);
    });
}

TEST_F(MarkupToolTest, RemovesWhatIsNotFinished) {
    currentDimensionStyle().setFormat(DimensionStyle::Format::numbers);
    tool->fails = true;
    draw(120);
    // The line of the fixture is the one path left.
    EXPECT_EQ(paths(), 1);
    inMessage([&] { EXPECT_EQ(data().dimNumericNext(), 1) << "no markup, no number"; });

    tool->fails = false;
    tool->numbers = 3;
    draw(120);
    tool->numbers = 1;
    draw(150);
    // The counter starts at 1 and goes to 4 with the first markup and to 5 with the second.
    inMessage([&] { EXPECT_EQ(data().dimNumericNext(), 5) << "three numbers, then one"; });
    currentDimensionStyle().setFormat(DimensionStyle::Format::measurement);
}

TEST_F(MarkupToolTest, DrawsLabelsInTheirOwnStyle) {
    inMessage([&] { tool = plugin::BaseTool::make<TestMarkupTool>(&labelKind); });
    currentLabelStyle().setFormat(LabelStyle::Format::letters);
    draw(120);
    inMessage([&] {
        const MarkupArt markup(tool->newest);
        EXPECT_EQ(markup.markupData()->labelStyle()->format(), LabelStyle::Format::letters);
        // The letters of labels and dimensions are counted apart: one label moves its own counter
        // from 0 to 1 and leaves the other at 0.
        EXPECT_EQ(data().labelAlphaNext(), 1);
        EXPECT_EQ(data().dimAlphaNext(), 0);
    });
    currentLabelStyle().setFormat(LabelStyle::Format::numbers);
}

TEST_F(MarkupToolTest, WarnsOfPathsThatRunTheWrongWay) {
    inMessage([&] {
        plugin::draw::line({300, 100}, {300, 200}, nullptr);
        const auto isBad = [](bool useX, const ArtboardPoint& from, const ArtboardPoint& to) {
            return DrawRequest{.clicks = {from, to}}.badArtDirection(useX);
        };
        // The clicked line is vertical, so it runs the wrong way when x is measured and the right
        // way otherwise. Without art under the clicks there is no warning.
        EXPECT_TRUE(isBad(true, {300, 100}, {300, 200}));
        EXPECT_FALSE(isBad(true, {500, 500}, {500, 600})) << "nothing there";
        EXPECT_FALSE(isBad(false, {300, 100}, {300, 200}));
    });
}

TEST_F(MarkupToolTest, ReadsRecordedClicksWhileRedrawing) {
    draw(120);
    inMessage([&] {
        data().reloadMarkupSourceArtMaps();
        MarkupArt& markup = *data().allMarkupArt()->at(1);
        // The line that is measured lies elsewhere now; the markup's own line is in front.
        data().allSourceArt()->at(1)->offset(0, 300, true);
        // The recorded click was at (120, 100). The measured line has since moved by 300, so the
        // hit has to be found at (120, 400) on that line.
        EXPECT_TRUE(MarkupReplay(markup, {{120, 120}, {}}).draw(false));
        EXPECT_TRUE(tool->hit->art()->sameAs(data().allSourceArt()->at(1).get()));
        EXPECT_EQ(tool->hit->hitType(), plugin::HitData::SegmentHit);
        EXPECT_TRUE(tool->hit->point().closeTo({120, 400}, 0.01));
        // The cursor at (120, 120) lies on the markup's earlier line, which runs from (120, 100)
        // to (120, 150). A hit here would mean that the redrawn markup snaps to itself.
        EXPECT_FALSE(tool->cursorHit->hit()) << "the old markup attracts nothing";
        data().cleanupMarkupSourceArtMaps();
    });
}

}  // namespace kel::dv
