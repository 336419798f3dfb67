#include "framework/art/paths/PathArt.h"
#include "tests/product/tools/DraftingTest.h"

namespace kel::dv {

struct ChainDimensionTest : DraftingTest {};

TEST_F(ChainDimensionTest, TerminatedHasALineACircleAndArrowsThatPointAwayFromIt) {
    currentDimensionStyle().setChainJISTerminated(true);
    clickAndDrag("Horizontal Chain Datum Dimension", {{400, 100}, {328, 120}, {184, 100}, {300, 200}});
    inMessage([] {
        // From the front: the line, then a terminator and a witness line for each click, the last one first.
        const plugin::ArtList paths = document().artOfType(kPathArt);
        ASSERT_EQ(paths.size(), 7);
        EXPECT_TRUE(paths[0]->noStrokeBounds().equalWithinTol(ArtboardRect::XYWidthHeight(184, 200, 216, 0), 0.01));
        EXPECT_NEAR(paths[1]->noStrokeBounds().left(), 184, 0.01);
        EXPECT_NEAR(paths[3]->noStrokeBounds().left(), 328, 0.01);
        EXPECT_TRUE(paths[5]->noStrokeBounds().equalWithinTol(ArtboardRect::XYWidthHeight(395.5, 195.5, 9, 9), 0.01));
        EXPECT_FALSE(paths[5]->path()->style().fillPaint);
    });
}

}  // namespace kel::dv
