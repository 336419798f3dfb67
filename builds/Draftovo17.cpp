/*
 * Forwards every call from the host to the product's shared entry code, as major version 17.
 */
#include "framework/plugin/PluginEntry.h"
#include "product/app/Plugin.h"

PLUGIN_ENTRY Error PluginMain(const char* caller, const char* selector, void* message) {
    return kel::plugin::enter<kel::dv::Plugin>({.majorVersion = 17}, caller, selector, message);
}
