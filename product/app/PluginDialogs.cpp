/*
 * Asks the user or beeps when markup tools meet the dimension layer or artwork, depending on which
 * alerts the preferences still allow.
 */
#include "product/app/PluginDialogs.h"

#include "framework/core/Alerts.h"
#include "product/app/Languages.h"
#include "product/app/Plugin.h"

namespace kel::dv {

// The result tells whether the alert was shown, not how it was answered; the answer goes only into
// the preferences.
bool PluginDialogs::showDrawOnDimLayerAlert() const {
    PluginPrefs& prefs = *Plugin::instance()->envPrefs();
    if (!prefs.alertForDrawOnDimLayer()) return false;
    if (plugin::showMessageDialog(productText("DrawOnDimLayerWarningKey"))) prefs.setAllowOneDimLayerDraw(true);
    return true;
}

void PluginDialogs::showClickArtworkAlert() const {
    if (Plugin::instance()->envPrefs()->alertForClickArtwork())
        plugin::showMessageDialog(productText("ClickArtworkErrorKey"));
    else
        plugin::beep();
}

}  // namespace kel::dv
