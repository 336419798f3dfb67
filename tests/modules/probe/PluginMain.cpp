/*
 * Hands messages from the host to ProbePlugin by way of enter and returns its result.
 */
#include "framework/plugin/PluginEntry.h"
#include "tests/support/ProbePlugin.h"

PLUGIN_ENTRY Error PluginMain(const char* caller, const char* selector, void* message) {
    return kel::plugin::enter<kel::test::ProbePlugin>({.majorVersion = HOST_VERSION}, caller, selector, message);
}
