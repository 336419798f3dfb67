#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/interface/suites/Interface.h"

#include <list>
#include <optional>
#include <string>
#include <vector>

namespace platform::host {

struct FlyoutItem {
    std::int32_t identifier = 0;
    ai::UnicodeString text;
    bool separator = false;
    /// 0 none, 1 check.
    std::int32_t mark = 0;
};

struct FlyoutMenu : Handled<FlyoutMenu, AIPanelFlyoutMenuRef> {
    std::vector<FlyoutItem> items;
    /// Null for an unknown one.
    FlyoutItem* item(std::int32_t identifier);
};

struct Panel : Handled<Panel, AIPanelRef> {
    SPPluginRef plugin = nullptr;
    ai::UnicodeString identifier, title;
    AISize minimum, size;
    std::optional<AISize> maximum;
    bool resizable = false, shown = false;
    AIPanelFlyoutMenuRef flyout = nullptr;
    void* userData = nullptr;
    AIPoint position;
    std::vector<std::int32_t> lightIcons, darkIcons;
    PanelVisibilityChanged visibilityChanged = nullptr;
    PanelSizeChanged sizeChanged = nullptr;
    PanelFlyoutChosen flyoutChosen = nullptr;

    // Each tells the plug-in at once when it changes anything
    void show(bool);
    void resize(AISize);
    /// By dragging its corner: within the limits.
    void dragTo(AISize);
    /// An item of the flyout menu; 0 nothing.
    void choose(std::int32_t item) const {
        if (flyoutChosen) flyoutChosen(handle(), item);
    }
};

struct ControlBar : Handled<ControlBar, AIControlBarRef> {
    SPPluginRef plugin = nullptr;
    AISize size;
    std::int32_t minimumWidth = 0, maximumWidth = 0;
    void* userData = nullptr;
    bool shown = false;
    AIPoint position;
};

/// Panels with their flyout menus, and control bars.
class Panels {
public:
    Error destroy(AIPanelRef);
    Error destroyFlyout(AIPanelFlyoutMenuRef);

    Panel* find(const std::string& title);
    /// Whether a shown panel lies at that point of the screen.
    bool covers(CGPoint) const;
    /// Which panels are shown, from one run to the next.
    void remember(const std::string& folder) const;
    void restore(const std::string& folder);

    std::list<Panel> panels;
    std::list<FlyoutMenu> flyouts;
    std::list<ControlBar> bars;
};

}  // namespace platform::host
