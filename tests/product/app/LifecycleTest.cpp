/*
 * Starts and quits the real plug-in in hosts with different settings, and checks what the user is
 * shown, whether the product runs and what is left after quitting. The entry function is a
 * template on the version the plug-in is built for. Unlike the tests that share a host fixture,
 * these create their own host, since start and quit are what they test. Leaks are read after quit,
 * when the plug-in should have given everything back.
 */
#include "framework/plugin/PluginEntry.h"
#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "product/markup/DocumentData.h"
#include "product/settings/presets/Preset.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace kel::dv {

using platform::host::Host;
using platform::host::HostSettings;

// The host takes a plain function pointer, which cannot carry a version along, so each build gets
// its own instance of the template.
template <int version>
Error pluginMain(const char* caller, const char* selector, void* message) {
    return plugin::enter<Plugin>({.majorVersion = version}, caller, selector, message);
}

struct LifecycleTest : testing::TestWithParam<int> {
    static PluginMainFunction entry(int build) {
        constexpr PluginMainFunction entries[] = {pluginMain<15>, pluginMain<16>, pluginMain<17>, pluginMain<18>};
        // Build 15 is at index 0 and build 18 at index 3; other numbers would read outside the
        // array. The range given to the suite excludes its end, 19.
        return entries[build - 15];
    }
};

TEST_P(LifecycleTest, RunsInItsOwnHostOnly) {
    const int build = GetParam();
    // Goes one version beyond the builds at both ends, so each build meets one matching host and
    // five others, which show one message each.
    for (int version = 14; version <= 19; ++version) {
        HostSettings settings;
        settings.build = build;
        settings.version = {version, 0, 0};
        Host host(settings);
        host.start(entry(build));
        EXPECT_EQ(host.shown().size(), version == build ? 0 : 1) << build << " in " << version;
        EXPECT_NO_THROW(host.quit());
        EXPECT_THAT(host.leaks, testing::IsEmpty());
    }
}
INSTANTIATE_TEST_SUITE_P(AllBuilds, LifecycleTest, testing::Range(15, 19));

TEST(Lifecycle, RefusesOtherFolders) {
    HostSettings settings;
    settings.build = 18;
    settings.toolsFolder = false;
    Host host(settings);
    host.start(pluginMain<18>, testing::TempDir() + "Elsewhere/Draftovo18");
    EXPECT_EQ(host.shown().size(), 1);
    host.quit();
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

/// A host whose preferences folder has a plain file where the product wants that folder.
HostSettings withFileInPlaceOf(const std::string& folder) {
    HostSettings settings;
    settings.build = 18;
    // Named after the running test, so tests do not meet in one folder.
    settings.preferencesFolder = testing::TempDir() + testing::UnitTest::GetInstance()->current_test_info()->name();
    // Clears what an earlier run left, which could otherwise hold a folder where the file must go.
    std::filesystem::remove_all(settings.preferencesFolder);
    const std::filesystem::path file = settings.preferencesFolder + "/Tallowick/" + folder;
    // Only the parents become folders. For "Draftovo 9/Presets" the product's own folder exists
    // and just the presets are blocked; for "Draftovo 9" the whole folder is.
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file) << "in the way";
    return settings;
}

TEST(Lifecycle, StaysOutOfTheWayWithoutPreferences) {
    Host host(withFileInPlaceOf("Draftovo 9"));
    host.start(pluginMain<18>);
    ASSERT_EQ(host.shown().size(), 1);
    // Leaves out the first letter, so the word matches with a capital or a small one.
    EXPECT_THAT(host.shown().front().texts.front(), testing::HasSubstr("references"));
    EXPECT_FALSE(Plugin::instance()->running());
    EXPECT_THAT(host.menu(), testing::IsEmpty());
    // A new document and 31 seconds of host time give the idle plug-in occasions to act; it must
    // still create no document data.
    host.newDocument();
    host.wait(31);
    EXPECT_FALSE(DocumentData::known());
    host.quit();
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

TEST(Lifecycle, RunsWithoutItsPresetsFolder) {
    Host host(withFileInPlaceOf("Draftovo 9/Presets"));
    host.start(pluginMain<18>);
    EXPECT_THAT(host.shown(), testing::IsEmpty());
    EXPECT_TRUE(Plugin::instance()->running());
    EXPECT_THAT(Plugin::instance()->customPresets(), testing::IsEmpty());
    host.newDocument();
    EXPECT_NO_THROW(host.chooseTool("Dov Rectangle"));
    host.quit();
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

TEST(Lifecycle, KeepsNothingOfDocumentsThatCloseWithTheHost) {
    HostSettings settings;
    settings.build = 18;
    Host host(settings);
    host.start(pluginMain<18>);
    host.newDocument();
    EXPECT_TRUE(DocumentData::known());
    // The document is still open here, so quitting has to release its data without a separate
    // close.
    host.quit();
    EXPECT_FALSE(DocumentData::known());
}

}  // namespace kel::dv
