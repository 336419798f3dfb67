#pragma once

#include "framework/ui/Owned.h"

#include <string>

namespace kel::dv {

class AboutDialog;
class PreferencesDialog;

/// How users reach the maker, or the distributor in their country.
struct Contacts {
    std::string site, email, phone, internationalPhone;
};

/// The product's own dialogs, and its alerts that the user can switch off.
class PluginDialogs {
public:
    PluginDialogs();
    ~PluginDialogs();

    /// The two dialogs cannot be shown before this has been called.
    void __createAll(const Contacts&);
    void showAbout() const;
    void showPreferences() const;
    /// Opens the site of the contacts in the browser.
    void gotoKELSite() const;

    /// Warns of drawing on the dimension layer; OK allows one drawing there. Returns false when the user has switched
    /// the warning off before.
    static bool showDrawOnDimLayerAlert();
    /// Once the user has switched this alert off, it only beeps.
    static void showClickArtworkAlert();

private:
    std::string site_;
    plugin::Owned<AboutDialog> about_;
    plugin::Owned<PreferencesDialog> preferences_;
};

}  // namespace kel::dv
