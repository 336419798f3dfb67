/*
 * Keeps the menu groups and the items added to them, and works out the order and the paths in
 * which they are shown. Items point to their group, and a submenu's group holds the handle of the
 * item that opens it, so the tree is followed upwards for paths and downwards for listings. A
 * group has to exist before items can be added to it, and an opening item before its submenu.
 */
#include "platform/host/shell/Menus.h"

#include <algorithm>

namespace platform::host {

namespace {

/// The item that opens the submenu with this one, or null.
const MenuItem* openerOf(const MenuItem& item) {
    MenuItem* opener = nullptr;
    MenuItem::find(item.group->openedBy, opener);
    return opener;
}

// Climbs from submenu to opener until a group has none, so an item two submenus below "About"
// still yields "About".
const MenuGroup* menuOf(const MenuItem& item) {
    const MenuItem* opener = openerOf(item);
    return opener ? menuOf(*opener) : item.group;
}

}  // namespace

Menus::Menus() {
    for (const char* name : {"About", "Select", "Tool Palettes"}) addGroup(name, nullptr);
}

MenuGroup* Menus::groupNamed(const std::string& name) {
    const auto found = std::ranges::find(groups_, name, &MenuGroup::name);
    return found == groups_.end() ? nullptr : &*found;
}

MenuGroup& Menus::addGroup(const std::string& name, AIMenuItemHandle openedBy) {
    // Growing a deque at its end leaves its elements in place, so the group pointers held by items
    // stay valid.
    MenuGroup& group = groups_.emplace_back();
    group.name = name;
    group.openedBy = openedBy;
    return group;
}

Error Menus::addItem(SPPluginRef plugin, const char* name, const char* group, const ai::UnicodeString* text,
                     std::int32_t options, AIMenuItemHandle* handle) {
    if (!name || !group || !text || !handle) return error::badArgument;
    MenuGroup* place = groupNamed(group);
    if (!place) return error::notFound;
    // Names are unique across all groups, not just within one. Every check comes before the
    // insertion, so a refused call leaves the list unchanged.
    if (std::ranges::find(items_, name, &MenuItem::name) != items_.end()) return error::nameInUse;
    MenuItem& item = items_.emplace_back();
    item.plugin = plugin;
    item.name = name;
    item.group = place;
    item.text = *text;
    item.options = options;
    *handle = item.handle();
    return error::none;
}

Error Menus::addSubmenu(const char* name, AIMenuItemHandle openedBy, AIMenuGroup* handle) {
    MenuItem* opener = nullptr;
    if (const Error refused = MenuItem::find(openedBy, opener)) return refused;
    if (!name || !handle) return error::badArgument;
    if (groupNamed(name)) return error::nameInUse;
    *handle = addGroup(name, openedBy).handle();
    return error::none;
}

Error Menus::remove(AIMenuItemHandle handle) {
    MenuItem* item = nullptr;
    if (const Error refused = MenuItem::find(handle, item)) return refused;
    // Matching is by address, and a list keeps its other items where they are, so pointers to
    // those survive.
    items_.remove_if([item](const MenuItem& candidate) { return &candidate == item; });
    return error::none;
}

void Menus::collect(const MenuGroup& group, std::vector<MenuItem*>& items) {
    for (MenuItem& item : items_) {
        if (item.group != &group) continue;
        items.push_back(&item);
        // Submenu items follow their opener directly: if A opens a submenu with C, and B comes
        // after A, the result is A, C, B.
        for (const MenuGroup& submenu : groups_)
            if (submenu.openedBy == item.handle()) collect(submenu, items);
    }
}

std::vector<MenuItem*> Menus::items() {
    std::vector<MenuItem*> items;
    for (const MenuGroup& group : groups_)
        if (!group.openedBy) collect(group, items);
    return items;
}

std::vector<MenuItem*> Menus::toUpdate(const MenuItem* chosen) {
    std::vector<MenuItem*> wanting = items();
    std::erase_if(wanting, [chosen](const MenuItem* item) {
        // Comparing top menus means that choosing a submenu item also keeps items elsewhere in the
        // same menu.
        return !(item->options & kMenuItemWantsUpdate) || (chosen && menuOf(*item) != menuOf(*chosen));
    });
    return wanting;
}

std::string Menus::path(const MenuItem& item) const {
    const MenuItem* opener = openerOf(item);
    return (opener ? path(*opener) + " > " : "") + item.text.as_Platform();
}

MenuItem* Menus::find(const std::string& wanted) {
    const std::vector<MenuItem*> shown = items();
    // The whole path must match, so "C" does not find "A > C". If paths are equal, the first one
    // shown wins.
    const auto found = std::ranges::find(shown, wanted, [this](const MenuItem* item) { return path(*item); });
    return found == shown.end() ? nullptr : *found;
}

}  // namespace platform::host
