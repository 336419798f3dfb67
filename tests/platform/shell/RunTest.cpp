/*
 * Checks a run of the host from start to quit: the order of messages, the lifetime of globals, the
 * list of plug-ins, changed settings and prepared answers to dialogs. Tests mostly act through the
 * fixture's plug-in and then read the messages it has collected. Restarting or quitting inside a
 * test is allowed, as the fixture quits only a host that still runs.
 */
#include "platform/interface/system/Application.h"
#include "tests/platform/shell/ShellTest.h"

#include <filesystem>

namespace {

using namespace platform::host;
using testing::ElementsAre;

struct RunTest : ShellTest {};

TEST_F(RunTest, StartsAndQuitsInOrder) {
    // The fixture's constructor has started the host, so these two are already there. Taking them
    // empties the list for the check below.
    EXPECT_THAT(takeMessages(), ElementsAre("Load", "Startup"));
    for (const char* type : {"AI Application Shutdown Notifier", "AI Document Closed Notifier"}) addNotifier(type);
    host.newDocument();
    // The application's notifier comes before the one of the document that quitting closes, and
    // both come before "Shutdown".
    host.quit();
    EXPECT_THAT(takeMessages(),
                ElementsAre("AI Application Shutdown Notifier", "AI Document Closed Notifier", "Shutdown", "Unload"));
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

TEST_F(RunTest, KeepsGlobalsForOneRun) {
    // What is read back is only whether the pointer is null, so the address of a block that has
    // since gone will do.
    on["Set"] = [](SPMessageData& block) { block.globals = &block; };
    on["Read"] = [this](SPMessageData& block) { messages.push_back(block.globals ? "kept" : "none"); };
    host.message("Test", "Set");
    host.message("Test", "Read");
    // The selector "Read" is listed before its handler adds the answer, so the answer is the last
    // entry.
    EXPECT_EQ(messages.back(), "kept");
    host.restart();
    host.message("Test", "Read");
    EXPECT_EQ(messages.back(), "none");
}

TEST_F(RunTest, ListsThePluginsAndTheirFolders) {
    asPlugin([&] {
        const auto& plugins = suite<SPPluginsSuite>();
        SPPluginListIteratorRef iterator = nullptr;
        plugins.newIterator(&iterator);
        std::vector<std::string> names;
        int broken = 0;
        // Ends at an error as well as at the null plug-in that closes the list.
        for (SPPluginRef plugin = nullptr; !plugins.nextPlugin(iterator, &plugin) && plugin;) {
            const char* name = nullptr;
            AIBoolean isBroken = 0;
            plugins.name(plugin, &name);
            plugins.broken(plugin, &isBroken);
            names.emplace_back(name);
            broken += isBroken;
        }
        plugins.deleteIterator(iterator);
        ASSERT_EQ(names.size(), 4u);
        // Two plug-ins may share a name, so a name alone does not identify one.
        EXPECT_EQ(names[1], names[2]);
        EXPECT_EQ(broken, 1);

        SPPlatformFileReference file = nullptr;
        ai::UnicodeString path, tools;
        plugins.file(self(), &file);
        suite<AIFilePathSuite>().fromPlatformFile(file, &path);
        suite<AIFoldersSuite>().folderPath(106, &tools);
        EXPECT_TRUE(std::filesystem::exists(path.as_Platform()));
        // The plug-in's file lies directly in that folder, not deeper.
        EXPECT_EQ(std::filesystem::path(path.as_Platform()).parent_path(), tools.as_Platform());
    });
}

TEST_F(RunTest, AnswersSettingsAndTellsOfChanges) {
    for (const char* type : {"AI UI Brightness Changed Notifier", "AI Application Deactivated Notifier"})
        addNotifier(type);
    takeMessages();
    HostSettings settings = host.settings();
    settings.theme = Theme::darkGrey();
    settings.active = false;
    settings.locale = 8;
    settings.version = {18, 1, 0};
    host.set(settings);
    // Setting the same values again differs in nothing and is not told, or the list below would
    // hold four entries.
    host.set(settings);
    EXPECT_THAT(takeMessages(),
                ElementsAre("AI Application Deactivated Notifier", "AI UI Brightness Changed Notifier"));
    EXPECT_FALSE(platform::applicationActive());
    asPlugin([&] {
        // The nines show that a failed call leaves the colour as it was.
        AIUIThemeColor colour{9, 9, 9, 9};
        EXPECT_EQ(suite<AIUIThemeSuite>().colour(1, -1, &colour), error::notFound);
        EXPECT_EQ(colour.red, 9);
        EXPECT_EQ(suite<AIUIThemeSuite>().colour(1, 0, &colour), error::none);
        // Components are fractions of one, so 70 of 255 arrives as about 0.27.
        EXPECT_DOUBLE_EQ(colour.green, 70 / 255.);
        ai::UnicodeString text;
        ai::Locale::ID locale = 0;
        std::int32_t minor = 0;
        suite<AIStringFormatUtilsSuite>().applicationLocale(&locale);
        suite<AIStringFormatUtilsSuite>().localeText(locale, &text);
        suite<AIRuntimeSuite>().minorVersion(&minor);
        EXPECT_EQ(text.as_Platform(), "ja_JP");
        EXPECT_EQ(minor, 1);
    });
}

TEST_F(RunTest, AnswersColourPickers) {
    AIColor chosen{.kind = kGrayColor, .c = {}};
    // Serves one picker. The second picker below finds no answer left, which is a HostFault.
    host.answer(ColourAnswer{chosen, false});
    asPlugin([&] {
        AIColor colour;
        // Starts as accepted, so that the refusal must have been written by the call. The colour
        // is filled in even then.
        AIBoolean accepted = 1;
        suite<AIPaintStyleSuite>().pickColour(&colour, &accepted);
        EXPECT_FALSE(accepted);
        EXPECT_EQ(colour.kind, kGrayColor);
        const ai::UnicodeString text(u"Careful");
        suite<AIUserSuite>().errorAlert(&text);
    });
    // Pickers and alerts share one list, in the order in which they were shown.
    ASSERT_EQ(host.shown().size(), 2u);
    EXPECT_EQ(host.shown()[0].kind, "picker");
    EXPECT_THAT(host.shown()[1].texts, ElementsAre("Careful"));
    EXPECT_THROW(asPlugin([&] {
                     AIColor colour;
                     AIBoolean accepted = 1;
                     suite<AIPaintStyleSuite>().pickColour(&colour, &accepted);
                 }),
                 HostFault);
}

}  // namespace
