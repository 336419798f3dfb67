/*
 * Runs menu commands by name on a small document and checks the outcome through the left edges of
 * the items, listed from front to back. Each item is drawn at its own x, so the list shows at once
 * which items exist, where they lie and how they are stacked. Commands work on the selection and
 * on the current layer, so the order of the calls in a test matters.
 */
#include "platform/host/shell/commands/Commands.h"
#include "tests/platform/shell/ShellTest.h"

namespace {

using namespace platform::host;
using testing::ElementsAre;

struct CommandsTest : ShellTest {
    CommandsTest() { host.newDocument(); }

    Art& top() { return host.document()->currentLayer().group(); }
    /// Left edges of the items, front first.
    std::vector<double> edges(const Art& container) {
        std::vector<double> edges;
        for (const Art* art = container.firstChild(); art; art = art->next()) edges.push_back(art->extent(false)->left);
        return edges;
    }
    std::vector<double> edges() { return edges(top()); }
    // Later art lies in front, so the places come back from edges() in reverse: {300, 200, 100} is
    // listed as 100, 200, 300.
    void drawAndSelect(std::initializer_list<double> places) {
        host.edit([&] {
            std::vector<Art*> drawn;
            for (const double x : places) drawn.push_back(&draw(x, 0));
            selectOnly(*host.document(), drawn);
        });
    }
};

TEST_F(CommandsTest, PastesWhereTheUserExpects) {
    // This item stays out of the selection and lies behind it. It tells pasting behind the
    // selection, which leaves 500 last, from pasting behind everything.
    host.edit([&] { draw(500, 0); });
    drawAndSelect({200, 100});
    host.command("copy");
    struct Case {
        const char* command;
        std::vector<double> edges;
    };
    for (const Case& paste :
         {Case{"paste", {110, 210, 100, 200, 500}}, Case{"paste in place", {100, 200, 100, 200, 500}},
          Case{"paste in front", {100, 200, 100, 200, 500}}, Case{"paste in back", {100, 200, 100, 200, 500}}}) {
        host.command(paste.command);
        EXPECT_EQ(edges(), paste.edges) << paste.command;
        EXPECT_EQ(selectedItems(*host.document()).size(), 2u);
        // Taking each paste back lets the next case start from the same three items.
        host.command("undo");
        EXPECT_EQ(edges().size(), 3u);
    }
    host.command("duplicate by dragging", {.tx = 5});
    // Each copy lies directly in front of the item it came from. The copies are then the
    // selection, so the cut removes 105 and 205.
    EXPECT_THAT(edges(), ElementsAre(105, 100, 205, 200, 500));
    host.command("cut");
    EXPECT_THAT(edges(), ElementsAre(100, 200, 500));
}

TEST_F(CommandsTest, GroupsAndArranges) {
    drawAndSelect({300, 200, 100});
    host.command("group");
    ASSERT_EQ(edges().size(), 1u);
    EXPECT_THAT(edges(*top().firstChild()), ElementsAre(100, 200, 300));
    host.command("isolate");
    EXPECT_TRUE(host.document()->isolated());
    host.command("leave isolation");
    host.command("ungroup");
    EXPECT_THAT(edges(), ElementsAre(100, 200, 300));

    // Selects 200 and 300. They keep their order when brought to the front and stay selected, so
    // sending them to the back restores the first order.
    host.edit([&] { selectOnly(*host.document(), {top().firstChild()->next(), top().lastChild()}); });
    host.command("bring to front");
    EXPECT_THAT(edges(), ElementsAre(200, 300, 100));
    host.command("send to back");
    EXPECT_THAT(edges(), ElementsAre(100, 200, 300));
}

TEST_F(CommandsTest, LocksHidesAndReleases) {
    drawAndSelect({300, 200, 100});
    host.command("lock");
    host.command("select all");
    EXPECT_TRUE(selectedItems(*host.document()).empty());
    host.command("unlock all");
    // Unlocking also selects the items, which the hide command then works on.
    EXPECT_EQ(selectedItems(*host.document()).size(), 3u);
    host.command("hide");
    EXPECT_TRUE(top().firstChild()->flags().hidden);
    host.command("show all");
    // Nothing is selected anew here: the delete finds all three because showing them leaves them
    // selected.
    host.command("delete");
    EXPECT_TRUE(edges().empty());
    host.command("undo");
    EXPECT_EQ(edges().size(), 3u);
    host.command("redo");
    EXPECT_TRUE(edges().empty());
}

TEST_F(CommandsTest, SaysWhenACommandIsImpossible) {
    EXPECT_THROW(host.command("fly"), HostFault);
    // The name is known, but there is nothing to isolate in the blank document.
    EXPECT_THROW(host.command("isolate"), HostFault);
    drawAndSelect({100});
    host.command("copy");
    host.edit([&] { host.document()->currentLayer().setEditable(false); });
    EXPECT_THROW(host.command("paste"), HostFault);
    // The new layer becomes the current one and can be edited. top() follows it, so the list holds
    // just the pasted item, at 100 + 10.
    host.command("new layer");
    EXPECT_NO_THROW(host.command("paste"));
    EXPECT_THAT(edges(), ElementsAre(110));
}

}  // namespace
