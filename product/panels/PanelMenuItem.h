#pragma once

#include <functional>
#include <string>

namespace kel::plugin {
class MenuItem;
}

namespace kel::dv {

/// Connects a panel to the item of the window menu that shows and hides it. The item outlives the panel, and does
/// nothing from then on.
class PanelMenuItem {
public:
    /// The keys of the item's two texts begin with the panel's name. The item may be null.
    PanelMenuItem(plugin::MenuItem*, std::string panelName, std::function<void()> toggle);
    ~PanelMenuItem();
    PanelMenuItem(const PanelMenuItem&) = delete;
    PanelMenuItem& operator=(const PanelMenuItem&) = delete;

    void offerToShow() const { setText("MenuItemTextKey"); }
    void offerToHide() const { setText("MenuItemHideTextKey"); }

private:
    void setText(const char* keyEnding) const;

    plugin::MenuItem* item_;
    std::string panelName_;
};

}  // namespace kel::dv
