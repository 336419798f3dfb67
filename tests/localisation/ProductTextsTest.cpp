/*
 * Checks the product's texts in two ways. The TextFiles tests parse the embedded files directly
 * with readTexts, and so see duplicates and gaps that a lookup would hide. The ProductTexts tests
 * go through the shared localizer, as the product does, with its fall-back to the default locale.
 * The first group holds rules for every key, the second guards single texts that are easily
 * dropped or altered.
 */
#include "localisation/Localizer.h"
#include "localisation/ProductTexts.h"
#include "localisation/TextReader.h"

#include <map>
#include <set>
#include <sstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace kel::dv {

namespace {

using LocaleTexts = std::map<ai::Locale::ID, std::string>;

// A second text for the same key and locale is reported and not stored, since emplace keeps the
// first. Reading goes on, so one run shows all duplicates of a file.
std::map<std::string, LocaleTexts> read(std::string_view file) {
    std::map<std::string, LocaleTexts> keys;
    readTexts(file, [&](std::string_view key, ai::Locale::ID locale, std::string_view text) {
        EXPECT_TRUE(keys[std::string(key)].emplace(locale, text).second) << key << " has two texts for " << locale;
    });
    return keys;
}

// A multiset ignores order, which differs between languages, but counts repeats: a placeholder
// used twice in English must stand twice in a translation. In "[[A]] x" the opening is at 0 and
// the closing at 3, so 3 + 2 - 0 = 5 characters, "[[A]]", are kept.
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

// A failed ASSERT leaves only this function, so the caller goes on to the next key. The trace adds
// the key to each message.
void checkTexts(const std::string& key, const LocaleTexts& texts) {
    SCOPED_TRACE(key);
    // Six texts, together with the six locales looked for below, mean that there is no other
    // locale.
    ASSERT_EQ(texts.size(), 6);
    for (const ai::Locale::ID locale : {3, 4, 8, 9, 10, 13}) {
        ASSERT_TRUE(texts.contains(locale)) << locale;
        const std::string& text = texts.at(locale);
        // Equality works both ways: the one exception must be empty, and a text put there fails as
        // well.
        EXPECT_EQ(text.empty(), mayBeEmpty(key, locale)) << locale;
        EXPECT_EQ(placeholders(text), placeholders(texts.at(3))) << locale;
    }
    // Locales 4 and 13 repeat the text of 3, so a change to an English text must be made in all
    // three.
    EXPECT_EQ(texts.at(4), texts.at(3));
    EXPECT_EQ(texts.at(13), texts.at(3));
}

// The localizer is shared by the whole process, so each test fills it and deletes it again.
// Without that, texts would carry over into tests that expect none.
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
    // Kept across the files. A key that is repeated within one file is merged by read, so only one
    // that stands in two files fails here.
    std::set<std::string> seen;
    for (const std::string_view file :
         {texts::dialogs, texts::errors, texts::menus, texts::panels, texts::tools, texts::units, texts::general}) {
        for (const auto& [key, texts] : read(file)) {
            EXPECT_TRUE(seen.insert(key).second) << key << " stands in two files";
            checkTexts(key, texts);
        }
    }
}

TEST(TextFiles, NameToolsAlikeInTitleAndTip) {
    const auto tools = read(texts::tools);
    for (const auto& [key, texts] : tools) {
        // Other keys of the file, such as input labels, have no tip to compare with.
        if (!key.ends_with("ToolTitleKey")) continue;
        // Cuts the 8 characters of "TitleKey": "LabelToolTitleKey" becomes "LabelTool", and then
        // "LabelToolTipKey".
        const std::string tip = key.substr(0, key.size() - 8) + "TipKey";
        ASSERT_TRUE(tools.contains(tip)) << tip;
        for (const ai::Locale::ID locale : {3, 8}) EXPECT_EQ(tools.at(tip).at(locale), texts.at(locale)) << key;
    }
}

