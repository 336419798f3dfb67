/*
 * Checks how markup follows the art or the other markup that it measures when live update runs.
 * The fixture stops the automatic updates and has PointerTool draw lines that are linked to
 * whatever lies under their first point. A test then moves, nests, copies or deletes something,
 * runs an update itself and compares the boxes of all markup. Markup is numbered from 1 in the
 * order of drawing, and a redraw gives it a new number.
 */
#include "product/live/LiveUpdate.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/base/MarkupTool.h"
#include "tests/product/markup/Dimensioned.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A type that no tool of the product has.
const KindOfMarkup pointerKind{.type = MarkupData::Type{5},
                               .clicks = RedrawClicks::anywhere,
                               .neededLinks = NeededLinks::none,
                               .gestureEnd = gestureEnd::fromClick};

/// Draws a line from its click to the cursor, and measures what is under the click: art, other markup or nothing.
class PointerTool : public MarkupTool {
public:
    PointerTool() : MarkupTool({kNoTool, kNoTool, "CenterLineTool", 0, 0, 0, ToolUse::markUp}, {}, pointerKind) {}

    Outcome draw(const DrawRequest& request, DocumentEdit& edit) override {
        // Leaves before beginMarkup, so a refusal does not touch the document.
        if (refuses) return nothingDrawn();
        const ArtboardPoint from = request.clicks.front().down;
        // Looked up before the line is drawn, since the line starts at this very point and could
        // be hit itself.
        const HitData hit = request.hit(0, HitData::anchorsAndSegments);
        NewMarkup& markup = beginMarkup(request, edit);
        plugin::draw::line(from, request.cursor, &markup.art());
        SourceArtData& click = markup.addClick(hit);
        // Between two points, | gives the distance and ^ the angle.
        click.setDistance(from | request.cursor);
        click.setAngle(from ^ request.cursor);
        return drawn();
    }

    bool refuses = false;
};

}  // namespace

struct LiveUpdateTest : ToolTest {
    LiveUpdateTest() {
        inMessage([&] {
            stopLiveUpdate();
            tool = plugin::BaseTool::make<PointerTool>();
        });
    }
    void draw(const ArtboardPoint& from, const ArtboardPoint& to) {
        drawWith(*tool, from, to);
        update();
    }
    void update(bool afterPaste = false) {
        inMessage([&] {
            const Pass loaded;
            liveUpdate::run(afterPaste);
        });
    }
    /// The newest markup.
    void move(double dx, double dy) {
        inMessage([&] {
            const Pass pass;
            pass.markup(pass.markup().back()).offset(dx, dy, true);
        });
        update();
    }
    /// Oldest first, as left, top, right and bottom.
    std::vector<std::vector<double>> boxes() {
        std::vector<std::vector<double>> boxes;
        inMessage([&] {
            const Pass pass;
            for (const long long id : pass.markup()) {
                const ArtboardRect box = pass.markup(id).noStrokeBounds();
                boxes.push_back({box.left(), box.top(), box.right(), box.bottom()});
            }
        });
        return boxes;
    }

    PointerTool* tool = nullptr;
};

TEST_F(LiveUpdateTest, LeavesFreeMarkupWhereItWasPut) {
    draw({100, 100}, {100, 150});
    move(30, 20);
    EXPECT_THAT(boxes(), ElementsAre(ElementsAre(130, 120, 130, 170)));

    // Moves made while the tool refuses to draw must not be lost: two of them and the one after it
    // add up to 30, which takes the line from x 130 to 160.
    tool->refuses = true;
    move(10, 0);
    move(10, 0);
    tool->refuses = false;
    move(10, 0);
    EXPECT_THAT(boxes(), ElementsAre(ElementsAre(160, 120, 160, 170)));

    host.command("copy");
    host.command("paste");
    // The pasted copy lies 10 to the right of and below its original. It has to keep that place in
    // the update after pasting and in the ordinary one that follows, and then move without the
    // original.
    update(true);
    update();
    EXPECT_THAT(boxes(), ElementsAre(ElementsAre(160, 120, 160, 170), ElementsAre(170, 130, 170, 180)));
    move(5, 0);
    EXPECT_THAT(boxes(), ElementsAre(ElementsAre(160, 120, 160, 170), ElementsAre(175, 130, 175, 180)));
}

TEST_F(LiveUpdateTest, KeepsMarkupThatLiesAmongThePiecesOfAnother) {
    std::unique_ptr<plugin::Art> edge;
    inMessage([&] { edge = plugin::draw::line({100, 100}, {200, 100}, nullptr); });
    draw({150, 100}, {150, 150});
    draw({300, 300}, {300, 350});
    inMessage([&] {
        const Pass pass;
        // The second markup now lies in the group of the first. When the edge moves, the first is
        // drawn again at x 160, and replacing its old art must not take the second one along.
        pass.markup(2).reorder(kPlaceInsideOnTop, &pass.markup(1));
        edge->offset(10, 0, true);
    });
    update();
    // The change of nesting may alter the order of the markup, so the boxes are compared without
    // regard to it.
    EXPECT_THAT(boxes(),
                testing::UnorderedElementsAre(ElementsAre(300, 300, 300, 350), ElementsAre(160, 100, 160, 150)));
}

TEST_F(LiveUpdateTest, FollowsMarkupThatIsDrawnAgain) {
    std::unique_ptr<plugin::Art> edge;
    inMessage([&] { edge = plugin::draw::line({100, 100}, {200, 100}, nullptr); });
    draw({150, 100}, {150, 150});
    // Starts on the first markup, and the next one starts on this one. That makes a chain in which
    // each link measures the one before and only the first touches the edge.
    draw({150, 125}, {180, 125});
    draw({165, 125}, {165, 300});
    inMessage([&] {
        const Pass pass;
        // Stands for a gesture that the user has begun. The redraw uses the same tool but must
        // leave these two locations in place.
        tool->mouseDownLocs() = tool->mouseUpLocs() = {{10, 10}};
        EXPECT_TRUE(liveUpdate::redrawMarkupArt(pass.markup(1)));
        EXPECT_THAT(pass.markup(), ElementsAre(4, 5, 6)) << "with all that measure it";
        EXPECT_EQ(tool->mouseDownLocs().size() + tool->mouseUpLocs().size(), 2) << "the user goes on clicking";
        tool->resetCursorLocs();
        // All three boxes have to shift by the same (20, 10), although only the edge was moved.
        edge->offset(20, 10, true);
    });
    update();
    EXPECT_THAT(boxes(), ElementsAre(ElementsAre(170, 110, 170, 160), ElementsAre(170, 135, 200, 135),
                                     ElementsAre(185, 135, 185, 310)));
    // Without the edge the first markup has nothing left to measure, and its removal takes the
    // other two along.
    inMessage([&] { edge->dispose(); });
    update();
    EXPECT_THAT(boxes(), IsEmpty());
}

}  // namespace kel::dv
