#include "product/units/NumberMarks.h"

#include "product/app/Plugin.h"

namespace kel::dv {

NumberMarks NumberMarks::preferred() {
    const Plugin* plugin = Plugin::instance();
    const PluginPrefs* prefs = plugin ? plugin->envPrefs() : nullptr;
    if (!prefs) return {};
    const bool decimalComma = prefs->numberFormat() == PluginPrefs::dotComma;
    return {decimalComma ? ',' : '.', decimalComma ? '.' : ',', prefs->useThousandsSeparator()};
}

}  // namespace kel::dv
