/*
 * Checks that artboards and the grid keep what is set on them and fail quietly once their artboard
 * or document is gone. Settings written through one wrapper are read back through another or
 * through a separate getter. The grid part also makes the host withhold answers, to see that
 * changing one setting does not disturb the other.
 */
#include "framework/art/documents/Artboard.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Grid.h"
#include "framework/art/documents/Illustrator.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

struct ArtboardTest : HostTest {
    static CurrentDocument& document() { return *Illustrator::instance()->currentDocument(); }
};

IN_HOST(ArtboardTest, KeepsWhatIsSet) {
    const auto second = document().insertArtboard(1);
    ASSERT_TRUE(second);
    second->setName("Grundriß");
    second->setBounds(ArtboardRect::XYWidthHeight(700, 10, 300, 200));
    second->setRulerOrigin({12, 34});

    // A second wrapper for the same index, so the values must come from the document and not from
    // the object that set them.
    const auto read = document().artboardAtIndex(1);
    EXPECT_EQ(read->name(), "Grundriß");
    EXPECT_EQ(read->bounds().right(), 1000);
    EXPECT_EQ(read->rulerOrigin(), ArtboardPoint(12, 34));
    EXPECT_EQ(document().artboardAtIndex(0)->bounds().size.width, 612);

    document().setCurrentArtboard(read.get());
    EXPECT_TRUE(second->active() && document().currentArtboard()->sameAs(second.get()));
    // With two artboards the indices 0 and 1 can be read. Inserting at 3 would leave a gap, and
    // each refused call returns null.
    EXPECT_FALSE(document().insertArtboard(3) || document().artboardAtIndex(2) || document().artboardAtIndex(-1));

    EXPECT_TRUE(second->dispose());
    EXPECT_EQ(document().artboardCount(), 1);
    EXPECT_FALSE(second->dispose() || second->active());
    EXPECT_EQ(second->bounds().size.width, 0);
    EXPECT_EQ(read->name(), "") << "no such artboard any more";
    EXPECT_FALSE(document().artboardAtIndex(0)->dispose()) << "the last one stays";
}

IN_HOST(ArtboardTest, GridChangesOneSettingAtATime) {
    Grid grid = document().grid();
    EXPECT_EQ(grid.setSpacing(72.1, 5), error::none);
    EXPECT_EQ(grid.setStyle(1), error::none);
    EXPECT_EQ(grid.setDarkColor(Color::red()), error::none);
    // The host keeps a float, so the value must be compared with 72.1f; the double 72.1 would
    // differ.
    EXPECT_EQ(grid.spacing().spacing, 72.1f);
    EXPECT_EQ(grid.spacing().subdivisions, 5);
    EXPECT_NE(grid.setSpacing(0, 5), error::none);
    EXPECT_TRUE(grid.behindArt() && grid.style() == 1 && grid.darkColor().r == 1 && grid.darkColor().g == 0);

    // Snapping and visibility must be set independently: each setter has to carry the current
    // value of the other along.
    grid.setSnaps(true);
    EXPECT_TRUE(grid.snaps() && !grid.visible());
    grid.show();
    EXPECT_TRUE(grid.snaps() && grid.visible());
    grid.setSnaps(false);
    EXPECT_TRUE(!grid.snaps() && grid.visible());

    for (const auto* question : {"shown", "snaps"}) {
        grid.setVisible(true);
        grid.setSnaps(true);
        host.fail("AI Grid Suite", question, {.times = 1});
        // Changes the setting whose partner cannot be read. Going on with a guess could overwrite
        // the partner, so the call must leave both as they were.
        question == std::string("shown") ? grid.setSnaps(false) : grid.hide();
        // Takes back what may be left of the failure, so that the checks below get real answers.
        host.fail("AI Grid Suite", question, {.times = 0});
        EXPECT_TRUE(grid.snaps() && grid.visible()) << "the host did not tell " << question;
    }

    // Without a document the grid's getters give zero or false, show() does nothing, and
    // setStyle() reports an error.
    document().close();
    grid.show();
    EXPECT_FALSE(grid.visible() || grid.snaps());
    EXPECT_EQ(grid.spacing().subdivisions, 0);
    EXPECT_EQ(grid.darkColor().r, 0);
    EXPECT_NE(grid.setStyle(0), error::none);
}

}  // namespace kel::plugin
