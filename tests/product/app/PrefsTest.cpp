/*
 * Runs the product in a simulated host against a temporary preferences folder and checks what its
 * settings and key map files hold from one run to the next. Each call of run builds a new host
 * over the same folder, so the files on disk are what links one run to another. Tests write files
 * between runs to play a former version, a user's edits or damage. The checks go into the lambda
 * given to run, because the plugin instance they ask for belongs to the span between start and
 * quit.
 */
#include "foundation/files/Files.h"
#include "foundation/json/JsonReader.h"
#include "framework/plugin/PluginEntry.h"
#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "product/settings/PrefsFiles.h"
#include "tests/support/Records.h"

#include <filesystem>

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <stdlib.h>

namespace kel::dv {

using platform::host::Host;
using platform::host::HostSettings;
using testing::HasSubstr;

// Handed to host.start as the plugin's entry. Its major version 18 agrees with the 18.0.0 that run
// sets for the host.
Error prefsTestMain(const char* caller, const char* selector, void* message) {
    return plugin::enter<Plugin>({.majorVersion = 18}, caller, selector, message);
}

/// A user's Preferences folder over several runs of the host.
struct PrefsTest : testing::Test {
    ~PrefsTest() override { std::filesystem::remove_all(folder); }

    /// Makes the files of a former run, then starts the host and looks at the product.
    void run(const std::function<void()>& look, std::int32_t locale = 3) {
        HostSettings settings;
        settings.version = {18, 0, 0};
        settings.locale = locale;
        settings.preferencesFolder = folder;
        Host host(settings);
        host.start(prefsTestMain);
        // Checked in each run, so starting with damaged or former files must not raise an alert
        // either.
        EXPECT_THAT(host.shown(), testing::IsEmpty());
        look();
        host.quit();
    }

    void write(const std::string& path, const std::string& text) {
        // The paths begin with a slash, so they are appended as text. Joining them with the path
        // operator / would drop the folder, since an absolute right side replaces the left one.
        std::filesystem::create_directories(std::filesystem::path(folder + path).parent_path());
        utils::setPlainFileContents(folder + path, text);
    }
    std::string read(const std::string& path) { return utils::getPlainFileContents(folder + path); }

    static PluginPrefs& prefs() { return *Plugin::instance()->envPrefs(); }
    static long long virtualKey(const std::string& option) {
        // The plugin keeps the number of an option's key under the option's name with this suffix.
        // A missing entry reads as 0 here.
        const auto key = Plugin::instance()->keyMapDict()->getNumberMember(option + "_VirtKeyVal");
        return key ? key->intValue() : 0;
    }

    /// Tests run side by side.
    static std::string makeFolder() {
        // mkdtemp overwrites the six X in place and returns a pointer into the pattern, so the
        // pattern must be writable and is copied into the result before it goes out of scope.
        std::string pattern = testing::TempDir() + "prefs-XXXXXX";
        return ::mkdtemp(pattern.data());
    }

