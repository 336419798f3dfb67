/*
 * Runs a host with a plug-in whose behaviour is a table of handlers by selector. Messages enter
 * through one static function, which finds the current fixture, lists the selector or notifier
 * type and calls the handler. Suites are acquired at first use, remembered with their version and
 * released after the "Shutdown" handler.
 */
#include "tests/platform/shell/ShellTest.h"

#include <algorithm>

ShellTest* ShellTest::running_ = nullptr;

ShellTest::ShellTest(platform::host::HostSettings settings) : host(std::move(settings)) {
    // Must come before the start, which already sends messages that look up the fixture here.
    running_ = this;
    host.start(pluginMain);
}

ShellTest::~ShellTest() {
    // A test may have quit by itself. Quitting here lets "Shutdown" still find the fixture and its
    // suites.
    if (host.started()) {
        EXPECT_NO_THROW(host.quit());
    }
    running_ = nullptr;
}

Error ShellTest::pluginMain(const char*, const char* selector, void* message) {
    ShellTest& test = *running_;
    auto& block = *static_cast<SPMessageData*>(message);
    test.basic_ = block.basic;
    const bool notification = selector == std::string("Notify");
    test.messages.push_back(notification ? static_cast<AINotifierMessage*>(message)->type : selector);
    // It may put others in its own place.
    if (const auto handler = test.on.find(test.messages.back()); handler != test.on.end())
        Handler(handler->second)(block);
    if (selector != std::string("Shutdown")) return 0;
    for (const auto& [name, held] : test.suites_) test.basic_->releaseSuite(name.c_str(), held.first);
    test.suites_.clear();
    return 0;
}

const void* ShellTest::acquire(const SuiteId& id) {
    auto& [version, table] = running_->suites_[id.name];
    // A new entry starts with a null table, so the first use goes on to acquire it.
    if (table) return table;
    version = id.versionFor(running_->host.build());
    EXPECT_EQ(running_->basic_->acquireSuite(id.name, version, &table), error::none) << id.name;
    return table;
}

void ShellTest::asPlugin(const std::function<void()>& work) {
    on["Work"] = [&work](SPMessageData&) { work(); };
    host.message("Test", "Work");
    // Leaves just the messages that the work caused. The work must not empty the list itself.
    messages.erase(std::ranges::find(messages, "Work"));
}

void ShellTest::addNotifier(const char* type) {
    asPlugin([&] {
        AINotifierHandle notifier = nullptr;
        EXPECT_EQ(suite<AINotifierSuite>().add(self(), type, type, &notifier), error::none);
    });
}

AIToolHandle ShellTest::addTool(const char* title, AIToolOptions options) {
    AIToolHandle tool = nullptr;
    asPlugin([&] {
        const AIAddToolData data{.title = title};
        EXPECT_EQ(suite<AIToolSuite>().addTool(self(), title, &data, options, &tool), error::none);
    });
    return tool;
}

platform::host::Art& ShellTest::draw(double x, double y) {
    platform::host::Document& document = *host.document();
    platform::host::Art& art = document.make(kPathArt, document.currentLayer().group().top());
    // Each point's three positions coincide, which gives a straight line of length 10. With y
    // negated, draw(5, 5) runs from (5, -5) to (15, -5).
    art.editPath().points = {{{x, -y}, {x, -y}, {x, -y}}, {{x + 10, -y}, {x + 10, -y}, {x + 10, -y}}};
    return art;
}
