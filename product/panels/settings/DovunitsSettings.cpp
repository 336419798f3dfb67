#include "product/panels/settings/DovunitsSettings.h"

#include "framework/core/Illustrator.h"
#include "product/panels/settings/EntryKeys.h"

namespace kel::dv {

namespace {

constexpr EntryKey<ai::Locale::ID> languages[] = {{3, "LanguageEnglish"},
                                                  {9, "LanguageChineseSimplified"},
                                                  {10, "LanguageChineseTraditional"},
                                                  {8, "LanguageJapanese"}};

std::string languageKey(ai::Locale::ID language) {
    const std::string key = entryKey(languages, language);
    return key.empty() ? "LanguageEnglish" : key;
}

}  // namespace

std::string DovunitsSettings::productLanguageKey() { return languageKey(plugin::Illustrator::instance()->locale()); }

std::unique_ptr<UnitsStyle> DovunitsSettings::inches() {
    return std::make_unique<UnitsStyle>(UnitType::inch, UnitLengthType::shortLabel, ValueFormatType::decimal,
                                        PrecisionType::eighth, "8.0.0");
}

ai::Locale::ID DovunitsSettings::unitsLanguage() const {
    return entryValue(languages, __unitsLanguageEntryKey(), plugin::Illustrator::instance()->locale());
}

void DovunitsSettings::setUnitsLanguage(ai::Locale::ID language) { __setUnitsLanguageEntryKey(languageKey(language)); }

}  // namespace kel::dv
