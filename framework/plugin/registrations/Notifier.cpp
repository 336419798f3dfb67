#include "framework/plugin/registrations/Notifier.h"

#include "framework/plugin/BasePlugin.h"

namespace kel::plugin {

Notifier::Notifier(const std::string& name, const std::string& type, std::unique_ptr<utils::Callback> callback)
    : Registration(name, std::move(callback)), type_(type) {
    host::notifier()->add(BasePlugin::instance()->pluginRef(), name.c_str(), type.c_str(), &handle_);
}

Notifier::~Notifier() {
    if (callback()) deactivate();
}

}  // namespace kel::plugin
