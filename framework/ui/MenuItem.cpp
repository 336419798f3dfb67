#include "framework/ui/MenuItem.h"

#include "framework/host/values/TextConversion.h"
#include "framework/plugin/BasePlugin.h"

namespace kel::plugin {

MenuItem::MenuItem(const std::string& group, const std::string& name, const std::string& text,
                   std::unique_ptr<utils::Callback> callback, bool opensSubmenu)
    : name_(name), callback_(std::move(callback)), isGroup_(opensSubmenu) {
    const ai::UnicodeString title = stdStringToUString(text);
    host::menu()->addItem(BasePlugin::instance()->pluginRef(), name.c_str(), group.c_str(), &title,
                          text == "-" ? kMenuItemIsSeparator : kMenuItemWantsUpdate, &handle_);
    host::menu()->groupOfItem(handle_, &group_);
    if (opensSubmenu) _makeGroup();
}

bool MenuItem::_makeGroup() const {
    AIMenuGroup submenu = nullptr;
    return !removed_ && host::menu()->addSubmenu(name_.c_str(), 0, handle_, &submenu) == error::none;
}

const MenuItem* MenuItem::withHandle(AIMenuItemHandle handle) {
    return handle ? find([handle](const MenuItem& item) { return item.handle_ == handle; }) : nullptr;
}

bool MenuItem::remove() {
    if (removed_) return false;
    host::menu()->removeItem(handle_);
    callback_.reset();
    return removed_ = true;
}

bool MenuItem::enabled() const {
    AIBoolean enabled = false;
    if (!removed_) host::menu()->itemEnabled(handle_, &enabled);
    return enabled;
}

void MenuItem::setEnabled(bool enabled) const {
    if (removed_) return;
    enabled ? host::menu()->enableItem(handle_) : host::menu()->disableItem(handle_);
}

bool MenuItem::checked() const {
    AIBoolean checked = false;
    if (!removed_) host::menu()->itemChecked(handle_, &checked);
    return checked;
}

void MenuItem::setChecked(bool checked) const {
    if (!removed_) host::menu()->checkItem(handle_, checked);
}

std::string MenuItem::text() const {
    ai::UnicodeString text;
    if (!removed_) host::menu()->itemText(handle_, &text);
    return uStringToStdString(text);
}

void MenuItem::setText(const std::string& text) const {
    const ai::UnicodeString title = stdStringToUString(text);
    if (!removed_) host::menu()->setItemText(handle_, &title);
}

void MenuItem::setCallback(std::unique_ptr<utils::Callback>&& callback) {
    if (!removed_) callback_ = std::move(callback);
}

void MenuItem::go() const {
    if (const auto running = callback_) running->execute();
}

}  // namespace kel::plugin
