#include "product/forms/PluginDialogs.h"

#include "framework/plugin/Alerts.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

bool PluginDialogs::showDrawOnDimLayerAlert() const {
    PluginPrefs& prefs = userPrefs();
    if (!prefs.alertForDrawOnDimLayer()) return false;
    if (plugin::showMessageDialog(productText("DrawOnDimLayerWarningKey"))) prefs.setAllowOneDimLayerDraw(true);
    return true;
}

void PluginDialogs::showClickArtworkAlert() const {
    if (userPrefs().alertForClickArtwork())
        plugin::showMessageDialog(productText("ClickArtworkErrorKey"));
    else
        plugin::beep();
}

}  // namespace kel::dv
