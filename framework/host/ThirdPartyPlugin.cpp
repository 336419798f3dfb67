#include "framework/host/ThirdPartyPlugin.h"

#include "foundation/text/CStrings.h"
#include "framework/host/HostFiles.h"
#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

ThirdPartyPlugin::ThirdPartyPlugin(SPPluginRef ref) : ref_(ref) {
    if (ref_) host::access()->acquirePlugin(ref_, &access_);
}

ThirdPartyPlugin::~ThirdPartyPlugin() {
    if (access_) host::access()->releasePlugin(access_);
}

std::string ThirdPartyPlugin::pluginName() const {
    const char* name = nullptr;
    if (ref_) host::plugins()->name(ref_, &name);
    return utils::cStringToStdString(name);
}

std::string ThirdPartyPlugin::pluginFilePath() const { return ref_ ? filePathOfPlugin(ref_) : std::string(); }
std::string ThirdPartyPlugin::pluginFileName() const { return ref_ ? fileNameOfPath(pluginFilePath()) : std::string(); }

std::int32_t ThirdPartyPlugin::options() const {
    AIPluginOptions options = 0;
    if (ref_) host::plugin()->options(ref_, &options);
    return options;
}

bool ThirdPartyPlugin::started() const {
    AIBoolean started = false;
    if (ref_) host::plugins()->started(ref_, &started);
    return started;
}

bool ThirdPartyPlugin::broken() const {
    AIBoolean broken = true;
    if (ref_) host::plugins()->broken(ref_, &broken);
    return broken;
}

bool ThirdPartyPlugin::prepMessageData(SPMessageData& message) const {
    return !ref_ || host::interface()->setupMessageData(ref_, &message) == error::none;
}

bool ThirdPartyPlugin::cleanMessageData(SPMessageData& message) const {
    return !ref_ || host::interface()->emptyMessageData(ref_, &message) == error::none;
}

Error ThirdPartyPlugin::message(const std::string& caller, const std::string& selector, SPMessageData* message,
                                int& result) const {
    if (!ref_) return error::noSuchPlugin;
    if (caller.empty() || selector.empty()) return error::badArgument;
    return host::interface()->sendMessage(ref_, caller.c_str(), selector.c_str(), message, &result);
}

}  // namespace kel::plugin
