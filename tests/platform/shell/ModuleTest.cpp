/*
 * Takes a real module through loading, restarting and quitting, in a bundle laid out in the
 * temporary directory. The title of the tool that the module makes carries its start count, the
 * time and the text of its picture file, so one string shows whether it was loaded afresh,
 * followed the host's clock and found its resource.
 */
#include "platform/host/shell/Host.h"
#include "platform/interface/system/Application.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using namespace platform::host;

/// The module's tool is named after how often it was started since it was loaded, and the time then.
std::string madeTool(Host& host) { return host.tools().back().title; }

TEST(ModuleTest, LoadsAModuleAndStartsItAnew) {
    const std::filesystem::path bundle =
        std::filesystem::temp_directory_path() / ("module-" + std::to_string(::getpid())) / "Module17.aip";
    std::filesystem::create_directories(bundle / "PNGI");
    std::filesystem::copy_file(TEST_MODULE, bundle / "Module17.so", std::filesystem::copy_options::overwrite_existing);
    std::ofstream(bundle / "PNGI" / "16000.png") << "picture";
    {
        Host host;
        host.start(bundle.string());
        EXPECT_EQ(host.build(), 17);
        EXPECT_EQ(madeTool(host), "start 1 at 1400000000: picture");
        host.wait(5);
        host.restart();
        // The count is still 1 because the restart loads the module anew, so what it kept in
        // memory is gone; the clock goes on and shows the 5 seconds waited.
        EXPECT_EQ(madeTool(host), "start 1 at 1400000005: picture");
        EXPECT_NO_THROW(host.quit());
        EXPECT_THAT(host.leaks, testing::IsEmpty());
        host.start(bundle.string());
        // A noted fault does not stop the run where it occurs; it surfaces when the host quits.
        platform::logFault("out of range");
        EXPECT_THAT([&] { host.quit(); },
                    testing::ThrowsMessage<HostFault>(testing::HasSubstr("noted a fault: out of range")));
        EXPECT_THROW(host.start((bundle / "PNGI").string()), HostFault);
    }
    std::filesystem::remove(bundle / "PNGI" / "16000.png");
    // With the picture gone, the start itself fails and names the file.
    EXPECT_THAT([&] { Host().start(bundle.string()); },
                testing::ThrowsMessage<HostFault>(testing::HasSubstr("lacks: PNGI/16000.png")));
    std::filesystem::remove_all(bundle.parent_path());
}

}  // namespace
