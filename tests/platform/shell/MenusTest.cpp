/*
 * Adds menu items as a plug-in would and chooses them as a user would, then compares the messages
 * sent. An item is found by its text, with " > " between the levels of a submenu. Setting up
 * happens through the menu suite inside asPlugin(), and takeMessages() then clears the record so
 * that the checks see the choice alone.
 */
#include "tests/platform/shell/ShellTest.h"

namespace {

using namespace platform::host;
using testing::ElementsAre;
using testing::IsEmpty;

struct MenusTest : ShellTest {
    // The name serves as the shown text as well. A failed addition is reported with that name, and
    // the group must exist beforehand.
    AIMenuItemHandle add(const char* name, const char* group, std::int32_t options = 0) {
        AIMenuItemHandle item = nullptr;
        asPlugin([&] {
            const ai::UnicodeString text{std::string_view(name)};
            EXPECT_EQ(suite<AIMenuSuite>().addItem(self(), name, group, &text, options, &item), error::none) << name;
        });
        return item;
    }
};

TEST_F(MenusTest, UpdatesAMenuBeforeAnItemIsChosen) {
    const AIMenuItemHandle parent = add("Panels", "Tool Palettes", kMenuItemWantsUpdate);
    AIMenuGroup submenu = nullptr;
    asPlugin([&] { EXPECT_EQ(suite<AIMenuSuite>().addSubmenu("Panels Menu", 0, parent, &submenu), error::none); });
    const AIMenuItemHandle styles = add("Styles", "Panels Menu", kMenuItemWantsUpdate);
    add("Elsewhere", "Select", kMenuItemWantsUpdate);
    takeMessages();

    // The check mark is set during the update, so finding it in the menu later proves that the
    // update reached the right item.
    on["AI Update"] = [&](SPMessageData& block) {
        const auto& message = reinterpret_cast<const AIMenuMessage&>(block);
        if (message.menuItem == styles) suite<AIMenuSuite>().checkItem(styles, true);
    };
    host.chooseMenu("Panels > Styles");
    // All three items ask for updates, but "Elsewhere" lies in a menu that this path does not
    // open, so two updates come before the choice.
    EXPECT_THAT(takeMessages(), ElementsAre("AI Update", "AI Update", "AI Go"));
    const std::vector<MenuEntry> menu = host.menu();
    ASSERT_EQ(menu.size(), 3u);
    const auto entry = std::ranges::find(menu, "Panels > Styles", &MenuEntry::text);
    ASSERT_NE(entry, menu.end());
    EXPECT_TRUE(entry->checked);
}

TEST_F(MenusTest, SendsNothingForWhatCannotBeChosen) {
    const AIMenuItemHandle item = add("Item", "About");
    add("-", "About", kMenuItemIsSeparator);
    asPlugin([&] { suite<AIMenuSuite>().disableItem(item); });
    takeMessages();
    // Choosing a disabled item or a separator is allowed and does nothing, unlike choosing a
    // removed item, which throws at the end of this test.
    host.chooseMenu("Item");
    host.chooseMenu("-");
    EXPECT_THAT(takeMessages(), IsEmpty());
    asPlugin([&] {
        const auto& menus = suite<AIMenuSuite>();
        AIMenuItemHandle other = nullptr;
        const ai::UnicodeString text;
        EXPECT_EQ(menus.addItem(self(), "Item", "About", &text, 0, &other), error::nameInUse);
        EXPECT_EQ(menus.addItem(self(), "Other", "Nowhere", &text, 0, &other), error::notFound);
        EXPECT_EQ(menus.removeItem(item), error::none);
        // A handle whose item has been removed is told apart from one that the host did not give
        // out, such as null.
        EXPECT_EQ(menus.enableItem(item), error::objectGone);
        EXPECT_EQ(menus.enableItem(nullptr), error::foreignHandle);
    });
    EXPECT_THROW(host.chooseMenu("Item"), HostFault);
}

}  // namespace
