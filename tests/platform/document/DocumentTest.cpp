/*
 * Checks the document's art tree, layers, names, bounds and selection, and how the journal
 * restores them. Most undoable changes run through the fixture's turn, which returns the aspects
 * that differ afterwards; undo and redo are called between turns. Between beginGesture and
 * endGesture several turns become one step, and revert takes back the earlier turns of that
 * gesture. Pointers to art are kept across undo on purpose, because removed art stays in memory
 * while a step can bring it back. One case makes random changes and compares the quick lookups
 * with a plain walk over the children.
 */
#include "platform/host/document/Document.h"

#include <random>

#include <gtest/gtest.h>

namespace platform::host {
namespace {

class DocumentTest : public testing::Test {
protected:
    Art& group(Place place) { return document.make(kGroupArt, place); }
    // Makes a closed square with left and bottom as its lower left corner. Both handles of a point
    // lie on the point, so the sides are straight and the bounds are the corners: from 0, 0 the
    // default size reaches 10, 10.
    Art& box(Place place, double left, double bottom, double size = 10) {
        Art& path = document.make(kPathArt, place);
        Path& shape = path.editPath();
        for (const AIRealPoint p :
             {AIRealPoint{left, bottom}, {left + size, bottom}, {left + size, bottom + size}, {left, bottom + size}})
            shape.points.push_back({p, p, p, 1});
        shape.closed = true;
        return path;
    }
    Art& layerGroup() { return document.currentLayer().group(); }
    /// Runs the changes as a turn of its own.
    template <class Changes>
    Aspects turn(Changes changes, Step step = Step::ordinary) {
        document.beginTurn();
        changes();
        return document.endTurn(step);
    }
    // From front to back, since firstChild is the topmost.
    std::vector<Art*> children(const Art& parent) {
        std::vector<Art*> found;
        for (Art* art = parent.firstChild(); art; art = art->next()) found.push_back(art);
        return found;
    }