    const std::string folder = makeFolder();
    const std::string prefsFile = "/Tallowick/Draftovo 9/Preferences", keyMapFile = "/Tallowick/Draftovo 9/KeyMap.txt";
};

TEST_F(PrefsTest, StartWithDefaults) {
    // Locale 8 instead of the default 3 shows that the stored Language follows the host: it
    // becomes LanguageJapanese.
    run(
        [&] {
            EXPECT_TRUE(Plugin::instance()->firstLaunch());
            // Read from disk while the plugin still runs, so the first run must have written its
            // file by then.
            const utils::Ref<json::Node> stored = json::parse(read(prefsFile))->member("Prefs");
            EXPECT_GE(stored->member("SaveCount")->intValue(), 1);
            EXPECT_EQ(
                listed(*stored->member("Environment"), false),
                "AIStylePanelUpdating true, AutoCheckUpdates true, AutoCheckUpdatesInterval AutoUpdateAtLaunch, "
                "AutoUpdateLastCheck18 0, AutoUpdateSkipVersion , CreateDimLayer true, CreateLiveDims true, "
                "Language LanguageJapanese, LastPluginVersionUsed 9.0.2, NumberFormat CommaDotNumberFormat, "
                "PixelsPerInch 72, PositiveYGoesUp true, PrimitiveToolsMakeGroups true, ShowClickArtworkAlert true, "
                "ShowDrawOnDimLayerAlert true, UseThousandsSeparator true");
        },
        8);
    run([] { EXPECT_FALSE(Plugin::instance()->firstLaunch()); });
}

TEST_F(PrefsTest, KeepWhatTheUserChose) {
    run([] {
        EXPECT_EQ(prefs().runtimeLanguage(), 3);
        // The choice is stored at once, but the running language stays 3 until the next start,
        // where it is 10.
        prefs().setLanguage(10);
        EXPECT_EQ(prefs().language(), 10);
        EXPECT_EQ(prefs().runtimeLanguage(), 3);
        prefs().setNumberFormat(PluginPrefs::dotComma);
        // 7 is not a known format and is ignored, so the next run still finds dotComma.
        prefs().setNumberFormat(PluginPrefs::NumberFormat{7});
        prefs().setAutoCheckUpdatesInterval(PluginPrefs::weekly);
    });
    run([] {
        EXPECT_EQ(prefs().runtimeLanguage(), 10);
        EXPECT_EQ(prefs().numberFormat(), PluginPrefs::dotComma);
        // Weekly in seconds: 7 × 86,400 = 604,800.
        EXPECT_EQ(prefs().autoUpdateCheckIntervalValue(), 604800);
        // Unlike an unknown number format, an unknown interval does not keep the former choice:
        // weekly gives way to the check at launch.
        prefs().setAutoCheckUpdatesInterval(PluginPrefs::AutoUpdateInterval{50});
        EXPECT_EQ(prefs().__autoCheckUpdatesEntryKey(), "AutoUpdateAtLaunch");
        prefs().__setLanguageEntryKey("Klingon");
        EXPECT_EQ(prefs().language(), 3);
    });
}

TEST_F(PrefsTest, TakeOverThoseOfTheFormerVersion) {
    // Only the usable part is taken over. 300 stays, 7 is no boolean and leaves the default true,
    // the version is replaced by the running one, and the unknown member is carried along.
    const std::string former = R"({"Prefs": {"SaveCount": 5, "Environment": {"PixelsPerInch": 300, "PositiveYGoesUp": 7,
        "LastPluginVersionUsed": "8.0.6"}, "Unknown": 1}})";
    write("/Tallowick/Draftovo 8/Preferences", former);
    run([&] {
        EXPECT_FALSE(Plugin::instance()->firstLaunch());
        EXPECT_EQ(prefs().pixelsPerInch(), 300);
        EXPECT_TRUE(prefs().positiveYGoesUp());
        EXPECT_EQ(prefs().lastPluginVersionUsed(), "9.0.2");
        EXPECT_THAT(read(prefsFile), HasSubstr("Unknown"));
    });
    // Emptying the former file shows that the second run takes its 300 from the version 9 file.
    write("/Tallowick/Draftovo 8/Preferences", "");
    run([] { EXPECT_EQ(prefs().pixelsPerInch(), 300); });
}

TEST_F(PrefsTest, KeepDamagedFilesAside) {
    // One text is cut JSON, the other is valid JSON but an array where an object is needed. Both
    // count as unreadable, and the defaults apply.
    write(prefsFile, "{\"Prefs\": {\"Env");
    write(keyMapFile, "[\"q\"]");
    run([&] {
        EXPECT_EQ(prefs().pixelsPerInch(), 72);
        EXPECT_EQ(virtualKey("MarkupFormatting"), 2160);
    });
    // The newline is not in the text given to write, so the expectation has to add it.
    EXPECT_EQ(read(prefsFile + " (unreadable)"), "{\"Prefs\": {\"Env\n");
    EXPECT_EQ(read(keyMapFile + " (unreadable)"), "[\"q\"]\n");
}

TEST_F(PrefsTest, GiveOptionsOfMarkupTheirKeys) {
    run([&] {
        EXPECT_EQ(listed(*json::parse(read(keyMapFile)), false),
                  "DimTextPlacement p, LabelLeaders l, LabelShapes s, MarkupFormatting f, MarkupTerminators t");
        EXPECT_EQ(virtualKey("LabelShapes"), 2290);
    });

    // One case for each entry: blanks and capitals are tolerated, a digit is a key, two letters
    // fall back to the default f (2160), a dash means no key (0), and a number given outright wins
    // over the default letter.
    write(keyMapFile, R"({"LabelShapes": " Q ", "DimTextPlacement": "7", "MarkupFormatting": "fx",
        "MarkupTerminators": "-", "LabelLeaders_VirtKeyVal": 2110, "Mine": true})");
    run([&] {
        EXPECT_EQ(virtualKey("LabelShapes"), 2270);
        EXPECT_EQ(virtualKey("DimTextPlacement"), 2080);
        EXPECT_EQ(virtualKey("MarkupFormatting"), 2160);
        EXPECT_EQ(virtualKey("MarkupTerminators"), 0);
        EXPECT_EQ(virtualKey("LabelLeaders"), 2110);
        // The user's text stays as typed, blanks included. Only the missing LabelLeaders letter is
        // added.
        EXPECT_EQ(listed(*json::parse(read(keyMapFile)), false),
                  "DimTextPlacement 7, LabelLeaders l, LabelLeaders_VirtKeyVal 2110, LabelShapes  Q , "
                  "MarkupFormatting fx, MarkupTerminators -, Mine true");
    });
}

}  // namespace kel::dv
