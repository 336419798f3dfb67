#include "product/settings/Languages.h"

#include "framework/art/documents/Illustrator.h"
#include "localisation/Localizer.h"
#include "product/settings/EntryKeys.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

namespace {

constexpr EntryKey<ai::Locale::ID> languages[] = {{plugin::english, "LanguageEnglish"},
                                                  {japaneseLanguage, "LanguageJapanese"},
                                                  {simplifiedChineseLanguage, "LanguageChineseSimplified"},
                                                  {traditionalChineseLanguage, "LanguageChineseTraditional"}};

}  // namespace

std::string productText(std::string_view key) {
    const PluginPrefs* prefs = userSettings().prefs.get();
    return prefs ? plugin::Localizer::instance()->getString(key, prefs->runtimeLanguage()) : hostText(key);
}

std::string hostText(std::string_view key) { return plugin::Localizer::instance()->getLocalString(key); }

std::string languageEntryKey(ai::Locale::ID language) {
    const std::string key = entryKey(languages, language);
    return key.empty() ? languages[0].key : key;
}

ai::Locale::ID languageOfEntryKey(const std::string& key) {
    constexpr ai::Locale::ID unknown = -1;
    const ai::Locale::ID language = entryValue(languages, key, unknown);
    return language == unknown ? plugin::Illustrator::instance()->locale() : language;
}

}  // namespace kel::dv
