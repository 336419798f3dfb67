#pragma once

#include "foundation/containers/Callback.h"
#include "framework/host/Registered.h"
#include "framework/host/suites/HostSuites.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// An item in the host's menus: a command, a separator (text "-"), or one that opens a submenu. It stays in the menus
/// until it is removed, even after this object is destroyed.
class MenuItem : public Registered<MenuItem> {
public:
    /// The name must be unique in all menus. An item that opens a submenu gives its name to the submenu's group.
    MenuItem(const std::string& group, const std::string& name, const std::string& text,
             std::unique_ptr<utils::Callback>, bool opensSubmenu = false);

    static const MenuItem* withHandle(AIMenuItemHandle);

    AIMenuItemHandle menuItemHandle() const { return handle_; }
    const std::string& name() const { return name_; }
    bool isGroup() const { return isGroup_; }

    // A removed item is neither enabled nor checked, has no text, group or callback, and takes none.
    /// Returns false when it is gone already.
    bool remove();
    bool enabled() const;
    void setEnabled(bool) const;
    bool checked() const;
    void setChecked(bool) const;
    std::string text() const;
    void setText(const std::string&) const;
    AIMenuGroup group() const { return removed_ ? nullptr : group_; }
    utils::Callback* callback() const { return callback_.get(); }
    void setCallback(std::unique_ptr<utils::Callback>&&);
    /// Opens a submenu whose group has the item's name; true when the host accepts it.
    bool _makeGroup() const;

    /// The callback may delete this object.
    void go() const;

private:
    AIMenuItemHandle handle_ = nullptr;
    AIMenuGroup group_ = nullptr;
    std::string name_;
    std::shared_ptr<utils::Callback> callback_;
    bool removed_ = false;
    bool isGroup_;
};

}  // namespace kel::plugin
