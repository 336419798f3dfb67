#include "platform/host/shell/Host.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Members.h"
#include "platform/host/suites/SuiteTable.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

Panels& panels() { return Host::running().panels(); }

bool isSize(AISize size) {
    return std::isfinite(size.width) && std::isfinite(size.height) && size.width >= 0 && size.height >= 0;
}

/// A view, in the eyes of whoever gets it.
template <class Object, class Handle>
Error platformView(Handle handle, void** view) {
    Object* object = nullptr;
    if (const Error refused = Object::find(handle, object)) return refused;
    if (!view) return error::badArgument;
    *view = object;
    return error::none;
}

Error createPanel(SPPluginRef plugin, const ai::UnicodeString* identifier, const ai::UnicodeString* title, std::int32_t,
                  AISize minimum, AIBoolean resizable, AIPanelFlyoutMenuRef flyout, void* userData,
                  AIPanelRef* handle) {
    Plugin* owner = nullptr;
    FlyoutMenu* menu = nullptr;
    if (Plugin::find(plugin, owner)) return error::noSuchPlugin;
    if (!identifier || !title || !handle || !isSize(minimum)) return error::badArgument;
    if (flyout)
        if (const Error refused = FlyoutMenu::find(flyout, menu)) return refused;
    Panel& panel = panels().panels.emplace_back();
    panel.plugin = plugin;
    panel.identifier = *identifier;
    panel.title = *title;
    panel.minimum = panel.size = minimum;
    panel.resizable = resizable;
    panel.flyout = flyout;
    panel.userData = userData;
    *handle = panel.handle();
    return error::none;
}

Error destroyPanel(AIPanelRef panel) { return panels().destroy(panel); }

Error showPanel(AIPanelRef handle, AIBoolean shown) {
    Panel* panel = nullptr;
    if (const Error refused = Panel::find(handle, panel)) return refused;
    panel->show(shown);
    return error::none;
}

Error setIcons(AIPanelRef handle, const std::int32_t* light, const std::int32_t* dark, std::int32_t count) {
    Panel* panel = nullptr;
    if (const Error refused = Panel::find(handle, panel)) return refused;
    if (!light || !dark || count < 0) return error::badArgument;
    panel->lightIcons.assign(light, light + count);
    panel->darkIcons.assign(dark, dark + count);
    return error::none;
}

Error resizePanel(AIPanelRef handle, AISize size) {
    Panel* panel = nullptr;
    if (const Error refused = Panel::find(handle, panel)) return refused;
    if (!isSize(size)) return error::badArgument;
    panel->resize(size);
    return error::none;
}

Error setMaximumSize(AIPanelRef panel, AISize size) {
    return isSize(size) ? Set<&Panel::maximum>{}(panel, size) : error::badArgument;
}

Error setFlyoutMenu(AIPanelRef panel, AIPanelFlyoutMenuRef flyout) {
    FlyoutMenu* menu = nullptr;
    if (flyout)
        if (const Error refused = FlyoutMenu::find(flyout, menu)) return refused;
    return Set<&Panel::flyout>{}(panel, flyout);
}

// Flyout menus

Error createFlyout(AIPanelFlyoutMenuRef* handle) {
    if (!handle) return error::badArgument;
    *handle = panels().flyouts.emplace_back().handle();
    return error::none;
}

Error destroyFlyout(AIPanelFlyoutMenuRef menu) { return panels().destroyFlyout(menu); }

Error append(AIPanelFlyoutMenuRef handle, FlyoutItem item) {
    FlyoutMenu* menu = nullptr;
    if (const Error refused = FlyoutMenu::find(handle, menu)) return refused;
    if (item.identifier < 1) return error::badArgument;
    menu->items.push_back(std::move(item));
    return error::none;
}

Error appendItem(AIPanelFlyoutMenuRef menu, std::int32_t identifier, const ai::UnicodeString* text) {
    return text ? append(menu, {identifier, *text}) : error::badArgument;
}

Error appendSeparator(AIPanelFlyoutMenuRef menu, std::int32_t identifier) {
    return append(menu, {identifier, {}, true});
}

Error findItem(AIPanelFlyoutMenuRef handle, std::int32_t identifier, FlyoutItem*& item) {
    FlyoutMenu* menu = nullptr;
    if (const Error refused = FlyoutMenu::find(handle, menu)) return refused;
    item = menu->item(identifier);
    return item ? error::none : error::notFound;
}

Error removeItem(AIPanelFlyoutMenuRef handle, std::int32_t identifier) {
    FlyoutItem* item = nullptr;
    if (const Error refused = findItem(handle, identifier, item)) return refused;
    FlyoutMenu* menu = nullptr;
    FlyoutMenu::find(handle, menu);
    menu->items.erase(menu->items.begin() + (item - menu->items.data()));
    return error::none;
}

Error mark(AIPanelFlyoutMenuRef menu, std::int32_t identifier, std::int32_t* value) {
    FlyoutItem* item = nullptr;
    if (const Error refused = findItem(menu, identifier, item)) return refused;
    if (!value) return error::badArgument;
    if (item->separator) return error::wrongKind;
    *value = item->mark;
    return error::none;
}

Error setMark(AIPanelFlyoutMenuRef menu, std::int32_t identifier, std::int32_t value) {
    FlyoutItem* item = nullptr;
    if (const Error refused = findItem(menu, identifier, item)) return refused;
    if (item->separator) return error::wrongKind;
    item->mark = value;
    return error::none;
}

