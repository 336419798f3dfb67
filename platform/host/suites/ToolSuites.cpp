/*
 * Registers the tables through which a plug-in adds and changes tools, menu items, notifiers and
 * timers. Adding goes through ByPlugin, so that the new object is tied to the plug-in that asked,
 * and gives back a handle. Later calls use that handle to read or set single fields, mostly
 * straight through Get and Set. Functions of their own stand where a change needs more, such as
 * restarting a timer. Tools and menus are added by the host's toolbox and menus, while notifiers
 * and timers are built here.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/MemberCalls.h"

#include <algorithm>

namespace platform::host {

namespace {

Error addTool(Plugin& plugin, const char* name, const AIAddToolData* data, AIToolOptions options, AIToolHandle* tool) {
    // Data may be null, in which case no icons are announced. Otherwise both are, before the
    // toolbox decides whether to accept the tool.
    if (data)
        for (const std::int32_t icon : {data->normalIcon, data->darkIcon}) host().expectPicture(icon);
    return host().toolbox().add(plugin.handle(), name, data, options, tool);
}

// Only build 15 takes this icon; on others the tool stays as it was and no picture is announced.
Error setRolloverIcon(Tool& tool, std::int32_t icon) {
    if (host().build() != 15) return error::notOffered;
    host().expectPicture(icon);
    tool.rolloverIcon = icon;
    return error::none;
}

void bindTools() {
    SuiteBinding<AIToolSuite> suite;
    suite.bind<&AIToolSuite::addTool, ByPlugin<addTool>{}>("addTool");
    suite.bind<&AIToolSuite::setRolloverIcon, Ask<Tool, setRolloverIcon>{}>("setRolloverIcon");
    suite.bind<&AIToolSuite::number, Get<&Tool::number>{}>("number");
    suite.bind<&AIToolSuite::name, Get<&Tool::name>{}>("name");
    suite.bind<&AIToolSuite::title, Get<&Tool::title>{}>("title");
    suite.bind<&AIToolSuite::setTitle, Set<&Tool::title>{}>("setTitle");
    suite.bind<&AIToolSuite::tip, Get<&Tool::tip>{}>("tip");
    suite.bind<&AIToolSuite::setTip, Set<&Tool::tip>{}>("setTip");
    suite.bind<&AIToolSuite::options, Get<&Tool::options>{}>("options");
    suite.bind<&AIToolSuite::setOptions, Set<&Tool::options>{}>("setOptions");
    // The lambda asks the toolbox at each call, so the answer follows the selection instead of
    // being fixed when the suite is bound.
    suite.bind<&AIToolSuite::selectedTool, Tell<[] { return host().toolbox().selected; }>{}>("selectedTool");
}

Error addItem(Plugin& plugin, const char* name, const char* group, const ai::UnicodeString* text, std::int32_t options,
              AIMenuItemHandle* item) {
    return host().menus().addItem(plugin.handle(), name, group, text, options, item);
}

// The unnamed number is accepted to fit the operation's arguments and has no effect.
Error addSubmenu(const char* name, std::int32_t, AIMenuItemHandle openedBy, AIMenuGroup* group) {
    return host().menus().addSubmenu(name, openedBy, group);
}

Error removeItem(AIMenuItemHandle item) { return host().menus().remove(item); }

void bindMenus() {
    SuiteBinding<AIMenuSuite> suite;
    suite.bind<&AIMenuSuite::addItem, ByPlugin<addItem>{}>("addItem");
    suite.bind<&AIMenuSuite::groupOfItem, Get<&MenuItem::group>{}>("groupOfItem");
    suite.bind<&AIMenuSuite::addSubmenu, addSubmenu>("addSubmenu");
    // Enabling and disabling are two operations on the one flag that itemEnabled reads.
    suite.bind<&AIMenuSuite::enableItem, Ask<MenuItem, [](MenuItem& item) { item.enabled = true; }>{}>("enableItem");
    suite.bind<&AIMenuSuite::disableItem, Ask<MenuItem, [](MenuItem& item) { item.enabled = false; }>{}>("disableItem");
    suite.bind<&AIMenuSuite::itemEnabled, Get<&MenuItem::enabled>{}>("itemEnabled");
    suite.bind<&AIMenuSuite::checkItem, Set<&MenuItem::checked>{}>("checkItem");
    suite.bind<&AIMenuSuite::itemChecked, Get<&MenuItem::checked>{}>("itemChecked");
    suite.bind<&AIMenuSuite::itemText, Get<&MenuItem::text>{}>("itemText");
    suite.bind<&AIMenuSuite::setItemText, Set<&MenuItem::text>{}>("setItemText");
    suite.bind<&AIMenuSuite::removeItem, removeItem>("removeItem");
}

Error addNotifier(Plugin& plugin, const char* name, const char* type, AINotifierHandle* handle) {
    // Checked before the notifier is added, so a refused call leaves no half-filled one in the
    // host's list.
    if (!name || !type || !handle) return error::badArgument;
    Notifier& notifier = host().notifiers().emplace_back();
    notifier.plugin = plugin.handle();
    notifier.name = name;
    notifier.type = type;
    *handle = notifier.handle();
    return error::none;
}

void bindNotifiers() {
    SuiteBinding<AINotifierSuite> suite;
    suite.bind<&AINotifierSuite::add, ByPlugin<addNotifier>{}>("add");
    suite.bind<&AINotifierSuite::name, Get<&Notifier::name>{}>("name");
    suite.bind<&AINotifierSuite::type, Get<&Notifier::type>{}>("type");
    suite.bind<&AINotifierSuite::active, Get<&Notifier::active>{}>("active");
    suite.bind<&AINotifierSuite::setActive, Set<&Notifier::active>{}>("setActive");
}

// A period is at least 1, so 0 and -5 both become 1. The restart follows the assignment so that it
// already sees the new period.
void setPeriod(Timer& timer, std::int32_t period) {
    timer.period = std::max(period, 1);
    timer.restart();
}

Error addTimer(Plugin& plugin, const char* name, std::int32_t period, AITimerHandle* handle) {
    if (!name || !handle) return error::badArgument;
    Timer& timer = host().schedule().timers.emplace_back();
    timer.plugin = plugin.handle();
    timer.name = name;
    // Goes through setPeriod, so a new timer gets the same lower limit and is started by the same
    // restart.
    setPeriod(timer, period);
    *handle = timer.handle();
    return error::none;
}

// Restarts only when an inactive timer is switched on; activating a running one again does not
// disturb its timing. The test must come before the assignment, which overwrites the old state.
void setTimerActive(Timer& timer, AIBoolean active) {
    if (active && !timer.active) timer.restart();
    timer.active = active;
}

void bindTimers() {
    SuiteBinding<AITimerSuite> suite;
    suite.bind<&AITimerSuite::add, ByPlugin<addTimer>{}>("add");
    suite.bind<&AITimerSuite::name, Get<&Timer::name>{}>("name");
    suite.bind<&AITimerSuite::active, Get<&Timer::active>{}>("active");
    suite.bind<&AITimerSuite::setActive, Ask<Timer, setTimerActive>{}>("setActive");
    suite.bind<&AITimerSuite::period, Get<&Timer::period>{}>("period");
    suite.bind<&AITimerSuite::setPeriod, Ask<Timer, setPeriod>{}>("setPeriod");
}

}  // namespace

// The order of these calls is the order in which the suites appear in suiteTables().
void bindToolSuites() {
    bindTools();
    bindMenus();
    bindNotifiers();
    bindTimers();
}

}  // namespace platform::host
