/*
 * Finds the language key from the plugin's preferences, or from the locale of Illustrator when
 * there is no plugin or no preferences.
 */
#include "product/panels/settings/DovunitsSettings.h"

#include "framework/core/Illustrator.h"
#include "product/app/Plugin.h"

namespace kel::dv {

std::string DovunitsSettings::productLanguageKey() {
    const Plugin* plugin = Plugin::instance();
    const PluginPrefs* prefs = plugin ? plugin->envPrefs() : nullptr;
    return languageEntryKey(prefs ? prefs->language() : plugin::Illustrator::instance()->locale());
}

}  // namespace kel::dv
