#include "framework/art/Draw.h"
#include "product/app/Plugin.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "product/tools/base/MarkupTool.h"
#include "product/tools/base/Redrawing.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

using testing::ElementsAre;

namespace {

/// Draws a line into a markup of one click that measures the art under it, after one that measures nothing.
class TestMarkupTool : public MarkupTool {
public:
    TestMarkupTool() : MarkupTool({kNoTool, kNoTool, "VertDimTool", 0, 0, 0}) {}

    void drawFinal() override {
        const auto hit = mouseDownHitData(0, HitData::allButGuides, hitTolerance);
        MarkupArt* markup = beginMarkup(type);
        if (!markup) return;
        plugin::draw::line(mouseDownLocs().front(), cursorLoc(), markup);
        if (fails) return;
        addClick(HitData(false, HitData::NoHit, cursorLoc(), nullptr, -1, -1, 0));
        addClick(*hit);
        endMarkup();
    }

    using MarkupTool::_checkSetBadArtDirection;
    using MarkupTool::kind_;
    using MarkupTool::numberingStep_;

    MarkupData::Type type = MarkupData::AngleDim;
    bool fails = false;
};

}  // namespace

struct MarkupToolTest : ToolTest {
    MarkupToolTest() {
        inMessage([&] {
            tool = plugin::BaseTool::make<TestMarkupTool>();
            plugin::draw::line({100, 100}, {200, 100}, nullptr);
        });
    }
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
        EXPECT_EQ(markup.sourceArtData()[0]->sourceArtIDNum(), -1);
        EXPECT_EQ(markup.sourceArtData()[1]->sourceArtIDNum(), 1);
        EXPECT_EQ(markup.sourceArtData()[1]->index(), 1);
        EXPECT_EQ(markup.artHandle(), MarkupTool::newestMarkupArtHandle());
        data().cleanupMarkupSourceArtMaps();

        prefs().setCreateLiveDims(false);
    });
    draw(150);
    inMessage([&] {
        const MarkupArt markup(MarkupTool::newestMarkupArtHandle());
        EXPECT_EQ(markup.markupData()->idNum(), 3);
        EXPECT_FALSE(markup.markupData()->live());
        prefs().setCreateLiveDims(true);
    });
}

TEST_F(MarkupToolTest, RemovesWhatIsNotFinished) {
    currentDimensionStyle().setFormat(DimensionStyle::Format::numbers);
    tool->fails = true;
    draw(120);
    EXPECT_EQ(paths(), 1);
    inMessage([&] { EXPECT_EQ(data().dimNumericNext(), 1) << "no markup, no number"; });

    tool->fails = false;
    tool->numberingStep_ = 3;
    draw(120);
    draw(150);
    inMessage([&] { EXPECT_EQ(data().dimNumericNext(), 5) << "three numbers, then one"; });
    currentDimensionStyle().setFormat(DimensionStyle::Format::measurement);
}

TEST_F(MarkupToolTest, DrawsLabelsInTheirOwnStyle) {
    tool->kind_ = MarkupFamily::label;
    tool->type = MarkupData::Label;
    currentLabelStyle().setFormat(LabelStyle::Format::letters);
    draw(120);
    inMessage([&] {
        const MarkupArt markup(MarkupTool::newestMarkupArtHandle());
        EXPECT_EQ(markup.markupData()->labelStyle()->format(), LabelStyle::Format::letters);
        EXPECT_EQ(data().labelAlphaNext(), 1);
        EXPECT_EQ(data().dimAlphaNext(), 0);
    });
    currentLabelStyle().setFormat(LabelStyle::Format::numbers);
}

TEST_F(MarkupToolTest, WarnsOfPathsThatRunTheWrongWay) {
    inMessage([&] {
        plugin::draw::line({300, 100}, {300, 200}, nullptr);
        EXPECT_TRUE(tool->_checkSetBadArtDirection(true, {{300, 100}, {300, 200}}));
        EXPECT_TRUE(tool->showBadArtDirectionAnnotation());
        EXPECT_FALSE(tool->_checkSetBadArtDirection(true, {{500, 500}, {500, 600}})) << "nothing there";
        EXPECT_TRUE(tool->showBadArtDirectionAnnotation()) << "and nothing learnt";
        EXPECT_FALSE(tool->_checkSetBadArtDirection(false, {{300, 100}, {300, 200}}));
        EXPECT_FALSE(tool->showBadArtDirectionAnnotation());
    });
}

TEST_F(MarkupToolTest, ReadsRecordedClicksWhileRedrawing) {
    draw(120);
    inMessage([&] {
        data().reloadMarkupSourceArtMaps();
        MarkupArt& markup = *data().allMarkupArt()->at(1);
        // The line that is measured lies elsewhere now; the markup's own line is in front.
        data().allSourceArt()->at(1)->offset(0, 300, true);
        tool->mouseDownLocs() = {{120, 100}, {120, 100}};
        tool->setCursorLoc({120, 120});
        const auto request = plugin::HitData::allButGuides;
        EXPECT_TRUE(tool->mouseDownHitData(1, request, 2)->art()->parent()->sameAs(&markup));
        {
            const Redrawing redrawing(markup);
            EXPECT_FALSE(tool->mouseDownHitData(0, request, 2)->hit()) << "a click beside all art";
            const auto hit = tool->mouseDownHitData(1, request, 2);
            EXPECT_TRUE(hit->art()->sameAs(data().allSourceArt()->at(1).get()));
            EXPECT_EQ(hit->hitType(), plugin::HitData::SegmentHit);
            EXPECT_FALSE(tool->cursorHitData(request, 2)->hit()) << "the old markup attracts nothing";
            redrawing.running()->markupData().setMarkupType(MarkupData::BezCurveTangent);
            redrawing.click(0)->setFromHitData(hit.get());
            EXPECT_FALSE(redrawing.click(2));
        }
        EXPECT_FALSE(Redrawing::running());
        EXPECT_TRUE(tool->cursorHitData(request, 2)->hit());
        tool->resetCursorLocs();
        data().cleanupMarkupSourceArtMaps();
    });
}

}  // namespace kel::dv
