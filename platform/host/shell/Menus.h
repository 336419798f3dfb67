#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/interface/suites/Interface.h"

#include <deque>
#include <list>
#include <string>
#include <vector>

namespace platform::host {

struct MenuItem;

struct MenuGroup : Handled<MenuGroup, AIMenuGroup> {
    std::string name;
    /// This is null for the groups of the host's own menus.
    AIMenuItemHandle openedBy = nullptr;
};

struct MenuItem : Handled<MenuItem, AIMenuItemHandle> {
    SPPluginRef plugin = nullptr;
    std::string name;
    MenuGroup* group = nullptr;
    ai::UnicodeString text;
    std::int32_t options = 0;
    bool enabled = true, checked = false;
};

class Menus {
public:
    Menus();

    Error addItem(SPPluginRef, const char* name, const char* group, const ai::UnicodeString* text, std::int32_t options,
                  AIMenuItemHandle*);
    Error addSubmenu(const char* name, AIMenuItemHandle openedBy, AIMenuGroup*);
    Error remove(AIMenuItemHandle);

    /// The plug-ins' items with their submenus, as they are shown.
    std::vector<MenuItem*> items();
    /// The items that want "AI Update" before the menu of this one opens; without one, of all menus.
    std::vector<MenuItem*> toUpdate(const MenuItem* chosen);
    MenuItem* find(const std::string& path);
    /// An item in a submenu is written "Submenu > Item".
    std::string path(const MenuItem&) const;

private:
    MenuGroup* groupNamed(const std::string& name);
    MenuGroup& addGroup(const std::string& name, AIMenuItemHandle openedBy);
    void collect(const MenuGroup&, std::vector<MenuItem*>&);

    std::deque<MenuGroup> groups_;
    std::list<MenuItem> items_;
};

}  // namespace platform::host
