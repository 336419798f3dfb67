#pragma once

#include "platform/host/shell/Host.h"

#include <functional>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

/// The host with a small plug-in linked in, and an empty document. What a test does as the plug-in runs inside a
/// message:
///
///     struct LayerTest : HostTest {};
///     IN_HOST(LayerTest, WalksFromTheFront) { EXPECT_EQ(currentDocument()->layerCount(), 1); }
///
/// Around that, or in a plain TEST_F, `host` does what a user does.
class HostTest : public testing::Test {
protected:
    explicit HostTest(int hostVersion = 18);
    HostTest(PluginMainFunction, int hostVersion);
    ~HostTest() override;

    /// Runs the function inside a message to the plug-in; nests.
    void inMessage(const std::function<void()>&);

    platform::host::Host host;
};

#define IN_HOST(Fixture, Name)          \
    struct Fixture##_##Name : Fixture { \
        void body();                    \
    };                                  \
    TEST_F(Fixture##_##Name, InHost) {  \
        inMessage([this] { body(); });  \
    }                                   \
    void Fixture##_##Name::body()
