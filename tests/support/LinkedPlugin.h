#pragma once

#include "framework/plugin/PluginEntry.h"

/// The entry of a plug-in that is linked into the program: `host.start(pluginMain<Plugin>)`.
template <class Plugin>
Error pluginMain(const char* caller, const char* selector, void* message) {
    return kel::plugin::enter<Plugin>({.majorVersion = 18}, caller, selector, message);
}
