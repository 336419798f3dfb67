/*
 * Plays a user's mouse and checks the tool messages that follow, along with their points, keys and
 * effect on undo. The fixture opens a document and chooses a tool that wants both cursor and
 * diameter messages, then clears the record. A gesture runs from press() through drag() to
 * release(), and the tests look at what is sent in between and after it.
 */
#include "platform/interface/system/Mouse.h"
#include "tests/platform/shell/ShellTest.h"

namespace {

using namespace platform::host;
using testing::ElementsAre;
using testing::IsEmpty;

struct MouseTest : ShellTest {
    MouseTest() {
        host.newDocument();
        addTool("Pen", kToolTracksCursor | kToolChangesDiameter);
        host.chooseTool("Pen");
        addNotifier("AI Art Selection Changed Notifier");
        takeMessages();
    }
};

TEST_F(MouseTest, SendsAGestureWithItsPointsAndKeys) {
    std::vector<AIToolMessage> sent;
    std::vector<AIEventRecord> events;
    // The message holds only a pointer to its event, so the event is copied too. Both lists grow
    // together, and one index means the same message in each.
    const Handler note = [&](SPMessageData& block) {
        sent.push_back(reinterpret_cast<AIToolMessage&>(block));
        events.push_back(*sent.back().event);
    };
    on = {{"AI Mouse Down", note}, {"AI Mouse Drag", note}, {"AI Mouse Up", note}};
    host.press(100, 50);
    // Two steps lead from (100, 50) over (110, 60) to (120, 70). The release lies at another
    // point, which adds a third drag before the button goes up.
    host.drag(120, 70, modifier::shift, 2);
    host.release(120, 80);
    EXPECT_THAT(takeMessages(),
                ElementsAre("AI Mouse Down", "AI Mouse Drag", "AI Mouse Drag", "AI Mouse Drag", "AI Mouse Up"));
    EXPECT_EQ(sent[1].cursor.h, 110);
    // The cursor is in art coordinates, where y grows upwards, so row 60 becomes -60.
    EXPECT_EQ(sent[1].cursor.v, -60);
    EXPECT_EQ(events[1].modifiers, modifier::shift);
    EXPECT_EQ(events[1].what, kEventDragged);
    // The event gives a screen position instead: 1500 to the right of and 100 below the point in
    // the window, so (110, 60) becomes (1610, 160).
    EXPECT_EQ(events[1].where.h, 1610);
    EXPECT_EQ(events[1].where.v, 160);
    EXPECT_EQ(events[4].modifiers, 0);
    EXPECT_EQ(events[4].when, 1'400'000'000u);
}

TEST_F(MouseTest, TracksOptionsAndDiameterOnlyWhereWanted) {
    host.track(10, 10);
    host.toolOptions();
    host.diameter(1);
    host.diameter(-1);
    EXPECT_THAT(takeMessages(),
                ElementsAre("AI Track Cursor", "AI Edit Options", "AI Increase Diameter", "AI Decrease Diameter"));
    // Added without options, so neither moving the cursor nor changing the diameter sends it
    // anything.
    addTool("Plain");
    host.chooseTool("Plain");
    host.chooseTool("Plain");
    takeMessages();
    host.track(10, 10);
    host.diameter(1);
    EXPECT_THAT(takeMessages(), IsEmpty());
}

TEST_F(MouseTest, ShowsTheDocumentAsItWasAtThePress) {
    const Handler redraw = [&](SPMessageData&) {
        // Going back to the state at the press removes what the previous message drew, so the
        // layer is blank each time and one item remains in the end.
        host.document()->revert();
        EXPECT_FALSE(host.document()->currentLayer().group().firstChild());
        draw();
    };
    on = {{"AI Mouse Down", redraw}, {"AI Mouse Drag", redraw}, {"AI Mouse Up", redraw}};
    host.press(0, 0);
    host.drag(10, 10, 0, 3);
    // The selection changes with every redraw, but word of it waits until the release.
    EXPECT_THAT(takeMessages(), testing::Not(testing::Contains("AI Art Selection Changed Notifier")));
    host.release();
    EXPECT_EQ(takeMessages().back(), "AI Art Selection Changed Notifier");
    on.clear();
    host.command("undo");
    EXPECT_FALSE(host.document()->currentLayer().group().firstChild()) << "one step for the gesture";
    EXPECT_FALSE(host.document()->journal().canUndo());
}

TEST_F(MouseTest, StartsAGestureFromAPostedPress) {
    on["AI Mouse Up"] = [&](SPMessageData&) {
        on.clear();
        // Posted while the first click is ending, this press starts a second gesture, hence the
        // third message.
        platform::postMouse(platform::PostedMouse::leftDown, platform::mouseLocation());
    };
    host.click(20, 20);
    EXPECT_THAT(takeMessages(), ElementsAre("AI Mouse Down", "AI Mouse Up", "AI Mouse Down"));
    // The button counts as down after the posted press, so moving is a drag, and the press that
    // follows sends no second "AI Mouse Down".
    host.track(30, 30);
    host.press(30, 30);
    host.release(30, 30);
    EXPECT_THAT(takeMessages(), ElementsAre("AI Mouse Drag", "AI Mouse Up"));
    ASSERT_EQ(host.posted.size(), 1u);
    EXPECT_EQ(host.posted[0].where.h, 1520);
}

TEST_F(MouseTest, RefusesWhatNoUserCanDo) {
    EXPECT_THROW(host.release(), HostFault);
    EXPECT_THROW(host.chooseTool("Nothing"), HostFault);
    host.close(*host.document());
    EXPECT_THROW(host.press(0, 0), HostFault);
    // Choosing a tool needs no document, unlike pressing the button.
    EXPECT_NO_THROW(host.chooseTool("Selection"));
}

}  // namespace
