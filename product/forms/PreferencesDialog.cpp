#include "product/forms/PreferencesDialog.h"

#include "framework/plugin/Alerts.h"
#include "localisation/Localizer.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

namespace {

constexpr Choice<ai::Locale::ID> languages[] = {
    {simplifiedChineseLanguage, "LanguageChineseSimplified", "Prefs_UseSimplifiedChineseLanguageStrKey"},
    {traditionalChineseLanguage, "LanguageChineseTraditional", "Prefs_UseTraditionalChineseLanguageStrKey"},
    {plugin::english, "LanguageEnglish", "Prefs_UseEnglishLanguageStrKey"},
    {japaneseLanguage, "LanguageJapanese", "Prefs_UseJapaneseLanguageStrKey"},
};
constexpr Choice<PluginPrefs::NumberFormat> numberFormats[] = {
    {PluginPrefs::commaDot, "CommaDotNumberFormat", "Prefs_CommaDecimalNumberFormatPopupStrKey"},
    {PluginPrefs::dotComma, "DotCommaNumberFormat", "Prefs_DecimalCommaNumberFormatPopupStrKey"},
};
constexpr Choice<PluginPrefs::AutoUpdateInterval> intervals[] = {
    {PluginPrefs::atLaunch, "AutoUpdateAtLaunch", "Prefs_AutoCheckUpdatesAtLaunchPopupStrKey"},
    {PluginPrefs::daily, "AutoUpdateDaily", "Prefs_AutoCheckUpdatesDailyPopupStrKey"},
    {PluginPrefs::weekly, "AutoUpdateWeekly", "Prefs_AutoCheckUpdatesWeeklyPopupStrKey"},
    {PluginPrefs::monthly, "AutoUpdateMonthly", "Prefs_AutoCheckUpdatesMonthlyPopupStrKey"},
};

namespace at {
constexpr Place languageLabel{"Prefs_LanguageStrKey", {10, 10, 104}};
constexpr Place language{116, 10, 160};
constexpr Place numberFormatLabel{"Prefs_NumberFormatLabelStrKey", {10, 40, 104}};
constexpr Place numberFormat{116, 40, 100};
constexpr Place thousands{"Prefs_UseThousandsSepCheckboxStrKey", {10, 70, 300}};
constexpr Place dimensionLayer{"Prefs_CreateAndUseDimLayerCheckboxStrKey", {10, 100, 300}};
constexpr Place live{"Prefs_CreateLiveDimsCheckboxStrKey", {10, 130, 300}};
constexpr Place groups{"Prefs_DrawingToolsCreateGroupsCheckboxStrKey", {10, 160, 300}};
constexpr Place yUp{"Prefs_PositiveYGoesUpCheckboxStrKey", {10, 190, 300}};
constexpr Place panelUpdating{"Prefs_AIStylePanelUpdatingCheckboxStrKey", {10, 220, 300}};
constexpr Place updates{"Prefs_AutoCheckUpdatesCheckboxStrKey", {10, 250, 210}};
constexpr Place interval{220, 250, 100};
}  // namespace at

/// Tells in the new language and in the old one that the change waits for the next start.
void announceLanguage(ai::Locale::ID chosen) {
    const ai::Locale::ID stored = userPrefs().language();
    if (languageEntryKey(chosen) == languageEntryKey(stored)) return;
    const auto textIn = [](ai::Locale::ID language) {
        return plugin::Localizer::instance()->getString("Prefs_ChangeLanguageErrorStrKey", language);
    };
    const std::string inNew = textIn(chosen), inOld = textIn(stored);
    plugin::showMessageDialog(inNew == inOld ? inNew : inNew + "\n\n" + inOld);
}

}  // namespace

PreferencesDialog::PreferencesDialog() : FormDialog(productText("Prefs_ModalPrefsDlogNameKey"), {350, 254}) {
    PluginPrefs& prefs = userPrefs();
    // A language that the product does not have is shown as the one that stands in for it.
    const Bound<ai::Locale::ID> spoken{[&prefs] { return languageOfEntryKey(languageEntryKey(prefs.language())); },
                                       [&prefs](ai::Locale::ID chosen) { prefs.setLanguage(chosen); }};
    auto& language = popup(at::language, languages, spoken).caption(at::languageLabel);
    language.then([&language] { announceLanguage(*language.value()); });
    popup(at::numberFormat, numberFormats, bound(prefs, &PluginPrefs::numberFormat, &PluginPrefs::setNumberFormat))
        .caption(at::numberFormatLabel);
    check(at::thousands, prefs.useThousandsSeparatorSetting());
    check(at::dimensionLayer, prefs.useOrCreateDimLayerSetting());
    check(at::live, prefs.createLiveDimsSetting());
    check(at::groups, prefs.primitiveToolsMakeGroupsSetting());
    check(at::yUp, prefs.positiveYGoesUpSetting());
    check(at::panelUpdating, prefs.aiStylePanelUpdatingSetting());
    check(at::updates, prefs.autoCheckUpdatesSetting());
    popup(at::interval, intervals,
          bound(prefs, &PluginPrefs::autoCheckUpdatesInterval, &PluginPrefs::setAutoCheckUpdatesInterval));
}

}  // namespace kel::dv
