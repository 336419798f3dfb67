/*
 * Picks the default language for unit names: the one in the preferences if they exist, otherwise
 * the host's locale.
 */
#include "product/settings/panels/DovunitsSettings.h"

#include "framework/art/documents/Illustrator.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

std::string DovunitsSettings::productLanguageKey() {
    const PluginPrefs* prefs = userSettings().prefs.get();
    return languageEntryKey(prefs ? prefs->language() : plugin::Illustrator::instance()->locale());
}

}  // namespace kel::dv
