#include "product/panels/settings/DovunitsSettings.h"

#include "framework/core/Illustrator.h"
#include "product/app/Plugin.h"

namespace kel::dv {

std::string DovunitsSettings::productLanguageKey() {
    const Plugin* plugin = Plugin::instance();
    const PluginPrefs* prefs = plugin ? plugin->envPrefs() : nullptr;
    return languageEntryKey(prefs ? prefs->language() : plugin::Illustrator::instance()->locale());
}

std::unique_ptr<UnitsStyle> DovunitsSettings::inches() {
    return std::make_unique<UnitsStyle>(UnitType::inch, UnitLengthType::shortLabel, ValueFormatType::decimal,
                                        PrecisionType::eighth, "8.0.0");
}

}  // namespace kel::dv
