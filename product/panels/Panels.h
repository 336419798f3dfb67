#pragma once

#include "product/events/Event.h"
#include "product/panels/SelectedStyles.h"

#include <functional>
#include <memory>
#include <string>

namespace kel::plugin {
class HostWindow;
class MenuItem;
}  // namespace kel::plugin

namespace kel::dv {

class DovaxonometricPanel;
class DovcontrolControlBar;
class DovguidesPanel;
class DovlabelsPanel;
class DovrepeatPanel;
class DovscalePanel;
class DovtrackerPanel;
class DovunitsPanel;
class DovwallsPanel;
class RadodedavuruzPanel;
class ZorirorevoraPanel;

/// All panels of the product, in the order in which they are made: the others format numbers by the units panel.
struct Panels {
    Panels();
    ~Panels();

    /// `menuItem` finds the item that shows and hides the panel of a name.
    void create(const std::function<plugin::MenuItem*(const std::string& panelName)>& menuItem);
    /// Gives the panels their widgets.
    void populate();
    void destroy();

    /// Whether somebody sees the panel, or copies of its widgets. All others are filled when they open.
    bool isSeen(const plugin::HostWindow& panel) const;
    bool anyVisible() const;
    bool allVisible() const;
    void setAllVisible(bool);
    /// Makes each panel's menu item offer to hide it if it is shown, and otherwise to show it.
    void updateMenuItems();

    std::unique_ptr<DovunitsPanel> units;
    std::unique_ptr<DovaxonometricPanel> axonometric;
    std::unique_ptr<RadodedavuruzPanel> dimensions;
    std::unique_ptr<DovguidesPanel> guides;
    std::unique_ptr<DovlabelsPanel> labels;
    std::unique_ptr<DovrepeatPanel> repeat;
    std::unique_ptr<DovscalePanel> scale;
    std::unique_ptr<ZorirorevoraPanel> shortcuts;
    std::unique_ptr<DovtrackerPanel> tracker;
    std::unique_ptr<DovwallsPanel> walls;
    std::unique_ptr<DovcontrolControlBar> controlBar;

private:
    /// The control bar comes last, since it copies what the others show.
    void showAnew(SelectedStyles::Cause);

    SelectedStyles selectedStyles_;
    Subscriptions subscriptions_;
};

/// Each is null before start-up has made it, and when the host closes.
Panels& panels();

}  // namespace kel::dv
