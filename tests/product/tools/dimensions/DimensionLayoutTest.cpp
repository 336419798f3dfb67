/*
 * Checks by plain geometry, without a host, how a dimension line is divided around its text. The
 * fixture's around() builds the text's box from its centre and passes it on with the line and the
 * current style, so a test changes the style first and then asks for a layout. The results are the
 * pieces of the line, the tails that lead to a text outside it, the side on which the terminators
 * stand and, if the text has to move, its new middle.
 */
#include "product/tools/dimensions/linear/DimensionLayout.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using testing::ElementsAre;
using testing::IsEmpty;
using Direction = DimensionStyle::TerminatorDirection;
using Placement = DimensionStyle::TextPlacement;

// Compares start with start and end with end, so a piece that runs the other way does not match.
MATCHER_P2(Runs, from, to, "") { return arg.start.closeTo(from, 0.01) && arg.end.closeTo(to, 0.01); }

/// Texts are 40 wide and 10 high; lines leave 16 free around them.
struct DimensionLayoutTest : testing::Test {
    DimensionLayout around(const ArtboardPoint& text, const Line& line, bool alwaysInside = false) const {
        return DimensionLayout::around(ArtboardRect::XYWidthHeight(text.x - 20, text.y - 5, 40, 10),
                                       TextStand::on(line, style), line, draw::DimLineExtension::both, alwaysInside,
                                       style);
    }

    DimensionStyle style{"8.0.0", false};
};

TEST_F(DimensionLayoutTest, PutsTerminatorsWhereThereIsRoom) {
    // The text takes 40 and the room on both sides 32, together 72, so a line of exactly 72 is
    // still too short and one of 73 is enough.
    EXPECT_FALSE(around({36, 0}, {{0, 0}, {72, 0}}).terminatorsInside) << "no longer than text and room";
    EXPECT_TRUE(around({36, 0}, {{0, 0}, {73, 0}}).terminatorsInside);
    // A fixed direction overrules the measuring: a line of 200 gets its terminators outside, and
    // one of only 10 gets them inside.
    style.setTerminatorDirection(Direction::outside);
    EXPECT_FALSE(around({100, 0}, {{0, 0}, {200, 0}}).terminatorsInside);
    style.setTerminatorDirection(Direction::inside);
    EXPECT_TRUE(around({36, 0}, {{0, 0}, {10, 0}}).terminatorsInside);
}

TEST_F(DimensionLayoutTest, InterruptsTheLineForTheText) {
    const Line level{{0, 0}, {200, 0}}, upright{{0, 0}, {0, 200}};
    // The text covers 80 to 120, and with 16 free on each side the gap runs from 64 to 136. The
    // outer ends reach 16 beyond the line, and the piece at the line's end comes first.
    EXPECT_THAT(around({100, 0}, level).pieces, ElementsAre(Runs(ArtboardPoint(136, 0), ArtboardPoint(216, 0)),
                                                            Runs(ArtboardPoint(-16, 0), ArtboardPoint(64, 0))));
    EXPECT_THAT(around({0, 100}, upright).pieces, ElementsAre(Runs(ArtboardPoint(0, 136), ArtboardPoint(0, 216)),
                                                              Runs(ArtboardPoint(0, -16), ArtboardPoint(0, 64))))
        << "the text is turned";
    style.setHPlacement(Placement::horizontalAbove);
    EXPECT_THAT(around({100, 0}, level).pieces, ElementsAre(Runs(ArtboardPoint(-16, 0), ArtboardPoint(216, 0))));

    // A turned text that covers all of its line leaves nothing of it.
    style.setLineExtension(0);
    // Text and room cover -6 to 66, more than the line from 0 to 60.
    EXPECT_THAT(around({0, 30}, {{0, 0}, {0, 60}}, true).pieces, IsEmpty());
}

TEST_F(DimensionLayoutTest, LeadsToTextsBeyondTheLine) {
    const Line line{{0, 0}, {200, 0}};
    DimensionLayout layout = around({300, 0}, line);
    // The text begins at 280, so the tail stops 16 before it, at 264. With the text above the
    // line, the tail runs on to the text's far edge at 320.
    EXPECT_THAT(layout.tails, ElementsAre(Runs(line.end, ArtboardPoint(264, 0))));
    EXPECT_THAT(layout.pieces, ElementsAre(Runs(ArtboardPoint(-16, 0), line.end))) << "no extension on that side";
    style.setHPlacement(Placement::horizontalAbove);
    EXPECT_THAT(around({300, 0}, line).tails, ElementsAre(Runs(line.end, ArtboardPoint(320, 0)))) << "below the text";
}

TEST_F(DimensionLayoutTest, MovesTextsThatDoNotSlideOutOfShortLines) {
    EXPECT_FALSE(around({15, 0}, {{0, 0}, {30, 0}}).textMiddle);
    style.setTextSlide(false);
    for (const Line& line : {Line{{0, 0}, {30, 0}}, Line{{0, 0}, {0, 30}}}) {
        const auto beyond = [&](double distance) { return line.start.move(distance, line.direction()); };
        const DimensionLayout layout = around(line.middle(), line);
        ASSERT_TRUE(layout.textMiddle);
        // The tail ends 18 beyond the line, at 48. From there 16 of free room and half of the
        // text's 40 lead to its middle at 84.
        EXPECT_TRUE(layout.textMiddle->closeTo(beyond(30 + 18 + 36), 0.01));
        EXPECT_THAT(layout.tails, ElementsAre(Runs(line.end, beyond(48)), Runs(line.start, beyond(-18))));
    }
}

}  // namespace kel::dv