// A drawing script fails when the product asks for a text that is missing. No script asks for these: they are shown
// nowhere yet, or seldom.
TEST_F(ProductTexts, KeepWhatIsSeldomShown) {
    // The stream splits at blanks and line ends, so the layout of the list is free, but a key that
    // contains a space can't be listed here.
    std::istringstream keys(R"(
        CornerProfileTool_RadiusInputStrKey AxoGridTool_FaceInputStrKey AxoRectTool_FaceInputStrKey
        AxoEllipseTool_FaceInputStrKey AxoCylinderTool_TopBtmInputStrKey AxoGridTool_TopInputStrKey
        AxoRectTool_TopInputStrKey AxoEllipseTool_TopInputStrKey AxoGridTool_BtmInputStrKey AxoRectTool_BtmInputStrKey
        AxoEllipseTool_BtmInputStrKey About_TallowickBtnStrKey Prefs_PrefsBtnStrKey Prefs_DimLineSnapDistanceStrKey
        Prefs_DrawingToolsCreateGroupsStrKey Update_NoUpdatesOrUpgradesAvailableStrKey Update_ErrorCheckingStrKey
        Update_ErrorInstallingStrKey Update_ErrorWithPermissionsStrKey Update_FreeUpdateOnlyAvailableStrKey
        Update_PaidUpgradeOnlyAvailableStrKey Update_PaidUpgradeAndFreeUpdateAvailableStrKey
        Update_InstallSuccessfulRelaunchAiStrKey Update_DownloadInBackgroundNoteStrKey Update_PurchaseUpgradeBtnStrKey
        Update_DownloadUpdateBtnStrKey Update_RemindMeLaterBtnStrKey Update_SkipThisVersionBtnStrKey
        Update_WindowsAdminWarningStrKey PathsMustBeTheSameKey PrefsFileMayBeCorruptedKey CantCreatePrefsFileKey
        ArtGenerationBoundsTooSmallKey CornerProfileToolFilletRadiusTooSmallKey
        CornerProfileToolGeneralFilletRadiusErrorKey CornerProfileToolSecondDistTooSmallKey InsertionOnWallsOnlyKey
        InsertionNoEndcapsKey InsertionWidthTooLargeKey ExtendToolCantExtendMarkupArtKey
        ExtendToolNoIntersectionsFoundKey OffsetToolTooLargeErrorKey OffsetToolCantDealWithFillsKey
        ProportionToolTwoPathsErrorKey TableToolSpacingTooSmallKey TableToolBadCellValuesKey WallToolNoDeletionKey
        Conversion2To3BackupFailedKey Conversion3To8BackupFailedKey Conversion2To3NotSupportedKey
        Conversion3To8PromptKey DocEditedLaterVersionOfDV8Key DovinputMenuItemTextKey DovinputMenuItemHideTextKey
        AdvancedMenuItemTextKey RemoveLiveDataInDocTextKey RemoveLiveDataInSelTextKey Dovlabels_GeneralSectionStrKey
        Dovlabels_FormatLabelStrKey Dovtracker_RowsLabelStrKey Dovtracker_ColsLabelStrKey Dovtracker_SpaceLabelStrKey
        Dovtracker_BetweenLabelStrKey Dovtracker_RepeatSectionStrKey Dovtracker_RepeatBtnStrKey
        Dovtracker_CentersPopupStrKey Dovtracker_EdgesPopupStrKey Dovscale_ScalePopupPreLabelStrKey
        Dovwalls_ShowInfoCheckboxStrKey DovcontrolPanelNameKey DovinputPanelNameKey Dovaxo_NoFlatteningAcrossViews
        Dovaxo_ExpandBtnStrKey Dovaxo_AutoExpandCheckboxStrKey Radodedavuruz_ColorBlackPopupStrKey
        Radodedavuruz_ColorDkGreyPopupStrKey Radodedavuruz_ColorLtGreyPopupStrKey Radodedavuruz_ColorWhitePopupStrKey
        Radodedavuruz_ColorRedPopupStrKey Radodedavuruz_ColorLtRedPopupStrKey Radodedavuruz_ColorGreenPopupStrKey
        Radodedavuruz_ColorLtGreenPopupStrKey Radodedavuruz_ColorBluePopupStrKey Radodedavuruz_ColorLtBluePopupStrKey
        Radodedavuruz_ColorOtherPopupStrKey Radodedavuruz_ColorFillPopupStrKey Radodedavuruz_UpdateLinksBtnStrKey
        Radodedavuruz_TextAxoDrawsFlatCheckboxStrKey Dovguides_CursorSnapCheckboxStrKey Dovinput_ClearHistoryStrKey
        Dovinput_HistoryLabelStrKey Dovinput_ExecuteBtnStrKey Dovinput_CmdErrorStrKey Dovlabels_DefaultTextFldStrKey
        ZorIrorevora_PresetsModalStrKey ZorIrorevora_PresetsLoadBtnStrKey ZorIrorevora_PresetsDefineBtnStrKey
        ZorIrorevora_PresetsEditBtnStrKey ZorIrorevora_PresetsModalRenameStrKey ZorIrorevora_PresetsModalDefineStrKey
        ZorIrorevora_PresetsBasicArchitectureStrKey ZorIrorevora_PresetsBasicEngineeringStrKey
        ZorIrorevora_EditPresetsModalStrKey ZorIrorevora_DefinePresetsModalStrKey
        ZorIrorevora_DeletePresetsModalStrKey Dovtracker_SqLabelStrKey PolygonToolTipKey UniversalDrawToolTitleKey
        UniversalDrawToolTipKey DecimalStrKey FractionalStrKey BackupFileExtensionKey BackupAndConvertBtnStrKey
        ConvertBtnStrKey DoNotConvertBtnStrKey ConvertedMarkupArtCustomDefaultStrKey)");
    // Asks for the entry itself, not for a text, so the test passes whichever locales the key has.
    for (std::string key; keys >> key;) EXPECT_TRUE(plugin::Localizer::instance()->getAllStrings(key)) << key;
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
    // A lookup in the wrong case gives an empty text. Locale 5 has no texts, so "mi" comes from
    // the default locale, while the empty Japanese text is returned as it is.
    for (const auto& [key, locale, expected] : cases) EXPECT_EQ(text(key, locale), expected) << key << ' ' << locale;
}

// These marks need care in the text files: quotes, blank lines and tabs must come out of the
// reader as real characters.
TEST_F(ProductTexts, KeepQuotesParagraphsAndTabs) {
    using testing::HasSubstr;
    EXPECT_THAT(text("WrongInstallLocErrorKey"), HasSubstr("The \"[[PLUGIN_FILE_NAME]]\" file"));
    EXPECT_TRUE(text("Update_WindowsAdminWarningStrKey").ends_with("\"Run as administrator\""));
    // Locales 4 and 13 are left out, as checkTexts already holds them equal to 3.
    for (const ai::Locale::ID locale : {3, 8, 9, 10}) {
        EXPECT_THAT(text("Conversion3To8PromptKey", locale), HasSubstr("\n\n")) << locale;
        const std::string thanks = text("Ack_listOfTechStrKey", locale);
        // The count of line breaks is the same in each language, so a paragraph lost or joined in
        // a translation shows up here.
        EXPECT_EQ(std::ranges::count(thanks, '\n'), 11) << locale;
        EXPECT_THAT(thanks, HasSubstr("\n\nOpen SSL\n\tThis product includes")) << locale;
    }
}

}  // namespace kel::dv
