#include "platform/host/shell/Host.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Members.h"
#include "platform/host/suites/SuiteTable.h"

#include <algorithm>

namespace platform::host {

namespace {

Host& host() { return Host::running(); }

Error addTool(SPPluginRef plugin, const char* name, const AIAddToolData* data, AIToolOptions options,
              AIToolHandle* tool) {
    Plugin* owner = nullptr;
    if (Plugin::find(plugin, owner)) return error::noSuchPlugin;
    return host().toolbox().add(plugin, name, data, options, tool);
}

Error setRolloverIcon(AIToolHandle tool, std::int32_t icon) {
    return host().build() == 15 ? Set<&Tool::rolloverIcon>{}(tool, icon) : error::notOffered;
}

Error selectedTool(AIToolHandle* tool) {
    if (!tool) return error::badArgument;
    *tool = host().toolbox().selected->handle();
    return error::none;
}

Error addItem(SPPluginRef plugin, const char* name, const char* group, const ai::UnicodeString* text,
              std::int32_t options, AIMenuItemHandle* item) {
    Plugin* owner = nullptr;
    if (Plugin::find(plugin, owner)) return error::noSuchPlugin;
    return host().menus().addItem(plugin, name, group, text, options, item);
}

Error groupOfItem(AIMenuItemHandle handle, AIMenuGroup* group) {
    MenuItem* item = nullptr;
    if (const Error refused = MenuItem::find(handle, item)) return refused;
    if (!group) return error::badArgument;
    *group = item->group->handle();
    return error::none;
}

Error addSubmenu(const char* name, std::int32_t, AIMenuItemHandle openedBy, AIMenuGroup* group) {
    return host().menus().addSubmenu(name, openedBy, group);
}

template <bool Enabled>
Error enable(AIMenuItemHandle item) {
    return Set<&MenuItem::enabled>{}(item, Enabled);
}

Error removeItem(AIMenuItemHandle item) { return host().menus().remove(item); }

Error addNotifier(SPPluginRef plugin, const char* name, const char* type, AINotifierHandle* handle) {
    Plugin* owner = nullptr;
    if (Plugin::find(plugin, owner)) return error::noSuchPlugin;
    if (!name || !type || !handle) return error::badArgument;
    Notifier& notifier = host().notifiers().emplace_back();
    notifier.plugin = plugin;
    notifier.name = name;
    notifier.type = type;
    *handle = notifier.handle();
    return error::none;
}

Error addTimer(SPPluginRef plugin, const char* name, std::int32_t period, AITimerHandle* handle) {
    Plugin* owner = nullptr;
    if (Plugin::find(plugin, owner)) return error::noSuchPlugin;
    if (!name || !handle) return error::badArgument;
    Timer& timer = host().timers().emplace_back();
    timer.plugin = plugin;
    timer.name = name;
    timer.period = std::max(period, 1);
    timer.restart();
    *handle = timer.handle();
    return error::none;
}

Error setTimerActive(AITimerHandle handle, AIBoolean active) {
    Timer* timer = nullptr;
    if (const Error refused = Timer::find(handle, timer)) return refused;
    if (active && !timer->active) timer->restart();
    timer->active = active;
    return error::none;
}

Error setPeriod(AITimerHandle handle, std::int32_t period) {
    Timer* timer = nullptr;
    if (const Error refused = Timer::find(handle, timer)) return refused;
    timer->period = std::max(period, 1);
    timer->restart();
    return error::none;
}

}  // namespace

void bindToolSuites() {
    SuiteBinding<AIToolSuite> tools;
    tools.bind<&AIToolSuite::addTool, addTool>("addTool");
    tools.bind<&AIToolSuite::setRolloverIcon, setRolloverIcon>("setRolloverIcon");
    tools.bind<&AIToolSuite::number, Get<&Tool::number>{}>("number");
    tools.bind<&AIToolSuite::name, Get<&Tool::name>{}>("name");
    tools.bind<&AIToolSuite::title, Get<&Tool::title>{}>("title");
    tools.bind<&AIToolSuite::setTitle, Set<&Tool::title>{}>("setTitle");
    tools.bind<&AIToolSuite::tip, Get<&Tool::tip>{}>("tip");
    tools.bind<&AIToolSuite::setTip, Set<&Tool::tip>{}>("setTip");
    tools.bind<&AIToolSuite::options, Get<&Tool::options>{}>("options");
    tools.bind<&AIToolSuite::setOptions, Set<&Tool::options>{}>("setOptions");
    tools.bind<&AIToolSuite::selectedTool, selectedTool>("selectedTool");

    SuiteBinding<AIMenuSuite> menus;
    menus.bind<&AIMenuSuite::addItem, addItem>("addItem");
    menus.bind<&AIMenuSuite::groupOfItem, groupOfItem>("groupOfItem");
    menus.bind<&AIMenuSuite::groupName, Get<&MenuGroup::name>{}>("groupName");
    menus.bind<&AIMenuSuite::addSubmenu, addSubmenu>("addSubmenu");
    menus.bind<&AIMenuSuite::enableItem, enable<true>>("enableItem");
    menus.bind<&AIMenuSuite::disableItem, enable<false>>("disableItem");
    menus.bind<&AIMenuSuite::itemEnabled, Get<&MenuItem::enabled>{}>("itemEnabled");
    menus.bind<&AIMenuSuite::checkItem, Set<&MenuItem::checked>{}>("checkItem");
    menus.bind<&AIMenuSuite::itemChecked, Get<&MenuItem::checked>{}>("itemChecked");
    menus.bind<&AIMenuSuite::itemText, Get<&MenuItem::text>{}>("itemText");
    menus.bind<&AIMenuSuite::setItemText, Set<&MenuItem::text>{}>("setItemText");
    menus.bind<&AIMenuSuite::removeItem, removeItem>("removeItem");

    SuiteBinding<AINotifierSuite> notifiers;
    notifiers.bind<&AINotifierSuite::add, addNotifier>("add");
    notifiers.bind<&AINotifierSuite::name, Get<&Notifier::name>{}>("name");
    notifiers.bind<&AINotifierSuite::type, Get<&Notifier::type>{}>("type");
    notifiers.bind<&AINotifierSuite::active, Get<&Notifier::active>{}>("active");
    notifiers.bind<&AINotifierSuite::setActive, Set<&Notifier::active>{}>("setActive");

    SuiteBinding<AITimerSuite> timers;
    timers.bind<&AITimerSuite::add, addTimer>("add");
    timers.bind<&AITimerSuite::name, Get<&Timer::name>{}>("name");
    timers.bind<&AITimerSuite::active, Get<&Timer::active>{}>("active");
    timers.bind<&AITimerSuite::setActive, setTimerActive>("setActive");
    timers.bind<&AITimerSuite::period, Get<&Timer::period>{}>("period");
    timers.bind<&AITimerSuite::setPeriod, setPeriod>("setPeriod");
}

}  // namespace platform::host
