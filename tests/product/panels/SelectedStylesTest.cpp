/*
 * Checks how the current styles and the style panels follow the selected markup. The tests draw
 * markup with the product's tools, change the selection inside messages to the host and wait
 * before they read the result. Styles are changed by hand in between, so that a value tells
 * whether it came from the user or from the markup.
 */
#include "product/app/Plugin.h"
#include "product/events/Events.h"
#include "product/markup/DocumentData.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/settings/CurrentStyles.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

struct SelectedStylesTest : ToolTest {};

TEST_F(SelectedStylesTest, ReachNewMarkupOnlyIfTheUserLikes) {
    const Plugin& product = *Plugin::instance();
    DimensionStyle& style = *product.Radodedavuruz()->settings()->style();
    inMessage([] { plugin::draw::line({100, 100}, {244, 100}, nullptr); });
    host.chooseTool("Horizontal Dimension - by Line");
    dragFromTo(170, 100, 170, 160);
    host.wait(2);
    // The freshly drawn dimension is selected. It has a dimension style and units but nothing for
    // the labels panel.
    EXPECT_TRUE(product.Radodedavuruz()->styledArtSelected());
    EXPECT_TRUE(product.Dovunits()->styledArtSelected());
    EXPECT_FALSE(product.Dovlabels()->styledArtSelected());

    // The drawn dimension has a gap of 4.5, so 20 marks the user's own style from here on.
    style.setWitnessGap(20);
    style.setCustomText("Height");
    product.envPrefs()->setAIStylePanelUpdating(false);
    host.notify("AI Art Selection Changed Notifier");
    EXPECT_EQ(style.witnessGap(), 20);
    host.chooseTool("Dimension Redo");
    dragFromTo(170, 160, 170, 200);
    host.wait(2);
    EXPECT_EQ(style.witnessGap(), 20) << "a redraw gives the user's style back";
    product.envPrefs()->setAIStylePanelUpdating(true);
    host.notify("AI Art Selection Changed Notifier");
    EXPECT_EQ(style.witnessGap(), 20) << "nothing else has been selected";
    // Selecting the same art again counts as a new selection only after an empty one, hence two
    // messages with a wait between them. The list outlives the first message and is emptied within
    // the second.
    plugin::ArtList selected;
    inMessage([&] {
        selected = document().selectedArt();
        document().deselectAllArt();
    });
    host.wait(2);
    inMessage([&] {
        for (const auto& art : selected) art->select();
        selected.clear();
    });
    host.wait(2);
    EXPECT_EQ(style.witnessGap(), 4.5);
    EXPECT_EQ(style.customText(), "Height") << "each markup has its own";

    inMessage([] { document().deselectAllArt(); });
    host.wait(2);
    EXPECT_FALSE(product.Radodedavuruz()->styledArtSelected());
    EXPECT_FALSE(product.Dovunits()->styledArtSelected());
}

// New markup takes over the units of the selected one, which announces outdated panels. Whoever hears of that may read
// the markup anew, and then its old record is gone.
TEST_F(SelectedStylesTest, AreShownAfterTheirMarkupWasReadAnew) {
    const Plugin& product = *Plugin::instance();
    inMessage([&] {
        plugin::draw::line({100, 100}, {244, 100}, nullptr);
        product.Dovunits()->show();
    });
    for (const char* tool : {"Horizontal Dimension - by Line", "Label"}) {
        host.chooseTool(tool);
        dragFromTo(170, 100, 170, 160);
        host.wait(2);
    }
    inMessage([] { document().deselectAllArt(); });
    host.wait(2);
    const PrecisionType before = currentDimensionStyle().units()->precision();
    // Moves the current precision away from that of the markup, so that the selection below has
    // something to take over.
    inMessage([&] {
        currentDimensionStyle().units()->setPrecision(PrecisionType::whole);
        product.Dovunits()->followPrimary();
    });

    int readings = 0;
    Subscriptions subscriptions;
    events::panelsOutdated.subscribe(subscriptions, [&] {
        LinkedArt& linked = DocumentData::instance()->linkedArt();
        // Drops the records and has them read anew while the host's string reads fail. The call
        // with .times = 0 ends the failures, so that they do not reach the code that runs after
        // this handler. Art without markup adds nothing to the count.
        linked.forget();
        host.fail("AI Dictionary Suite", "getUnicodeString", {});
        for (const auto& art : document().selectedArt()) readings += linked.markup(art->artHandle()) != nullptr;
        host.fail("AI Dictionary Suite", "getUnicodeString", {.times = 0});
    });
    host.command("select all");
    host.wait(2);
    EXPECT_EQ(readings, 2);
    EXPECT_EQ(currentDimensionStyle().units()->precision(), before);
}

}  // namespace kel::dv
