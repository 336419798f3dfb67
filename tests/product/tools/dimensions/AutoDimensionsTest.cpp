/*
 * Draws simple art, lets draw::autoDimensions measure the whole document or only the selection,
 * and compares the texts that result. An expected entry holds the text and then the x and y where
 * it stands, in points, with 72 points to the inch. The options are those of the user's settings,
 * so a test sets them before it calls dimension(). The last test calls the functions for single
 * horizontal and vertical spans directly.
 */
#include "product/settings/panels/ZorirorevoraSettings.h"
#include "product/tools/dimensions/AutoDimensions.h"
#include "product/tools/dimensions/linear/ByLineDimTool.h"
#include "tests/product/tools/DraftingTest.h"

namespace kel::dv {

struct AutoDimensionsTest : DraftingTest {
    // With bounds off each piece of art is measured by itself; the test that measures all art
    // together turns them on again.
    AutoDimensionsTest() { options.setAutoDimensionBounds(false); }

    static std::unique_ptr<Art> polygon(const std::vector<ArtboardPoint>& corners) {
        return plugin::draw::polygon(corners, nullptr);
    }
    static std::unique_ptr<Art> rectangle() { return polygon({{100, 100}, {388, 100}, {388, 244}, {100, 244}}); }

    Texts dimension(bool wholeDocument = true) {
        edit([&] { draw::autoDimensions(wholeDocument); });
        return texts(true);
    }

    ZorirorevoraSettings& options = *userSettings().shortcuts;
};

TEST_F(AutoDimensionsTest, GivesARectangleTwoOutsideWhateverKeyWasHeldLast) {
    edit(rectangle);
    host.chooseTool("Horizontal Dimension - by Line");
    host.track(10, 10, modifier::option);
    // The sides of 288 and 144 points are 4 and 2 inches. The first text stands halfway along the
    // top at x 244, 36 points above the edge at y 100; the second stands 36 points to the right of
    // the edge at x 388.
    EXPECT_EQ(dimension(), (Texts{"4.000\" 244 64", "2.000\" 424 172"}));
    // One undo has to remove both dimensions, so the whole run is a single step for the user.
    host.command("undo");
    EXPECT_EQ(texts(), Texts());
}

TEST_F(AutoDimensionsTest, GivesEachStraightSideOne) {
    // Sides of 288 and 216 points give a slanted one of 360, hence 4, 3 and 5 inches. The middle
    // of the slanted side is (244, 292), and 36 points at a right angle from it, towards the third
    // corner, lead to about (266, 321).
    edit([] { polygon({{100, 400}, {388, 400}, {388, 184}}); });
    // The base has its dimension towards the opposite corner, and the upright side away from it.
    EXPECT_EQ(dimension(), (Texts{"4.000\" 244 364", "3.000\" 424 292", "5.000\" 266 321"}));
    inMessage([] {
        EXPECT_TRUE(selectedPaths().empty());
        EXPECT_FALSE(document().currentLayer()->sameAs(DocumentData::instance()->dimLayer()));
    });
}

TEST_F(AutoDimensionsTest, GivesALineOnlyOneAndPassesOverWhatIsNotChosen) {
    edit([] {
        rectangle();
        plugin::draw::line({100, 500}, {244, 500}, nullptr)->select();
        plugin::draw::line({400, 400}, {400, 544}, nullptr)->select();
        plugin::draw::line({100, 600}, {244, 600}, nullptr)->setHidden(true);
    });
    options.setAutoDimensionVertical(false);
    EXPECT_EQ(dimension(false), Texts{"2.000\" 172 536"});
    inMessage([] { EXPECT_EQ(selectedPaths().size(), 2); });
    // Vertical dimensions are still off, so the three are the line's earlier one, its second one
    // and the horizontal one of the rectangle.
    EXPECT_EQ(dimension().size(), 3) << "the line once more, and the rectangle, but no piece of a dimension";
}

TEST_F(AutoDimensionsTest, DrawsNothingWhileTheCurrentLayerIsLockedOrHidden) {
    edit(rectangle);
    edit([] { document().currentLayer()->setEditable(false); });
    EXPECT_EQ(dimension(), Texts());
    edit([] {
        // The lock is lifted before the layer is hidden, so the next empty result comes from the
        // hiding alone.
        document().currentLayer()->setEditable(true);
        document().currentLayer()->setVisible(false);
    });
    EXPECT_EQ(dimension(), Texts());
    edit([] { document().currentLayer()->setVisible(true); });
    EXPECT_EQ(dimension().size(), 2);
}

TEST_F(AutoDimensionsTest, GivesACircleItsMeasureAndItsCentre) {
    edit([] { plugin::draw::ellipse({300, 300}, 144, 144, true, nullptr); });
    using Radial = ZorirorevoraSettings::AutoDimensionRadial;
    for (const auto& [radial, wanted] : {std::pair(Radial::diameter, Texts{"Ø 2.000\""}),
                                         {Radial::radius, Texts{"R 1.000\""}},
                                         {Radial::none, Texts()}}) {
        options.setAutoDimensionRadialStyle(radial);
        dimension();
        EXPECT_EQ(texts(), wanted);
        // The circle itself is one path, so at least two more must have been drawn, even where no
        // text is wanted.
        EXPECT_GT(paths(), 2) << "the centre mark";
        host.command("undo");
    }
}

TEST_F(AutoDimensionsTest, MeasuresAllArtTogetherBetweenItsOutermostPoints) {
    edit([] {
        plugin::draw::ellipse({172, 173}, 144, 144, true, nullptr);
        polygon({{300, 300}, {460, 333}, {350, 389}});
    });
    options.setAutoDimensionBounds(true);
    options.setAutoDimensionUnconstrained(false);
    options.setAutoDimensionRadialStyle(ZorirorevoraSettings::AutoDimensionRadial::none);
    // The circle covers x 100 to 244 and y 101 to 245, and the polygon reaches x 460 and y 389.
    // Together they are 360 by 288 points, or 5 by 4 inches.
    EXPECT_EQ(dimension(), (Texts{"5.000\" 280 65", "4.000\" 496 245"}));
}

TEST_F(AutoDimensionsTest, SpansTheSegmentsThatItIsGiven) {
    const auto span = [&](auto drawSpan, short from, short to, const ArtboardPoint& cursor, bool snapAndCenter) {
        MarkupData::Type type{};
        edit([&] {
            const auto path = polygon({{100, 100}, {172, 136}, {244, 244}, {64, 388}});
            const Art group(kGroupArt, kPlaceAboveAll, nullptr);
            // Starts with a type that neither function should leave, so the returned type shows
            // that they set their own.
            NewMarkup markup({.type = MarkupData::UnconstDim}, {}, group);
            SourceArtData click("8.0.0");
            drawSpan(*path, from, to, cursor, snapAndCenter, snapAndCenter, markup, click);
            type = markup.record().markupType();
        });
        return type;
    };
    // Segment 1 runs from corner 1 to corner 2 and segment 0 from corner 0 to corner 1, so
    // together they span x 100 to 244, which is 2 inches. The order of the two does not matter.
    EXPECT_EQ(span(draw::horizAutoDim, 1, 0, {160, 50}, false), MarkupData::HorizDim);
    EXPECT_EQ(span(draw::vertAutoDim, 1, 2, {285, 200}, true), MarkupData::VertDim);
    // Four corners have segments 0 to 3, so there is no segment 4 and no third text may appear.
    span(draw::horizAutoDim, 0, 4, {160, 20}, false);
    EXPECT_EQ(texts(true), (Texts{"2.000\" 160 50", "3.500\" 280 262"}));
}

}  // namespace kel::dv