Error isSeparator(AIPanelFlyoutMenuRef menu, std::int32_t identifier, AIBoolean* answer) {
    FlyoutItem* item = nullptr;
    if (const Error refused = findItem(menu, identifier, item)) return refused;
    if (!answer) return error::badArgument;
    *answer = item->separator;
    return error::none;
}

// Control bars

Error createBar(SPPluginRef plugin, AISize size, std::int32_t minimum, std::int32_t maximum, void* userData,
                AIControlBarRef* handle) {
    Plugin* owner = nullptr;
    if (Plugin::find(plugin, owner)) return error::noSuchPlugin;
    if (!handle || !isSize(size) || minimum > maximum) return error::badArgument;
    ControlBar& bar = panels().bars.emplace_back();
    bar.plugin = plugin;
    bar.size = size;
    bar.minimumWidth = minimum;
    bar.maximumWidth = maximum;
    bar.userData = userData;
    *handle = bar.handle();
    return error::none;
}

Error destroyBar(AIControlBarRef handle) {
    ControlBar* bar = nullptr;
    if (const Error refused = ControlBar::find(handle, bar)) return refused;
    panels().bars.remove_if([bar](const ControlBar& candidate) { return &candidate == bar; });
    return error::none;
}

Error barWidth(AIControlBarRef handle, std::int32_t* width) {
    ControlBar* bar = nullptr;
    if (const Error refused = ControlBar::find(handle, bar)) return refused;
    if (!width) return error::badArgument;
    *width = static_cast<std::int32_t>(std::lround(bar->size.width));
    return error::none;
}

Error setBarWidth(AIControlBarRef handle, std::int32_t width) {
    ControlBar* bar = nullptr;
    if (const Error refused = ControlBar::find(handle, bar)) return refused;
    bar->size.width = std::clamp(width, bar->minimumWidth, bar->maximumWidth);
    return error::none;
}

}  // namespace

void bindPanelSuites() {
    SuiteBinding<AIPanelSuite> panel;
    panel.bind<&AIPanelSuite::create, createPanel>("create");
    panel.bind<&AIPanelSuite::destroy, destroyPanel>("destroy");
    panel.bind<&AIPanelSuite::platformView, platformView<Panel, AIPanelRef>>("platformView");
    panel.bind<&AIPanelSuite::userData, Get<&Panel::userData>{}>("userData");
    panel.bind<&AIPanelSuite::show, showPanel>("show");
    panel.bind<&AIPanelSuite::shown, Get<&Panel::shown>{}>("shown");
    panel.bind<&AIPanelSuite::setIcons, setIcons>("setIcons");
    panel.bind<&AIPanelSuite::setSize, resizePanel>("setSize");
    panel.bind<&AIPanelSuite::size, Get<&Panel::size>{}>("size");
    panel.bind<&AIPanelSuite::resize, resizePanel>("resize");
    panel.bind<&AIPanelSuite::setMaximumSize, setMaximumSize>("setMaximumSize");
    panel.bind<&AIPanelSuite::move, Set<&Panel::position>{}>("move");
    panel.bind<&AIPanelSuite::setFlyoutMenu, setFlyoutMenu>("setFlyoutMenu");
    panel.bind<&AIPanelSuite::onVisibilityChanged, Set<&Panel::visibilityChanged>{}>("onVisibilityChanged");
    panel.bind<&AIPanelSuite::onSizeChanged, Set<&Panel::sizeChanged>{}>("onSizeChanged");
    panel.bind<&AIPanelSuite::onFlyoutChosen, Set<&Panel::flyoutChosen>{}>("onFlyoutChosen");

    SuiteBinding<AIPanelFlyoutMenuSuite> flyout;
    flyout.bind<&AIPanelFlyoutMenuSuite::create, createFlyout>("create");
    flyout.bind<&AIPanelFlyoutMenuSuite::destroy, destroyFlyout>("destroy");
    flyout.bind<&AIPanelFlyoutMenuSuite::appendItem, appendItem>("appendItem");
    flyout.bind<&AIPanelFlyoutMenuSuite::appendSeparator, appendSeparator>("appendSeparator");
    flyout.bind<&AIPanelFlyoutMenuSuite::removeItem, removeItem>("removeItem");
    flyout.bind<&AIPanelFlyoutMenuSuite::mark, mark>("mark");
    flyout.bind<&AIPanelFlyoutMenuSuite::setMark, setMark>("setMark");
    flyout.bind<&AIPanelFlyoutMenuSuite::isSeparator, isSeparator>("isSeparator");

    SuiteBinding<AIControlBarSuite> bar;
    bar.bind<&AIControlBarSuite::create, createBar>("create");
    bar.bind<&AIControlBarSuite::destroy, destroyBar>("destroy");
    bar.bind<&AIControlBarSuite::platformView, platformView<ControlBar, AIControlBarRef>>("platformView");
    bar.bind<&AIControlBarSuite::show, Set<&ControlBar::shown>{}>("show");
    bar.bind<&AIControlBarSuite::shown, Get<&ControlBar::shown>{}>("shown");
    bar.bind<&AIControlBarSuite::width, barWidth>("width");
    bar.bind<&AIControlBarSuite::setWidth, setBarWidth>("setWidth");
    bar.bind<&AIControlBarSuite::move, Set<&ControlBar::position>{}>("move");
}

}  // namespace platform::host
