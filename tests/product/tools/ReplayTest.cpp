#include "framework/plugin/Alerts.h"
#include "product/tools/base/ModifierKeys.h"
#include "product/tools/base/Replay.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

using draw::drawWithTool;

struct ReplayTest : ToolTest {};

TEST_F(ReplayTest, EndsLikeTheLastClick) {
    TestTool* two = make("Two", 2);
    inMessage([&] {
        drawWithTool(two, {.downLocs = {{10, 10}, {20, 10}}, .upLocs = {{10, 10}, {30, 10}}});
        EXPECT_EQ(two->finals, 1);
        drawWithTool(two, {.downLocs = {{10, 10}, {20, 10}}, .upLocs = {{10, 10}}, .cursorLoc = {40, 10}});
        EXPECT_EQ(two->finals, 1);
        EXPECT_EQ(two->previews, 1);
        // Neither of these is a gesture.
        drawWithTool(two, {.downLocs = {{10, 10}, {20, 10}}});
        drawWithTool(two, {.downLocs = {{10, 10}}, .upLocs = {{10, 10}, {30, 10}}});
        drawWithTool(two, {});
        drawWithTool(nullptr, {.downLocs = {{10, 10}}, .upLocs = {{10, 10}}});
        EXPECT_EQ(two->finals + two->previews, 2);
        EXPECT_TRUE(two->mouseDownLocs().empty());
    });
    TestTool* any = make("Any", ClickDragTool::anyNumber);
    inMessage([&] {
        const draw::Clicks clicks{{10, 10}, {20, 10}, {30, 10}, {40, 10}};
        drawWithTool(any, {.downLocs = clicks, .upLocs = clicks});
        EXPECT_EQ(any->clicks, 4);
    });
}

TEST_F(ReplayTest, StopsAtARefusedClick) {
    TestTool* tool = make("Any", ClickDragTool::anyNumber);
    inMessage([&] {
        const draw::Clicks clicks{{10, 10}, {10, 10}, {30, 10}, {40, 10}};
        drawWithTool(tool, {.downLocs = clicks, .upLocs = clicks});
    });
    EXPECT_EQ(tool->finals, 0);
    EXPECT_TRUE(host.shown().empty());
    inMessage([&] { EXPECT_TRUE(plugin::setAlertsState(true)); });
}

TEST_F(ReplayTest, LeavesTheToolAsItWas) {
    TestTool* tool = make("One", 1);
    inMessage([&] {
        tool->setPreventArtSelection(true);
        const auto kept = plugin::draw::line({0, 0}, {10, 0}, nullptr);
        kept->select();
        tool->meanwhile = [&] {
            EXPECT_FALSE(tool->deselectArtOnClick());
            EXPECT_FALSE(tool->preventArtSelection());
            EXPECT_FALSE(tool->updatesCursor());
        };
        drawWithTool(tool, {.downLocs = {{10, 10}}, .upLocs = {{30, 10}}});
        EXPECT_EQ(selectedPaths().size(), 2);
        EXPECT_TRUE(tool->deselectArtOnClick());
        EXPECT_TRUE(tool->preventArtSelection());
        EXPECT_TRUE(tool->updatesCursor());
    });
}

TEST_F(ReplayTest, ForcesModifierKeys) {
    TestTool* tool = make("Keys", 1);
    std::vector<std::pair<bool, bool>> seen;
    const auto look = [&] { seen.emplace_back(tool->shiftKeyDown(), tool->optionKeyDown()); };
    tool->meanwhile = [&] {
        look();
        const ModifierKeysScope outer({{ModifierKey::shift, false}, {ModifierKey::option, true}});
        look();
        {
            const ModifierKeysScope inner({{ModifierKey::option, false}});
            look();
        }
        look();
    };
    host.press(10, 10, modifier::shift);
    host.release(modifier::shift);
    EXPECT_THAT(seen, testing::ElementsAre(std::pair(true, false), std::pair(false, true), std::pair(false, false),
                                           std::pair(false, true)));
    inMessage([&] { EXPECT_TRUE(tool->shiftKeyDown()) << "as the user held it"; });

    // These messages come without an event.
    host.diameter(1);
    inMessage([&] {
        {
            const ModifierKeysScope scope({{ModifierKey::command, true}});
            EXPECT_TRUE(tool->commandKeyDown());
        }
        EXPECT_FALSE(tool->commandKeyDown());
    });
}

}  // namespace kel::dv
