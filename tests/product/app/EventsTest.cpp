/*
 * Checks how the product reacts to what the host reports: drawing with a dimension tool, layer and
 * document changes, notifications and shutdown. The fixture drives the host from outside with
 * clicks, menus and waiting, and reaches into the product's objects through inMessage. Several
 * tests act between a click and the next wait, because work put off by the click is done during
 * that wait.
 */
#include "framework/persistence/Preferences.h"
#include "framework/text/TextArt.h"
#include "product/app/DocumentEvents.h"
#include "product/app/Plugin.h"
#include "product/events/Events.h"
#include "product/markup/DocumentData.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/units/Scale.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

struct EventsTest : ToolTest {
    static constexpr auto dimensionTool = "Horizontal Dimension - by Line";

    void drawDimension() {
        inMessage([] { plugin::draw::line({100, 100}, {244, 100}, nullptr); });
        host.chooseTool(dimensionTool);
        dragFromTo(170, 100, 170, 160);
    }
    static std::string currentLayer() { return document().currentLayer()->name(); }
};

TEST_F(EventsTest, LetsTheUserTypeCustomTexts) {
    DimensionStyle* style = Plugin::instance()->Radodedavuruz()->settings()->style();
    const auto focus = [&] {
        drawDimension();
        host.wait(0.1);
        bool focused = false;
        inMessage([&] {
            focused = document().hasTextFocus();
            // The style of selected markup would take the place of the one set below.
            document().deselectAllArt();
        });
        return focused;
    };
    // The text gets the focus only when the style has the custom format and also asks for
    // selection; the steps add one condition at a time.
    EXPECT_FALSE(focus());
    style->setFormat(DimensionStyle::Format::custom);
    style->setCustomText("Height");
    EXPECT_FALSE(focus()) << "the style does not ask for it";
    style->setSelectCustomText(true);
    EXPECT_TRUE(focus());
    // Undoes the format and the flag, which live in the panel's settings and not in this fixture.
    style->setFormat(DimensionStyle::Format::measurement);
    style->setSelectCustomText(false);
}

TEST_F(EventsTest, RestoresOnlyLayersThatStillExist) {
    inMessage([] {
        document().currentLayer()->setName("Plan");
        const auto other = document().insertLayer(kPlaceAboveAll, nullptr);
        other->setName("Notes");
        document().setCurrentLayer(other.get());
    });
    host.chooseTool(dimensionTool);
    // Queued before the click, because the dialog that the click opens needs its answer at once.
    host.answer(std::string("OK"));
    host.click(300, 300);
    inMessage([] {
        // Makes "Plan" current before the other layer is disposed of, so a late return to "Notes"
        // would have to go to a layer that is gone.
        document().setCurrentLayer(document().layerByTitle("Plan").get());
        document().layerByTitle("Notes")->dispose();
    });
    host.wait(0.1);
    inMessage([] { EXPECT_EQ(currentLayer(), "Plan"); });

    // The layer belongs to a document that is no longer in front.
    host.answer(std::string("OK"));
    host.click(300, 300);
    // The new document comes to the front before the wait, so the layer remembered at the click
    // must not be applied to it.
    host.newDocument();
    inMessage([] { document().currentLayer()->setName("Other plan"); });
    host.wait(0.1);
    inMessage([] { EXPECT_EQ(currentLayer(), "Other plan"); });
}

TEST_F(EventsTest, PassesOverOneNotificationWithinTheSecond) {
    Plugin& product = *Plugin::instance();
    int looks = 0;
    // Destroyed before looks, to which the handler holds a reference.
    Subscriptions subscriptions;
    events::selectionChanged.subscribe(subscriptions, [&] { ++looks; });
    // Starts again from zero, so each result counts the reactions to a single notification.
    const auto looksAfterNews = [&] {
        looks = 0;
        host.notify("AI Art Selection Changed Notifier");
        return looks;
    };
    product.setIgnoreNextArtChangeNotifier(true);
    EXPECT_TRUE(product.ignoreNextArtChangeNotifier());
    EXPECT_EQ(looksAfterNews(), 0);
    EXPECT_EQ(looksAfterNews(), 1);

    product.setIgnoreNextArtChangeNotifier(true);
    // The request to ignore lapses after one second: the next notification is heard, and the flag
    // reads false.
    host.wait(1);
    EXPECT_EQ(looksAfterNews(), 1) << "this change is the user's";
    EXPECT_FALSE(product.ignoreNextArtChangeNotifier());
}

TEST_F(EventsTest, WarnsOfDocumentsFromLaterVersions) {
    const std::string file = testing::TempDir() + "later-version.svg";
    // Marks the document with a later version than the product's 9.0.2. Compared as text, "10.1.0"
    // would sort before "9.0.2", so the parts must be compared as numbers.
    inMessage([] { DocumentData::instance()->setVersionString("10.1.0"); });
    host.save(*host.document(), file);
    host.close(*host.document());
    // Counted after closing, so that the one extra message can only come from opening the file.
    const std::size_t before = host.shown().size();
    host.open(file);
    ASSERT_EQ(host.shown().size(), before + 1);
    EXPECT_THAT(host.shown().back().texts.front(),
                testing::AllOf(testing::HasSubstr("10.1.0"), testing::HasSubstr("9.0.2")));
    inMessage([] { EXPECT_EQ(DocumentData::instance()->versionString(), "9.0.2"); });
}

TEST_F(EventsTest, ReadsAnOpenedDocumentAnew) {
    inMessage([] {
        LayerData& layer = *DocumentData::instance()->currentLayerData();
        // A scale of 1:50 gives the factor 1 / 50 = 0.02.
        layer.setScale(Scale::FromString("1:50", true).get());
        EXPECT_NEAR(layer.scaler(), 0.02, 1e-9);
    });
    // Only the notification is sent and the same document stays in front; the factor must still go
    // back from 0.02 to 1.
    host.notify("AI Document Opened Notifier");
    inMessage([] { EXPECT_EQ(DocumentData::instance()->currentLayerData()->scaler(), 1); });
}

TEST_F(EventsTest, SurvivesWhatComesWhileTheHostCloses) {
    drawDimension();
    // Shuts the product down while the host keeps running, so what follows reaches a plug-in that
    // has already let go of its panels.
    inMessage([] { Plugin::instance()->preShutdown(); });
    for (const char* type :
         {"AI Art Selection Changed Notifier", "AI Document Changed Notifier", "AI Current Layer Notifier",
          "AI Layer Options Notifier", "AI Tool Suspended by Cmd Key Notifier", "AI Tool Resumed by Cmd Key Notifier"})
        EXPECT_NO_THROW(host.notify(type)) << type;
    // The dimension tool is still chosen from drawDimension(), so this drag is meant for the
    // closed-down product.
    dragFromTo(170, 100, 170, 200);
    int toggles = 0;
    for (const auto& item : host.menu()) {
        if (item.text.find("Show ") == std::string::npos && item.text.find("Hide ") == std::string::npos) continue;
        host.chooseMenu(item.text);
        ++toggles;
    }
    EXPECT_EQ(toggles, 12) << "one item for each panel that is gone, and one for all";
    // Compares the number of saves across 31 seconds of host time, so a save still made by a timer
    // would show.
    const auto saves = Plugin::instance()->preferences()->saveCount();
    host.wait(31);
    EXPECT_EQ(Plugin::instance()->preferences()->saveCount(), saves) << "the last save has been made";
    host.close(*host.document());
}

}  // namespace kel::dv
