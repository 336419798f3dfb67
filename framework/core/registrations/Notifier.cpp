/*
 * Adds a notifier to the host when constructed and keeps the handle, through which type() later
 * asks for its type. On destruction it is deactivated if it still has a callback.
 */
#include "framework/core/registrations/Notifier.h"

#include "framework/core/BasePlugin.h"

namespace kel::plugin {

Notifier::Notifier(const std::string& name, const std::string& type, std::unique_ptr<utils::Callback> callback)
    : Registration(std::move(callback)) {
    host::notifier()->add(BasePlugin::instance()->pluginRef(), name.c_str(), type.c_str(), &handle_);
}

Notifier::~Notifier() {
    if (callback()) deactivate();
}

std::string Notifier::type() const {
    const char* type = nullptr;
    host::notifier()->type(handle_, &type);
    return utils::cStringToStdString(type);
}

}  // namespace kel::plugin
