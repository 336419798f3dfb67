#include "product/forms/PluginDialogs.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Alerts.h"
#include "product/events/Events.h"
#include "product/forms/AboutDialog.h"
#include "product/forms/PreferencesDialog.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

namespace {

constexpr plugin::AlertAnswer ok = plugin::firstButton, dontShowAgain = plugin::secondButton;

plugin::AlertAnswer warn(const char* textKey) {
    return plugin::showConfirmDialog(productText(textKey), productText("OKBtnTextKey"),
                                     productText("DontShowAgainBtnTextKey"));
}

}  // namespace

PluginDialogs::PluginDialogs() = default;
PluginDialogs::~PluginDialogs() = default;

void PluginDialogs::__createAll(const Contacts& contacts) {
    site_ = contacts.site;
    about_ = plugin::makeOwned<AboutDialog>(contacts, [this] { gotoKELSite(); });
    preferences_ = plugin::makeOwned<PreferencesDialog>();
}

void PluginDialogs::showAbout() const {
    if (about_) about_->show();
}

void PluginDialogs::showPreferences() const {
    if (preferences_ && preferences_->run()) events::panelsOutdated.announce();
}

void PluginDialogs::gotoKELSite() const {
    if (!site_.empty()) plugin::Illustrator::instance()->openURL(site_);
}

bool PluginDialogs::showDrawOnDimLayerAlert() {
    if (!userPrefs().alertForDrawOnDimLayer()) return false;
    const plugin::AlertAnswer answer = warn("DrawOnDimLayerWarningKey");
    if (answer == ok) userPrefs().setAllowOneDimLayerDraw(true);
    if (answer == dontShowAgain) userPrefs().setAlertForDrawOnDimLayer(false);
    return true;
}

void PluginDialogs::showClickArtworkAlert() {
    if (!userPrefs().alertForClickArtwork()) return plugin::beep();
    if (warn("ClickArtworkErrorKey") == dontShowAgain) userPrefs().setAlertForClickArtwork(false);
}

}  // namespace kel::dv
