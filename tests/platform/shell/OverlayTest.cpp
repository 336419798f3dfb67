/*
 * Checks when the host asks an annotator to draw, and what its drawing leaves in the host's
 * overlay. The fixture adds one annotator, records what each "Annotate" message carries and passes
 * a drawer, if there is one, to a replaceable callback. Tests invalidate areas inside a message
 * and compare the record once the message has ended.
 */
#include "tests/platform/shell/ShellTest.h"

namespace {

using namespace platform::host;

struct OverlayTest : ShellTest {
    struct Sent {
        int drawing;
        std::vector<AIRect> areas;
    };
    std::vector<Sent> sent;
    std::function<void(AIAnnotatorDrawer*)> draws = [](AIAnnotatorDrawer*) {};
    // Kept past its message, so that a test can try the drawer after the pass has ended.
    AIAnnotatorDrawer* last = nullptr;

    OverlayTest() {
        host.newDocument();
        on["Annotate"] = [this](SPMessageData& block) {
            const auto& message = reinterpret_cast<const AIAnnotatorMessage&>(block);
            // Copies the rectangles out, since the message carries just a pointer and a count.
            sent.push_back({message.drawing, {message.invalidRects, message.invalidRects + message.numInvalidRects}});
            last = message.drawer;
            if (message.drawer) draws(message.drawer);
        };
        asPlugin([&] {
            AIAnnotatorHandle annotator = nullptr;
            suite<AIAnnotatorSuite>().add(self(), "Annotator", &annotator);
        });
        // Tests count from an empty record, whatever the set-up has caused.
        sent.clear();
    }

    void invalidate(const AIRect& area) {
        suite<AIAnnotatorSuite>().invalidate(host.document()->view().handle(), &area);
    }
};

TEST_F(OverlayTest, DrawsOnceForAllThatATurnOutdates) {
    asPlugin([&] { invalidate({1, 2, 3, 4}); });
    ASSERT_EQ(sent.size(), 1u);
    EXPECT_EQ(sent[0].drawing, 1);
    ASSERT_EQ(sent[0].areas.size(), 1u);
    EXPECT_EQ(sent[0].areas[0].right, 3);

    // Two areas in one message bring one request more, not two. Its first area now reaches to 800
    // rather than to 3 or 7.
    asPlugin([&] {
        invalidate({1, 2, 3, 4});
        invalidate({5, 6, 7, 8});
    });
    ASSERT_EQ(sent.size(), 2u);
    EXPECT_EQ(sent[1].areas[0].right, 800);
    host.wait(1);
    EXPECT_EQ(sent.size(), 2u);
}

TEST_F(OverlayTest, AsksOnceAfterAScroll) {
    // The fixture's handler is copied into the new one, which would otherwise replace it and end
    // the recording.
    on["Annotate"] = [this, note = on["Annotate"]](SPMessageData& block) {
        note(block);
        // Invalidating in the drawing pass as well would outdate the picture again, so this
        // answers the other pass alone.
        if (sent.back().drawing == 0) invalidate({0, 0, 800, 600});
    };
    host.edit([&] { host.document()->view().setZoom(2); });
    ASSERT_EQ(sent.size(), 2u);
    EXPECT_EQ(sent[0].drawing, 0);
    EXPECT_EQ(sent[1].drawing, 1);
}

TEST_F(OverlayTest, RecordsWhatIsDrawnWithThePenOfThePass) {
    draws = [](AIAnnotatorDrawer* drawer) {
        const auto& pen = suite<AIAnnotatorDrawerSuite>();
        const AIPoint from{1, 2}, to{3, 4};
        const AIRGBColor red{65535, 0, 0};
        const ai::UnicodeString text(u"Wide"), nothing;
        AIRect wide, empty;
        EXPECT_EQ(pen.line(drawer, &from, &to), error::none);
        // The line above is drawn before this, so it keeps red 0, while the text below gets 65535.
        EXPECT_EQ(pen.setColour(drawer, &red), error::none);
        EXPECT_EQ(pen.textBounds(drawer, &text, &from, 0, &wide), error::none);
        // Without text or a point the box has no width but still the height of a line.
        EXPECT_EQ(pen.textBounds(drawer, &nothing, nullptr, 0, &empty), error::none);
        EXPECT_EQ(wide.left, 1);
        EXPECT_GT(wide.right - wide.left, 20);
        EXPECT_EQ(empty.right, 0);
        EXPECT_EQ(empty.bottom - empty.top, wide.bottom - wide.top);
        EXPECT_EQ(pen.text(drawer, &text, &wide, 0, 0), error::none);
        EXPECT_EQ(pen.png(drawer, reinterpret_cast<const std::uint8_t*>("no"), 2, &from), error::badArgument);
    };
    asPlugin([&] { invalidate({1, 2, 3, 4}); });
    // Measuring records nothing, and neither does the refused image, which leaves the line and the
    // text.
    ASSERT_EQ(host.overlay.size(), 2u);
    EXPECT_EQ(host.overlay[0].operation, "line");
    EXPECT_EQ(host.overlay[0].colour.red, 0);
    EXPECT_EQ(host.overlay[1].text, "Wide");
    EXPECT_EQ(host.overlay[1].colour.red, 65535);

    asPlugin([&] {
        const AIPoint point;
        EXPECT_EQ(suite<AIAnnotatorDrawerSuite>().line(last, &point, &point), error::objectGone);
    });
}

TEST_F(OverlayTest, FollowsThePictureDuringAGesture) {
    addTool("Pen");
    host.chooseTool("Pen");
    sent.clear();
    on["AI Mouse Drag"] = [&](SPMessageData&) { draw(); };
    host.press(0, 0);
    EXPECT_TRUE(sent.empty());
    host.drag(5, 5);
    EXPECT_EQ(sent.size(), 1u);
}

}  // namespace
