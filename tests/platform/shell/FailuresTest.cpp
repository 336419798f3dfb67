/*
 * Checks how the host answers a plug-in that misbehaves and how it plays failures that a test has
 * ordered. The tests act as the plug-in, either through the raw table of a message or within
 * asPlugin(). Some faults come back as an error code, while others end the run with a HostFault,
 * and a few do both.
 */
#include "tests/platform/shell/ShellTest.h"

#include <thread>

namespace {

using namespace platform::host;
using testing::ElementsAre;

struct FailuresTest : ShellTest {
    const SPBasicSuite* basic = nullptr;

    // Runs the work while the plug-in handles a message and keeps that message's basic suite in
    // the fixture for it. The handler refers to the work without copying it, so it serves for the
    // one message sent here.
    void inMessage(const std::function<void()>& work) {
        on["Basic"] = [&](SPMessageData& block) {
            basic = block.basic;
            work();
        };
        host.message("Test", "Basic");
    }
    Error selectedTool() {
        AIToolHandle tool = nullptr;
        return suite<AIToolSuite>().selectedTool(&tool);
    }
};

TEST_F(FailuresTest, OffersSuitesByNameAndVersion) {
    inMessage([&] {
        // Starts at a known address so that the check below can tell that a refused request leaves
        // the pointer as it was.
        const void* table = this;
        // The version has to match exactly: 1014 is offered, and 1013 is refused.
        EXPECT_EQ(basic->acquireSuite("AI Tool Suite", 1013, &table), error::notOffered);
        EXPECT_EQ(basic->acquireSuite("AI Nothing Suite", 1, &table), error::notOffered);
        EXPECT_EQ(table, this);
        EXPECT_EQ(basic->releaseSuite("AI Tool Suite", 1014), error::objectGone);
        EXPECT_EQ(basic->acquireSuite("AI Tool Suite", 1014, &table), error::none);
        EXPECT_EQ(basic->releaseSuite("AI Tool Suite", 1014), error::none);
    });
    ASSERT_EQ(host.log.size(), 4u);
    EXPECT_EQ(host.log[0].action, "refuse");
    EXPECT_EQ(host.log[3].action, "release");
}

TEST_F(FailuresTest, WithholdsAndFailsOnDemand) {
    host.withhold("AI Menu Suite", 1);
    // Calls count from one, so the second of the three calls below returns 7 and those around it
    // work. The failed call still counts in calls().
    host.fail("AI Tool Suite", "selectedTool", {.at = 2, .times = 1, .code = 7});
    inMessage([&] {
        const void* table = nullptr;
        EXPECT_EQ(basic->acquireSuite("AI Menu Suite", 1011, &table), error::notOffered);
        EXPECT_EQ(basic->acquireSuite("AI Menu Suite", 1011, &table), error::none);
        basic->releaseSuite("AI Menu Suite", 1011);
        EXPECT_EQ(selectedTool(), error::none);
        EXPECT_EQ(selectedTool(), 7);
        EXPECT_EQ(selectedTool(), error::none);
    });
    EXPECT_EQ(host.calls("AI Tool Suite", "selectedTool"), 3);
    // Without a code the ordered failure comes back as notOffered. Counting starts with this
    // order, so the three earlier calls don't matter.
    host.fail("", "", {.at = 2, .times = 1});
    asPlugin([&] {
        EXPECT_EQ(selectedTool(), error::none);
        EXPECT_EQ(selectedTool(), error::notOffered);
        EXPECT_EQ(selectedTool(), error::none);
    });
    // A function name that the suite lacks is reported at once; otherwise the order would silently
    // have no effect.
    EXPECT_THROW(host.fail("AI Tool Suite", "nothing", {}), HostFault);
}

TEST_F(FailuresTest, FailsTheRunForCallsThroughReleasedTables) {
    EXPECT_THROW(inMessage([&] {
                     const void* table = nullptr;
                     basic->acquireSuite("AI Tool Suite", 1014, &table);
                     basic->releaseSuite("AI Tool Suite", 1014);
                     AIToolHandle tool = nullptr;
                     // The call itself returns an error to the plug-in, and the HostFault comes
                     // out of the message afterwards.
                     EXPECT_EQ(static_cast<const AIToolSuite*>(table)->selectedTool(&tool), error::notOffered);
                 }),
                 HostFault);
}

TEST_F(FailuresTest, RefusesOtherThreads) {
    asPlugin([&] {
        const auto& tools = suite<AIToolSuite>();
        // The table is fetched on the test's own thread, so just the call comes from the other
        // one. Joining at once keeps the captured references alive while the thread runs.
        std::thread([&] {
            AIToolHandle tool = nullptr;
            EXPECT_EQ(tools.selectedTool(&tool), error::notOffered);
        }).join();
    });
}

TEST_F(FailuresTest, ReportsWhatIsHeldAtUnload) {
    inMessage([&] {
        const void* table = nullptr;
        basic->acquireSuite("AI Tool Suite", 1014, &table);
    });
    // The suite was acquired and not released, so quitting fails and names it among the leaks.
    EXPECT_THROW(host.quit(), HostFault);
    EXPECT_THAT(host.leaks, ElementsAre("suite: AI Tool Suite"));
}

TEST_F(FailuresTest, ChangesNeedAContext) {
    EXPECT_EQ(host.mayChange(), error::noDocument);
    host.newDocument();
    EXPECT_EQ(host.mayChange(), error::noContext);
    // The refusal for want of a document is not counted, so this is one and not two.
    EXPECT_EQ(host.contexts().counts().refused, 1);
    AIAppContextHandle suspended = nullptr, pushed = nullptr, second = nullptr;
    Contexts& contexts = host.contexts();
    asPlugin([&] {
        EXPECT_EQ(host.mayChange(), error::none);
        // asPlugin() provides a context, as the check before shows. Suspending it leaves none
        // until another is pushed, and it is resumed after the pushed ones are popped.
        EXPECT_EQ(contexts.suspend(&suspended), error::none);
        EXPECT_EQ(host.mayChange(), error::noContext);
        EXPECT_EQ(contexts.push(&pushed), error::none);
        EXPECT_EQ(host.mayChange(), error::none);
        EXPECT_EQ(contexts.push(&second), error::none);
        // Contexts close in reverse order. With second on top this pop is refused and both stay
        // open, so the two pops that follow still succeed.
        EXPECT_NE(contexts.pop(pushed), error::none);
        EXPECT_EQ(contexts.pop(second), error::none);
        EXPECT_EQ(contexts.pop(pushed), error::none);
        EXPECT_EQ(contexts.resume(suspended), error::none);
        EXPECT_EQ(host.mayChange(), error::none);
        // Left open on purpose: the end of asPlugin() closes it and counts it as unbalanced.
        contexts.push(&pushed);
    });
    EXPECT_EQ(contexts.counts().open, 0);
    EXPECT_EQ(contexts.counts().unbalanced, 2) << "one popped out of order, one left open";
}

}  // namespace
