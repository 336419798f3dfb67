/*
 * Plays mouse and key messages to the "Probe Line" tool through the test host and checks what ends
 * up in the document. The fixture chooses the tool first, so each test starts with it current.
 * Results are read along two paths: `lines()` goes through the document's path art, while
 * `reverts()` counts calls to the undo suite, so tests compare it with a count taken beforehand.
 */
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/BaseTool.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

struct ToolTest : HostTest {
    ToolTest() { host.chooseTool("Probe Line"); }

    /// Ends of all paths in the document, topmost first.
    std::vector<std::pair<ArtboardPoint, ArtboardPoint>> lines() {
        std::vector<std::pair<ArtboardPoint, ArtboardPoint>> lines;
        inMessage([&] {
            for (const auto& art : Illustrator::instance()->currentDocument()->artOfType(kPathArt)) {
                // Reads segments 0 and 1 only, so the second point is the far end just for paths
                // of two segments, which is what the tool draws here.
                AIPathSegment ends[2];
                EXPECT_EQ(host::path()->segments(art->artHandle(), 0, 2, ends), error::none);
                lines.emplace_back(ends[0].p, ends[1].p);
            }
        });
        return lines;
    }
    std::int64_t reverts() { return host.calls("AI Undo Suite", "revert"); }
    static BaseTool* tool() { return BasePlugin::instance()->currentTool(); }
};

using Line = std::pair<ArtboardPoint, ArtboardPoint>;

TEST_F(ToolTest, DrawsByPressDragsAndRelease) {
    const std::int64_t before = reverts();
    host.press(100, 100);
    host.drag(120, 100);
    // The first drag has nothing to take back. The two later drags and the release add one revert
    // each: 0, 1, 2, 3.
    EXPECT_EQ(reverts() - before, 0);
    host.drag(140, 110);
    EXPECT_EQ(reverts() - before, 1);
    EXPECT_THAT(lines(), testing::ElementsAre(Line{{100, 100}, {140, 110}}));
    host.drag(200, 150);
    host.release();
    EXPECT_EQ(reverts() - before, 3);
    EXPECT_THAT(lines(), testing::ElementsAre(Line{{100, 100}, {200, 150}}));

    // A single undo removes the line, although three drags and a release went into it.
    host.command("undo");
    EXPECT_THAT(lines(), testing::IsEmpty());
    host.command("redo");
    EXPECT_EQ(lines().size(), 1);
}

TEST_F(ToolTest, DrawsWhereTheMouseIsWhenTheHostCannotSnap) {
    // Leaves an earlier position behind, which must not become the start of the line.
    host.track(10, 10);
    host.fail("AI Document View Suite", "nthView", {});
    host.press(100, 100);
    host.drag(200, 150);
    host.release();
    EXPECT_THAT(lines(), testing::ElementsAre(Line{{100, 100}, {200, 150}}));
}

TEST_F(ToolTest, AClickRevertsOnceAndDrawsNothing) {
    const std::int64_t before = reverts();
    host.click(10, 10);
    EXPECT_EQ(reverts() - before, 1);
    EXPECT_THAT(lines(), testing::IsEmpty());
}

TEST_F(ToolTest, RefusesLockedAndHiddenLayers) {
    const auto with = [&](const std::function<void(Layer&)>& change, int refused) {
        inMessage([&] {
            Layer& layer = *Illustrator::instance()->currentDocument()->currentLayer();
            change(layer);
            EXPECT_EQ(tool()->mouseDown(), refused);
            EXPECT_EQ(tool()->mouseDrag(), refused);
            EXPECT_EQ(tool()->mouseUp(), refused);
            EXPECT_EQ(tool()->trackCursor(), refused);
            // A refused press must not be recorded either.
            EXPECT_TRUE(tool()->mouseDownLocs().empty());
            // Puts the layer back for the next case, whichever of the two was changed.
            layer.setVisible(true);
            layer.setLocked(false);
        });
    };
    with([](Layer& layer) { layer.setLocked(true); }, BaseTool::layerLocked);
    with([](Layer& layer) { layer.hide(); }, BaseTool::layerHidden);
    // Without a document the answer is the same as for a locked layer.
    host.close(*host.document());
    inMessage([] { EXPECT_EQ(tool()->mouseDown(), BaseTool::layerLocked); });
}

TEST_F(ToolTest, KnowsTheKeysOfTheLastMessage) {
    host.track(10, 10, modifier::shift | modifier::command);
    EXPECT_TRUE(tool()->shiftKeyDown() && tool()->commandKeyDown());
    EXPECT_FALSE(tool()->optionKeyDown() || tool()->controlKeyDown());
    host.diameter(1);
    EXPECT_FALSE(tool()->shiftKeyDown()) << "comes without an event";
    EXPECT_EQ(host.shown().back().texts.front(), "Wider");
}

TEST_F(ToolTest, ForgetsItsClicksWhenAnotherToolIsChosen) {
    // Kept because `tool()` gives null once "Selection" is chosen.
    BaseTool* line = tool();
    inMessage([&] { line->mouseDown(); });
    host.chooseTool("Selection");
    EXPECT_FALSE(tool());
    EXPECT_TRUE(line->mouseDownLocs().empty());
}

TEST_F(ToolTest, ANotificationInMidDragDisturbsNothing) {
    host.during("AI Mouse Drag", 1, [&] { host.notify("AI Preference Changed Notifier"); });
    host.press(0, 0);
    host.drag(50, 50);
    // The line ends at the release, (60, 50), not at the last drag, (50, 50).
    host.release(60, 50);
    EXPECT_EQ(host.shown().back().texts.front(), "Preferences changed");
    EXPECT_THAT(lines(), testing::ElementsAre(Line{{0, 0}, {60, 50}}));
}

}  // namespace kel::plugin
