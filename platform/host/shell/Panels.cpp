/*
 * Ties panels and control bars to their windows, and keeps the list of shown panels in a file
 * between runs. A panel's window stores the panel's handle and looks it up for each event, so an
 * event that comes after the panel has gone does nothing. The lookups return an error, so a true
 * result means that nothing was found.
 */
#include "platform/host/shell/Panels.h"

#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/cocoa/CocoaWindow.h"

#include <algorithm>
#include <fstream>
#include <set>

namespace platform::host {

namespace {

std::string listIn(const std::string& folder) { return folder + "/.shown-panels"; }

/// Passes its events on to the procedures of its panel, for as long as that lives.
class PanelWindow final : public CocoaWindow {
public:
    explicit PanelWindow(Panel& panel) : CocoaWindow(Kind::panel, panel.view), panel_(panel.handle()) {}

    void visibilityChanged() override { tell(&Panel::visibilityChanged, visible()); }
    void sizeChanged() override { tell(&Panel::sizeChanged); }
    void chooseFlyout(const FlyoutItem& item) override { tell(&Panel::flyoutChosen, item.identifier); }

    std::vector<FlyoutItem> flyout() const override {
        Panel* panel = nullptr;
        FlyoutMenu* menu = nullptr;
        // If the panel or its menu can't be found, the window shows no items.
        if (Panel::find(panel_, panel) || FlyoutMenu::find(panel->flyout, menu)) return {};
        return menu->items;
    }

private:
    // The member pointer picks the procedure, which gets the panel's handle first and then the
    // event's own arguments. A procedure that was not set is skipped.
    template <class Procedure, class... Arguments>
    void tell(Procedure Panel::*procedure, Arguments... arguments) const {
        Panel* panel = nullptr;
        if (!Panel::find(panel_, panel) && panel->*procedure) (panel->*procedure)(panel_, arguments...);
    }

    AIPanelRef panel_;
};

}  // namespace

FlyoutItem* FlyoutMenu::item(std::int32_t identifier) {
    const auto found = std::ranges::find(items, identifier, &FlyoutItem::identifier);
    // The pointer leads into the vector, so it holds only until items are added or removed.
    return found == items.end() ? nullptr : &*found;
}

// The view is declared before the window and so is built first, which matters because the window
// takes it in its constructor. The handle is there already, as the base is built before the
// members.
Panel::Panel(AISize minimum)
    : view(ViewKind::container, {{}, {minimum.width, minimum.height}}), window(std::make_shared<PanelWindow>(*this)) {}

// The window is shared, so dropping this reference need not end it; it is closed explicitly.
Panel::~Panel() { window->close(); }

ControlBar::ControlBar(AISize size)
    : view(ViewKind::container, {{}, {size.width, size.height}}),
      window(std::make_shared<CocoaWindow>(ControlWindow::Kind::bar, view)) {}

ControlBar::~ControlBar() { window->close(); }

Error Panels::destroy(AIPanelRef handle) {
    Panel* panel = nullptr;
    if (const Error refused = Panel::find(handle, panel)) return refused;
    // Hidden while the panel is still in the list, so that its visibilityChanged procedure can be
    // found and called.
    panel->window->show(false);
    // Its last event may have destroyed it already.
    if (Panel::find(handle, panel)) return error::none;
    panels.remove_if([panel](const Panel& candidate) { return &candidate == panel; });
    return error::none;
}

Error Panels::destroyFlyout(AIPanelFlyoutMenuRef handle) {
    FlyoutMenu* menu = nullptr;
    if (const Error refused = FlyoutMenu::find(handle, menu)) return refused;
    // Panels let go of the menu first, so none keeps a handle to a menu that is gone.
    for (Panel& panel : panels)
        if (panel.flyout == handle) panel.flyout = nullptr;
    flyouts.remove_if([menu](const FlyoutMenu& candidate) { return &candidate == menu; });
    return error::none;
}

Panel* Panels::find(const std::string& title) {
    const auto found =
        std::ranges::find(panels, title, [](const Panel& panel) { return toBytes(panel.window->title); });
    return found == panels.end() ? nullptr : &*found;
}

void Panels::remember(const std::string& folder) const {
    std::ofstream list(listIn(folder));
    // One name goes on each line, as restore() reads them.
    for (const ControlWindow* window : desktop().windows)
        if (window->kind == ControlWindow::Kind::panel && window->visible()) list << window->name << '\n';
}

void Panels::restore(const std::string& folder) {
    std::set<std::string> shown;
    std::ifstream list(listIn(folder));
    // A missing file reads as an empty list, and then no panel is shown.
    for (std::string identifier; std::getline(list, identifier);) shown.insert(identifier);
    // Showing a window runs plug-in code, which may destroy other panels. The matches are
    // therefore gathered first as weak pointers, and one that has gone by its turn is skipped.
    std::vector<std::weak_ptr<ControlWindow>> again;
    for (ControlWindow* window : desktop().windows)
        if (window->kind == ControlWindow::Kind::panel && shown.contains(window->name))
            again.push_back(window->weak_from_this());
    for (const auto& panel : again)
        if (const auto window = panel.lock()) window->show(true);
}

}  // namespace platform::host
