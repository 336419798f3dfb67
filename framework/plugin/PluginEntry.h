#pragma once

#include "foundation/text/CStrings.h"
#include "framework/host/HostBuild.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/Guarded.h"
#include "platform/interface/Messages.h"

#include <string>

/// Marks the one function that a module shows to the host.
#define PLUGIN_ENTRY extern "C" __attribute__((visibility("default")))

namespace kel::plugin {

/// Hands a message of the host to the product's plug-in object, which lives from the start-up message to the shut-down
/// message. All messages except those of the life cycle go to the dispatcher.
template <class Product>
void __main(const std::string& caller, const std::string& selector, void* message) {
    const auto& header = *static_cast<const SPMessageData*>(message);
    sSPBasic = header.basic;

    auto* plugin = dynamic_cast<Product*>(BasePlugin::instance());
    if (!plugin && caller == "SP Interface" && selector == "Startup") {
        plugin = Product::instance(header.self);
        if (plugin) plugin->addLocalizedStrings();
    }
    if (!plugin) {
        // The host may free its suites before it unloads the module.
        sSPBasic = nullptr;
        return;
    }
    if (caller == "SP Access") return;

    if (caller == "SP Interface") {
        if (selector == "Startup") plugin->startup();
        if (selector != "Shutdown") return;
        plugin->shutdown();
        BasePlugin::setInstance(nullptr);
        return;
    }
    if (caller == "AI Notifier") {
        const std::string type = utils::cStringToStdString(static_cast<const AINotifierMessage*>(message)->type);
        if (type == "AI Application Started Notifier") return void(plugin->postStartup());
        if (type == "AI Application Shutdown Notifier") return void(plugin->preShutdown());
    }
    plugin->dispatcher()->message(caller, selector, message);
}

/// The body of `PluginMain`: nothing that goes wrong in here ever reaches the host.
template <class Product>
Error enter(const HostBuild& build, const char* caller, const char* selector, void* message) noexcept {
    if (!caller || !selector || !message) return error::none;
    guarded([&] {
        setHostBuild(build);
        __main<Product>(caller, selector, message);
    });
    return error::none;
}

}  // namespace kel::plugin