    Document document;
};

TEST_F(DocumentTest, StandsAsANewDocument) {
    EXPECT_EQ(document.layers().size(), 1u);
    EXPECT_EQ(document.currentLayer().options().title, u"Layer 1");
    EXPECT_FALSE(document.currentLayer().hasArt());
    EXPECT_FALSE(document.modified());
    EXPECT_FALSE(layerGroup().extent(true));
    EXPECT_EQ(document.view().toView({10.5, -20}).h, 11);
}

TEST_F(DocumentTest, PlacesArtByPaintOrders) {
    Art& outer = group(layerGroup().top());
    Art& a = box(outer.top(), 0, 0);
    const auto place = [&](AIPaintOrder order, Art* reference) {
        Place found;
        EXPECT_EQ(document.placeFor(order, reference, found), error::none);
        return found;
    };
    Art& above = box(place(kPlaceAbove, &a), 0, 0);
    Art& below = box(place(kPlaceBelow, &a), 0, 0);
    Art& bottom = box(place(kPlaceInsideOnBottom, &outer), 0, 0);
    EXPECT_EQ(children(outer), (std::vector{&above, &a, &below, &bottom}));
    document.move(a, place(kPlaceInsideOnBottom, &outer));
    // Placed above itself, a stays where it is. The place refers to a while a is being moved,
    // which move has to allow for.
    document.move(a, place(kPlaceAbove, &a));
    EXPECT_EQ(children(outer), (std::vector{&above, &below, &bottom, &a}));

    Place nowhere;
    // A layer's group takes no art beside it, and a path has no inside.
    EXPECT_EQ(document.placeFor(kPlaceAbove, &layerGroup(), nowhere), error::wrongKind);
    EXPECT_EQ(document.placeFor(kPlaceInsideOnTop, &a, nowhere), error::wrongKind);
    document.setInsertionPoint(&a);
    EXPECT_EQ(document.insertionPlace(), a.directlyAbove());
    // The lock reaches down: a itself is not locked, but places beside it are refused, and so is
    // the default place, since the insertion point is at a.
    outer.setLocked(true);
    EXPECT_EQ(document.placeFor(kPlaceBelow, &a, nowhere), error::lockedOrHidden);
    EXPECT_EQ(document.placeFor(kPlaceDefault, nullptr, nowhere), error::lockedOrHidden);
    document.currentLayer().setVisible(false);
    EXPECT_EQ(document.placeFor(kPlaceAboveAll, nullptr, nowhere), error::lockedOrHidden);
}

TEST_F(DocumentTest, CountsSelectionUpwards) {
    Art& outer = group(layerGroup().top());
    Art &a = box(outer.top(), 0, 0), &b = box(outer.top(), 20, 0);
    // Selects point 2 of the 4. One point is enough for the groups above to count as selected, but
    // not as fully selected.
    a.setSelection(a.selection().with(2, 4, true));
    EXPECT_TRUE(document.currentLayer().hasSelectedArt());
    EXPECT_TRUE(outer.selected());
    EXPECT_FALSE(outer.fullySelected());
    layerGroup().select(true);
    EXPECT_TRUE(outer.fullySelected());
    // Hiding art drops its selection, and selecting the whole group then passes it by.
    b.setHidden(true);
    EXPECT_FALSE(b.selected());
    layerGroup().select(true);
    EXPECT_FALSE(b.selected());
    document.remove(a);
    EXPECT_FALSE(document.currentLayer().hasSelectedArt());
}

TEST_F(DocumentTest, KeepsBoundsInStep) {
    Art& outer = group(layerGroup().top());
    Art& a = box(outer.top(), 0, 0);
    Art& empty = group(outer.top());
    EXPECT_EQ(layerGroup().extent(false)->right, 10);
    // With the line included, half of its width of 1 reaches beyond the edge at 10.
    EXPECT_EQ(layerGroup().extent(true)->right, 10.5);
    // An empty group has no extent, rather than a point at 0, 0 that would widen its parents.
    EXPECT_FALSE(empty.extent(false));
    box(empty.top(), 100, 50);
    EXPECT_EQ(layerGroup().extent(false)->right, 110);
    // Moves the right edge to 510; the second argument scales the line to a width of 4, of which
    // half lies outside, giving 512.
    a.transform({1, 0, 0, 1, 500, 0}, 4);
    EXPECT_EQ(layerGroup().extent(true)->right, 512);
    document.remove(a);
    EXPECT_EQ(layerGroup().extent(false)->right, 110);
    // As it would lie, turned a quarter
    EXPECT_EQ(layerGroup().extent({0, 1, -1, 0, 0, 0}, false)->top, 110);
}

TEST_F(DocumentTest, ShowsSymbolsThroughTheirDefinition) {
    Art& original = box(layerGroup().top(), 0, 0);
    Definition& symbol = document.define(Definition::Kind::symbol, &original, u"Bolt");
    Art& instance = document.make(kSymbolArt, layerGroup().top());
    instance.setSymbol(symbol);
    instance.setMatrix({2, 0, 0, 2, 100, 0});
    EXPECT_EQ(instance.extent(false)->right, 120);
    EXPECT_EQ(layerGroup().extent(false)->right, 120);
    // The instance shows the symbol, which would then contain itself.
    EXPECT_EQ(document.redefine(symbol, instance), error::badArgument);
    Art& larger = box(layerGroup().top(), 0, 0, 50);
    EXPECT_EQ(document.redefine(symbol, larger), error::none);
    // 2 * 50 + 100. The instance was not touched, so redefining has to renew the bounds of the
    // group above it.
    EXPECT_EQ(layerGroup().extent(false)->right, 200);
}

TEST_F(DocumentTest, UndoesAndRedoesUnderTheOldHandles) {
    Art *outer = nullptr, *a = nullptr;
    turn([&] {
        outer = &group(layerGroup().top());
        a = &box(outer->top(), 0, 0);
        a->setName(u"edge");
        a->dictionary().set("width", 3);
    });
    const AIArtHandle handle = a->handle();
    const std::uint32_t number = a->identifier().number();
    turn([&] {
        a->transform({1, 0, 0, 1, 100, 0});
        a->dictionary().set("width", 4);
        a->dictionary().set("depth", 5);
        document.remove(*outer);
    });
    // a went with its group. Its name and number no longer lead to it, but the object remains for
    // the journal.
    EXPECT_FALSE(a->alive());
    EXPECT_FALSE(document.names().contains(u"edge"));
    EXPECT_EQ(document.artOf(number), nullptr);

    // Takes back the removal, the move and the records together: the right edge is 10 again, width
    // is 3 and depth is gone.
    EXPECT_TRUE(document.journal().undo());
    Art* found = nullptr;
    EXPECT_EQ(Art::find(handle, found), error::none);
    EXPECT_TRUE(found->alive());
    EXPECT_EQ(found->extent(false)->right, 10);
    EXPECT_EQ(found->name(), u"edge");
    EXPECT_EQ(document.artOf(number), found);
    EXPECT_EQ(*found->dictionary().find("width"), Value(3));
    EXPECT_EQ(found->dictionary().size(), 1u);

    EXPECT_TRUE(document.journal().undo());
    EXPECT_FALSE(layerGroup().firstChild());
    EXPECT_FALSE(document.journal().undo());
    EXPECT_TRUE(document.journal().redo());
    EXPECT_TRUE(document.journal().redo());
    EXPECT_FALSE(a->alive());
    // Even out of the tree, a holds its records as the second turn left them.
    EXPECT_EQ(*a->dictionary().find("depth"), Value(5));

    // A new step ends the redo list, and with it the art that could only come back by it.
    document.journal().undo();
    document.journal().undo();
    turn([&] { box(layerGroup().top(), 0, 0); });
    EXPECT_EQ(Art::find(handle, found), error::objectGone);
}

TEST_F(DocumentTest, TellsWhatReallyDiffers) {
    Art *a = nullptr, *b = nullptr, *c = nullptr;
    EXPECT_EQ(turn([&] {
                  c = &box(layerGroup().top(), 0, 0);
                  b = &box(layerGroup().top(), 0, 0);
                  a = &box(layerGroup().top(), 0, 0);
              }),
              aspect::art);
    // The comparison is between the start and the end of the turn, so art made and deleted within
    // it counts for nothing.
    EXPECT_EQ(turn([&] {
                  Art& gone = box(layerGroup().top(), 0, 0);
                  gone.select(true);
                  gone.setName(u"gone");
                  document.remove(gone);
              }),
              0u);
    EXPECT_EQ(turn([&] {
                  // From front to back the order goes from a b c to a c b, c b a, b a c, again b a
                  // c, and finally a b c as at the start.
                  document.move(*b, layerGroup().bottom());
                  document.move(*a, layerGroup().bottom());
                  document.move(*c, layerGroup().bottom());
                  document.move(*b, layerGroup().top());
                  document.move(*a, layerGroup().top());
              }),
              0u);
    EXPECT_EQ(turn([&] { document.move(*a, layerGroup().bottom()); }), aspect::art);
    EXPECT_EQ(turn([&] {
                  Layer& layer = document.insertLayer(document.root().top());
                  document.removeLayer(layer);
                  a->select(true);
                  a->select(false);
                  a->setLocked(true);
                  a->setLocked(false);
              }),
              0u);
    EXPECT_EQ(turn([&] { document.insertLayer(document.root().top()); }), aspect::layers);
    EXPECT_EQ(turn([&] { a->select(true); }), aspect::selection);
    // Asking for the identifier or the dictionary is no change of the document.
    EXPECT_EQ(turn([&] { a->identifier(), a->dictionary(); }), 0u);
    int steps = 0;
    while (document.journal().undo()) ++steps;
    // The drawing, the move of a to the bottom and the new layer. Turns without a difference make
    // no step, nor does a change of selection alone.
    EXPECT_EQ(steps, 3);
}

TEST_F(DocumentTest, RestoresTheSelectionThatAStepLeft) {
    Art* a = nullptr;
    turn([&] { a = &box(layerGroup().top(), 0, 0); });
    turn([&] {
        a->transform({1, 0, 0, 1, 5, 0});
        a->select(true);
    });
    // Makes no step of its own, so undo takes back the move. Redo then brings the selection as it
    // was when that step ended, not as it was before the undo.
    turn([&] { a->select(false); });
    document.journal().undo();
    document.journal().redo();
    EXPECT_TRUE(a->fullySelected());
}

TEST_F(DocumentTest, JoinsStepsAndKeepsTheRedoList) {
    Art* a = nullptr;
    // With no step to join, a change stays for good.
    turn([&] { a = &box(layerGroup().top(), 0, 0); }, Step::join);
    EXPECT_FALSE(document.journal().canUndo());
    turn([&] { a->transform({1, 0, 0, 1, 10, 0}); });
    turn([&] { a->transform({1, 0, 0, 1, 100, 0}); });
    document.journal().undo();
    // Joins the move by 10, the latest step still standing, while the undone move by 100 stays
    // open to redo.
    turn([&] { a->setHidden(true); }, Step::join);
    EXPECT_TRUE(document.journal().canRedo());
    // Takes back the hiding and the move by 10 together; the drawing is not undone, because it did
    // not become a step.
    document.journal().undo();
    EXPECT_FALSE(a->flags().hidden);
    EXPECT_EQ(a->extent(false)->left, 0);
    EXPECT_TRUE(a->alive());
}

TEST_F(DocumentTest, RedoesAroundArtThatWentMeanwhile) {
    Art *a = nullptr, *b = nullptr;
    turn([&] { a = &box(layerGroup().top(), 0, 0); });
    // b is placed directly below a, which is gone by the time of the redo, so b has to find its
    // place without that neighbour.
    turn([&] { b = &box(a->directlyBelow(), 0, 0); });
    document.journal().undo();
    turn([&] { document.remove(*a); }, Step::join);
    document.journal().redo();
    EXPECT_EQ(children(layerGroup()), (std::vector{b}));
    // Takes away b alone. The removal of a was joined to the step that drew it, so a does not
    // return.
    document.journal().undo();
    EXPECT_EQ(children(layerGroup()), (std::vector<Art*>{}));
}

TEST_F(DocumentTest, RevertsTheEarlierMessagesOfAGesture) {
    Art* drawn = nullptr;
    turn([&] { drawn = &box(layerGroup().top(), 0, 0); });
    document.setModified(false);
    const AIArtHandle old = drawn->handle();
    Art* preview = nullptr;
    document.beginGesture();
    turn([&] {
        preview = &box(layerGroup().top(), 0, 0);
        document.remove(*drawn);
        document.dictionary().set("count", 1);
    });
    const AIArtHandle gone = preview->handle();
    turn([&] {
        // Undoes the first turn: drawn returns under its old handle, the dictionary made for the
        // count is gone, and the handle of preview answers objectGone.
        document.revert();
        EXPECT_FALSE(document.modified());
        EXPECT_EQ(children(layerGroup()), (std::vector{drawn}));
        EXPECT_FALSE(document.findDictionary());
        Art* art = nullptr;
        EXPECT_EQ(Art::find(old, art), error::none);
        EXPECT_EQ(Art::find(gone, art), error::objectGone);
        drawn->select(true);
        preview = &box(layerGroup().top(), 0, 0);
        // Changes of the running message stay.
        document.revert();
        EXPECT_TRUE(preview->alive());
    });
    turn([&] {
        // Even when they come first.
        Art& mine = box(preview->directlyBelow(), 0, 0);
        document.revert();
        EXPECT_EQ(children(layerGroup()), (std::vector{&mine, drawn}));
        document.remove(mine);
    });
    // All turns together changed nothing, as the selection of drawn was reverted too. So no step
    // is made, and the next undo reaches the drawing.
    EXPECT_EQ(document.endGesture(), 0u);
    EXPECT_FALSE(document.modified());
    EXPECT_TRUE(document.journal().undo());
    EXPECT_FALSE(drawn->alive());
}

TEST_F(DocumentTest, MakesAGestureOneStep) {
    document.beginGesture();
    for (int i = 0; i < 3; ++i) turn([&] { box(layerGroup().top(), 0, 0); });
    EXPECT_EQ(document.endGesture(), aspect::art);
    EXPECT_TRUE(document.journal().undo());
    EXPECT_FALSE(layerGroup().firstChild());
    EXPECT_FALSE(document.journal().canUndo());
}

TEST_F(DocumentTest, ForgetsWhatAGestureMadeAndDeleted) {
    Art* preview = nullptr;
    document.beginGesture();
    turn([&] { preview = &box(layerGroup().top(), 0, 0); });
    turn([&] { preview->transform({1, 0, 0, 1, 5, 0}); });
    turn([&] { document.remove(*preview); });
    // Each turn by itself was a change; taken together they leave nothing to undo.
    EXPECT_EQ(document.endGesture(), 0u);
    EXPECT_FALSE(document.journal().canUndo());
}

TEST_F(DocumentTest, UndoesAGestureToTheSelectionAtThePress) {
    Art& a = box(layerGroup().top(), 0, 0);
    a.select(true);
    document.beginGesture();
    turn([&] { a.select(false); });
    turn([&] {
        a.setSelection(a.selection().with(1, 4, true));
        document.revert();
        a.transform({1, 0, 0, 1, 5, 0});
    });
    document.endGesture();
    document.journal().undo();
    // The state at the press counts, not the deselection in the first turn or the single point in
    // the second.
    EXPECT_TRUE(a.selection().whole());
    document.journal().redo();
    EXPECT_FALSE(a.selection().whole());
}

TEST_F(DocumentTest, MovesOnWhenTheCurrentLayerGoes) {
    Layer& back = document.currentLayer();
    Layer& middle = document.insertLayer(document.root().top());
    Layer& front = document.insertLayer(document.root().top());
    EXPECT_EQ(front.options().title, u"Layer 3");
    Layer& inside = document.insertLayer(middle.group().top(), u"Inside");
    EXPECT_EQ(document.findLayer(u"Inside"), &inside);
    EXPECT_EQ(inside.parent(), &middle);
    EXPECT_EQ(front.next(), &middle);
    document.setCurrentLayer(inside);
    document.setInsertionPoint(&front.group());
    // inside goes with its parent middle. The layer below, back, becomes current rather than
    // front, and the insertion point moves there too, although the group of front, where it stood,
    // still exists.
    document.removeLayer(middle);
    EXPECT_EQ(&document.currentLayer(), &back);
    EXPECT_EQ(document.insertionPlace(), back.group().top());
    document.removeLayer(back);
    EXPECT_EQ(&document.currentLayer(), &front);
    EXPECT_EQ(document.removeLayer(front), error::badArgument);
}

TEST_F(DocumentTest, CopiesArtWithItsRecords) {
    Art& outer = group(layerGroup().top());
    Art& a = box(outer.top(), 0, 0);
    a.setName(u"edge");
    outer.dictionary().set("edge", a.identifier().reference());
    outer.dictionary().set("inner", Ref(new Dictionary));
    a.select(true);
    // The copy goes into the very group being copied, so the copying must not take in what it has
    // just made.
    Art& copy = document.duplicate(outer, outer.top());
    EXPECT_FALSE(copy.selected());
    EXPECT_EQ(copy.firstChild()->name(), u"edge_1_");
    EXPECT_NE(copy.firstChild()->identifier().number(), a.identifier().number());
    // A reference in the records still names the original a, not its copy, whereas the dictionary
    // under inner is copied, so the two Refs differ.
    EXPECT_EQ(*copy.dictionary().find("edge"), Value(a.identifier().reference()));
    EXPECT_NE(*copy.dictionary().find("inner"), *outer.dictionary().find("inner"));
    EXPECT_EQ(a.setName(u"edge_1_"), error::nameInUse);
    document.remove(copy);
    EXPECT_EQ(document.names().freeFor(u"edge"), u"edge_1_");
}

TEST_F(DocumentTest, NumbersNamesThroughUndo) {
    const auto drawn = [&] {
        Art& art = box(layerGroup().top(), 0, 0);
        art.setName(document.names().freeFor(u"edge"));
        return art.name();
    };
    turn([&] { EXPECT_EQ(drawn(), u"edge"); });
    turn([&] { EXPECT_EQ(drawn(), u"edge_1_"); });
    turn([&] { EXPECT_EQ(drawn(), u"edge_2_"); });
    // New art goes on top, so this is edge_1_, between edge_2_ and edge.
    Art& second = *layerGroup().firstChild()->next();
    turn([&] { document.remove(second); });
    // The gap is filled first; once undo has closed it, the next number is 3.
    EXPECT_EQ(document.names().freeFor(u"edge"), u"edge_1_");
    document.journal().undo();
    EXPECT_EQ(document.names().freeFor(u"edge"), u"edge_3_");
    document.journal().undo();
    document.journal().undo();
    EXPECT_EQ(document.names().freeFor(u"edge"), u"edge_1_");
    document.journal().redo();
    turn([&] { EXPECT_EQ(drawn(), u"edge_2_"); });

    Art& other = box(layerGroup().top(), 0, 0);
    other.setName(u"edge_#############_");
    document.remove(other);
    EXPECT_EQ(document.names().freeFor(u"edge"), u"edge_3_") << "no number";
}

// What the tree over the members knows is compared with a look at each of them.
TEST_F(DocumentTest, KnowsItsMembersThroughEveryChange) {
    // The fixed seed gives the same sequence on each run, so a step number printed on failure can
    // be reached again.
    std::mt19937 chance(5);
    const auto below = [&](std::size_t end) { return chance() % end; };
    Art& layer = layerGroup();
    Art* const groups[] = {&group(layer.top()), &group(layer.top())};
    // Left 20, top 60, right 50, bottom 30. Boxes that merely touch its edge count as near.
    const AIRealRect area{20, 60, 50, 30};
    // Gathers what the children say one by one and holds it against what members() yields. Each
    // lookup starts with null, goes on from the art found last and ends with null; the order must
    // be that of the children too.
    const auto look = [&](const Art& parent, int step) {
        Extent whole;
        std::vector<Art*> near, selected, layers, foundNear, foundSelected, foundLayers;
        for (Art* art : children(parent)) {
            const Extent box = art->extent(false);
            include(whole, box);
            if (art->selected()) selected.push_back(art);
            if (art->ownLayer()) layers.push_back(art);
            if (box && box->left <= area.right && box->right >= area.left && box->bottom <= area.top &&
                box->top >= area.bottom)
                near.push_back(art);
        }
        const Members& members = parent.members();
        for (Art* art = nullptr; (art = members.nextIn(area, art));) foundNear.push_back(art);
        for (Art* art = nullptr; (art = members.nextSelected(art));) foundSelected.push_back(art);
        for (Art* art = nullptr; (art = members.nextLayer(art));) foundLayers.push_back(art);
        ASSERT_EQ(foundLayers, layers) << step;
        ASSERT_EQ(foundNear, near) << step;
        ASSERT_EQ(foundSelected, selected) << step;
        ASSERT_EQ(whole.has_value(), parent.extent(false).has_value()) << step;
        ASSERT_TRUE(!whole || same(*whole, *parent.extent(false))) << step;
    };
    for (int step = 0; step < 2000; ++step) {
        Art& parent = *groups[below(2)];
        const std::vector<Art*> members = children(parent);
        // Null in an empty group; the turn then draws a box whatever the action.
        Art* const any = members.empty() ? nullptr : members[below(members.size())];
        const std::size_t action = below(10);
        // Undo and redo run outside the turn and may take any out of the tree, so the turn leaves
        // it alone for these two actions.
        if (action == 0) document.journal().undo();
        if (action == 1) document.journal().redo();
        turn([&] {
            if (action == 9) document.insertLayer({&parent, any}, u"Inside");
            if (action > 5 || !any) box({&parent, any}, double(below(100)), double(below(100)));
            if (!any || action < 2) return;
            if (action == 2) document.remove(*any);
            if (action == 3) any->select(!any->selected());
            if (action == 4) any->transform({1, 0, 0, 1, double(below(40)) - 20, 0});
            if (action == 5) document.move(*any, groups[below(2)]->top());
        });
        for (const Art* each : {groups[0], groups[1], &layer}) look(*each, step);
        // A failed ASSERT leaves only the lambda, so the loop has to be ended here.
        if (HasFatalFailure()) return;
    }
    layer.select(false);
    EXPECT_TRUE(document.selectedArt().empty());
}

TEST_F(DocumentTest, HandsIdentifierAndRecordsOver) {
    Art &a = box(layerGroup().top(), 0, 0), &heir = group(layerGroup().top());
    a.setName(u"edge");
    const Ref<Reference> reference = a.identifier().reference();
    turn([&] {
        // The identifier, with the references to it, and the name pass to heir before the removal,
        // while a still has them to give.
        heir.inherit(a);
        document.remove(a);
    });
    EXPECT_EQ(reference->identifier().art(), &heir);
    EXPECT_EQ(heir.name(), u"edge");
    document.journal().undo();
    EXPECT_EQ(reference->identifier().art(), &a);
    EXPECT_EQ(heir.name(), u"");
}

}  // namespace
}  // namespace platform::host
