#include "tests/product/ProductTest.h"

#include "framework/core/PluginEntry.h"
#include "product/app/Plugin.h"

#include <exception>
#include <memory>
#include <utility>

namespace {

using kel::dv::Plugin;

/// Does what the test asks for.
class TestedProduct : public Plugin {
public:
    using Plugin::Plugin;

    static TestedProduct* instance(SPPluginRef ref) {
        if (!BasePlugin::instance()) setInstance(std::make_unique<TestedProduct>(ref));
        return static_cast<TestedProduct*>(BasePlugin::instance());
    }

    int startup() override {
        dispatcher()->registerMessageCallback("Test", "Run", kel::utils::callback(this, &TestedProduct::run));
        return Plugin::startup();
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

platform::host::HostSettings currentHost() {
    platform::host::HostSettings settings;
    settings.build = 18;
    settings.version = {18, 0, 0};
    return settings;
}

Error productMain(const char* caller, const char* selector, void* message) {
    return kel::plugin::enter<TestedProduct>({.majorVersion = 18}, caller, selector, message);
}

}  // namespace

ProductTest::ProductTest() : host(currentHost()) {
    host.start(productMain);
    host.newDocument();
}

ProductTest::~ProductTest() {
    EXPECT_NO_THROW(host.quit());
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

void ProductTest::inMessage(const std::function<void()>& work) {
    TestedProduct::work = work;
    host.message("Test", "Run");
    if (const std::exception_ptr failure = std::exchange(TestedProduct::failure, nullptr)) {
        std::rethrow_exception(failure);
    }
}
