#pragma once

#include "platform/interface/Messages.h"

#include <string>

namespace kel::plugin {

/// Another plug-in of the host, kept loaded as long as this object lives.
class ThirdPartyPlugin {
public:
    explicit ThirdPartyPlugin(SPPluginRef);
    ~ThirdPartyPlugin();
    ThirdPartyPlugin(const ThirdPartyPlugin&) = delete;
    ThirdPartyPlugin& operator=(const ThirdPartyPlugin&) = delete;

    SPPluginRef pluginRef() const { return ref_; }
    std::string pluginName() const;
    /// The path and the name are those of the plug-in's bundle.
    std::string pluginFilePath() const;
    std::string pluginFileName() const;
    std::int32_t options() const;
    bool started() const;
    /// A missing plug-in counts as broken.
    bool broken() const;

    /// Sets up a message block for this plug-in, and cleans it up.
    bool prepMessageData(SPMessageData&) const;
    bool cleanMessageData(SPMessageData&) const;
    /// Returns the host's error; `result` receives the plug-in's own reply.
    Error message(const std::string& caller, const std::string& selector, SPMessageData*, int& result) const;

private:
    SPPluginRef ref_;
    SPAccessRef access_ = nullptr;
};

}  // namespace kel::plugin
