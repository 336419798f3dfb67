/*
 * Checks timers, annotators and notifiers as the dispatcher registers them. It owns what is
 * registered and hands out plain pointers, finds entries by name or type, and lets a new entry
 * replace one of the same name. Notifiers are also replaced by type, including the framework's
 * own, which returns when the other is gone.
 */
#include "framework/plugin/BasePlugin.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

struct RegistrationsTest : HostTest {
    static Dispatcher* dispatcher() { return BasePlugin::instance()->dispatcher(); }

    void count() { ++calls; }
    std::unique_ptr<utils::Callback> counting() { return utils::callback(this, &RegistrationsTest::count); }
    // Runs as the callback of the very timer it unregisters, so the removal happens while the
    // timer is still at work.
    void removeTimer() {
        ++calls;
        dispatcher()->unregisterTimer("KELOnce");
    }

    int calls = 0;
};

IN_HOST(RegistrationsTest, TimersCountWholeTicks) {
    // A delay is rounded to the nearest sixtieth of a second: 0.02 s is 1.2 ticks and gives 1,
    // 0.025 s is 1.5 and gives 2, 0.04 s is 2.4 and gives 2.
    const struct { double seconds, ticks; } cases[] = {{0.02, 1}, {0.025, 2}, {0.04, 2}, {1, 60}, {30, 1800}};
    Timer timer("KELTicks", 5);
    for (const auto& [seconds, ticks] : cases) {
        EXPECT_EQ(timer.setDelay(seconds), error::none);
        EXPECT_DOUBLE_EQ(timer.delay(), ticks / 60) << seconds;
    }
}

TEST_F(RegistrationsTest, TimersRunWhileActiveAndMayRemoveThemselves) {
    Timer* timer = nullptr;
    inMessage([&] { timer = dispatcher()->registerTimer(std::make_unique<Timer>("KELTimer", 0.1, counting())); });
    // Leaves room for runs at 0.1, 0.2 and 0.3 seconds, hence the three calls.
    host.wait(0.35);
    EXPECT_EQ(calls, 3);
    inMessage([&] { timer->deactivate(); });
    host.wait(1);
    EXPECT_EQ(calls, 3);

    inMessage([&] {
        dispatcher()->registerTimer(
            std::make_unique<Timer>("KELOnce", 0.1, utils::callback(this, &RegistrationsTest::removeTimer)));
    });
    host.wait(1);
    // One call more, although a second would have had room for several: the timer was gone after
    // its first run.
    EXPECT_EQ(calls, 4);
}

IN_HOST(RegistrationsTest, OneTakesThePlaceOfAnotherOfItsName) {
    dispatcher()->registerAnnotator(std::make_unique<Annotator>("KELDrawing"));
    Annotator* second = dispatcher()->registerAnnotator(std::make_unique<Annotator>("KELDrawing"));
    EXPECT_EQ(dispatcher()->annotator("KELDrawing"), second);
    // Unregistering hands back the second annotator. The first does not return in its place.
    EXPECT_EQ(dispatcher()->unregisterAnnotator("KELDrawing").get(), second);
    EXPECT_FALSE(dispatcher()->annotator("KELDrawing"));
}

IN_HOST(RegistrationsTest, NotifiersAreOneOfAType) {
    const std::string silent = BasePlugin::instance()->notifierName("KELCurrentLayerNotifier");
    ASSERT_TRUE(dispatcher()->notifierByName(silent));

    Notifier* own = dispatcher()->registerNotifier(std::make_unique<Notifier>("KELLayer", "AI Current Layer Notifier"));
    EXPECT_EQ(dispatcher()->notifierByType("AI Current Layer Notifier"), own);
    // The framework's notifier for this type has given way, although its name is a different one.
    EXPECT_FALSE(dispatcher()->notifierByName(silent));

    // The framework listens again as soon as nobody else does.
    dispatcher()->unregisterNotifierByName("KELLayer");
    EXPECT_TRUE(dispatcher()->notifierByName(silent));

    EXPECT_FALSE(dispatcher()->notifierByType("AI Application Started Notifier"));
    const std::string started = BasePlugin::instance()->notifierName("KELAppStartedNotifier");
    // The start-up notifier is protected: it cannot be found by type or removed by name, yet it
    // stays registered.
    EXPECT_FALSE(dispatcher()->unregisterNotifierByName(started));
    EXPECT_TRUE(dispatcher()->notifierByName(started));
}

}  // namespace kel::plugin
