/*
 * Drives the host through the suites a plug-in would call, mostly inside asPlugin, and checks
 * error codes, output values and the resulting state of the document. The fixture opens a document
 * of 600 by 800 before each case. Later expectations often rest on earlier calls: a layer hidden
 * in one line is why new art is refused a few lines on. The undo case also sends tool messages
 * through the host's press, drag and release.
 */
#include "tests/platform/shell/ShellTest.h"

namespace {

using namespace platform::host;

struct DocumentSuitesTest : ShellTest {
    DocumentSuitesTest() { host.newDocument(600, 800); }

    const AILayerSuite& layers() { return suite<AILayerSuite>(); }
    // EXPECT_EQ reports a failure but does not stop, so the caller may go on with a null handle.
    AIDocumentViewHandle view() {
        AIDocumentViewHandle view = nullptr;
        EXPECT_EQ(suite<AIDocumentViewSuite>().nthView(0, &view), error::none);
        return view;
    }
};

TEST_F(DocumentSuitesTest, SpeakOfTheCurrentDocument) {
    asPlugin([&] {
        const AIDocumentSuite& documents = suite<AIDocumentSuite>();
        AIDocumentHandle first = nullptr, second = nullptr, current = nullptr;
        ai::UnicodeString file;
        AIRealRect canvas;
        AIBoolean exists = 0;
        EXPECT_EQ(documents.current(&first), error::none);
        EXPECT_EQ(documents.file(&file), error::none);
        EXPECT_EQ(file, ai::UnicodeString(u"Untitled-1"));
        EXPECT_EQ(documents.maximumBounds(&canvas), error::none);
        EXPECT_EQ(canvas.right - canvas.left, 16383);
        // The canvas is centred on the 600 wide page: left is -7891.5 and right 8491.5, whose sum
        // is twice the middle, 300.
        EXPECT_EQ(canvas.left + canvas.right, 600);

        const AIDocumentListSuite& list = suite<AIDocumentListSuite>();
        EXPECT_EQ(list.newDocument(nullptr, nullptr, 0, &second), error::none);
        EXPECT_EQ(list.save(second), error::cancelled);
        EXPECT_EQ(list.activate(first, 1), error::none);
        EXPECT_EQ(list.close(second), error::none);
        // The handle outlives its document: close answers objectGone, while exists succeeds and
        // answers no.
        EXPECT_EQ(list.close(second), error::objectGone);
        EXPECT_EQ(documents.exists(second, &exists), error::none);
        EXPECT_FALSE(exists);
        EXPECT_EQ(list.close(first), error::none);
        // With no document left, asking for the current one is no error and gives null; the calls
        // below that need one fail with noDocument.
        EXPECT_EQ(documents.current(&current), error::none);
        EXPECT_EQ(current, nullptr);
        EXPECT_EQ(documents.file(&file), error::noDocument);
        EXPECT_EQ(layers().first(nullptr), error::noDocument);
        const ai::UnicodeString missing(u"/no/such/file.svg");
        EXPECT_NE(list.open(&missing, 0, 0, 0, &current), error::none);
    });
}

TEST_F(DocumentSuitesTest, FollowOneAnotherWhenTheyClose) {
    Document &a = *host.document(), &b = host.newDocument(), &c = host.newDocument(), &d = host.newDocument();
    host.close(b);
    EXPECT_EQ(host.document(), &d) << "closed in the background";
    host.close(d);
    // Of a and c, the one opened later takes over.
    EXPECT_EQ(host.document(), &c);
    host.makeCurrent(a);
    host.close(a);
    EXPECT_EQ(host.document(), &c);
}

TEST_F(DocumentSuitesTest, ArrangeLayers) {
    asPlugin([&] {
        AILayerHandle first = nullptr, above = nullptr, inside = nullptr, found = nullptr;
        std::int32_t count = 0;
        EXPECT_EQ(layers().first(&first), error::none);
        EXPECT_EQ(layers().remove(first), error::badArgument);
        EXPECT_EQ(layers().insert(nullptr, kPlaceAboveAll, &above), error::none);
        EXPECT_EQ(layers().insert(first, kPlaceInsideOnTop, &inside), error::none);
        // kPlaceAbove needs a layer to refer to, and null is no valid handle for it.
        EXPECT_EQ(layers().insert(nullptr, kPlaceAbove, &found), error::foreignHandle);
        EXPECT_EQ(layers().count(&count), error::none);
        // Layers inside others are left out of the count: there are first and above, while inside
        // lies in first.
        EXPECT_EQ(count, 2);
        const ai::UnicodeString title(u"Layer 3");
        EXPECT_EQ(layers().byTitle(&title, &found), error::none);
        EXPECT_EQ(found, inside);
        std::vector<AILayerHandle> order;
        layers().first(&found);
        // A layer comes before those inside it, and null ends the walk.
        for (; found; layers().nextInPreorder(found, &found)) order.push_back(found);
        EXPECT_THAT(order, testing::ElementsAre(above, first, inside));

        EXPECT_EQ(layers().setVisible(first, 0), error::none);
        AIArtHandle group = nullptr, art = nullptr;
        std::int32_t flags = 0;
        // Hiding the layer shows as the hidden attribute of its group, and art is refused in it
        // for the same reason.
        suite<AIArtSuite>().firstArtOfLayer(first, &group);
        suite<AIArtSuite>().attributes(group, kArtHidden, &flags);
        EXPECT_EQ(flags, kArtHidden);
        EXPECT_EQ(suite<AIArtSuite>().newArt(kPathArt, kPlaceInsideOnTop, group, &art), error::lockedOrHidden);
        // Lands in above, although first lies lower in the stack: first is hidden and takes no
        // art.
        EXPECT_EQ(suite<AIArtSuite>().newArt(kPathArt, kPlaceBelowAll, nullptr, &art), error::none);
        AIBoolean has = 0;
        EXPECT_EQ(layers().hasArt(above, &has), error::none);
        EXPECT_TRUE(has);
        EXPECT_EQ(layers().hasArt(first, &has), error::none);
        EXPECT_FALSE(has) << "an empty sublayer is no art";
    });
}

TEST_F(DocumentSuitesTest, EditArtboardsThroughAList) {
    asPlugin([&] {
        const AIArtboardSuite& artboards = suite<AIArtboardSuite>();
        AIArtboardListRef list = nullptr;
        ai::ArtboardProperties properties;
        std::int32_t active = -1;
        EXPECT_EQ(artboards.list(&list), error::none);
        EXPECT_EQ(artboards.remove(list, 0), error::badArgument);
        EXPECT_EQ(artboards.defaultProperties(&properties), error::none);
        // With one artboard, places 0 and 1 are open to a new one.
        EXPECT_EQ(artboards.add(list, &properties, 2), error::indexOutOfRange);
        EXPECT_EQ(artboards.add(list, &properties, 0), error::none);
        EXPECT_EQ(artboards.active(list, &active), error::none);
        // The new artboard at 0 pushes the active one along to 1.
        EXPECT_EQ(active, 1);
        EXPECT_EQ(artboards.remove(list, 0), error::none);
        EXPECT_EQ(artboards.properties(list, 0, &properties), error::none);
        // The original artboard is left. Heights run upwards from its top at 0, so its bottom lies
        // at -800.
        EXPECT_EQ(properties.position.bottom, -800);
        EXPECT_EQ(artboards.releaseList(list), error::none);
        EXPECT_EQ(artboards.active(list, &active), error::objectGone);
    });
}

TEST_F(DocumentSuitesTest, SnapToTheGridOfTheView) {
    asPlugin([&] {
        const AIRealPoint point{13, -22};
        AIRealPoint snapped;
        const auto track = [&](const char* control) {
            EXPECT_EQ(suite<AICursorSnapSuite>().track(view(), &point, nullptr, control, &snapped), error::none);
            return snapped.h;
        };
        EXPECT_EQ(track("G"), 13);
        EXPECT_EQ(suite<AIDocumentViewSuite>().setGrid(view(), 0, 1), error::none);
        // Snapping to the grid needs both the setting of the view and a G in the control string.
        EXPECT_EQ(track("AF"), 13);
        EXPECT_EQ(track("AFG"), 9);
        EXPECT_EQ(snapped.v, -18);
        AIGridSettings grid;
        EXPECT_EQ(suite<AIGridSuite>().settings(&grid), error::none);
        grid.spacing = 0;
        EXPECT_EQ(suite<AIGridSuite>().setSettings(&grid), error::badArgument);
        EXPECT_EQ(suite<AIDocumentViewSuite>().setZoom(view(), 0), error::badArgument);
        EXPECT_EQ(suite<AIDocumentViewSuite>().setZoom(view(), 2), error::none);
        AIRealPoint centre;
        suite<AIDocumentViewSuite>().centre(view(), &centre);
        EXPECT_EQ(centre.h, 400);
    });
}

TEST_F(DocumentSuitesTest, RevertTheEarlierMessagesOfTheGesture) {
    addTool("Pen");
    host.chooseTool("Pen");
    const AIUndoSuite* undo = nullptr;
    asPlugin([&] { undo = &suite<AIUndoSuite>(); });
    const auto art = [&] { return host.document()->currentLayer().group().artCount(); };
    host.edit([&] { draw(); });
    // Each message first takes back the art of the messages before it, leaving the 1 drawn by
    // edit, and then draws 2. The second revert spares what the running message drew, so the count
    // is 3 each time, not 5 and 7 later on.
    on["AI Mouse Down"] = on["AI Mouse Drag"] = on["AI Mouse Up"] = [&](SPMessageData&) {
        EXPECT_EQ(undo->revert(), error::none);
        EXPECT_EQ(art(), 1);
        draw();
        draw();
        EXPECT_EQ(undo->revert(), error::none);
        EXPECT_EQ(art(), 3);
    };
    host.press(10, 10);
    host.drag(50, 50, 0, 5);
    host.release();
    EXPECT_EQ(art(), 3);
    asPlugin([&] { EXPECT_EQ(undo->revert(), error::none); });
    EXPECT_EQ(art(), 3) << "never an earlier gesture";
    // The whole gesture is one step; the art from edit was there before it.
    host.command("undo");
    EXPECT_EQ(art(), 1);
}

TEST_F(DocumentSuitesTest, IsolateGroups) {
    asPlugin([&] {
        const AIIsolationModeSuite& isolation = suite<AIIsolationModeSuite>();
        AIArtHandle group = nullptr, inside = nullptr, parent = nullptr, found = nullptr;
        suite<AIArtSuite>().newArt(kGroupArt, kPlaceAboveAll, nullptr, &group);
        EXPECT_EQ(isolation.enter(draw().handle(), 0), error::wrongKind);
        EXPECT_EQ(isolation.enter(group, 0), error::none);
        // While a group is isolated, the default place lies in it.
        suite<AIArtSuite>().newArt(kPathArt, kPlaceDefault, nullptr, &inside);
        suite<AIArtSuite>().parent(inside, &parent);
        EXPECT_EQ(parent, group);
        EXPECT_EQ(isolation.isolatedArt(&found, nullptr), error::none);
        EXPECT_EQ(found, group);
        // Removing the isolated group ends the isolation too. The flag below starts as 1, so an
        // answer that was not written would show.
        suite<AIArtSuite>().dispose(group);
        AIBoolean active = 1;
        EXPECT_EQ(isolation.active(&active), error::none);
        EXPECT_FALSE(active);
    });
}

}  // namespace
