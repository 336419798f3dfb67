/*
 * Registers callbacks for single keys and sends key presses through the test host to see which are
 * heard. `Listener` owns its monitors and counts calls; it can also clear the monitors from within
 * a callback, which the second test relies on.
 */
#include "framework/plugin/keyboard/KeyMonitors.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

/// Counts, and may stop listening as it does.
struct Listener {
    void hear() {
        ++heard;
        // Compared after counting, so the default of 0 never matches and the listener goes on.
        if (stopsAt == heard) keys.clear();
    }
    void listenTo(VirtualKey key) { keys.add(key, utils::callback(this, &Listener::hear)); }

    KeyMonitors keys;
    int heard = 0, stopsAt = 0;
};

struct KeypressMonitorsTest : HostTest {
    Listener listener;
    ~KeypressMonitorsTest() override {
        // Stops listening inside a message, before the members that the callbacks point to are
        // destroyed.
        inMessage([&] { listener.keys.clear(); });
    }
};

TEST_F(KeypressMonitorsTest, HearsSingleKeys) {
    Listener other;
    inMessage([&] {
        listener.listenTo(VirtualKey::up);
        listener.listenTo(letterKey('f'));
        other.listenTo(VirtualKey::up);
        EXPECT_FALSE(other.keys.has(VirtualKey::up)) << "one listener for each key";
    });
    host.key("up");
    host.key("f", modifier::shift);
    host.key("down");
    // "up" and "f" count, the latter despite shift; "down" has no listener.
    EXPECT_EQ(listener.heard, 2);
    EXPECT_EQ(other.heard, 0);

    platform::host::HostSettings away = host.settings();
    away.active = false;
    host.set(away);
    host.key("up");
    EXPECT_EQ(listener.heard, 2) << "meant for another application";
}

TEST_F(KeypressMonitorsTest, StopsInTheMiddleAndStartsAgain) {
    listener.stopsAt = 1;
    for (int round = 1; round <= 3; ++round) {
        inMessage([&] { listener.listenTo(VirtualKey::enter); });
        // Without this the count would pass 1 in the second round and `stopsAt` would no longer
        // match.
        listener.heard = 0;
        host.key("return");
        EXPECT_EQ(listener.heard, 0) << "only the one of the keypad counts";
        host.key("enter");
        // Comes after the callback has cleared the monitors, so the count stays at 1.
        host.key("enter");
        EXPECT_EQ(listener.heard, 1);
    }
}

TEST(VirtualKey, FollowsTheKeyboard) {
    const std::pair<int, int> keys[] = {
        {4, 2110}, {29, 2360}, {30, 2020}, {38, 2100}, {39, 2010}, {40, 0},    {43, 100},  {44, 110},  {50, 0},
        {58, 500}, {69, 610},  {70, 0},    {79, 330},  {80, 320},  {81, 310},  {82, 300},  {84, 1040}, {87, 1010},
        {89, 810}, {97, 890},  {98, 800},  {104, 620}, {111, 690}, {117, 440}, {158, 120}, {224, 30},  {227, 10},
        {229, 40}, {230, 20},  {231, 10},  {232, 0},   {-1, 0},    {46, 2430}, {48, 2450}, {53, 2460}, {56, 2370}};
    // Several inputs, among them 70 and -1, have no key of their own and give 0.
    for (const auto& [usage, key] : keys) EXPECT_EQ(static_cast<int>(__enumVirtKeyForPlatVirtKey(usage)), key) << usage;
}

}  // namespace kel::plugin
