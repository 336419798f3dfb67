/*
 * Tests a localizer of its own, apart from the product's texts: which text is found for a key and
 * locale, and what adding and removing change. Unknown keys are reported as faults to the platform
 * services, which the first test reads back.
 */
#include "localisation/Localizer.h"
#include "platform/macos/Services.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace kel::plugin {

TEST(Localizer, FallsBackToTheDefaultLocaleOnly) {
    Localizer localizer(english);
    localizer.addString("English", 3, "Line");
    localizer.addString("Japanese", 8, "線");
    localizer.addString("Empty", 3, "Line");
    // An empty text is still a text, so locale 9 must not fall back to "Line".
    localizer.addString("Empty", 9, "");

    const struct {
        const char* key;
        ai::Locale::ID locale;
        const char* text;
    } cases[] = {{"English", 3, "Line"}, {"English", 8, "Line"}, {"English", 99, "Line"}, {"Japanese", 8, "線"},
                 {"Japanese", 9, ""},    {"Empty", 9, ""},       {"english", 3, ""},      {"Missing", 3, ""}};
    // The list of faults is shared, so what earlier code left is cleared first.
    platform::macos::services().faults.clear();
    for (const auto& [key, locale, text] : cases) EXPECT_EQ(localizer.getString(key, locale), text) << key << locale;
    // "Japanese" in locale 9 also gives nothing, but its key is known, so no fault is noted.
    EXPECT_THAT(platform::macos::services().faults,
                testing::ElementsAre("There is no text english", "There is no text Missing"));

    // The same lookup gave an empty text while the default was 3.
    localizer.setDefaultLocale(8);
    EXPECT_EQ(localizer.getString("Japanese", 9), "線");
}

TEST(Localizer, ReplacesAndRemovesTheTextOfOneLocale) {
    Localizer localizer(english);
    for (const ai::Locale::ID locale : {3, 4, 13}) localizer.addString("Key", locale, "Old");
    localizer.addString("Key", 4, "New");
    EXPECT_EQ(localizer.getString("Key", 3), "Old");
    EXPECT_EQ(localizer.getString("Key", 4), "New");
    EXPECT_EQ(localizer.getString("Key", 13), "Old");

    localizer.removeString("Key", 3);
    // Removing a locale that the key lacks changes nothing.
    localizer.removeString("Key", 99);
    EXPECT_EQ(localizer.getString("Key", 3), "");
    EXPECT_EQ(localizer.getString("Key", 13), "Old");
    ASSERT_TRUE(localizer.getAllStrings("Key"));
    EXPECT_EQ(localizer.getAllStrings("Key")->locales(), (std::vector<ai::Locale::ID>{4, 13}));
    // An unknown key gives a null result, so callers must test it before use.
    EXPECT_FALSE(localizer.getAllStrings("Missing"));
}

}  // namespace kel::plugin
