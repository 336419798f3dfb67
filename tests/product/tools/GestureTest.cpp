/*
 * Drives test tools with presses, drags and releases and checks how clicks are gathered into a
 * gesture. The tool counts its previews, final drawings and dialogs and keeps its last request,
 * which shows what each step led to. A finished, refused or failed gesture must leave no clicks
 * behind, so many tests follow it with a second one and count the clicks again. The later tests
 * also ask DrawRequest and the scale functions directly. Work on the document itself is wrapped in
 * inMessage().
 */
#include "framework/persistence/UID.h"
#include "product/markup/ClickScale.h"
#include "product/markup/DocumentData.h"
#include "product/units/Scale.h"
#include "tests/product/tools/TestTool.h"

#include <stdexcept>

namespace kel::dv {

struct GestureTest : ToolTest {};

TEST_F(GestureTest, OneClickPreviewsWhileItIsDragged) {
    TestTool* tool = make("One", 1);
    host.press(100, 100);
    // The distance is about 2.7, yet this is no drag, while 2 along one axis in the next step is.
    // The limit therefore applies to each axis and not to the distance.
    host.drag(101.9, 101.9);
    EXPECT_EQ(tool->previews, 0) << "jitter is no drag";
    host.drag(102, 100);
    host.drag(150, 100);
    EXPECT_EQ(tool->previews, 2);
    // Two previews but one path: each preview replaces the one before, and the final drawing below
    // replaces the last.
    EXPECT_EQ(paths(), 1);
    host.release();
    EXPECT_EQ(tool->finals, 1);
    EXPECT_EQ(paths(), 1);
    inMessage([&] {
        const auto line = std::move(selectedPaths().front());
        EXPECT_EQ(line->uid()->name(), "One");
        EXPECT_TRUE(tool->mouseDownLocs().empty());
        EXPECT_TRUE(tool->mouseUpLocs().empty());
    });
}

TEST_F(GestureTest, AsksForNumbersAfterAPlainClick) {
    TestTool* tool = make("Numbers", 1);
    tool->asks = true;
    host.click(100, 100);
    EXPECT_EQ(tool->dialogs, 1);
    EXPECT_EQ(tool->finals, 0);
    inMessage([&] {
        ASSERT_EQ(tool->mouseDownLocs().size(), 1) << "kept for the typed values";
        // Stands in for values typed into the dialog: the kept click is completed by a point 72 to
        // its right, which also ends the gesture.
        tool->drawFinal(tool->gesture().draggedTo({172, 100}));
        EXPECT_TRUE(tool->mouseDownLocs().empty());
    });
    dragFromTo(100, 100, 150, 100);
    EXPECT_EQ(tool->finals, 2);
    // A drag gives the measure itself, so no second dialog appears.
    EXPECT_EQ(tool->dialogs, 1);

    host.click(100, 100);
    dragFromTo(200, 200, 250, 200);
    EXPECT_EQ(tool->finals, 3) << "nothing was typed, and the click is forgotten";
    // A single click here means that the press of the drag was not added to the abandoned one.
    EXPECT_EQ(tool->last.clicks.size(), 1);
}

TEST_F(GestureTest, SeveralClicksPreviewAtTheLast) {
    TestTool* tool = make("Three", 3);
    // The first of three clicks may be dragged, but it counts as a plain click and draws nothing.
    dragFromTo(100, 100, 120, 120);
    host.click(200, 100);
    EXPECT_EQ(tool->previews + tool->finals, 0);
    host.press(200, 200);
    host.drag(220, 220);
    EXPECT_EQ(tool->previews, 1);
    host.release();
    EXPECT_EQ(tool->finals, 1);
    EXPECT_EQ(tool->last.clicks.size(), 3);
    host.click(300, 300);
    EXPECT_EQ(tool->finals, 1) << "a new gesture has begun";
}

TEST_F(GestureTest, AnyNumberEndsWithADrag) {
    TestTool* tool = make("Any", ToolTraits::anyNumber);
    for (const int x : {100, 150, 200}) host.click(x, 100);
    EXPECT_EQ(tool->finals, 0);
    dragFromTo(250, 100, 250, 150);
    EXPECT_EQ(tool->finals, 1);
    // Three plain clicks and the press that starts the drag make four. The next drag has no clicks
    // before it and ends with one.
    EXPECT_EQ(tool->last.clicks.size(), 4);
    dragFromTo(100, 100, 100, 150);
    EXPECT_EQ(tool->finals, 2);
    EXPECT_EQ(tool->last.clicks.size(), 1);
}

TEST_F(GestureTest, RefusesClicksOnTopOfTheFirst) {
    TestTool* tool = make("Many", ToolTraits::anyNumber);
    host.click(100, 100);
    host.click(100.0002, 100);
    // Repeats the second click exactly and is accepted, because a new click is compared with the
    // first one and not with the one before.
    host.click(100.0002, 100);
    EXPECT_TRUE(host.shown().empty()) << "only the first click counts";
    // Off by 0.00005 on both axes, this counts as the place of the first click, whereas 0.0002 did
    // not. It brings up one message and drops the clicks gathered so far.
    host.click(100.00005, 100.00005);
    ASSERT_EQ(host.shown().size(), 1);
    EXPECT_TRUE(tool->mouseDownLocs().empty());

    tool = make("Again", {.clicks = ToolTraits::anyNumber, .allowsCoincidentClicks = true});
    host.click(100, 100);
    dragFromTo(100, 100, 150, 100);
    // With coincident clicks allowed, the press on the same spot is the second click.
    EXPECT_EQ(tool->last.clicks.size(), 2);
}

TEST_F(GestureTest, ForgetsAPressThatWasNeverReleased) {
    TestTool* tool = make("Lost", 1);
    inMessage([&] {
        tool->setCursorLoc({100, 100});
        EXPECT_EQ(tool->mouseDown(), TestTool::handled);
        // Locking the layer between press and release makes the release fail, so the press stays
        // without an end. The drag below must start afresh with one click.
        document().currentLayer()->setLocked(true);
        EXPECT_EQ(tool->mouseUp(), TestTool::layerLocked);
        document().currentLayer()->setLocked(false);
    });
    dragFromTo(100, 100, 150, 100);
    EXPECT_EQ(tool->finals, 1);
    EXPECT_EQ(tool->last.clicks.size(), 1);
}

TEST_F(GestureTest, HitsNothingThatWasTakenBack) {
    TestTool* tool = make("Hits", 1);
    inMessage([&] { plugin::draw::line({300, 100}, {300, 200}, nullptr); });
    const auto hit = [](double x, double y) {
        return plugin::HitData(nullptr, {x, y}, plugin::HitData::anchorsAndSegments, 2, true).hit();
    };
    double drawnBefore = 0;
    tool->meanwhile = [&] {
        const double end = tool->cursorLoc().x;
        EXPECT_TRUE(hit(300, 150));
        EXPECT_TRUE(hit(end, 100)) << "just drawn";
        // The drags run backwards so that the earlier line reaches beyond the new one. At 250 the
        // line before ended at 290, and a hit there would mean that the removed preview is still
        // found. In the first step drawnBefore is 0 and the check is passed over.
        EXPECT_TRUE(drawnBefore <= end || !hit(drawnBefore, 100)) << "drawn at the step before";
        drawnBefore = end;
    };
    host.press(100, 100);
    for (const int x : {290, 250, 200, 150}) host.drag(x, 100);
    host.release();
    EXPECT_EQ(tool->previews, 4);
}

TEST_F(GestureTest, SurvivesAFailureInTheMiddle) {
    TestTool* tool = make("Failing", 1);
    const auto fail = [] { throw std::runtime_error("the text engine gives up"); };
    tool->meanwhile = fail;
    host.press(100, 100);
    // The failure comes while the preview is drawn. The gesture goes on all the same, since the
    // next drag shows measures again.
    host.drag(150, 100, 0, 3);
    EXPECT_EQ(paths(), 0) << "what was begun is taken back";
    tool->meanwhile = nullptr;
    host.drag(160, 100);
    EXPECT_FALSE(host.overlay.empty()) << "measures beside the cursor";
    tool->meanwhile = fail;
    // The final drawing fails too, and the measures must still disappear.
    host.release();
    EXPECT_TRUE(host.overlay.empty());
    tool->meanwhile = nullptr;
    dragFromTo(100, 200, 150, 200);
    EXPECT_EQ(tool->last.clicks.size(), 1);
    inMessage([&] { EXPECT_EQ(selectedPaths().size(), 1) << "the failed line is not selected"; });
}

TEST_F(GestureTest, GoesByTheOrderOfClicks) {
    using Direction = DrawRequest::ClickDirection;
    DrawRequest request;
    // Only the coordinate of the asked direction matters: the clicks at 20, 10 and 0 run one way
    // although the middle one is 9 higher. Going from 0 to 10 and back to 5 is a turn. Clicks that
    // do not move at all in that direction count as the same.
    const struct {
        std::vector<plugin::ArtboardPoint> clicks;
        Direction direction;
        bool same;
    } cases[] = {
        {{{0, 0}, {10, 0}, {5, 0}}, Direction::horizontal, false},
        {{{0, 0}, {10, 0}, {20, 0}}, Direction::horizontal, true},
        {{{20, 0}, {10, 9}, {0, 0}}, Direction::horizontal, true},
        {{{0, 0}, {10, 0}, {20, 0}}, Direction::vertical, true},
        {{{0, 0}, {0, 10}, {0, 5}}, Direction::vertical, false},
        {{{0, 0}, {10, 0}}, Direction::vertical, true},
        {{{0, 0}, {100, 100}, {200, 200}}, Direction::inclined, true},
        {{{0, 0}, {100, 100}, {50, 50}}, Direction::inclined, false},
    };
    for (const auto& [clicks, direction, same] : cases) {
        request.clicks.assign(clicks.begin(), clicks.end());
        EXPECT_EQ(request.clicksInSameDirection(direction), same) << &clicks - &cases[0].clicks;
    }
    // Goes around the circle in steps of 5 degrees from an uneven start, so that rounding has its
    // part in the coordinates. A third click at 200 goes on, one at 50 turns back.
    for (int degrees = 0; degrees < 360; degrees += 5) {
        const plugin::ArtboardPoint from(33.3, 77.7);
        const auto at = [&](double way) { return from.move(way, geo::Angle(degrees, geo::Angle::degrees)); };
        request.clicks = {from, at(100), at(200)};
        EXPECT_TRUE(request.clicksInSameDirection(Direction::inclined)) << degrees;
        request.clicks = {from, at(100), at(50)};
        EXPECT_FALSE(request.clicksInSameDirection(Direction::inclined)) << degrees;
    }
}

TEST_F(GestureTest, ComparesTheScalesOfClickedArt) {
    inMessage([&] {
        DocumentData& data = *DocumentData::instance();
        data.setScaleForAllLayers(Scale::FromString("1:50", true).get(), true);
        const auto art = plugin::draw::line({100, 100}, {200, 100}, nullptr);
        const auto other = document().insertLayer(kPlaceAboveAll, nullptr);
        const auto otherArt = plugin::draw::line({100, 300}, {200, 300}, other->group());
        // The layer was inserted just before, so the data are loaded again before its entry is
        // asked for.
        data.reloadLayerData();
        data.dataForLayer(other.get())->setScale(Scale::FromString("1:20", true).get());

        const AIArtHandle first = art->artHandle(), second = otherArt->artHandle();
        // A scale of 1:50 is 0.02, and 1:20 below is 0.05.
        EXPECT_NEAR(scaleOfClicks({first, first}), 0.02, 1e-9);
        EXPECT_NEAR(scaleOfClicks({nullptr, second}), 0.05, 1e-9) << "nothing has the scale of the other clicks";
        EXPECT_FALSE(layerOfScale({first, second}));

        // 1:100000 and 1:110000 are 0.00001 and about 0.0000091. They lie less than a millionth
        // apart, so a fixed tolerance of that size would take them for equal.
        data.setScaleForAllLayers(Scale::FromString("1:100000", true).get(), true);
        data.dataForLayer(other.get())->setScale(Scale::FromString("1:110000", true).get());
        EXPECT_FALSE(layerOfScale({first, second})) << "small scales differ by little";
    });
}

TEST_F(GestureTest, SpansBoxes) {
    TestTool* tool = make("Box", 1);
    const struct {
        bool centered;
        std::uint16_t keys;
        plugin::ArtboardRect box;
    } cases[] = {
        {false, 0, plugin::ArtboardRect::XYWidthHeight(100, 100, 30, -10)},
        {false, modifier::shift, plugin::ArtboardRect::XYWidthHeight(100, 100, 30, -30)},
        {true, modifier::shift, plugin::ArtboardRect::XYWidthHeight(70, 130, 60, -60)},
    };
    for (const auto& rect : cases) {
        plugin::ArtboardRect box;
        // Reads the box while the tool is drawing.
        tool->meanwhile = [&] { box = tool->last.draggedBox(rect.centered); };
        dragFromTo(100, 100, 130, 90, rect.keys);
        EXPECT_TRUE(box.equalWithinTol(rect.box, 0.01)) << box.left() << " " << box.top();
    }
}

}  // namespace kel::dv
