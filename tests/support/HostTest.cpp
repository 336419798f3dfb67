/*
 * Gives each test a started host with an empty document, and checks at the end that quitting
 * throws nothing and leaks nothing. inMessage leaves its work in the shared testWork, sends the
 * message whose callback runs it, and rethrows here what the work threw.
 */
#include "tests/support/HostTest.h"

#include "tests/support/ProbePlugin.h"
#include "tests/support/TestedPlugin.h"

namespace {

// Shared because the entry is a plain function that can't capture; the constructor sets the
// version before the host starts.
kel::plugin::HostBuild build;

Error testPluginMain(const char* caller, const char* selector, void* message) {
    return kel::plugin::enter<TestedPlugin<kel::test::ProbePlugin>>(build, caller, selector, message);
}

platform::host::HostSettings settingsFor(int hostVersion) {
    platform::host::HostSettings settings;
    settings.build = hostVersion;
    return settings;
}

}  // namespace

HostTest::HostTest(int hostVersion) : HostTest(testPluginMain, hostVersion) {}

HostTest::HostTest(PluginMainFunction plugin, int hostVersion) : host(settingsFor(hostVersion)) {
    build.majorVersion = hostVersion;
    host.start(plugin);
    host.newDocument();
}

HostTest::~HostTest() {
    EXPECT_NO_THROW(host.quit());
    // A reference stays with the plug-in when its return was made to fail.
    if (host.failures().forced())
        std::erase_if(host.leaks, [](const std::string& leak) { return leak.starts_with("entry: "); });
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

void HostTest::inMessage(const std::function<void()>& work) {
    testWork.work = work;
    host.message("Test", "Run");
    // Emptied before the rethrow, so that a later message doesn't report this failure again.
    if (const std::exception_ptr failure = std::exchange(testWork.failure, nullptr)) std::rethrow_exception(failure);
}
