#pragma once

#include "product/app/Plugin.h"
#include "tests/support/HostTest.h"

/// The host with the product running in it, and an empty document. For IN_HOST, like HostTest.
class ProductTest : public HostTest {
protected:
    ProductTest();

    static kel::dv::PluginPrefs& prefs() { return *kel::dv::Plugin::instance()->envPrefs(); }
};
