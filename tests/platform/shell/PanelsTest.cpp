/*
 * Checks panels and their flyout menus: which changes reach the callbacks, what a panel keeps over
 * a restart, and how menu items are addressed. The fixture creates its panel in the "Startup"
 * handler, so each restart of the host builds it again. Both callbacks write to one shared list of
 * events, which tests compare after acting inside a message.
 */
#include "platform/host/windows/ControlWindow.h"
#include "tests/platform/shell/ShellTest.h"

namespace {

using namespace platform::host;
using testing::ElementsAre;
using testing::IsEmpty;

// Global because the callbacks capture nothing and could not reach a member of the fixture.
std::vector<std::string> events;

struct PanelsTest : ShellTest {
    AIPanelRef panel = nullptr;

    PanelsTest() {
        // The list outlives a single test, so events of the one before must go.
        events.clear();
        on["Startup"] = [this](SPMessageData&) { create(); };
        // The base class has already started the host, too early for the handler above. The second
        // start runs it.
        host.restart();
    }

    void create() {
        const auto& panels = suite<AIPanelSuite>();
        const ai::UnicodeString identifier(u"styles"), title(u"Styles");
        ASSERT_EQ(panels.create(self(), &identifier, &title, 1, {200, 100}, true, nullptr, this, &panel), error::none);
        panels.onVisibilityChanged(panel,
                                   [](AIPanelRef, AIBoolean shown) { events.push_back(shown ? "shown" : "hidden"); });
        panels.onSizeChanged(panel, [](AIPanelRef) { events.push_back("size"); });
    }
};

TEST_F(PanelsTest, TellsOfRealChangesAlone) {
    asPlugin([&] {
        const auto& panels = suite<AIPanelSuite>();
        // The panel is hidden and 200 by 100 at this point, so this call and the first resize
        // change nothing and are not told.
        panels.show(panel, false);
        panels.show(panel, true);
        panels.resize(panel, {200, 100});
        panels.resize(panel, {50, 50});
        panels.setMaximumSize(panel, {300, 100});
    });
    EXPECT_THAT(events, ElementsAre("shown", "size"));
    // The drag asks for far more than the maximum, so the width ends at 300.
    host.panels().find("Styles")->window->dragTo({1000, 1000});
    AISize size;
    void* owner = nullptr;
    asPlugin([&] {
        suite<AIPanelSuite>().size(panel, &size);
        suite<AIPanelSuite>().userData(panel, &owner);
        // Drops the events so far, so that "hidden" can only come from destroying the visible
        // panel.
        events.clear();
        EXPECT_EQ(suite<AIPanelSuite>().destroy(panel), error::none);
        EXPECT_EQ(suite<AIPanelSuite>().destroy(panel), error::objectGone);
    });
    EXPECT_EQ(size.width, 300);
    EXPECT_EQ(size.height, 50) << "with equal limits the height cannot be dragged";
    EXPECT_EQ(owner, this);
    EXPECT_THAT(events, ElementsAre("hidden"));
}

TEST_F(PanelsTest, ComesBackAsItWasInTheNextRun) {
    EXPECT_THAT(events, IsEmpty());
    asPlugin([&] { suite<AIPanelSuite>().show(panel, true); });
    events.clear();
    // "Startup" creates the panel anew, and the host shows it without a call to show.
    host.restart();
    EXPECT_THAT(events, ElementsAre("shown"));
}

TEST_F(PanelsTest, KeepsFlyoutItemsByNumber) {
    asPlugin([&] {
        const auto& menus = suite<AIPanelFlyoutMenuSuite>();
        const ai::UnicodeString text(u"Item");
        AIPanelFlyoutMenuRef menu = nullptr;
        std::int32_t mark = 5;
        ASSERT_EQ(menus.create(&menu), error::none);
        EXPECT_EQ(menus.appendItem(menu, 1, &text), error::none);
        EXPECT_EQ(menus.appendSeparator(menu, 2), error::none);
        EXPECT_EQ(menus.setMark(menu, 2, 1), error::wrongKind);
        EXPECT_EQ(menus.setMark(menu, 3, 1), error::notFound);
        EXPECT_EQ(menus.setMark(menu, 1, 1), error::none);
        EXPECT_EQ(menus.mark(menu, 1, &mark), error::none);
        EXPECT_EQ(mark, 1);
        EXPECT_EQ(suite<AIPanelSuite>().setFlyoutMenu(panel, menu), error::none);
        // The panel still holds the menu here. Destroying it also takes it off the panel.
        EXPECT_EQ(menus.destroy(menu), error::none);
    });
    EXPECT_FALSE(host.panels().find("Styles")->flyout);
}

}  // namespace
