#include "framework/plugin/registrations/Annotator.h"

#include "framework/plugin/BasePlugin.h"

namespace kel::plugin {

Annotator::Annotator(const std::string& name, std::unique_ptr<utils::Callback> callback)
    : Registration(name, std::move(callback)) {
    host::annotator()->add(BasePlugin::instance()->pluginRef(), name.c_str(), &handle_);
}

int Annotator::options() const {
    std::int32_t options = 0;
    host::annotator()->options(handle_, &options);
    return options;
}

}  // namespace kel::plugin
