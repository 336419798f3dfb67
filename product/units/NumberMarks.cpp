/*
 * Turns the user's number format into decimal and thousands marks, and falls back to the defaults
 * when there are no preferences.
 */
#include "product/units/NumberMarks.h"

#include "product/settings/UserSettings.h"

namespace kel::dv {

NumberMarks NumberMarks::preferred() {
    const PluginPrefs* prefs = userSettings().prefs.get();
    if (!prefs) return {};
    const bool decimalComma = prefs->numberFormat() == PluginPrefs::dotComma;
    return {decimalComma ? ',' : '.', decimalComma ? '.' : ',', prefs->useThousandsSeparator()};
}

}  // namespace kel::dv
