/*
 * Drives the wrapper around the host's art handles through placing, selecting, transforming,
 * measuring, copying and iterating. Tests build their art mostly with the fixture's helpers,
 * sometimes set the stage straight through the host's suites, and then compare handles, bounds or
 * counts. A wrapper does not own its art: it can go while the art stays, and art disposed of
 * through one wrapper leaves the others dead. Positions are artboard points, whose y grows
 * downwards.
 */
#include "framework/art/Art.h"
#include "framework/art/ArtIterator.h"
#include "framework/art/paint/ArtStyle.h"
#include "framework/art/paint/Symbol.h"
#include "tests/support/HostTest.h"

#include <numbers>

namespace kel::plugin {

struct ArtWrapper : HostTest {
    using Handles = std::vector<AIArtHandle>;

    /// A closed box with its corner at (x, y), on top inside the parent.
    static Art box(double x, double y, double width, double height, const Art* parent = nullptr) {
        Art art(kPathArt, kPlaceInsideOnTop, parent);
        const ArtboardRect rect = ArtboardRect::XYWidthHeight(x, y, width, height);
        std::vector<AIPathSegment> corners;
        // The corners go round in the same direction for each box, so a box that is to be a hole
        // has to be reversed by its test.
        for (const ArtboardPoint& p : {rect.topLeft(), rect.topRight(), rect.bottomRight(), rect.bottomLeft()}) {
            // Anchor and both handles share one point, which makes the sides straight.
            corners.push_back({p.toAIRealPoint(), p.toAIRealPoint(), p.toAIRealPoint(), true});
        }
        host::path()->setSegments(art.artHandle(), 0, 4, corners.data());
        host::path()->setClosed(art.artHandle(), true);
        return art;
    }
    // Compares bounds without the stroke, whose width would otherwise widen the box.
    static void expectBox(const Art& art, double x, double y, double width, double height) {
        const auto expected = ArtboardRect::XYWidthHeight(x, y, width, height);
        const ArtboardRect bounds = art.noStrokeBounds();
        EXPECT_TRUE(bounds.equalWithinTol(expected, 0.001))
            << bounds.left() << ", " << bounds.top() << ", " << bounds.size.width << ", " << bounds.size.height;
    }
    // Lists the handles from the topmost child down to the lowest.
    static Handles children(const Art& art) {
        Handles handles;
        // Kept in a variable because the iterator is given only a raw pointer, which has to stay
        // good while the loop starts.
        const auto first = art.firstChild();
        for (ArtIterator child(first.get()); !child.atEnd(); ++child) handles.push_back(child.art()->artHandle());
        return handles;
    }
};

IN_HOST(ArtWrapper, PlacesArtBesideWhatCannotHoldIt) {
    Art group(kGroupArt, kPlaceAboveAll, nullptr);
    const Art below = box(0, 0, 1, 1, &group), above = box(0, 0, 1, 1, &group);
    EXPECT_EQ(children(group), (Handles{above.artHandle(), below.artHandle()}));

    Art layerGroup(group.parent()->artHandle());
    // A path cannot hold art. The new path does not go into the group around it either, but on top
    // in the layer's own group.
    const Art inPath(kPathArt, kPlaceInsideOnTop, &below);
    EXPECT_TRUE(inPath.parent()->sameAs(&layerGroup));
    group.setLocked(true);
    // A locked group takes nothing in, so this one goes to the layer as well, and at its bottom,
    // since the bottom was asked for.
    const Art inLocked(kPathArt, kPlaceInsideOnBottom, &group);
    EXPECT_TRUE(inLocked.parent()->sameAs(&layerGroup));
    EXPECT_EQ(children(layerGroup), (Handles{inPath.artHandle(), group.artHandle(), inLocked.artHandle()}));
}

IN_HOST(ArtWrapper, FindsAUsableLayer) {
    std::int32_t count = 0;
    AILayerHandle layer = nullptr;
    host::layer()->first(&layer);
    // Leaves the document without an editable layer, so the next art needs a new one: the count
    // goes from 1 to 2.
    host::layer()->setEditable(layer, false);
    const Art art(kPathArt, kPlaceAbove, nullptr);
    EXPECT_TRUE(art.artHandle());
    host::layer()->count(&count);
    EXPECT_EQ(count, 2);
    // Finds the layer added above and goes to its bottom, beneath the first path.
    const Art back(kPathArt, kPlaceBelow, nullptr);
    EXPECT_EQ(children(Art(art.parent()->artHandle())), (Handles{art.artHandle(), back.artHandle()}));
}

IN_HOST(ArtWrapper, AddsNoLayerWhenTheHostFailsToDescribeThem) {
    // One failed answer must not be read as "no usable layer", or a stray layer would be added to
    // the document. Each question fails once, and the art must still be made in the one layer
    // there is.
    for (const char* question : {"count", "nthLayer", "editable", "visible"}) {
        host.fail("AI Layer Suite", question, {.times = 1});
        EXPECT_TRUE(Art(kPathArt, kPlaceAboveAll, nullptr).artHandle()) << question;
        std::int32_t count = 0;
        host::layer()->count(&count);
        EXPECT_EQ(count, 1) << question;
    }
}

IN_HOST(ArtWrapper, SelectsEverythingInAGroup) {
    Art group(kGroupArt, kPlaceAboveAll, nullptr), inner(kGroupArt, kPlaceInsideOnTop, &group);
    const Art path = box(0, 0, 1, 1, &inner);
    group.select();
    EXPECT_TRUE(group.fullySelected() && path.fullySelected());
    EXPECT_TRUE(path.anyAncestorSelected());
    // Taking the inner group out also ends the full selection of the outer one, so no ancestor of
    // the path counts as selected any more.
    inner.deselect();
    EXPECT_FALSE(group.selected() || path.anyAncestorSelected());
    group.setHidden(true);
    EXPECT_TRUE(path.anyAncestorHidden());
    // Hiding an ancestor leaves the path's own flag alone; only the question about ancestors sees
    // it.
    EXPECT_FALSE(path.hidden() || path.anyAncestorLocked());
}

IN_HOST(ArtWrapper, TransformsAboutPoints) {
    Art art = box(10, 20, 40, 20);
    // The bottom right corner goes to (100, 100), so the top left is at 100 - 40 = 60 and 100 - 20
    // = 80.
    art.move({100, 100}, BoundsPinPointType::bottomRight, true);
    expectBox(art, 60, 80, 40, 20);
    // Without a point the box turns about its centre, here (80, 90). Width and height change
    // places, which gives 80 - 10 = 70 and 90 - 20 = 70.
    art.rotate(Angle(90, Angle::degrees), true);
    expectBox(art, 70, 70, 20, 40);
    // Turns counter-clockwise about (70, 70): the side that ran 40 down now runs 40 to the right,
    // and the one that ran 20 to the right runs 20 up, to y = 50.
    art.rotate(Angle(90, Angle::degrees), BoundsPinPointType::topLeft, true);
    expectBox(art, 70, 50, 40, 20);
    art.scale(2, BoundsPinPointType::topLeft, true);
    expectBox(art, 70, 50, 80, 40);
    // Only x shrinks, and towards the origin: the left edge goes from 70 to 35 and the width from
    // 80 to 40.
    art.scale(0.5, 1, ArtboardPoint(0, 0), true);
    expectBox(art, 35, 50, 40, 40);
    art.offset(5, -10, true);
    expectBox(art, 40, 40, 40, 40);

    // Transforms that change nothing must not reach the host at all, so its call counter has to
    // stand still.
    const std::int64_t calls = host.calls("AI Transform Art Suite", "transform");
    art.scale(1, true);
    art.rotate(Angle::Zero(), true);
    art.move({1, 1}, ArtboardPoint(1, 1), true);
    EXPECT_EQ(host.calls("AI Transform Art Suite", "transform"), calls);
}

IN_HOST(ArtWrapper, MeasuresWhatIsInside) {
    Art ring(kCompoundPathArt, kPlaceAboveAll, nullptr);
    Art outer = box(0, 0, 30, 30, &ring), hole = box(10, 10, 10, 10, &ring);
    // Turned round so that its area counts against the outer box: 30 * 30 - 10 * 10 = 800. The
    // lengths add up regardless of direction: 120 + 40 = 160.
    host::path()->reverse(hole.artHandle());
    EXPECT_NEAR(outer.perimeter(), 120, 0.01);
    EXPECT_NEAR(ring.perimeter(), 160, 0.01);
    EXPECT_NEAR(ring.area(), 800, 0.01);
}

IN_HOST(ArtWrapper, MeasuresATurnedSymbolByItsMatrix) {
    const Art definition = box(0, 0, 100, 50);
    const Symbol symbol(&definition);
    const auto instance = symbol.newInstance({200, 200}, kPlaceAboveAll, nullptr);
    ASSERT_TRUE(instance);
    // Turned by 45 degrees, the upright bounds no longer have the symbol's size, so measuring has
    // to use the matrix. Scaling by 2 makes the area 4 times 100 * 50 and the perimeter twice 300.
    instance->rotate(Angle(45, Angle::degrees), true);
    instance->scale(2, true);
    EXPECT_NEAR(instance->area(), 4 * 5000, 1);
    EXPECT_NEAR(instance->perimeter(), 2 * 300, 0.1);
    EXPECT_EQ(instance->symbol()->patternHandle(), symbol.patternHandle());
    EXPECT_EQ(instance->symbol()->patternType(), Pattern::symbol);
}

IN_HOST(ArtWrapper, KeepsToItsArt) {
    Art art = box(0, 0, 10, 10);
    art.dictionary()->setIntEntry("n", 1);
    // A duplicate is new art with its own copy of the dictionary entries, whereas a clone is a
    // second wrapper around the same art.
    const auto copy = art.duplicate(kPlaceAbove, &art);
    EXPECT_EQ(copy->dictionary()->getIntEntry("n"), 1);
    EXPECT_FALSE(copy->sameAs(&art));
    EXPECT_TRUE(art.clone()->sameAs(&art));

    const auto other = art.clone();
    EXPECT_TRUE(art.dispose());
    // Disposing twice returns false, and the clone notices that its art is gone.
    EXPECT_FALSE(art.dispose() || other->valid());
    // A dead wrapper is harmless.
    other->select();
    other->rotate(Angle::Pi(), true);
    other->reorder(kPlaceAboveAll, nullptr);
    EXPECT_EQ(other->artType(), kAnyArt);
    EXPECT_EQ(other->width() + other->area() + other->perimeter() + other->childCount(), 0);
    EXPECT_FALSE(other->parent() || other->style() || other->dictionary() || other->duplicate(kPlaceAboveAll, nullptr));
}

IN_HOST(ArtWrapper, FollowsArtThatIsExpanded) {
    Art line(kPathArt, kPlaceAboveAll, nullptr);
    const AIPathSegment points[] = {{{0, 0}, {0, 0}, {0, 0}, true}, {{100, 0}, {100, 0}, {100, 0}, true}};
    host::path()->setSegments(line.artHandle(), 0, 2, points);
    const auto uid = line.uid();
    // Expanding turns the path into a group, and the same wrapper has to go on with that group
    // under the unchanged uid.
    line.expand(kExpandStroke, 0);
    EXPECT_EQ(line.artType(), kGroupArt);
    EXPECT_EQ(line.uid(), uid);
    EXPECT_EQ(line.childCount(), 2) << "a fill and a stroke";
}

IN_HOST(ArtWrapper, IsIsolatedWithItsGroup) {
    Art group(kGroupArt, kPlaceAboveAll, nullptr);
    Art path = box(0, 0, 1, 1, &group), beside = box(0, 0, 1, 1);
    EXPECT_TRUE(path.canIsolate());
    EXPECT_FALSE(path.isIsolated());
    // Isolating a path takes in the group around it, so the path counts as isolated and the box
    // outside the group does not.
    EXPECT_TRUE(path.isolate(false));
    EXPECT_TRUE(path.isIsolated());
    EXPECT_FALSE(beside.isIsolated());
}

IN_HOST(ArtWrapper, IteratesWhileArtGoes) {
    Art group(kGroupArt, kPlaceAboveAll, nullptr);
    // The returned wrappers are dropped at once, yet the four paths stay in the group.
    for (int i = 0; i < 4; ++i) box(i, 0, 1, 1, &group);
    const Handles all = children(group);
    EXPECT_EQ(group.childCount(), 4);

    const auto last = group.lastChild();
    ArtIterator child(last.get());
    EXPECT_EQ(child.art(), last.get());
    // One step past the last child is the end, and stepping back from there returns to the last
    // child. The iterator therefore has to remember where it came from.
    EXPECT_TRUE((++child).atEnd());
    EXPECT_EQ((--child).art()->artHandle(), all[3]);
    // The postfix form hands back the old position, child 3, while the iterator itself goes on to
    // child 2.
    const ArtIterator before = child--;
    EXPECT_EQ(before.art()->artHandle(), all[3]);
    EXPECT_EQ(child.art()->artHandle(), all[2]);
    EXPECT_TRUE(ArtIterator(group.firstChild().get()) == ArtIterator(group.firstChild().get()));
    EXPECT_TRUE((++ArtIterator(nullptr)).atEnd());

    const auto first = group.firstChild();
    // The art under the iterator is gone by the time it steps on, so it must still be able to
    // reach the next sibling.
    for (ArtIterator goes(first.get()); !goes.atEnd(); ++goes) goes.art()->dispose();
    EXPECT_EQ(group.childCount(), 0);
}

}  // namespace kel::plugin
