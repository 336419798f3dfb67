/*
 * Runs the plugin inside a simulated host and checks its lock count, its resource cache, its menu
 * items and a start at which the lock is refused. Tests declared with IN_HOST call the plugin
 * directly; those with TEST_F do so through inMessage.
 */
#include "framework/plugin/BasePlugin.h"
#include "framework/ui/MenuItem.h"
#include "tests/support/HostTest.h"

#include <filesystem>
#include <fstream>

namespace kel::plugin {

struct BasePluginTest : HostTest {
    static BasePlugin* plugin() { return BasePlugin::instance(); }
};

IN_HOST(BasePluginTest, CountsItsLocks) {
    const std::int64_t asked = host.calls("SP Access Suite", "acquirePlugin");
    // Locks and unlocks balance, so the count never falls to zero and the suite is not asked
    // again.
    EXPECT_TRUE(plugin()->lock() && plugin()->lock());
    EXPECT_TRUE(plugin()->unlock() && plugin()->unlock());
    EXPECT_EQ(host.calls("SP Access Suite", "acquirePlugin"), asked) << "the start-up holds one";
}

IN_HOST(BasePluginTest, ReadsResourcesOnce) {
    const std::string folder = plugin()->pluginFilePath() + "/PNGI";
    std::filesystem::create_directories(folder);
    const std::string bytes(150000, 'x');
    std::ofstream(folder + "/16000.png") << bytes;

    // One failed read gives an empty result that must not be remembered: the same request succeeds
    // right after it.
    host.fail("AI Data Filter Suite", "read", {.times = 1});
    EXPECT_TRUE(plugin()->resourceData(pictureResource, std::int16_t{16000}).empty());
    const auto data = plugin()->resourceData(pictureResource, std::int16_t{16000});
    EXPECT_EQ(std::string(data.begin(), data.end()), bytes);
    // The same address shows that the bytes are kept and not read anew. A missing file and the id
    // 0 give empty data.
    EXPECT_EQ(plugin()->resourceData(pictureResource, std::int16_t{16000}).data(), data.data());
    EXPECT_TRUE(plugin()->resourceData(pictureResource, std::int16_t{16001}).empty());
    EXPECT_TRUE(plugin()->resourceData(pictureResource, std::int16_t{0}).empty());
}

TEST_F(BasePluginTest, RunsItsMenuItems) {
    host.chooseMenu("Probe Item");
    EXPECT_EQ(host.shown().back().texts.front(), "Chosen");

    MenuItem* item = nullptr;
    inMessage([&] { item = MenuItem::make("Select", "KELOther", "Other", nullptr); });
    inMessage([&] {
        item->setChecked(true);
        EXPECT_TRUE(item->checked() && item->enabled());
        // The object outlives its removal: a second removal is refused, and the getters give empty
        // answers.
        EXPECT_TRUE(item->remove());
        EXPECT_FALSE(item->remove());
        EXPECT_EQ(item->text(), "");
        EXPECT_FALSE(item->checked() || item->group());
    });
}

TEST_F(BasePluginTest, SurvivesARefusedLock) {
    // The plugin has to quit first, so that the refusal is in force when it starts again.
    host.quit();
    host.fail("SP Access Suite", "", {});
    host.restart();
    EXPECT_THAT(host.tools(), testing::SizeIs(2)) << "the host's own";
    EXPECT_NO_THROW(host.quit());
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

}  // namespace kel::plugin
