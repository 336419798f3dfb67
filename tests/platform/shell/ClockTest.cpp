/*
 * Moves the host's clock by hand and checks what falls due: timer messages to the plug-in, delayed
 * calls and run loop timers. Time goes forward through ticks(), wait() or setNow(), and std::time
 * follows the same clock, so results are exact.
 */
#include "platform/interface/system/RunLoop.h"
#include "tests/platform/shell/ShellTest.h"

#include <ctime>

namespace {

using namespace platform::host;
using testing::ElementsAre;

struct ClockTest : ShellTest {
    AITimerHandle addTimer(std::int32_t period) {
        AITimerHandle timer = nullptr;
        asPlugin([&] { suite<AITimerSuite>().add(self(), "Timer", period, &timer); });
        return timer;
    }
    // Messages noted earlier are taken away first, so the count covers just this stretch of time.
    // It includes messages of any kind, not timers alone.
    std::size_t sentIn(std::int64_t ticks) {
        takeMessages();
        host.ticks(ticks);
        return takeMessages().size();
    }
};

TEST_F(ClockTest, MovesOnlyWhenTold) {
    EXPECT_EQ(std::time(nullptr), 1'400'000'000);
    host.ticks(90);
    // 60 ticks make a second, so 90 ticks are 1.5 seconds; std::time drops the half.
    EXPECT_EQ(host.now(), 1'400'000'001.5);
    EXPECT_EQ(std::time(nullptr), 1'400'000'001);
}

TEST_F(ClockTest, SendsTimersByTheirPeriod) {
    const AITimerHandle timer = addTimer(10);
    EXPECT_EQ(sentIn(9), 0u);
    EXPECT_EQ(sentIn(1), 1u);
    EXPECT_EQ(sentIn(30), 3u);
    // A jump of 100 seconds spans 600 periods of 10 ticks, yet one message is sent.
    host.setNow(host.now() + 100);
    EXPECT_EQ(sentIn(0), 1u) << "missed periods are not made up";

    // The timer switches itself off in its first message, so 60 ticks bring one message, not six.
    // Once active again it waits a full period.
    on["AI Go"] = [&](SPMessageData&) { suite<AITimerSuite>().setActive(timer, false); };
    EXPECT_EQ(sentIn(60), 1u);
    asPlugin([&] { suite<AITimerSuite>().setActive(timer, true); });
    EXPECT_EQ(sentIn(9), 0u);
    EXPECT_EQ(sentIn(1), 1u);
}

TEST_F(ClockTest, RunsDelayedCallsInOrderOfTime) {
    std::vector<std::string> ran;
    int key = 0;
    asPlugin([&] {
        platform::callLater(0.5, [&] { ran.push_back("later"); });
        platform::callLater(0, [&] { ran.push_back("soon"); });
        platform::callLater(
            0, [&] { ran.push_back("cancelled"); }, &key);
        platform::callLater(0, [&] { ran.push_back("soon after"); });
        platform::cancelCalls(&key);
    });
    EXPECT_TRUE(ran.empty());
    host.wait(0.01);
    EXPECT_THAT(ran, ElementsAre("soon", "soon after"));
    host.wait(0.5);
    EXPECT_THAT(ran, ElementsAre("soon", "soon after", "later"));
}

TEST_F(ClockTest, KeepsDelayedCallsWaitingWhileTheMouseIsDown) {
    bool ran = false;
    host.newDocument();
    host.press(0, 0);
    platform::callLater(0, [&] { ran = true; });
    // The call is due at once but is held back until the button is up and the loop runs again.
    host.wait(1);
    EXPECT_FALSE(ran);
    host.release();
    host.wait(0);
    EXPECT_TRUE(ran);
}

TEST_F(ClockTest, RepeatsTimersOfTheRunLoop) {
    int runs = 0;
    platform::RunLoopTimer timer = 0;
    // The callback takes timer by reference because the handle is known only once startTimer() has
    // returned. One second has room for more than three runs, so the count shows that stopping
    // from within works.
    timer = platform::startTimer(0.1, [&] {
        if (++runs == 3) platform::stopTimer(timer);
    });
    host.wait(1);
    EXPECT_EQ(runs, 3);
}

}  // namespace
