#include "product/settings/PluginPrefs.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/persistence/Preferences.h"
#include "product/settings/EntryKeys.h"
#include "product/settings/Languages.h"

namespace kel::dv {

using plugin::Illustrator;

namespace {

constexpr EntryKey<PluginPrefs::NumberFormat> numberFormats[] = {{PluginPrefs::commaDot, "CommaDotNumberFormat"},
                                                                 {PluginPrefs::dotComma, "DotCommaNumberFormat"}};
constexpr EntryKey<PluginPrefs::AutoUpdateInterval> intervals[] = {{PluginPrefs::atLaunch, "AutoUpdateAtLaunch"},
                                                                   {PluginPrefs::daily, "AutoUpdateDaily"},
                                                                   {PluginPrefs::weekly, "AutoUpdateWeekly"},
                                                                   {PluginPrefs::monthly, "AutoUpdateMonthly"}};

}  // namespace

PluginPrefs::PluginPrefs(plugin::Preferences& preferences)
    : section_(preferences.getOrCreateDictPref("Environment", nullptr)) {}

std::string PluginPrefs::hostLanguageKey() { return languageEntryKey(Illustrator::instance()->locale()); }

std::string PluginPrefs::lastCheckKey() {
    return "AutoUpdateLastCheck" + std::to_string(Illustrator::instance()->majorVersion());
}

ai::Locale::ID PluginPrefs::language() const { return languageOfEntryKey(__languageEntryKey()); }

void PluginPrefs::setLanguage(ai::Locale::ID language) { __setLanguageEntryKey(languageEntryKey(language)); }

ai::Locale::ID PluginPrefs::runtimeLanguage() const {
    if (!runtimeLanguage_) runtimeLanguage_ = language();
    return *runtimeLanguage_;
}

PluginPrefs::NumberFormat PluginPrefs::numberFormat() const {
    return entryValue(numberFormats, __numberFormatEntryKey(), commaDot);
}

void PluginPrefs::setNumberFormat(NumberFormat format) {
    if (const std::string key = entryKey(numberFormats, format); !key.empty()) __setNumberFormatEntryKey(key);
}

PluginPrefs::AutoUpdateInterval PluginPrefs::autoCheckUpdatesInterval() const {
    return entryValue(intervals, __autoCheckUpdatesEntryKey(), atLaunch);
}

void PluginPrefs::setAutoCheckUpdatesInterval(AutoUpdateInterval interval) {
    const std::string key = entryKey(intervals, interval);
    __setAutoCheckUpdatesEntryKey(key.empty() ? entryKey(intervals, atLaunch) : key);
}

long long PluginPrefs::autoUpdateCheckIntervalValue() const {
    constexpr long long day = 86400;
    switch (autoCheckUpdatesInterval()) {
        case daily:
            return day;
        case weekly:
            return 7 * day;
        case monthly:
            return 30 * day;
        default:
            return 0;
    }
}

}  // namespace kel::dv
