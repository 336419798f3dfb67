/*
 * Checks, inside a running host, that texts follow the host's current language and are gone after
 * it quits. Both tests use the one shared localizer.
 */
#include "localisation/Localizer.h"
#include "localisation/ProductTexts.h"
#include "tests/support/HostTest.h"

namespace kel::dv {

struct HostLanguageTest : HostTest {};

IN_HOST(HostLanguageTest, NamesToolsInTheLanguageThatTheHostHasNow) {
    addLocalizedToolStrings();
    const plugin::Localizer* localizer = plugin::Localizer::instance();
    const struct {
        ai::Locale::ID locale;
        const char* title;
    } cases[] = {{3, "Label"}, {8, "ラベル"}, {9, "标签"}, {10, "標籤"}, {13, "Label"}, {20, "Label"}};
    for (const auto& [locale, title] : cases) {
        auto settings = host.settings();
        settings.locale = locale;
        // The localizer was fetched before this change, so it must look up the locale at each
        // call.
        host.set(settings);
        EXPECT_EQ(localizer->getLocalString("LabelToolTitleKey"), title) << locale;
    }
}

TEST_F(HostLanguageTest, ForgetsAllTextsAtShutdown) {
    plugin::Localizer* localizer = plugin::Localizer::instance(8);
    EXPECT_EQ(localizer->defaultLocale(), 3) << "made with the plug-in, whose locale stays";
    EXPECT_EQ(localizer->getString("OKBtnTextKey", 9), "确定");
    host.quit();
    EXPECT_EQ(plugin::Localizer::instance()->getString("OKBtnTextKey", 9), "");
    // Removes the instance that the line above may have made, so that no later test meets it.
    plugin::Localizer::deleteInstance();
}

}  // namespace kel::dv
