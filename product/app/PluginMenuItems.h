#pragma once

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {
class MenuItem;
}

namespace kel::dv {

/// The product's items in the host's About, Select and Window menus. They are removed when this object is destroyed.
class PluginMenuItems {
public:
    PluginMenuItems();
    ~PluginMenuItems();

    /// The item that shows and hides the panel of that name. The panel gives it its action.
    plugin::MenuItem* panelItem(const std::string& panelName) const;
    /// Makes each panel's item say whether choosing it would show or hide the panel.
    void update() const;

    static void displayAboutDialog();
    static void displayUserPrefsDialog();

private:
    using Action = void (*)();

    plugin::MenuItem& add(const char* group, const std::string& name, const std::string& text, Action,
                          bool opensSubmenu = false);
    void addSelectMenu();
    void addWindowMenu();

    std::vector<std::unique_ptr<plugin::MenuItem>> items_;
    plugin::MenuItem* allPanelsItem_ = nullptr;
};

}  // namespace kel::dv
