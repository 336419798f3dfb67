/*
 * Checks what happens around a turn, the stretch of work after which the host compares the
 * document and tells notifiers. Tests change the document through host.edit or inside a message,
 * then compare the list of messages or count undo steps. Others cover calls handed to the main
 * thread and actions forced into the middle of a message.
 */
#include "platform/interface/system/RunLoop.h"
#include "tests/platform/shell/ShellTest.h"

namespace {

using namespace platform::host;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr char artChanged[] = "AI Art Selection Changed Notifier";
constexpr char layersChanged[] = "AI Layer Set Notifier";

struct TurnsTest : ShellTest {
    TurnsTest() {
        // The document comes before the notifiers, so its opening is not told to them.
        host.newDocument();
        for (const char* type :
             {artChanged, layersChanged, "AI Document Changed Notifier", "AI Document Opened Notifier",
              "AI Document Closed Notifier", "AI Document About To Close Notifier", "AI Command Notifier: After New",
              "AI Command Notifier: After Undo"})
            addNotifier(type);
        takeMessages();
    }

    // Counts by undoing, so the document is left with nothing to undo and the next count starts
    // from zero.
    std::size_t steps() {
        std::size_t steps = 0;
        while (host.document()->journal().canUndo()) {
            host.command("undo");
            ++steps;
        }
        return steps;
    }
};

TEST_F(TurnsTest, TellsEachRealDifferenceOnceInOrder) {
    host.edit([&] {
        Document& document = *host.document();
        draw().select(true);
        draw();
        document.insertLayer(document.root().top());
    });
    // Two new lines and a layer bring one message for each kind of difference. The layer comes
    // first although it was made last.
    EXPECT_THAT(takeMessages(), ElementsAre(layersChanged, artChanged));

    // Art that is made and removed in the same edit is no difference at all.
    host.edit([&] { host.document()->remove(draw()); });
    EXPECT_THAT(takeMessages(), IsEmpty());

    host.newDocument();
    EXPECT_THAT(takeMessages(), ElementsAre("AI Document Changed Notifier", "AI Document Opened Notifier",
                                            "AI Command Notifier: After New"));
    host.close(*host.document());
    EXPECT_THAT(takeMessages(), ElementsAre("AI Document About To Close Notifier", "AI Document Closed Notifier",
                                            "AI Document Changed Notifier"));
}

TEST_F(TurnsTest, AsksEveryActiveNotifierAndFollowsWhatItCauses) {
    // The constructor has added one of this type, so two notifiers answer each change. The first
    // call draws again, and two rounds of two make four.
    addNotifier(artChanged);
    int drawn = 0;
    on[artChanged] = [&](SPMessageData&) {
        if (++drawn == 1) draw();
    };
    host.edit([&] { draw(); });
    EXPECT_THAT(takeMessages(), ElementsAre(artChanged, artChanged, artChanged, artChanged));
}

TEST_F(TurnsTest, GivesUpOnANotifierThatNeverRests) {
    // Draws at every call, so each round causes the next until the host stops it with a HostFault.
    on[artChanged] = [&](SPMessageData&) { draw(); };
    EXPECT_THROW(host.edit([&] { draw(); }), HostFault);
    // Without the handler the same host works on, so the fault has left no lasting state behind.
    on.clear();
    EXPECT_NO_THROW(host.edit([&] { draw(); }));
}

TEST_F(TurnsTest, PutsChangesIntoTheStepsTheyBelongTo) {
    on[artChanged] = [&](SPMessageData&) {
        // Makes the handler act once. It may remove itself, because pluginMain runs a copy.
        on.clear();
        draw();
    };
    host.edit([&] { draw(); });
    EXPECT_EQ(steps(), 1u) << "a notifier's changes join the step that caused it";

    host.edit([&] { draw(); });
    asPlugin([&] {
        // Joins the drawing to the step of the edit above. Without this, as in the last case, the
        // message makes a step of its own.
        EXPECT_EQ(host.contexts().setUndoKind(kUndoAppend), error::none);
        draw();
    });
    EXPECT_EQ(steps(), 1u) << "appended";

    host.edit([&] { draw(); });
    asPlugin([&] { draw(); });
    EXPECT_EQ(steps(), 2u);
}

TEST_F(TurnsTest, RunsHandOversBetweenMessages) {
    bool inMessage = false, ran = false;
    asPlugin([&] {
        inMessage = true;
        // The false means not waiting, so the call is queued although this already is the main
        // thread. It can set ran only once the handler has cleared inMessage.
        platform::callOnMainThread([&] { ran = !inMessage; }, false);
        EXPECT_FALSE(ran);
        inMessage = false;
    });
    EXPECT_TRUE(ran);
}

TEST_F(TurnsTest, NestsOnlyWhatAScriptForces) {
    const AIToolHandle tool = addTool("Pen");
    host.chooseTool("Pen");
    takeMessages();
    on["AI Mouse Down"] = [&](SPMessageData&) {
        AIToolHandle selected = nullptr;
        suite<AIToolSuite>().selectedTool(&selected);
        EXPECT_EQ(selected, tool);
        messages.push_back("end of mouse down");
    };
    // Forces both actions into the handler: the message is delivered at once, but the change of
    // tool waits until the mouse is released.
    host.during("AI Mouse Down", 1, [&] {
        host.message("Test", "Inside");
        host.chooseTool("Selection");
    });
    host.press(10, 10);
    EXPECT_THAT(takeMessages(), ElementsAre("AI Mouse Down", "Inside", "end of mouse down"));
    EXPECT_EQ(host.tool(), "Pen");
    host.release();
    EXPECT_THAT(takeMessages(), ElementsAre("AI Mouse Up", "AI Deselect"));
    EXPECT_EQ(host.tool(), "Selection");
}

TEST_F(TurnsTest, HandsExceptionsOfForcedActionsToTheCaller) {
    host.during("Work", 1, [] { throw HostFault("asked for"); });
    // Acquiring the suite is the one call this work makes, and the exception thrown there comes
    // out through asPlugin.
    EXPECT_THROW(asPlugin([] { suite<AIToolSuite>(); }), HostFault);
}

}  // namespace
