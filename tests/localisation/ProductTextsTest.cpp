#include "localisation/Localizer.h"
#include "localisation/ProductTexts.h"
#include "localisation/TextReader.h"

#include <map>
#include <set>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace kel::dv {

namespace {

using LocaleTexts = std::map<ai::Locale::ID, std::string>;

std::map<std::string, LocaleTexts> read(std::string_view file) {
    std::map<std::string, LocaleTexts> keys;
    readTexts(file, [&](std::string_view key, ai::Locale::ID locale, std::string_view text) {
        EXPECT_TRUE(keys[std::string(key)].emplace(locale, text).second) << key << " has two texts for " << locale;
    });
    return keys;
}

std::multiset<std::string> placeholders(const std::string& text) {
    std::multiset<std::string> found;
    for (std::size_t begin = text.find("[["); begin != text.npos; begin = text.find("[[", begin + 2))
        found.insert(text.substr(begin, text.find("]]", begin) + 2 - begin));
    return found;
}

// Its number comes first in Japanese, so the button in front of it says nothing.
bool mayBeEmpty(const std::string& key, ai::Locale::ID locale) {
    return key == "PathDividerTool_InInputStrKey" && locale == 8;
}

void checkTexts(const std::string& key, const LocaleTexts& texts) {
    SCOPED_TRACE(key);
    ASSERT_EQ(texts.size(), 6);
    for (const ai::Locale::ID locale : {3, 4, 8, 9, 10, 13}) {
        ASSERT_TRUE(texts.contains(locale)) << locale;
        const std::string& text = texts.at(locale);
        EXPECT_EQ(text.empty(), mayBeEmpty(key, locale)) << locale;
        EXPECT_EQ(placeholders(text), placeholders(texts.at(3))) << locale;
    }
    EXPECT_EQ(texts.at(4), texts.at(3));
    EXPECT_EQ(texts.at(13), texts.at(3));
}

class ProductTexts : public testing::Test {
protected:
    ProductTexts() { addLocalizedStrings(); }
    ~ProductTexts() override { plugin::Localizer::deleteInstance(); }

    static std::string text(std::string_view key, ai::Locale::ID locale = 3) {
        return plugin::Localizer::instance()->getString(key, locale);
    }
};

}  // namespace

TEST(TextFiles, HaveEveryKeyOnceInAllLanguages) {
    const struct {
        std::string_view file;
        std::size_t keys;
    } files[] = {{texts::dialogs, 188}, {texts::errors, 69}, {texts::menus, 39},  {texts::panels, 370},
                 {texts::tools, 171},   {texts::units, 45},  {texts::general, 25}};
    std::set<std::string> seen;
    for (const auto& [file, count] : files) {
        const auto keys = read(file);
        EXPECT_EQ(keys.size(), count) << file.substr(0, file.find('\n'));
        for (const auto& [key, texts] : keys) {
            EXPECT_TRUE(seen.insert(key).second) << key << " stands in two files";
            checkTexts(key, texts);
        }
    }
}

TEST(TextFiles, NameToolsAlikeInTitleAndTip) {
    const auto tools = read(texts::tools);
    int titles = 0;
    for (const auto& [key, texts] : tools) {
        if (!key.ends_with("ToolTitleKey")) continue;
        ++titles;
        const std::string tip = key.substr(0, key.size() - 8) + "TipKey";
        ASSERT_TRUE(tools.contains(tip)) << tip;
        for (const ai::Locale::ID locale : {3, 8}) EXPECT_EQ(tools.at(tip).at(locale), texts.at(locale)) << key;
    }
    EXPECT_EQ(titles, 83);
}

TEST_F(ProductTexts, KeepWhatIsEasilyLost) {
    const struct {
        const char* key;
        ai::Locale::ID locale;
        const char* text;
    } cases[] = {
        // Keys differ by upper and lower case, and some are texts themselves.
        {"DovAxo_ViewsStrKey", 3, "Views"},
        {"Dovaxo_ViewsStrKey", 3, ""},
        {"ZorIrorevora_PresetsModalNameStrKey", 3, "Name:"},
        {"Zorirorevora_EditPresetKey", 3, "Edit Preset"},
        {"Radodedavuruz_TextPlaceDAndRPreLabelStrKey", 3, "Place Ø and R"},
        {"Radodedavuruz_TextPlaceDandRPostLabelStrKey", 3, "dimension"},
        {"Format Settings", 3, "Format Settings"},
        {"About Draftovo", 3, "About Draftovo"},
        // Blanks at the ends, marks of one character.
        {"PluralAcresUnitStrKey", 3, " acres"},
        {"DecimalSuffixStrKey", 3, " (decimal)"},
        {"Dovwalls_WindowFrameShownStrKey", 3, ", frame shown"},
        {"KeypressAnnotationRadiusStrKey", 8, "半径: "},
        {"LabelWidthStrKey", 9, "宽度: "},
        {"ShortInchUnitStrKey", 10, "\""},
        {"ShortFootUnitStrKey", 3, "'"},
        {"DiameterUnitStrKey", 9, "\u00d8"},
        {"LongMilUnitStrKey", 3, "mils"},
        {"CommonShakuUnitStrKey", 8, "尺"},
        // English in place of a text of their own.
        {"DimensionLayerStrKey", 8, "Dimension Layer"},
        {"BackupAndConvertBtnStrKey", 9, "Backup & Convert"},
        {"CommonMileUnitStrKey", 5, "mi"},
        // No fall-back for a text that is meant to be empty.
        {"PathDividerTool_InInputStrKey", 8, ""},
        {"PathDividerTool_InInputStrKey", 3, "In"},
    };
    for (const auto& [key, locale, expected] : cases) EXPECT_EQ(text(key, locale), expected) << key << ' ' << locale;
}

TEST_F(ProductTexts, KeepQuotesParagraphsAndTabs) {
    using testing::HasSubstr;
    EXPECT_THAT(text("WrongInstallLocErrorKey"), HasSubstr("The \"[[PLUGIN_FILE_NAME]]\" file"));
    EXPECT_TRUE(text("Update_WindowsAdminWarningStrKey").ends_with("\"Run as administrator\""));
    for (const ai::Locale::ID locale : {3, 8, 9, 10}) {
        EXPECT_THAT(text("Conversion3To8PromptKey", locale), HasSubstr("\n\n")) << locale;
        const std::string thanks = text("Ack_listOfTechStrKey", locale);
        EXPECT_EQ(std::ranges::count(thanks, '\n'), 11) << locale;
        EXPECT_THAT(thanks, HasSubstr("\n\nOpen SSL\n\tThis product includes")) << locale;
    }
}

}  // namespace kel::dv
