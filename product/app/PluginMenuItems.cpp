/*
 * Builds the product's entries in the host's menus on construction and removes them in reverse
 * order on destruction. Each entry goes through add(), which keeps it in items_ and ties it to a
 * plain function or to no action. Panel entries are made without an action and are found again by
 * a name derived from the panel's name. update() later refreshes the texts, and needs the pointer
 * that addWindowMenu() has stored.
 */
#include "product/app/PluginMenuItems.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/host/SystemQueries.h"
#include "framework/ui/MenuItem.h"
#include "product/app/Plugin.h"
#include "product/app/SelectCommands.h"
#include "product/app/web/PluginNetworking.h"
#include "product/app/web/WebSettings.h"
#include "product/forms/PluginDialogs.h"
#include "product/settings/Languages.h"

namespace kel::dv {

using plugin::MenuItem;

namespace {

constexpr const char* panelNames[] = {"Dovcontrol", "Dovaxonometric", "Radodedavuruz", "Dovguides",
                                      "Dovlabels",  "Dovrepeat",      "Dovscale",      "Zorirorevora",
                                      "Dovtracker", "Dovunits",       "Dovwalls"};

// addWindowMenu() and panelItem() both build the name here, so that they agree: "Dovwalls" gives
// "KELDVDovwallsMenuItem".
std::string panelItemName(const std::string& panelName) { return "KELDV" + panelName + "MenuItem"; }

// With only some of the panels open this hides them all, and choosing it again shows them all.
void __allPanelsShowHideCallback() { panels().setAllVisible(!panels().anyVisible()); }
void __gettingStartedCallback() { plugin::Illustrator::instance()->openURL(WebSettings::read().tutorialsPage); }
void __techSupportCallback() { plugin::Illustrator::instance()->openURL(WebSettings::read().supportPage); }
void __checkForUpdatesCallback() { Plugin::instance()->networking()->runUpdateCheckClient(true); }

}  // namespace

PluginMenuItems::PluginMenuItems() {
    add("About", "KELDVAboutMenuItem", productText("AboutMenuItemTextKey"), displayAboutDialog);
    addSelectMenu();
    addWindowMenu();
}

PluginMenuItems::~PluginMenuItems() {
    // Backwards, so that the items of a submenu go before it.
    for (auto item = items_.rbegin(); item != items_.rend(); ++item) (*item)->remove();
}

void PluginMenuItems::addSelectMenu() {
    constexpr const char* menu = "KELDVSelectMenu";
    // The submenu goes in first, because its own name is the group to which the items below are
    // added.
    add("Select", menu, productText("WindowsMenuGroupTextKey"), nullptr, true);
    add(menu, "KELDVSelectAllDimsMenuItem", productText("SelectAllDimsMenuItemTextKey"), selectAllDimensions);
    add(menu, "KELDVSelectAllLabelsMenuItem", productText("SelectAllLabelsMenuItemTextKey"), selectAllLabels);
    add(menu, "KELDVSelectAllDimdArtMenuItem", productText("SelectAllDimdArtMenuItemTextKey"), selectAllDimensionedArt);
    add(menu, "KELDVSelectAllLabeledArtMenuItem", productText("SelectAllLabeledArtMenuItemTextKey"),
        selectAllLabeledArt);
}

void PluginMenuItems::addWindowMenu() {
    constexpr const char* menu = "KELDVWindowsMenu";
    const auto item = [&](const char* name, const char* textKey, Action action) -> MenuItem& {
        return add(menu, name, productText(textKey), action);
    };
    const auto separator = [&](const char* name) { add(menu, name, "-", nullptr); };

    add("Tool Palettes", menu, productText("WindowsMenuGroupTextKey"), nullptr, true);
    // The copy into a std::string lets + join the texts; two plain character pointers could not be
    // added. "Dovunits" thus takes its text from "DovunitsMenuItemTextKey".
    for (const std::string panel : panelNames)
        add(menu, panelItemName(panel), productText(panel + "MenuItemTextKey"), nullptr);
    separator("KELDVMenuSeparator1");
    // Kept because update() changes this text. The pointer stays good while items_ grows, since
    // the vector moves its unique pointers and not the items.
    allPanelsItem_ = &item("KELDVAllPanelsMenuItem", "AllPanelsMenuItemTextKey", __allPanelsShowHideCallback);
    separator("KELDVMenuSeparator2");
    item("KELDVPrefsMenuItem", "PreferencesMenuItemTextKey", displayUserPrefsDialog);
    separator("KELDVMenuSeparator3");
    // Asked once, while the menu is built. The two items that open web pages stay disabled without
    // a browser.
    const bool browser = plugin::browserAvailable();
    item("KELDVGettingStartedMenuItem", "GettingStartedMenuItemTextKey", __gettingStartedCallback).setEnabled(browser);
    item("KELDVTechSupportMenuItem", "TechSupportMenuItemTextKey", __techSupportCallback).setEnabled(browser);
    item("KELDVUpdateCheckMenuItem", "UpdateCheckMenuItemTextKey", __checkForUpdatesCallback);
}

MenuItem& PluginMenuItems::add(const char* group, const std::string& name, const std::string& text, Action action,
                               bool opensSubmenu) {
    // The reference points to an item that items_ owns. A null action leaves the item without a
    // callback, as with submenus, separators and panel items.
    return *items_.emplace_back(
        std::make_unique<MenuItem>(group, name, text, action ? utils::callback(action) : nullptr, opensSubmenu));
}

// Returns null when no item has the derived name.
MenuItem* PluginMenuItems::panelItem(const std::string& panelName) const {
    for (const auto& item : items_)
        if (item->name() == panelItemName(panelName)) return item.get();
    return nullptr;
}

void PluginMenuItems::update() const {
    panels().updateMenuItems();
    // The text follows the same test as the callback, so with one panel open it offers to hide.
    allPanelsItem_->setText(
        productText(panels().anyVisible() ? "AllPanelsMenuItemHideTextKey" : "AllPanelsMenuItemTextKey"));
}

void PluginMenuItems::displayAboutDialog() { Plugin::instance()->dialogs()->showAbout(); }
void PluginMenuItems::displayUserPrefsDialog() { Plugin::instance()->dialogs()->showPreferences(); }

}  // namespace kel::dv
