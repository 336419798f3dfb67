#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/windows/FlyoutItem.h"
#include "platform/interface/suites/Interface.h"
#include "platform/interface/system/Views.h"

#include <list>
#include <string>
#include <vector>

namespace platform::host {

struct FlyoutMenu : Handled<FlyoutMenu, AIPanelFlyoutMenuRef> {
    std::vector<FlyoutItem> items;
    /// Returns null for an unknown identifier.
    FlyoutItem* item(std::int32_t identifier);
};

struct Panel : Handled<Panel, AIPanelRef> {
    explicit Panel(AISize minimum);
    ~Panel();

    SPPluginRef plugin = nullptr;
    bool resizable = false;
    AIPanelFlyoutMenuRef flyout = nullptr;
    void* userData = nullptr;
    std::vector<std::int32_t> lightIcons, darkIcons;
    PanelVisibilityChanged visibilityChanged = nullptr;
    PanelSizeChanged sizeChanged = nullptr;
    PanelFlyoutChosen flyoutChosen = nullptr;

    platform::View view;
    /// The window tells the plug-in at once when it is shown, hidden or resized.
    std::shared_ptr<ControlWindow> window;
};

struct ControlBar : Handled<ControlBar, AIControlBarRef> {
    explicit ControlBar(AISize);
    ~ControlBar();

    SPPluginRef plugin = nullptr;
    std::int32_t minimumWidth = 0, maximumWidth = 0;
    void* userData = nullptr;

    platform::View view;
    std::shared_ptr<ControlWindow> window;
};

/// Panels with their flyout menus, and control bars.
class Panels {
public:
    Error destroy(AIPanelRef);
    Error destroyFlyout(AIPanelFlyoutMenuRef);

    Panel* find(const std::string& title);
    /// These keep which panels are shown from one run to the next.
    void remember(const std::string& folder) const;
    void restore(const std::string& folder);

    std::list<Panel> panels;
    std::list<FlyoutMenu> flyouts;
    std::list<ControlBar> bars;
};

}  // namespace platform::host
