#pragma once

#include "platform/interface/Messages.h"

#include <string>

namespace platform::host {

/// The plug-in's library, loaded from its bundle. Throws a HostFault when that fails.
class Module {
public:
    /// The path names a bundle folder that holds one library, or that library.
    explicit Module(const std::string& path);
    ~Module();
    Module(const Module&) = delete;
    Module& operator=(const Module&) = delete;

    PluginMainFunction main() const { return main_; }
    const std::string& bundle() const { return bundle_; }
    /// When its threads still run, its code must stay.
    void keepLoaded() { library_ = nullptr; }

private:
    std::string bundle_;
    void* library_ = nullptr;
    PluginMainFunction main_ = nullptr;
};

}  // namespace platform::host
