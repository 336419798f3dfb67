#pragma once

#include "platform/host/shell/Host.h"
#include "tests/support/HostTest.h"

#include <functional>

/// The host with the product running in it, and an empty document. For IN_HOST, like HostTest.
class ProductTest : public testing::Test {
protected:
    ProductTest();
    ~ProductTest() override;

    /// Runs the function inside a message to the product.
    void inMessage(const std::function<void()>&);

    platform::host::Host host;
};
