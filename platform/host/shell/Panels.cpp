#include "platform/host/shell/Panels.h"

#include <algorithm>
#include <fstream>
#include <set>

namespace platform::host {

namespace {

constexpr int titleBar = 22;

std::string listIn(const std::string& folder) { return folder + "/.shown-panels"; }

double within(double value, double low, double high) { return std::max(low, std::min(value, high)); }

}  // namespace

FlyoutItem* FlyoutMenu::item(std::int32_t identifier) {
    const auto found = std::ranges::find(items, identifier, &FlyoutItem::identifier);
    return found == items.end() ? nullptr : &*found;
}

void Panel::show(bool wanted) {
    if (shown == wanted) return;
    shown = wanted;
    if (visibilityChanged) visibilityChanged(handle(), wanted);
}

void Panel::resize(AISize wanted) {
    if (size.width == wanted.width && size.height == wanted.height) return;
    size = wanted;
    if (sizeChanged) sizeChanged(handle());
}

void Panel::dragTo(AISize wanted) {
    if (!resizable) return;
    const AISize limit = maximum.value_or(wanted);
    resize({within(wanted.width, minimum.width, limit.width), within(wanted.height, minimum.height, limit.height)});
}

Error Panels::destroy(AIPanelRef handle) {
    Panel* panel = nullptr;
    if (const Error refused = Panel::find(handle, panel)) return refused;
    panel->show(false);
    // Its last event may have destroyed it already.
    if (Panel::find(handle, panel)) return error::none;
    panels.remove_if([panel](const Panel& candidate) { return &candidate == panel; });
    return error::none;
}

Error Panels::destroyFlyout(AIPanelFlyoutMenuRef handle) {
    FlyoutMenu* menu = nullptr;
    if (const Error refused = FlyoutMenu::find(handle, menu)) return refused;
    for (Panel& panel : panels)
        if (panel.flyout == handle) panel.flyout = nullptr;
    flyouts.remove_if([menu](const FlyoutMenu& candidate) { return &candidate == menu; });
    return error::none;
}

Panel* Panels::find(const std::string& title) {
    const auto found = std::ranges::find(panels, title, [](const Panel& panel) { return panel.title.as_Platform(); });
    return found == panels.end() ? nullptr : &*found;
}

bool Panels::covers(CGPoint screen) const {
    return std::ranges::any_of(panels, [screen](const Panel& panel) {
        const double x = screen.x - panel.position.h, y = screen.y - panel.position.v;
        return panel.shown && x >= 0 && y >= 0 && x < panel.size.width && y < panel.size.height + titleBar;
    });
}

void Panels::remember(const std::string& folder) const {
    std::ofstream list(listIn(folder));
    for (const Panel& panel : panels)
        if (panel.shown) list << panel.identifier.as_Platform() << '\n';
}

void Panels::restore(const std::string& folder) {
    std::set<std::string> shown;
    std::ifstream list(listIn(folder));
    for (std::string identifier; std::getline(list, identifier);) shown.insert(identifier);
    std::vector<AIPanelRef> again;
    for (const Panel& panel : panels)
        if (shown.contains(panel.identifier.as_Platform())) again.push_back(panel.handle());
    for (const AIPanelRef handle : again)
        if (Panel* panel = nullptr; Panel::find(handle, panel) == error::none) panel->show(true);
}

}  // namespace platform::host
