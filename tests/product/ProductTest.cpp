/*
 * Runs the product's plug-in, wrapped for tests, in a test host, with both set to major version
 * 18.
 */
#include "tests/product/ProductTest.h"

#include "product/app/Plugin.h"
#include "tests/support/TestedPlugin.h"

namespace {

Error productMain(const char* caller, const char* selector, void* message) {
    return kel::plugin::enter<TestedPlugin<kel::dv::Plugin>>({.majorVersion = 18}, caller, selector, message);
}

}  // namespace

ProductTest::ProductTest() : HostTest(productMain, 18) {}
