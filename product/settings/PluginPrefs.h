#pragma once

#include "platform/interface/suites/Interface.h"
#include "product/settings/Preference.h"
#include "product/settings/Version.h"

#include <optional>

namespace kel::plugin {
class Preferences;
}

namespace kel::dv {

/// The user's settings for the product as a whole. What is set reaches the file with the next save.
class PluginPrefs {
    std::unique_ptr<plugin::PersistentDictionary> section_;

public:
    /// How numbers look: 1,234.5 or 1.234,5.
    enum NumberFormat : int { commaDot = 1, dotComma };
    enum AutoUpdateInterval : int { atLaunch = 10, daily = 20, weekly = 30, monthly = 40 };

    /// Settings that are missing get their defaults.
    explicit PluginPrefs(plugin::Preferences&);

    KEL_PREFERENCE(bool, alertForClickArtwork, setAlertForClickArtwork, "ShowClickArtworkAlert", true);
    KEL_PREFERENCE(bool, alertForDrawOnDimLayer, setAlertForDrawOnDimLayer, "ShowDrawOnDimLayerAlert", true);
    /// The user has allowed one drawing on the dimension layer in the alert. This is not saved.
    bool allowOneDimLayerDraw() const { return allowOneDimLayerDraw_; }
    void setAllowOneDimLayerDraw(bool allow) { allowOneDimLayerDraw_ = allow; }

    KEL_PREFERENCE(double, pixelsPerInch, setPixelsPerInch, "PixelsPerInch", 72);

    KEL_PREFERENCE(std::string, __languageEntryKey, __setLanguageEntryKey, "Language", hostLanguageKey());
    ai::Locale::ID language() const;
    void setLanguage(ai::Locale::ID);
    /// The language of all texts is what `language` was at start-up. Another choice takes effect when the host starts
    /// again.
    ai::Locale::ID runtimeLanguage() const;

    KEL_PREFERENCE(std::string, __numberFormatEntryKey, __setNumberFormatEntryKey, "NumberFormat",
                   "CommaDotNumberFormat");
    NumberFormat numberFormat() const;
    /// An unknown format changes nothing.
    void setNumberFormat(NumberFormat);
    KEL_PREFERENCE(bool, useThousandsSeparator, setUseThousandsSeparator, "UseThousandsSeparator", true);

    /// Markup goes to a layer of its own.
    KEL_PREFERENCE(bool, useOrCreateDimLayer, setUseOrCreateDimLayer, "CreateDimLayer", true);
    KEL_PREFERENCE(bool, createLiveDims, setCreateLiveDims, "CreateLiveDims", true);
    KEL_PREFERENCE(bool, primitiveToolsMakeGroups, setPrimitiveToolsMakeGroups, "PrimitiveToolsMakeGroups", true);
    /// This applies to the coordinates that the user sees and types.
    KEL_PREFERENCE(bool, positiveYGoesUp, setPositiveYGoesUp, "PositiveYGoesUp", true);
    KEL_PREFERENCE(bool, aiStylePanelUpdating, setAIStylePanelUpdating, "AIStylePanelUpdating", true);

    KEL_PREFERENCE(bool, autoCheckUpdates, setAutoCheckUpdates, "AutoCheckUpdates", true);
    KEL_PREFERENCE(std::string, autoUpdateVersionToSkip, setAutoUpdateVersionToSkip, "AutoUpdateSkipVersion");
    KEL_PREFERENCE(std::string, __autoCheckUpdatesEntryKey, __setAutoCheckUpdatesEntryKey, "AutoCheckUpdatesInterval",
                   "AutoUpdateAtLaunch");
    AutoUpdateInterval autoCheckUpdatesInterval() const;
    void setAutoCheckUpdatesInterval(AutoUpdateInterval);
    /// The interval is in seconds.
    long long autoUpdateCheckIntervalValue() const;
    /// The time is in seconds since 1970. Each version of the host has its own.
    KEL_PREFERENCE(long long, autoUpdateLastTimestamp, setAutoUpdateLastTimestamp, lastCheckKey());

    KEL_PREFERENCE(std::string, lastPluginVersionUsed, setLastPluginVersionUsed, "LastPluginVersionUsed",
                   productVersion);

private:
    static std::string hostLanguageKey();
    static std::string lastCheckKey();

    bool allowOneDimLayerDraw_ = false;
    mutable std::optional<ai::Locale::ID> runtimeLanguage_;
};

}  // namespace kel::dv
