/*
 * Checks the system services that a plug-in uses besides the suites: files and trash, tasks,
 * loading of URLs, keyboard monitors and delayed calls. The host stands in for the system here,
 * with a clock moved by wait, prepared web answers and failures that tests ask for. Blocking
 * services run on detached threads, which bring their results back through calls on the main
 * thread.
 */
#include "platform/interface/system/Files.h"
#include "platform/interface/system/Keyboard.h"
#include "platform/interface/system/RunLoop.h"
#include "platform/interface/system/Tasks.h"
#include "platform/interface/system/UrlLoading.h"
#include "tests/platform/shell/ShellTest.h"

#include <filesystem>
#include <fstream>
#include <thread>

namespace {

using namespace platform::host;
using testing::ElementsAre;

struct ServicesTest : ShellTest {
    std::string file(const std::string& name) {
        const std::string path = host.preferencesFolder() + "/" + name;
        // The unnamed stream closes at the end of this statement, so the file is complete before
        // its path is returned.
        std::ofstream(path) << name;
        return path;
    }
};

TEST_F(ServicesTest, MovesFilesAndKeepsTheTrash) {
    const std::string one = file("one"), two = file("two");
    // Takes a bare name and stays in the folder. It succeeds although "two" exists.
    EXPECT_TRUE(platform::rename(one, "two"));
    EXPECT_FALSE(std::filesystem::exists(one));
    EXPECT_TRUE(platform::moveToTrash(two));
    EXPECT_TRUE(platform::moveToTrash(file("two")));
    EXPECT_FALSE(platform::moveToTrash(two));
    // The trash lists the path a file came from, so one path can appear twice. The refused third
    // move adds nothing.
    EXPECT_THAT(host.trash(), ElementsAre(two, two));

    // Each failure holds for one call, after which the service works again.
    host.fail("system", "trash", {.times = 1});
    host.fail("system", "preferences folder", {.times = 1});
    EXPECT_FALSE(platform::moveToTrash(file("two")));
    EXPECT_TRUE(std::filesystem::exists(two));
    EXPECT_EQ(platform::preferencesFolder(), "");
    EXPECT_EQ(platform::preferencesFolder(), host.preferencesFolder());
}

TEST_F(ServicesTest, RunsTasksWithoutAShell) {
    // Reading fails at once because the task finds its input at an end, which leads to exit code
    // 7.
    EXPECT_EQ(platform::runTask("/bin/sh", {"-c", "read line || exit 7"}), 7);
    EXPECT_EQ(platform::runTask("/no/such/program", {}), -1);
}

TEST_F(ServicesTest, BringsAnswersToOtherThreadsByTheClock) {
    host.web().answer("example.com", [](const std::string& url) {
        return platform::macos::WebAnswer{.status = 404, .body = "body of " + url, .delay = 2};
    });
    platform::UrlAnswer answer;
    bool onMain = false;
    asPlugin([&] {
        std::thread([&] {
            const platform::UrlAnswer loaded = platform::load("https://example.com/a");
            // The last argument makes the thread wait, which keeps the captured answer alive until
            // the main thread has copied it.
            platform::callOnMainThread(
                [&] {
                    answer = loaded;
                    onMain = platform::onMainThread();
                },
                true);
        }).detach();
    });
    EXPECT_THAT(host.web().requests, ElementsAre("https://example.com/a"));
    // The answer is due after 2 seconds: 1.9 is too early, and 0.2 more makes 2.1.
    host.wait(1.9);
    EXPECT_FALSE(answer.answered);
    host.wait(0.2);
    EXPECT_TRUE(answer.answered);
    EXPECT_TRUE(onMain);
    EXPECT_EQ(answer.body, "body of https://example.com/a");

    EXPECT_EQ(platform::load("http://elsewhere.com").error, "The server could not be found.");
    EXPECT_FALSE(platform::canLoad("ftp://example.com"));
}

TEST_F(ServicesTest, DeliversKeysToAMonitorThatWaitsForTheMainThread) {
    auto monitor = std::make_shared<platform::KeyboardMonitor>();
    std::vector<int> keys;
    EXPECT_TRUE(monitor->open());
    asPlugin([&] {
        // The thread shares ownership of the monitor, so it stays valid for as long as run needs
        // it.
        std::thread([monitor, &keys] {
            monitor->run([&](const platform::KeyChange& key) {
                // A press is noted as a positive usage, a release as a negative one. Waiting for
                // the main thread keeps them in order.
                platform::callOnMainThread([&] { keys.push_back(key.value ? key.usage : -key.usage); }, true);
            });
        }).detach();
    });
    host.key("up", modifier::shift);
    // Shift is 225 and the up arrow 82. Shift goes down first and is also released first.
    EXPECT_THAT(keys, ElementsAre(225, 82, -225, -82));
    monitor->close();
    host.key("a");
    EXPECT_EQ(keys.size(), 4u);
    monitor->open();
    monitor->stop();
    host.key("a");
    EXPECT_EQ(keys.size(), 4u);
    host.quit();
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

TEST_F(ServicesTest, ReportsThreadsAndCallsThatOutliveThePlugin) {
    auto monitor = std::make_shared<platform::KeyboardMonitor>();
    asPlugin([&] {
        platform::callLater(5, [] {});
        std::thread([monitor] { monitor->run([](const platform::KeyChange&) {}); }).detach();
    });
    // Nothing has stopped the monitor, and the five seconds have not passed, so both are still
    // open and get counted.
    host.quit();
    EXPECT_THAT(host.leaks, ElementsAre("keyboard monitors: 1", "delayed calls: 1"));
}

}  // namespace
