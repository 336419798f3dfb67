/*
 * Implements the calls plugins make on panels, flyout menus and control bars, and ties them to
 * three suites. The objects live in containers held by host().panels(): the create functions
 * append one there and hand out its handle, and later calls get back to the object from that
 * handle through the adapters named in the bindings. Panels and bars share the small window
 * templates, since both carry a view and a window. A flyout menu has to exist before a panel can
 * take it. Arguments are checked before state changes, so a badArgument answer leaves things as
 * they were.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/MemberCalls.h"
#include "platform/host/windows/ControlWindow.h"
#include "platform/interface/system/Application.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

// Zero is a valid side; NaN, infinities and negative sides are not. The finite test is what stops
// positive infinity, which would pass the comparison with zero.
bool isSize(AISize size) {
    return std::isfinite(size.width) && std::isfinite(size.height) && size.width >= 0 && size.height >= 0;
}

// The caller receives the address of the view field inside the object, not a copy, so the pointer
// is good only while the panel or bar exists.
template <class Object>
Error platformView(Object& object, void** view) {
    if (!view) return error::badArgument;
    *view = &object.view;
    return error::none;
}

template <class Object>
void showWindow(Object& object, AIBoolean shown) {
    object.window->show(shown);
}

template <class Object>
bool windowShown(Object& object) {
    return object.window->visible();
}

// Sets the origin alone and leaves the size as it is.
template <class Object>
void moveWindow(Object& object, AIPoint to) {
    object.window->origin = {double(to.h), double(to.v)};
}

/// A panel may have none.
Error checkFlyout(AIPanelFlyoutMenuRef flyout) {
    // The menu found is dropped; the lookup serves only to turn a bad handle into an error. A null
    // handle skips it and passes.
    FlyoutMenu* menu = nullptr;
    return flyout ? FlyoutMenu::find(flyout, menu) : error::none;
}

// The panel keeps the handle, not the menu itself. Passing null takes the menu off the panel.
Error setFlyoutMenu(Panel& panel, AIPanelFlyoutMenuRef flyout) {
    if (const Error refused = checkFlyout(flyout)) return refused;
    panel.flyout = flyout;
    return error::none;
}

// The unnamed integer is accepted and ignored.
Error createPanel(Plugin& plugin, const ai::UnicodeString* identifier, const ai::UnicodeString* title, std::int32_t,
                  AISize minimum, AIBoolean resizable, AIPanelFlyoutMenuRef flyout, void* userData,
                  AIPanelRef* handle) {
    // Every check comes before emplace_back, so a refused call leaves no half-made panel in the
    // container.
    if (!identifier || !title || !handle || !isSize(minimum)) return error::badArgument;
    if (const Error refused = checkFlyout(flyout)) return refused;
    Panel& panel = host().panels().panels.emplace_back(minimum);
    panel.plugin = plugin.handle();
    panel.window->name = identifier->as_Platform();
    panel.window->title = title->units();
    // Only a resizable panel gets the main screen as its upper limit; others keep the maximum
    // their window was constructed with.
    if (resizable) panel.window->maximum = mainScreenSize();
    panel.resizable = resizable;
    panel.flyout = flyout;
    panel.userData = userData;
    *handle = panel.handle();
    return error::none;
}

Error destroyPanel(AIPanelRef panel) { return host().panels().destroy(panel); }

// Both arrays must hold count entries, as light[i] and dark[i] are read as a pair. A count of zero
// with non-null arrays empties both icon lists.
Error setIcons(Panel& panel, const std::int32_t* light, const std::int32_t* dark, std::int32_t count) {
    if (!light || !dark || count < 0) return error::badArgument;
    // Each picture is announced to the host before the panel's lists are replaced.
    for (std::int32_t i = 0; i < count; ++i)
        for (const std::int32_t icon : {light[i], dark[i]}) host().expectPicture(icon);
    panel.lightIcons.assign(light, light + count);
    panel.darkIcons.assign(dark, dark + count);
    return error::none;
}

// The resizable flag is not consulted here; it governs only the maximum.
Error resizePanel(Panel& panel, AISize size) {
    if (!isSize(size)) return error::badArgument;
    panel.window->resize({size.width, size.height});
    return error::none;
}

Error setMaximumSize(Panel& panel, AISize size) {
    if (!isSize(size)) return error::badArgument;
    // A panel that is not resizable ignores the new maximum, yet the call still reports success.
    if (panel.resizable) panel.window->maximum = {size.width, size.height};
    return error::none;
}

AISize panelSize(Panel& panel) { return {panel.window->size().width, panel.window->size().height}; }

// The suite's setSize and resize entries both lead to resizePanel, so a change there affects both.
void bindPanels() {
    SuiteBinding<AIPanelSuite> suite;
    suite.bind<&AIPanelSuite::create, ByPlugin<createPanel>{}>("create");
    suite.bind<&AIPanelSuite::destroy, destroyPanel>("destroy");
    suite.bind<&AIPanelSuite::platformView, Ask<Panel, platformView<Panel>>{}>("platformView");
    suite.bind<&AIPanelSuite::userData, Get<&Panel::userData>{}>("userData");
    suite.bind<&AIPanelSuite::show, Ask<Panel, showWindow<Panel>>{}>("show");
    suite.bind<&AIPanelSuite::shown, Read<Panel, windowShown<Panel>>{}>("shown");
    suite.bind<&AIPanelSuite::setIcons, Ask<Panel, setIcons>{}>("setIcons");
    suite.bind<&AIPanelSuite::setSize, Ask<Panel, resizePanel>{}>("setSize");
    suite.bind<&AIPanelSuite::size, Read<Panel, panelSize>{}>("size");
    suite.bind<&AIPanelSuite::resize, Ask<Panel, resizePanel>{}>("resize");
    suite.bind<&AIPanelSuite::setMaximumSize, Ask<Panel, setMaximumSize>{}>("setMaximumSize");
    suite.bind<&AIPanelSuite::move, Ask<Panel, moveWindow<Panel>>{}>("move");
    suite.bind<&AIPanelSuite::setFlyoutMenu, Ask<Panel, setFlyoutMenu>{}>("setFlyoutMenu");
    suite.bind<&AIPanelSuite::onVisibilityChanged, Set<&Panel::visibilityChanged>{}>("onVisibilityChanged");
    suite.bind<&AIPanelSuite::onSizeChanged, Set<&Panel::sizeChanged>{}>("onSizeChanged");
    suite.bind<&AIPanelSuite::onFlyoutChosen, Set<&Panel::flyoutChosen>{}>("onFlyoutChosen");
}

// Flyout menus

Error createFlyout(AIPanelFlyoutMenuRef* handle) {
    // Without this check a menu could be added whose handle nobody receives.
    if (!handle) return error::badArgument;
    *handle = host().panels().flyouts.emplace_back().handle();
    return error::none;
}

Error destroyFlyout(AIPanelFlyoutMenuRef menu) { return host().panels().destroyFlyout(menu); }

// Items and separators both come through here, so the rule that identifiers start at 1 holds for
// both.
Error append(FlyoutMenu& menu, FlyoutItem item) {
    if (item.identifier < 1) return error::badArgument;
    menu.items.push_back(std::move(item));
    return error::none;
}

Error appendItem(FlyoutMenu& menu, std::int32_t identifier, const ai::UnicodeString* text) {
    return text ? append(menu, {identifier, text->units()}) : error::badArgument;
}

// A separator carries an identifier like any item, which is how removeItem and isSeparator reach
// it, but its text is empty.
Error appendSeparator(FlyoutMenu& menu, std::int32_t identifier) { return append(menu, {identifier, {}, true}); }

Error removeItem(FlyoutMenu& menu, std::int32_t identifier) {
    const FlyoutItem* item = menu.item(identifier);
    if (!item) return error::notFound;
    // item points into the vector's own storage, so subtracting data() gives its index: for the
    // third entry the difference is 2 and begin() + 2 is erased.
    menu.items.erase(menu.items.begin() + (item - menu.items.data()));
    return error::none;
}

/// Separators have none.
Error findMark(FlyoutMenu& menu, std::int32_t identifier, std::int32_t*& mark) {
    // On success mark points into the menu's items, so it must be used before an item is added or
    // removed.
    FlyoutItem* item = menu.item(identifier);
    if (!item) return error::notFound;
    if (item->separator) return error::wrongKind;
    mark = &item->mark;
    return error::none;
}

// The identifier is judged before the pointer: an unknown one gives notFound even when value is
// null.
Error mark(FlyoutMenu& menu, std::int32_t identifier, std::int32_t* value) {
    std::int32_t* mark = nullptr;
    if (const Error refused = findMark(menu, identifier, mark)) return refused;
    if (!value) return error::badArgument;
    *value = *mark;
    return error::none;
}

Error setMark(FlyoutMenu& menu, std::int32_t identifier, std::int32_t value) {
    std::int32_t* mark = nullptr;
    if (const Error refused = findMark(menu, identifier, mark)) return refused;
    *mark = value;
    return error::none;
}

// Looks the item up directly, because findMark would refuse the very separators this call has to
// recognise.
Error isSeparator(FlyoutMenu& menu, std::int32_t identifier, AIBoolean* answer) {
    const FlyoutItem* item = menu.item(identifier);
    if (!item) return error::notFound;
    if (!answer) return error::badArgument;
    *answer = item->separator;
    return error::none;
}

void bindFlyouts() {
    SuiteBinding<AIPanelFlyoutMenuSuite> suite;
    suite.bind<&AIPanelFlyoutMenuSuite::create, createFlyout>("create");
    suite.bind<&AIPanelFlyoutMenuSuite::destroy, destroyFlyout>("destroy");
    suite.bind<&AIPanelFlyoutMenuSuite::appendItem, Ask<FlyoutMenu, appendItem>{}>("appendItem");
    suite.bind<&AIPanelFlyoutMenuSuite::appendSeparator, Ask<FlyoutMenu, appendSeparator>{}>("appendSeparator");
    suite.bind<&AIPanelFlyoutMenuSuite::removeItem, Ask<FlyoutMenu, removeItem>{}>("removeItem");
    suite.bind<&AIPanelFlyoutMenuSuite::mark, Ask<FlyoutMenu, mark>{}>("mark");
    suite.bind<&AIPanelFlyoutMenuSuite::setMark, Ask<FlyoutMenu, setMark>{}>("setMark");
    suite.bind<&AIPanelFlyoutMenuSuite::isSeparator, Ask<FlyoutMenu, isSeparator>{}>("isSeparator");
}

// Control bars

Error createBar(Plugin& plugin, AISize size, std::int32_t minimum, std::int32_t maximum, void* userData,
                AIControlBarRef* handle) {
    // Equal limits are allowed and fix the width. A minimum above the maximum must be refused,
    // because std::clamp in setWidth is undefined for such a pair.
    if (!handle || !isSize(size) || minimum > maximum) return error::badArgument;
    ControlBar& bar = host().panels().bars.emplace_back(size);
    bar.plugin = plugin.handle();
    bar.minimumWidth = minimum;
    bar.maximumWidth = maximum;
    bar.userData = userData;
    *handle = bar.handle();
    return error::none;
}

// Matches by address, so exactly this bar goes. The reference is dead once remove_if returns.
void destroyBar(ControlBar& bar) {
    host().panels().bars.remove_if([&bar](const ControlBar& candidate) { return &candidate == &bar; });
}

// The width is brought into the bar's limits instead of being refused: with limits 100 and 300, a
// request for 500 gives 300. The height stays.
void setWidth(ControlBar& bar, std::int32_t width) {
    bar.window->resize({double(std::clamp(width, bar.minimumWidth, bar.maximumWidth)), bar.window->size().height});
}

void bindControlBars() {
    SuiteBinding<AIControlBarSuite> suite;
    suite.bind<&AIControlBarSuite::create, ByPlugin<createBar>{}>("create");
    suite.bind<&AIControlBarSuite::destroy, Ask<ControlBar, destroyBar>{}>("destroy");
    suite.bind<&AIControlBarSuite::platformView, Ask<ControlBar, platformView<ControlBar>>{}>("platformView");
    suite.bind<&AIControlBarSuite::show, Ask<ControlBar, showWindow<ControlBar>>{}>("show");
    suite.bind<&AIControlBarSuite::shown, Read<ControlBar, windowShown<ControlBar>>{}>("shown");
    // The window holds its width as a floating-point number; lround gives the nearest integer, so
    // 120.5 reads as 121.
    suite.bind<&AIControlBarSuite::width,
               Read<ControlBar, [](ControlBar& bar) { return std::lround(bar.window->size().width); }>{}>("width");
    suite.bind<&AIControlBarSuite::setWidth, Ask<ControlBar, setWidth>{}>("setWidth");
    suite.bind<&AIControlBarSuite::move, Ask<ControlBar, moveWindow<ControlBar>>{}>("move");
}

}  // namespace

// The one function here visible outside the file; the suites are bound through it.
void bindPanelSuites() {
    bindPanels();
    bindFlyouts();
    bindControlBars();
}

}  // namespace platform::host
