/*
 * Drives the host's suites for art, paths, styles, shapes, expansion, colours, symbols and
 * gradients through the same function tables that a plug-in uses. The fixture opens a fresh
 * document for each test, and the suite calls run within asPlugin, since changing art needs an
 * application context. The helpers check for error::none themselves and return the value, which
 * leaves the tests to spell out the calls whose error or result matters. Vertical coordinates grow
 * upwards, so a top is larger than its bottom. Outputs are often preset to a wrong value, to show
 * that a call wrote them or left them alone.
 */
#include "tests/platform/shell/ShellTest.h"

#include <cmath>

namespace {

using namespace platform::host;
using testing::ElementsAre;

/// Calls the suites as a plug-in does, inside a message.
struct ArtSuitesTest : ShellTest {
    ArtSuitesTest() { host.newDocument(); }

    const AIArtSuite& arts() { return suite<AIArtSuite>(); }
    const AIPathSuite& paths() { return suite<AIPathSuite>(); }

    AIArtHandle make(AIArtType type, AIPaintOrder order = kPlaceDefault, AIArtHandle reference = nullptr) {
        AIArtHandle art = nullptr;
        EXPECT_EQ(arts().newArt(type, order, reference, &art), error::none);
        return art;
    }
    // The second corner lies below the first, so the size is subtracted: rectangle(10, -10) spans
    // 10 to 20 across and -10 down to -20.
    AIArtHandle rectangle(double left, double top, double size = 10) {
        const AIRealPoint a{left, top}, b{left + size, top - size};
        AIArtHandle art = nullptr;
        EXPECT_EQ(suite<AIShapeConstructionSuite>().rectangle(&a, &b, nullptr, nullptr, &art), error::none);
        return art;
    }
    // Leaves strokes out unless told otherwise, so the default gives the bare geometry; pass 0 to
    // include them.
    AIRealRect boundsOf(AIArtHandle art, std::int32_t options = kNoStrokeBounds) {
        AIRealRect bounds;
        EXPECT_EQ(arts().bounds(art, nullptr, options, &bounds), error::none);
        return bounds;
    }
    // The mask 15 asks for the four lowest attribute bits at once, so comparing the result with
    // one flag also shows that the others among them are clear.
    std::int32_t attributesOf(AIArtHandle art) {
        std::int32_t values = -1;
        EXPECT_EQ(arts().attributes(art, 15, &values), error::none);
        return values;
    }
    // Asks for the count first to size the buffer. The count is a 16-bit integer, so a path can
    // report at most 32767 points.
    std::vector<AIPathSegment> pointsOf(AIArtHandle path) {
        std::int16_t count = 0;
        EXPECT_EQ(paths().count(path, &count), error::none);
        std::vector<AIPathSegment> points(static_cast<std::size_t>(count));
        EXPECT_EQ(paths().segments(path, 0, count, points.data()), error::none);
        return points;
    }
};

TEST_F(ArtSuitesTest, RecogniseEveryHandle) {
    AIArtHandle art = nullptr;
    asPlugin([&] {
        art = rectangle(0, 0);
        AIArtType type = kAnyArt;
        int local = 0;
        AILayerHandle layer = nullptr;
        suite<AILayerSuite>().first(&layer);
        // Null, the address of a local variable and a layer's handle get the same error, so a
        // handle must be known to the host and also be of the right sort.
        EXPECT_EQ(arts().type(nullptr, &type), error::foreignHandle);
        EXPECT_EQ(arts().type(reinterpret_cast<AIArtHandle>(&local), &type), error::foreignHandle);
        EXPECT_EQ(arts().type(reinterpret_cast<AIArtHandle>(layer), &type), error::foreignHandle);
        EXPECT_EQ(arts().type(art, nullptr), error::badArgument);
        EXPECT_EQ(arts().dispose(art), error::none);
        // Preset to 1, so the false below must come from the call. Asking about a disposed handle
        // is no error here, unlike the other calls on it.
        AIBoolean valid = 1;
        EXPECT_EQ(arts().valid(art, &valid), error::none);
        EXPECT_FALSE(valid);
        // A handle that was once good is told apart from one that never was: objectGone here,
        // foreignHandle above.
        EXPECT_EQ(arts().type(art, &type), error::objectGone);
        EXPECT_EQ(arts().newArt(kGroupArt, kPlaceAbove, art, &art), error::objectGone);
        // Still the preset value, so none of the refused calls wrote to its output.
        EXPECT_EQ(type, kAnyArt);
    });
}

TEST_F(ArtSuitesTest, ChangeNothingWithoutAContext) {
    asPlugin([&] {
        AIAppContextHandle context = nullptr;
        // Takes the current context away and hands it out, so that resume can put it back at the
        // end.
        EXPECT_EQ(suite<AIAppContextSuite>().suspend(&context), error::none);
        AIArtHandle art = nullptr;
        EXPECT_EQ(arts().newArt(kPathArt, kPlaceDefault, nullptr, &art), error::noContext);
        AIAppContextHandle own = nullptr;
        EXPECT_EQ(suite<AIAppContextSuite>().push(self(), &own), error::none);
        // The pushed context is enough for creating art, and the art outlives the pop that
        // follows.
        EXPECT_EQ(arts().newArt(kPathArt, kPlaceDefault, nullptr, &art), error::none);
        EXPECT_EQ(suite<AIAppContextSuite>().pop(own), error::none);
        EXPECT_EQ(arts().dispose(art), error::noContext);
        EXPECT_EQ(suite<AIAppContextSuite>().resume(nullptr, context), error::none);
        // Succeeds only because the refused dispose before it left the art in place; otherwise
        // this would give objectGone.
        EXPECT_EQ(arts().dispose(art), error::none);
    });
    // The two are the newArt before the push and the dispose after the pop.
    EXPECT_EQ(host.contexts().counts().refused, 2);
}

// The group that stands for a layer's contents can be read, but not disposed of, moved or copied.
TEST_F(ArtSuitesTest, KeepLayersGroupsInPlace) {
    asPlugin([&] {
        AILayerHandle layer = nullptr;
        AIArtHandle group = nullptr, other = rectangle(0, 0), copy = nullptr;
        suite<AILayerSuite>().first(&layer);
        EXPECT_EQ(arts().firstArtOfLayer(layer, &group), error::none);
        EXPECT_EQ(arts().dispose(group), error::wrongKind);
        EXPECT_EQ(arts().reorder(group, kPlaceInsideOnTop, other), error::wrongKind);
        EXPECT_EQ(arts().duplicate(group, kPlaceAboveAll, nullptr, &copy), error::wrongKind);
        for (const auto& operation : {arts().parent, arts().nextSibling, arts().previousSibling}) {
            // Preset to real art, so the null must have been written: the layer's group has
            // neither a parent nor siblings, and asking for them is not an error.
            AIArtHandle neighbour = other;
            EXPECT_EQ(operation(group, &neighbour), error::none);
            EXPECT_EQ(neighbour, nullptr);
        }
        const AIArtHandle outer = make(kGroupArt), inner = make(kGroupArt, kPlaceInsideOnTop, outer);
        // Moving a group into its own child, or into itself, would make it its own ancestor and
        // cut the pair off from the layer.
        EXPECT_EQ(arts().reorder(outer, kPlaceInsideOnTop, inner), error::badArgument);
        EXPECT_EQ(arts().reorder(outer, kPlaceInsideOnTop, outer), error::badArgument);
    });
}

TEST_F(ArtSuitesTest, GiveAPluginGroupItsResult) {
    asPlugin([&] {
        const AIArtHandle art = make(kPluginArt);
        AIArtHandle result = nullptr, child = art, parent = nullptr;
        EXPECT_EQ(suite<AIPluginGroupSuite>().resultArt(art, &result), error::none);
        // The link goes one way: the result names the plug-in group as its parent, but the plug-in
        // group does not list the result as a child. Code that walks the children has to ask
        // resultArt separately.
        EXPECT_EQ(arts().firstChild(art, &child), error::none);
        EXPECT_EQ(child, nullptr);
        EXPECT_EQ(arts().parent(result, &parent), error::none);
        EXPECT_EQ(parent, art);
        // The result belongs to its plug-in group and cannot be disposed of alone, although art
        // can be put into it.
        EXPECT_EQ(arts().dispose(result), error::wrongKind);
        make(kPathArt, kPlaceInsideOnTop, result);
        // The result is itself not plug-in art, so it has no result of its own.
        EXPECT_EQ(suite<AIPluginGroupSuite>().resultArt(result, &child), error::wrongKind);
    });
}

TEST_F(ArtSuitesTest, SelectAndLock) {
    asPlugin([&] {
        const AIArtHandle outer = make(kGroupArt);
        // New art goes to the insertion point, so both rectangles, and the later one too, become
        // children of outer.
        arts().setInsertionPoint(outer);
        const AIArtHandle a = rectangle(0, 0);
        AIArtHandle b = rectangle(20, 0);
        // A selected path counts as fully selected at once, while outer is only partly selected
        // because b is not.
        EXPECT_EQ(arts().setAttributes(a, kArtSelected, kArtSelected), error::none);
        EXPECT_EQ(attributesOf(a), kArtSelected | kArtFullySelected);
        EXPECT_EQ(attributesOf(outer), kArtSelected);
        // Takes one of the four points out of the selection. The path still reports itself as
        // fully selected, but its group goes by the points: even with b gone, outer does not
        // become fully selected.
        EXPECT_EQ(paths().setSegmentSelected(a, 1, 0), error::none);
        EXPECT_EQ(attributesOf(a), kArtSelected | kArtFullySelected) << "one point is enough for a path";
        EXPECT_EQ(arts().dispose(b), error::none);
        EXPECT_EQ(attributesOf(outer), kArtSelected) << "but not for what holds it";

        b = rectangle(20, 0);
        // Locked and selected exclude each other, so the request is refused as a whole and not
        // carried out by half.
        EXPECT_EQ(arts().setAttributes(b, kArtLocked | kArtSelected, kArtLocked | kArtSelected), error::lockedOrHidden);
        EXPECT_EQ(attributesOf(b), 0) << "nothing changes on an error";
        // Hiding deselects: the only flag left is kArtHidden. Until it is shown again, neither the
        // path nor a single point can be selected.
        EXPECT_EQ(arts().setAttributes(a, kArtHidden, kArtHidden), error::none);
        EXPECT_EQ(attributesOf(a), kArtHidden);
        EXPECT_EQ(arts().setAttributes(a, kArtSelected, kArtSelected), error::lockedOrHidden);
        EXPECT_EQ(paths().setSegmentSelected(a, 0, 1), error::lockedOrHidden);
        // The mask names both flags but the value only one, so this shows and selects in a single
        // call. It is allowed because the state that results is valid, whatever the state before.
        EXPECT_EQ(arts().setAttributes(a, kArtHidden | kArtSelected, kArtSelected), error::none);
        EXPECT_EQ(attributesOf(a), kArtSelected | kArtFullySelected);

        AIArtHandle* list = nullptr;
        std::int32_t found = 0;
        AIArtHandle layerGroup = nullptr;
        arts().parent(outer, &layerGroup);
        EXPECT_EQ(suite<AIMatchingArtSuite>().selectedArt(&list, &found), error::none);
        // Containers that are partly selected are listed too, each ahead of what it holds; b is
        // missing because it is not selected.
        EXPECT_THAT(std::vector(list, list + found), ElementsAre(layerGroup, outer, a));
        // The list belongs to the caller, who has to free it through the memory suite.
        EXPECT_EQ(suite<AIMdMemorySuite>().free(list), error::none);
        // A spec gives a type, a mask and the value wanted under that mask. The first asks for
        // paths that are not selected, which leaves b; the second has an empty mask and finds
        // nothing, as there is no compound path.
        const AIMatchingArtSpec specs[] = {{kPathArt, kArtSelected, 0}, {kCompoundPathArt}};
        EXPECT_EQ(suite<AIMatchingArtSuite>().matchingArt(specs, 2, &list, &found), error::none);
        EXPECT_THAT(std::vector(list, list + found), ElementsAre(b));
        suite<AIMdMemorySuite>().free(list);
        // No specs match nothing, rather than everything.
        EXPECT_EQ(suite<AIMatchingArtSuite>().matchingArt(nullptr, 0, &list, &found), error::none);
        EXPECT_EQ(found, 0);
    });
}

TEST_F(ArtSuitesTest, MeasureWithAndWithoutStrokes) {
    asPlugin([&] {
        const AIArtHandle a = rectangle(10, -10), empty = make(kPathArt);
        EXPECT_EQ(boundsOf(a).right, 20);
        // 66 and 64 differ in the bit of value 2 alone, and that bit leaves the stroke out. The
        // stroke is 1 wide and half of it lies outside the path: 20 + 0.5 on the right, -10 + 0.5
        // at the top.
        EXPECT_EQ(boundsOf(a, 66).right, 20);
        EXPECT_EQ(boundsOf(a, 64).right, 20.5);
        EXPECT_EQ(boundsOf(a, 0).top, -9.5);
        // A path without points has bounds at zero and gives no error.
        EXPECT_EQ(boundsOf(empty).right, 0);
        const AIRealMatrix twice{2, 0, 0, 2, 0, 0}, broken{NAN, 0, 0, 1, 0, 0};
        AIRealRect bounds;
        // The matrix applies to the measurement alone: the right edge is reported as 2 * 20 = 40,
        // while the art stays as it was.
        EXPECT_EQ(arts().bounds(a, &twice, kNoStrokeBounds, &bounds), error::none);
        EXPECT_EQ(bounds.right, 40);
        // A matrix with a value that is not a number is refused both for measuring and for
        // transforming.
        EXPECT_EQ(arts().bounds(a, &broken, 0, &bounds), error::badArgument);
        EXPECT_EQ(suite<AITransformArtSuite>().transform(a, &broken, 1, 65), error::badArgument);
        // Doubles the path to a right edge of 40 and multiplies the stroke width by 3. Half of the
        // new width is 1.5, hence 41.5 with the stroke.
        EXPECT_EQ(suite<AITransformArtSuite>().transform(a, &twice, 3, kTransformObjects), error::none);
        EXPECT_EQ(boundsOf(a, 0).right, 41.5);
    });
}

TEST_F(ArtSuitesTest, EditRunsOfPoints) {
    asPlugin([&] {
        const AIArtHandle path = make(kPathArt);
        const AIPathSegment p{{1, 1}, {1, 1}, {1, 1}, 1}, q{{2, 2}, {0, 2}, {4, 2}, 0};
        const AIPathSegment both[] = {p, q};
        const AIPathSegment broken{{INFINITY, 0}, {}, {}, 0};
        // Writing at the end of the path extends it, so the empty path now holds p, q.
        EXPECT_EQ(paths().setSegments(path, 0, 2, both), error::none);
        // Insertion is after the given index, and -1 means before the first point. This gives q,
        // p, q, and the next call, after index 2, gives q, p, q, p.
        EXPECT_EQ(paths().insertSegments(path, -1, 1, &q), error::none);
        EXPECT_EQ(paths().insertSegments(path, 2, 1, &p), error::none);
        // An infinite coordinate is refused, and the four points read next are those from before.
        EXPECT_EQ(paths().setSegments(path, 0, 1, &broken), error::badArgument);
        const std::vector<AIPathSegment> points = pointsOf(path);
        EXPECT_EQ(points.size(), 4u);
        EXPECT_EQ(points[3].p.h, 1);

        AIPathSegment read;
        // Runs have to lie within the path: index 3 is the last of four points, so two points from
        // there reach too far.
        EXPECT_EQ(paths().segments(path, 3, 2, &read), error::indexOutOfRange);
        // Starting at 5 would leave a gap after the four points, unlike a start right at the end.
        EXPECT_EQ(paths().setSegments(path, 5, 1, &p), error::indexOutOfRange);
        EXPECT_EQ(paths().setSegments(path, -1, 1, &p), error::indexOutOfRange);
        EXPECT_EQ(paths().insertSegments(path, 4, 1, &p), error::indexOutOfRange);
        EXPECT_EQ(paths().deleteSegments(path, 3, 2), error::indexOutOfRange);
        EXPECT_EQ(paths().setCount(path, -1), error::indexOutOfRange);
        // The wrong kind of art is reported even though the output pointer is null as well.
        EXPECT_EQ(paths().count(make(kGroupArt), nullptr), error::wrongKind);

        // Follows one point through the edits: the q at index 0 is selected, and reversing four
        // points takes it to index 3 with its selection.
        EXPECT_EQ(paths().setSegmentSelected(path, 0, 1), error::none);
        EXPECT_EQ(paths().reverse(path), error::none);
        std::int16_t selected = 0;
        EXPECT_EQ(paths().segmentSelected(path, 3, &selected), error::none);
        EXPECT_EQ(selected, 1);
        // Reversing also swaps the handles of each point, so the 4 that was the outgoing handle of
        // q is now the incoming one.
        EXPECT_EQ(pointsOf(path)[3].in.h, 4);
        EXPECT_EQ(paths().deleteSegments(path, 0, 1), error::none);
        // With the first point deleted, the selected point has moved from index 3 to 2 and is
        // still selected.
        EXPECT_EQ(paths().segmentSelected(path, 2, &selected), error::none);
        EXPECT_EQ(selected, 1);
        // Grows the path from three points to four, and the new one is all zeros.
        EXPECT_EQ(paths().setCount(path, 4), error::none);
        EXPECT_EQ(pointsOf(path)[3].p.h, 0);
        EXPECT_EQ(paths().setCount(path, 32767), error::none);
        // The path is full at 32767 points, so an insertion is refused instead of letting the
        // count overflow.
        EXPECT_EQ(paths().insertSegments(path, 0, 1, &p), error::indexOutOfRange);
    });
}

TEST_F(ArtSuitesTest, TellTheStyleCommonToTheSelection) {
    asPlugin([&] {
        const AIPathStyleSuite& styles = suite<AIPathStyleSuite>();
        AIPathStyle style;
        AIPathStyleMap map;
        // With nothing selected, the call gives the style for new art, and the map marks its
        // fields as known.
        EXPECT_EQ(styles.currentStyle(&style, &map, nullptr), error::none);
        EXPECT_TRUE(map.strokeWidth && map.fillColor);
        style.stroke.width = 3;
        // A null map sets the whole style. Both rectangles made next take the stroke width of 3
        // from it.
        EXPECT_EQ(styles.setCurrentStyle(&style, nullptr, nullptr), error::none);
        const AIArtHandle a = rectangle(0, 0), b = rectangle(0, 0);
        EXPECT_EQ(styles.style(a, &style), error::none);
        EXPECT_EQ(style.stroke.width, 3);
        style.stroke.width = 5;
        style.stroke.cap = kAIRoundCap;
        EXPECT_EQ(styles.setStyle(a, &style), error::none);
        for (const AIArtHandle art : {a, b}) arts().setAttributes(art, kArtSelected, kArtSelected);
        EXPECT_EQ(styles.currentStyle(&style, &map, nullptr), error::none);
        // The map drops the fields in which the selected paths differ: a has width 5 and a round
        // cap, b still has width 3 and the cap it was made with. The join is the same in both and
        // stays marked.
        EXPECT_FALSE(map.strokeWidth || map.cap);
        EXPECT_TRUE(map.join);

        style.fillPaint = 1;
        style.stroke.width = 9;
        AIPathStyleMap fillOnly;
        fillOnly.fillPaint = 1;
        // Only the fields marked in the map are applied to the selection. The fill arrives, but
        // the width of 9 does not, and a keeps its 5.
        EXPECT_EQ(styles.setCurrentStyle(&style, &fillOnly, nullptr), error::none);
        EXPECT_EQ(styles.style(a, &style), error::none);
        EXPECT_EQ(style.stroke.width, 5);
        EXPECT_TRUE(style.fillPaint);

        const AIArtHandle compound = make(kCompoundPathArt);
        arts().reorder(a, kPlaceInsideOnTop, compound);
        arts().reorder(b, kPlaceInsideOnBottom, compound);
        // A compound path answers with the style of a path inside it: 5 is the width of a, which
        // was put on top, while b still has 3.
        EXPECT_EQ(styles.style(compound, &style), error::none);
        EXPECT_EQ(style.stroke.width, 5);
        // Setting the style of a compound path reaches its children, so b changes from 3 to 5.
        EXPECT_EQ(styles.setStyle(compound, &style), error::none);
        EXPECT_EQ(styles.style(b, &style), error::none);
        EXPECT_EQ(style.stroke.width, 5);
        EXPECT_EQ(styles.style(make(kGroupArt), &style), error::wrongKind);
    });
}

TEST_F(ArtSuitesTest, ConstructShapes) {
    asPlugin([&] {
        const AIShapeConstructionSuite& shapes = suite<AIShapeConstructionSuite>();
        const AIRealPoint centre{100, -100}, corner{160, -140}, vertex{100, -60};
        AIArtHandle art = nullptr;
        double area = 0, width = 0, height = 0;
        const auto areaOf = [&](AIArtHandle path) {
            EXPECT_EQ(paths().area(path, &area), error::none);
            return area;
        };
        // The corners are given the wrong way round and are put in order: the path still starts at
        // the top left, (100, -100).
        EXPECT_EQ(shapes.rectangle(&corner, &centre, &width, &height, &art), error::none);
        EXPECT_EQ(width, 60);
        EXPECT_EQ(height, 40);
        EXPECT_EQ(pointsOf(art)[0].p.h, 100);
        EXPECT_EQ(pointsOf(art)[0].p.v, -100);
        // The sign of the area tells the direction: -(60 * 40) is negative for a clockwise path.
        EXPECT_EQ(areaOf(art), -2400) << "clockwise";

        // The vertical radius of 100 is cut to half the height, 20. The four corners then take (4
        // - pi) * 10 * 20, about 172, from 2400; the tolerance allows for curves that only
        // approximate an ellipse.
        EXPECT_EQ(shapes.roundedRectangle(&centre, &corner, 10, 100, &art), error::none);
        EXPECT_EQ(boundsOf(art).bottom, -140);
        EXPECT_NEAR(areaOf(art), -(2400 - (4 - M_PI) * 10 * 20), 0.5);
        // A radius of zero in one direction is enough for plain corners, so there are four points
        // and not eight.
        EXPECT_EQ(shapes.roundedRectangle(&centre, &corner, 0, 10, &art), error::none);
        EXPECT_EQ(pointsOf(art).size(), 4u);

        // Despite its name, centre is a corner here: the oval extends 60 to the right of it and 40
        // down.
        EXPECT_EQ(shapes.oval(&centre, 60, 40, 0, &art), error::none);
        EXPECT_EQ(boundsOf(art).right, 160);
        EXPECT_EQ(boundsOf(art).bottom, -140);
        // A negative width extends to the left, to 100 - 60 = 40. The area of pi * 30 * 20 is
        // positive, so this oval runs anticlockwise.
        EXPECT_EQ(shapes.oval(&centre, -60, 40, 0, &art), error::none);
        EXPECT_EQ(boundsOf(art).left, 40);
        EXPECT_NEAR(areaOf(art), M_PI * 600, 1);
        EXPECT_EQ(pointsOf(art)[0].p.h, 100);

        // Five tips and five inner points make ten. The first is a tip straight above the centre,
        // at -100 + 40 = -60.
        EXPECT_EQ(shapes.star(5, &centre, 40, 20, &art), error::none);
        EXPECT_EQ(pointsOf(art).size(), 10u);
        EXPECT_NEAR(pointsOf(art)[0].p.v, -60, 1e-9);
        EXPECT_GT(areaOf(art), 0);
        // A regular hexagon with radius r has the area 1.5 * sqrt(3) * r * r, here with r = 40.
        EXPECT_EQ(shapes.polygon(6, 100, -100, 40, &art), error::none);
        EXPECT_NEAR(areaOf(art), 1.5 * std::sqrt(3) * 1600, 1e-6);
        EXPECT_EQ(shapes.polygonByVertex(3, &centre, &vertex, &art), error::none);
        // Compared exactly, unlike the star's tip: the path starts at the very vertex that was
        // given.
        EXPECT_EQ(pointsOf(art)[0].p.v, vertex.v);
        // Two sides enclose nothing, so a polygon needs at least three.
        EXPECT_EQ(shapes.polygon(2, 0, 0, 1, &art), error::badArgument);
    });
}

TEST_F(ArtSuitesTest, ExpandAStrokeIntoAGroupThatTakesItsPlace) {
    asPlugin([&] {
        const AIExpandSuite& expansion = suite<AIExpandSuite>();
        const AIArtHandle art = rectangle(0, 0, 100), above = rectangle(0, 0);
        AIUIDREF reference = nullptr;
        AIArtHandle group = nullptr, compound = nullptr, last = nullptr, next = nullptr;
        // Taken before the expansion, because the group replaces the art and this reference is how
        // to find it: afterwards it leads to the group.
        EXPECT_EQ(suite<AIUIDUtilsSuite>().artUIDREF(art, &reference), error::none);
        EXPECT_EQ(expansion.expand(art, 1, 0), error::notOffered);
        EXPECT_EQ(expansion.expand(art, kExpandStroke, 0), error::none);
        EXPECT_EQ(suite<AIUIDUtilsSuite>().artOfReference(reference, &group), error::none);
        suite<AIUIDREFSuite>().release(reference, nullptr);
        AIArtType type = kAnyArt;
        EXPECT_EQ(arts().type(group, &type), error::none);
        EXPECT_EQ(type, kGroupArt);
        // The group lies directly below the other rectangle, where the expanded one was, and not
        // on top of the layer.
        arts().nextSibling(above, &next);
        EXPECT_EQ(next, group);
        EXPECT_EQ(arts().firstChild(group, &compound), error::none);
        // The group holds a compound path of outlines. The rectangle ends at 100 and half of the
        // stroke width of 1 lies beyond it, so the outer outline ends at 100.5.
        EXPECT_EQ(arts().lastChild(compound, &last), error::none);
        // Clockwise, so that the left side is the outer one.
        EXPECT_EQ(boundsOf(last, 0).right, 100.5);
        AIPathStyle style;
        EXPECT_EQ(suite<AIPathStyleSuite>().style(last, &style), error::none);
        // The former stroke is now a filled shape without a stroke. The even-odd rule keeps the
        // area within the inner outline empty, which leaves a ring.
        EXPECT_TRUE(style.fillPaint && style.evenodd && !style.strokePaint);
        EXPECT_EQ(expansion.expand(last, kExpandStroke, 0), error::wrongKind);
    });
}

TEST_F(ArtSuitesTest, ConvertColours) {
    struct Case {
        AIColorConversionSpace from, to;
        std::vector<float> in, out;
    };
    // Orange shows the step to CMYK: the largest component is 1, so black is 0 and the inks are 1
    // - 1, 1 - 0.5 and 1 - 0. Grey weighs red by 0.299. The last case stays as it is, though out
    // of the usual range, because nothing is converted between equal spaces.
    const Case cases[] = {
        {kCMYKSpace, kRGBSpace, {0, 0, 0, 1}, {0, 0, 0}},
        {kRGBSpace, kCMYKSpace, {1, 1, 1}, {0, 0, 0, 0}},
        {kRGBSpace, kCMYKSpace, {1, 0.5, 0}, {0, 0.5, 1, 0}},
        {kRGBSpace, kGraySpace, {1, 0, 0}, {0.299f}},
        {kGraySpace, kCMYKSpace, {0}, {0, 0, 0, 1}},
        {kRGBSpace, kLabSpace, {1, 1, 1}, {100, 0, 0}},
        {kRGBSpace, kLabSpace, {1, 0, 0}, {54.29f, 80.81f, 69.89f}},
        {kLabSpace, kRGBSpace, {54.29f, 80.81f, 69.89f}, {1, 0, 0}},
        {kLabSpace, kLabSpace, {-5, 200, 1}, {-5, 200, 1}},
    };
    asPlugin([&] {
        for (const Case& each : cases) {
            // The expected result gives the number of components, which depends on the target
            // space: one for grey, three for RGB and Lab, four for CMYK.
            std::vector<float> out(each.out.size());
            AIBoolean inGamut = 0;
            EXPECT_EQ(
                suite<AIColorConversionSuite>().convert(each.from, each.to, each.in.data(), out.data(), 0, &inGamut),
                error::none);
            EXPECT_THAT(out, testing::Pointwise(testing::FloatNear(0.01f), each.out));
            EXPECT_TRUE(inGamut);
        }
    });
}

TEST_F(ArtSuitesTest, PlaceSymbolsByTheirCentre) {
    asPlugin([&] {
        const AISymbolSuite& symbols = suite<AISymbolSuite>();
        const AIArtHandle original = rectangle(50, -50);
        AIPatternHandle symbol = nullptr, found = nullptr;
        AIArtHandle instance = nullptr, definition = nullptr, parent = original;
        AIRealMatrix matrix;
        EXPECT_EQ(symbols.newSymbol(original, 5, &symbol), error::none);
        const AIRealPoint centre{300, -400};
        EXPECT_EQ(symbols.newInstance(symbol, &centre, kPlaceAboveAll, nullptr, &instance), error::none);
        // The symbol is 10 wide and high, so its edges lie 5 away from the given point: 300 - 5
        // and -400 + 5. Where the original was drawn plays no part.
        EXPECT_EQ(boundsOf(instance).left, 295);
        EXPECT_EQ(boundsOf(instance).top, -395);
        EXPECT_EQ(symbols.instanceMatrix(instance, &matrix), error::none);
        EXPECT_EQ(matrix.tx, 300);
        EXPECT_EQ(symbols.symbolOfInstance(instance, &found), error::none);
        EXPECT_EQ(found, symbol);
        EXPECT_EQ(symbols.art(symbol, &definition), error::none);
        // Preset to the original, so the null was written: a definition stands outside the layers
        // and has no parent.
        EXPECT_EQ(arts().parent(definition, &parent), error::none);
        EXPECT_EQ(parent, nullptr);
        // A symbol that contained itself would never end, so its own instance is refused both as a
        // child of the definition and as the new definition.
        EXPECT_EQ(symbols.newInstance(symbol, &centre, kPlaceInsideOnTop, definition, &instance), error::badArgument);
        EXPECT_EQ(symbols.setArt(symbol, instance), error::badArgument);
        // Symbols and patterns share one handle type, so the compiler cannot tell them apart and
        // the suite has to check the kind.
        EXPECT_EQ(suite<AIPatternSuite>().art(symbol, &definition), error::wrongKind);

        // A second symbol shows the first, which must not show the second then.
        AIPatternHandle outer = nullptr;
        AIArtHandle copy = nullptr;
        EXPECT_EQ(symbols.newSymbol(instance, 5, &outer), error::none);
        EXPECT_EQ(symbols.newInstance(outer, &centre, kPlaceAboveAll, nullptr, &instance), error::none);
        // Moving, copying and creating are three ways to the same loop, symbol to outer and back
        // to symbol, so each has to be checked.
        EXPECT_EQ(arts().reorder(instance, kPlaceInsideOnTop, definition), error::badArgument);
        EXPECT_EQ(arts().duplicate(instance, kPlaceInsideOnTop, definition, &copy), error::badArgument);
        EXPECT_EQ(symbols.newInstance(outer, &centre, kPlaceInsideOnTop, definition, &copy), error::badArgument);
        // The refused move left the instance where it was. Shown through two symbols, the art is
        // still 10 wide around 300.
        EXPECT_EQ(boundsOf(instance).left, 295);

        AIDocumentHandle other = nullptr;
        // The new document becomes the current one, so the next rectangle and symbol belong to it
        // while instance stays in the first. A symbol cannot be shown across documents.
        EXPECT_EQ(suite<AIDocumentListSuite>().newDocument(nullptr, nullptr, 0, &other), error::none);
        AIPatternHandle foreign = nullptr;
        EXPECT_EQ(symbols.newSymbol(rectangle(0, 0), 5, &foreign), error::none);
        EXPECT_EQ(symbols.setSymbolOfInstance(instance, foreign), error::badArgument);
        EXPECT_EQ(symbols.newInstance(foreign, &centre, kPlaceAbove, instance, &copy), error::badArgument);
        // Removal succeeds although instances of the symbol were placed, and the handle is invalid
        // afterwards.
        EXPECT_EQ(symbols.remove(symbol), error::none);
        AIBoolean valid = 1;
        EXPECT_EQ(symbols.valid(symbol, &valid), error::none);
        EXPECT_FALSE(valid);
    });
}

TEST_F(ArtSuitesTest, EditGradients) {
    asPlugin([&] {
        const AIGradientSuite& gradients = suite<AIGradientSuite>();
        AIGradientHandle gradient = nullptr;
        AIGradientStop stop;
        EXPECT_EQ(gradients.newGradient(&gradient), error::none);
        // A new gradient runs from white at 0 to black at 100, and neither of these two stops can
        // be taken away.
        EXPECT_EQ(gradients.deleteStop(gradient, 0, &stop), error::badArgument);
        // The new stop goes between the two, halfway at 50, with the grey that the gradient had
        // there, so the look does not change.
        EXPECT_EQ(gradients.insertStop(gradient, 1, &stop), error::none);
        EXPECT_EQ(stop.rampPoint, 50);
        EXPECT_EQ(stop.color.c.g.g, 0.5);
        // There are three stops now, so index 4 lies beyond even the place after the last.
        EXPECT_EQ(gradients.insertStop(gradient, 4, &stop), error::indexOutOfRange);
        AIColor colour;
        // 25 is halfway between white, 1, at 0 and the grey, 0.5, at 50, which gives 0.75.
        EXPECT_EQ(gradients.colourAt(gradient, 25, &colour), error::none);
        EXPECT_EQ(colour.c.g.g, 0.75);
        EXPECT_EQ(gradients.remove(gradient), error::none);
        EXPECT_EQ(gradients.colourAt(gradient, 25, &colour), error::objectGone);
    });
    // The gradient was made and removed within one message, so undoing afterwards must not bring
    // it back. The count is preset to 1 to show that the 0 was written.
    host.command("undo");
    asPlugin([&] {
        std::int32_t count = 1;
        EXPECT_EQ(suite<AIGradientSuite>().count(&count), error::none);
        EXPECT_EQ(count, 0);
    });
}

}  // namespace
