/*
 * Replays requests through drawWithTool and checks what comes back: whether something was drawn,
 * whether an alert appears, and what is left of the user's own clicks, keys and selection. The
 * replays run within inMessage, whereas the user's gestures go through the host outside it, and
 * the tool that make() returns is already chosen for them.
 */
#include "product/tools/base/Replay.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

using draw::drawWithTool;

struct ReplayTest : ToolTest {
    static std::vector<Click> clicksAt(std::initializer_list<ArtboardPoint> points) {
        return {points.begin(), points.end()};
    }
};

TEST_F(ReplayTest, DrawsOnlyWholeGestures) {
    TestTool *two = make("Two", 2), *any = make("Any", ToolTraits::anyNumber);
    inMessage([&] {
        EXPECT_TRUE(drawWithTool(*two, {.clicks = clicksAt({{10, 10}, {20, 10}}), .cursor = {30, 10}}));
        EXPECT_FALSE(drawWithTool(*two, {.clicks = clicksAt({{10, 10}})}));
        EXPECT_FALSE(drawWithTool(*two, {}));
        EXPECT_TRUE(drawWithTool(*any, {.clicks = clicksAt({{10, 10}, {20, 10}, {30, 10}})}));
        EXPECT_FALSE(drawWithTool(*any, {.clicks = clicksAt({{10, 10}, {10, 10}, {30, 10}})}));
    });
    // Two of the five requests succeed and add one path each; the others must leave none behind.
    EXPECT_EQ(paths(), 2);
}

TEST_F(ReplayTest, RefusesWithoutAlertAndWithoutTrace) {
    TestTool* tool = make("One", 1);
    // The tool still adds its line before it returns this outcome, so the zero paths at the end
    // show that a refusal takes the line back.
    tool->outcome = {Outcome::refused, "No"};
    inMessage([&] { EXPECT_FALSE(drawWithTool(*tool, {.clicks = clicksAt({{10, 10}})})); });
    EXPECT_TRUE(host.shown().empty());
    dragFromTo(100, 100, 150, 100);
    EXPECT_EQ(host.shown().size(), 1) << "the user's own gesture is told";
    EXPECT_EQ(paths(), 0);
}

TEST_F(ReplayTest, LeavesTheUsersGestureAndSelectionAlone) {
    TestTool* tool = make("Two", 2);
    host.click(100, 100, modifier::shift);
    inMessage([&] {
        plugin::draw::line({0, 0}, {10, 0}, nullptr)->select();
        const DrawRequest request{.clicks = clicksAt({{10, 10}, {20, 10}}), .keys = {.option = true}};
        drawWithTool(*tool, request);
        EXPECT_TRUE(tool->last.keys.option && !tool->last.keys.shift);
        EXPECT_EQ(selectedPaths().size(), 2);
        drawWithTool(*tool, {.clicks = request.clicks, .selects = false});
        EXPECT_EQ(selectedPaths().size(), 2);
    });
    // The shift-click at (100, 100) was the first of the two that the tool needs. This drag
    // completes that gesture, so its first click must still be there after two replays.
    dragFromTo(200, 100, 200, 150);
    EXPECT_EQ(tool->last.clicks.front().down, ArtboardPoint(100, 100));
}

}  // namespace kel::dv
