#include "tests/support/HostTest.h"

#include "framework/core/PluginEntry.h"
#include "tests/support/ProbePlugin.h"

#include <exception>
#include <memory>
#include <utility>

namespace {

using namespace kel::plugin;

HostBuild build;

/// Does what the test asks for.
class TestPlugin : public kel::test::ProbePlugin {
public:
    using ProbePlugin::ProbePlugin;

    static TestPlugin* instance(SPPluginRef ref) {
        setInstance(std::make_unique<TestPlugin>(ref));
        return static_cast<TestPlugin*>(BasePlugin::instance());
    }

    int startup() override {
        dispatcher()->registerMessageCallback("Test", "Run", kel::utils::callback(this, &TestPlugin::run));
        return ProbePlugin::startup();
    }

    static inline std::function<void()> work;
    static inline std::exception_ptr failure;

private:
    void run() {
        const std::function<void()> now = std::exchange(work, nullptr);
        try {
            now();
        } catch (...) {
            // The entry would keep it from the test.
            failure = std::current_exception();
        }
    }
};

Error testPluginMain(const char* caller, const char* selector, void* message) {
    return enter<TestPlugin>(build, caller, selector, message);
}

platform::host::HostSettings settingsFor(int hostVersion) {
    platform::host::HostSettings settings;
    settings.build = hostVersion;
    return settings;
}

}  // namespace

HostTest::HostTest(int hostVersion) : host(settingsFor(hostVersion)) {
    build.majorVersion = hostVersion;
    host.start(testPluginMain);
    host.newDocument();
}

HostTest::~HostTest() {
    EXPECT_NO_THROW(host.quit());
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

void HostTest::inMessage(const std::function<void()>& work) {
    TestPlugin::work = work;
    host.message("Test", "Run");
    if (const std::exception_ptr failure = std::exchange(TestPlugin::failure, nullptr)) std::rethrow_exception(failure);
}
