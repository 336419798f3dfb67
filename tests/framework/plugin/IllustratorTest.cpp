/*
 * Checks what the application object reports about its host: the current document, fonts, theme
 * colours, version, folders and other plugins. Several tests count the calls to a host suite
 * before and after a question, to tell an answer from a cache from one that was fetched. Others
 * let a suite fail for a while and check that the failure leaves nothing wrong behind. The host's
 * settings can also change during a test, and the answers have to follow.
 */
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/host/ThirdPartyPlugin.h"
#include "framework/plugin/BasePlugin.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

struct IllustratorTest : HostTest {
    static Illustrator* application() { return Illustrator::instance(); }
};

TEST_F(IllustratorTest, FollowsTheCurrentDocument) {
    const CurrentDocument* first = nullptr;
    inMessage([&] {
        first = application()->currentDocument();
        ASSERT_TRUE(first);
        // As long as the document stays current, the same object is returned.
        EXPECT_EQ(application()->currentDocument(), first);
    });
    // Kept as a handle, so that the check after the switch does not depend on the object behind
    // the pointer.
    const AIDocumentHandle handle = first->docHandle();
    host.newDocument();
    inMessage([&] { EXPECT_NE(application()->currentDocument()->docHandle(), handle); });
    while (host.document()) host.close(*host.document());
    inMessage([] { EXPECT_FALSE(application()->currentDocument()); });
}

IN_HOST(IllustratorTest, FindsFontsByName) {
    const Ref<Font> bold = application()->fontWithName("Helvetica Bold");
    ASSERT_TRUE(bold);
    // Names are matched with regard to case.
    EXPECT_FALSE(application()->fontWithName("helvetica bold"));
    EXPECT_EQ(application()->allFonts().size(), application()->fontCount());

    application()->cacheFonts();
    // Counted after the cache is filled. The name that is found and the one that is not both have
    // to leave this number as it is.
    const std::int64_t asked = host.calls("AI Font Suite", "count");
    EXPECT_EQ(application()->fontWithName("Helvetica Bold"), bold);
    EXPECT_FALSE(application()->fontWithName("Unknown"));
    EXPECT_EQ(host.calls("AI Font Suite", "count"), asked) << "the cache answers";
    application()->clearFontCache();
}

IN_HOST(IllustratorTest, ARefusedContextLeavesTheOuterOneOpen) {
    // Contexts may already be open around the test, so the checks are relative to this number.
    const int open = host.contexts().counts().open;
    const ContextScope outer;
    {
        host.fail("AI Context Suite", "push", {.times = 1});
        // The push fails here, so this scope has nothing to close. If its destructor popped all
        // the same, it would close the outer context, and the last check would find one too few.
        const ContextScope refused;
        EXPECT_EQ(host.contexts().counts().open, open + 1);
    }
    EXPECT_EQ(host.contexts().counts().open, open + 1);
}

IN_HOST(IllustratorTest, RemembersMissingFontsUntilThereAreOthers) {
    EXPECT_FALSE(application()->fontKeyWithName("Late Font"));
    // The first search went through the fonts. The second must know the name as missing without
    // asking for a single font.
    const std::int64_t asked = host.calls("AI Font Suite", "nthFont");
    EXPECT_FALSE(application()->fontKeyWithName("Late Font"));
    EXPECT_EQ(host.calls("AI Font Suite", "nthFont"), asked);

    platform::host::HostSettings settings = host.settings();
    settings.fonts.push_back("Late Font");
    // A changed font list makes the remembered misses worthless, so the name is looked up again.
    host.set(settings);
    EXPECT_TRUE(application()->fontKeyWithName("Late Font"));
}

IN_HOST(IllustratorTest, AFontThatTheHostDidNotTellIsNotMissing) {
    // Without a limit on the times, the failure lasts until it is set to 0 below.
    host.fail("AI Font Suite", "name", {});
    EXPECT_FALSE(application()->fontKeyWithName("Helvetica Bold"));
    // Filling the cache while names cannot be read must not record the font as missing either, or
    // the searches below would fail for good.
    application()->cacheFonts();
    host.fail("AI Font Suite", "name", {.times = 0});
    EXPECT_TRUE(application()->fontKeyWithName("Helvetica Bold"));
    EXPECT_TRUE(application()->fontWithName("Helvetica Bold"));
}

TEST_F(IllustratorTest, KnowsTheTheme) {
    // Asks within a message and hands the colour out, since the test itself runs outside of one.
    const auto color = [&](Illustrator::ThemeWindowType window, Illustrator::ThemeComponentType component) {
        Color color;
        inMessage([&] { color = application()->uiThemeColor(window, component); });
        return color;
    };
    EXPECT_EQ(color(Illustrator::PanelWindow, Illustrator::TextComponent).r, 0);
    EXPECT_DOUBLE_EQ(color(Illustrator::PanelWindow, Illustrator::BackgroundComponent).r, 190 / 255.0);
    EXPECT_DOUBLE_EQ(color(Illustrator::DialogWindow, Illustrator::BackgroundComponent).r, 213 / 255.0);
    // A component that does not exist gives 0 instead of an error.
    EXPECT_EQ(color(Illustrator::PanelWindow, Illustrator::ThemeComponentType(100)).r, 0);

    platform::host::HostSettings dark = host.settings();
    dark.theme = platform::host::Theme::darkGrey();
    host.set(dark);
    // The new theme is picked up without a restart: text is light now, where it was 0 before.
    EXPECT_DOUBLE_EQ(color(Illustrator::DialogWindow, Illustrator::TextComponent).r, 0.835);
}

IN_HOST(IllustratorTest, KnowsVersionsFoldersAndOtherPlugins) {
    EXPECT_EQ(application()->versionString(false), "18.0");
    EXPECT_EQ(application()->versionString(true), "18.0.0");
    EXPECT_TRUE(application()->existsInToolsFolder(BasePlugin::instance()->pluginFileName()));
    EXPECT_FALSE(application()->existsInToolsFolder(""));
    EXPECT_FALSE(application()->existsInPluginsFolder("Missing"));

    const auto plugins = application()->allPlugins();
    // The plugins are kept by name, so four of them give three entries.
    EXPECT_EQ(plugins.size(), 3) << "two of the four share a name";
    int answer = 0;
    SPMessageData block;
    // An empty selector is refused with an error of its own, different from the one for a plugin
    // that is not there.
    EXPECT_EQ(plugins.begin()->second->message("Test", "", &block, answer), error::badArgument);
    EXPECT_EQ(ThirdPartyPlugin(nullptr).message("Test", "Test", &block, answer), error::noSuchPlugin);
    EXPECT_TRUE(ThirdPartyPlugin(nullptr).broken());
}

}  // namespace kel::plugin
