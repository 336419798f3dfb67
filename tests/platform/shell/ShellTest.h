#pragma once

#include "platform/host/shell/Host.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

/// A host with a plug-in that does what the test says, message by message.
class ShellTest : public testing::Test {
protected:
    explicit ShellTest(platform::host::HostSettings = {});
    ~ShellTest() override;

    /// What the plug-in does in every message with that selector.
    using Handler = std::function<void(SPMessageData& block)>;
    std::map<std::string, Handler> on;
    /// Selectors so far; of notifications their type.
    std::vector<std::string> messages;
    std::vector<std::string> takeMessages() { return std::exchange(messages, {}); }

    /// Runs it inside a message.
    void asPlugin(const std::function<void()>&);
    SPPluginRef self() { return host.plugins().ours().handle(); }

    /// Acquired at the first use, released at shutdown.
    template <class Suite>
    static const Suite& suite() {
        return *static_cast<const Suite*>(acquire(Suite::id));
    }

    void addNotifier(const char* type);
    AIToolHandle addTool(const char* title, AIToolOptions options = 0);
    /// A new line on top of the current layer.
    platform::host::Art& draw(double x = 0, double y = 0);

    platform::host::Host host;

private:
    static const void* acquire(const SuiteId&);
    static Error pluginMain(const char* caller, const char* selector, void* message);
    static ShellTest* running_;
    const SPBasicSuite* basic_ = nullptr;
    std::map<std::string, std::pair<int, const void*>> suites_;
};
