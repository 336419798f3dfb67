/*
 * Puts a document through long seeded sequences of random changes and checks that undo and redo
 * lead back through the same states. A state is a text listing the art tree, taken after a turn
 * has ended and later compared as a string. RandomHand makes the changes between beginTurn and
 * endTurn, and the test decides whether turns form a gesture, an ordinary step or a joined one.
 * Kept extents and selection counts are compared with fresh ones along the way.
 */
#include "platform/host/document/Document.h"

#include <random>
#include <sstream>

#include <gtest/gtest.h>

namespace platform::host {
namespace {

/// Changes a document at random, always in the same way.
class RandomHand {
public:
    explicit RandomHand(Document& document) : document_(document) {}

    // A case whose condition fails changes nothing, so a call may leave the document as it was.
    void change() {
        Art& art = any();
        switch (number(11)) {
            case 0:
                document_.make(kGroupArt, placeBeside(art));
                break;
            case 1:
            case 2:
                draw(placeBeside(art));
                break;
            case 3:
                if (!art.ownLayer()) document_.remove(art);
                break;
            case 4: {
                const Place place = placeBeside(any());
                // The new parent may be neither the art itself nor something inside it, or the
                // tree would hold itself.
                if (!art.ownLayer() && place.parent != &art && !place.parent->isInside(art)) document_.move(art, place);
                break;
            }
            case 5:
                if (!art.ownLayer() && art.artCount() < 20) document_.duplicate(art, placeBeside(any()));
                break;
            case 6:
                art.transform({1, 0, 0, 1, double(number(9)), 1}, 1 + number(2));
                break;
            case 7:
                art.setName(document_.names().freeFor(u"name"));
                break;
            case 8:
                // Four possible keys make later calls overwrite and remove what earlier ones set.
                // The values stay integers because stateOf reads them with std::get<std::int32_t>,
                // which throws on another kind.
                art.dictionary().set(std::to_string(number(4)), number(9));
                break;
            case 9:
                art.dictionary().remove(std::to_string(number(4)));
                break;
            case 10:
                art.select(number(2));
                break;
        }
    }
    // Gives 0 to below - 1, so below must not be 0. The standard fixes the engine's output but not
    // that of its distributions, so a plain remainder gives the same numbers with each standard
    // library.
    int number(int below) { return static_cast<int>(random_() % static_cast<unsigned>(below)); }

private:
    // Walks 0 to 11 steps through the tree from the front layer's group and stays put at its end,
    // so there is always some art to return.
    Art& any() {
        Art* art = &document_.layers().front()->group();
        for (int steps = number(12); steps > 0; --steps)
            if (Art* next = art->nextInside(document_.root())) art = next;
        return *art;
    }
    Place placeBeside(Art& art) {
        if (art.isContainer() && number(2)) return number(2) ? art.top() : art.bottom();
        return art.ownLayer() ? art.top() : number(2) ? art.directlyAbove() : art.directlyBelow();
    }
    void draw(Place place) {
        Art& path = document_.make(kPathArt, place);
        const double h = number(100), v = number(100);
        path.editPath().points = {{{h, v}, {h, v}, {h, v}}, {{h + 9, v}, {h + 9, v}, {h + 9, v}}};
    }

    Document& document_;
    std::mt19937 random_{1};
};

/// Everything that undo covers, but the selection, which changes between steps too.
std::string stateOf(const Document& document) {
    std::ostringstream text;
    for (const Art* art = &document.root(); art; art = art->nextInside(document.root())) {
        // Handles and neighbours are part of the text, so undo has to bring back the same handles
        // in the same order, not just equal art.
        text << art->handle() << " in " << art->parent() << " below " << art->previous();
        for (const AIPathSegment& point : art->path().points) text << ' ' << point.p.h << ',' << point.p.v;
        if (art->type() == kPathArt) text << ' ' << art->style()->stroke.width;
        text << ' ' << ai::UnicodeString(art->name()).as_Platform();
        if (const Dictionary* dictionary = art->findDictionary())
            for (const auto& item : dictionary->items())
                text << ' ' << item.key->text() << '=' << std::get<std::int32_t>(item.value);
        text << '\n';
    }
    return text.str();
}

/// What is kept between calls must be what a fresh look finds.
void expectConsistent(const Document& document) {
    for (const Art* art = &document.root(); art; art = art->nextInside(document.root())) {
        const Extent kept = art->extent(true), fresh = art->extent(AIRealMatrix{}, true);
        ASSERT_EQ(kept.has_value(), fresh.has_value());
        if (kept) {
            ASSERT_TRUE(same(*kept, *fresh));
        }
        // Single art counts as 0 or 1, and the rest comes from the children's kept counts, which
        // this loop checks in their own turn.
        std::int32_t selected = art->isSingle() && art->selection().any();
        for (const Art* child = art->firstChild(); child; child = child->next()) selected += child->selectedCount();
        ASSERT_EQ(art->selectedCount(), selected);
        ASSERT_TRUE(art->alive());
    }
}

constexpr std::size_t keptSteps = 200;

/// Undoes as far as the journal goes, and redoes all of it.
void expectKeptStates(Document& document, const std::vector<std::string>& states) {
    // N steps join N + 1 states: with 260 states the oldest within reach is 260 - 201 = 59, with
    // 50 it is 0.
    const std::size_t oldest = states.size() - std::min(states.size(), keptSteps + 1);
    for (std::size_t i = states.size(); i-- > oldest;) {
        ASSERT_EQ(stateOf(document), states[i]);
        expectConsistent(document);
        ASSERT_EQ(document.journal().undo(), i > oldest);
    }
    for (std::size_t i = oldest + 1; i < states.size(); ++i) {
        ASSERT_TRUE(document.journal().redo());
        ASSERT_EQ(stateOf(document), states[i]);
    }
    expectConsistent(document);
    EXPECT_FALSE(document.journal().redo());
}

TEST(Journal, BringsBackEveryStateOfARandomSession) {
    Document document;
    RandomHand hand(document);
    std::vector<std::string> states{stateOf(document)};
    for (std::size_t step = 0; step < 400; ++step) {
        const bool gesture = hand.number(3) == 0;
        if (gesture) document.beginGesture();
        for (int messages = gesture ? 4 : 1; messages > 0; --messages) {
            document.beginTurn();
            if (gesture) {
                // Each turn of a gesture starts over from the state before it, so the changes of
                // the last turn are what remains.
                document.revert();
                ASSERT_EQ(stateOf(document), states.back());
            }
            for (int changes = hand.number(6); changes > 0; --changes) hand.change();
            document.endTurn();
        }
        const bool differs = gesture ? document.endGesture() : stateOf(document) != states.back();
        expectConsistent(document);
        // A step may change nothing that the text shows, such as the selection alone, and then
        // adds no state.
        if (differs && stateOf(document) != states.back()) states.push_back(stateOf(document));
        // Each step is undone and redone before the journal lets go of it.
        if ((step + 1) % keptSteps == 0) expectKeptStates(document, states);
    }
    EXPECT_GT(states.size(), keptSteps + 1);
}

TEST(Journal, KeepsTheNewest200Steps) {
    Document document;
    RandomHand hand(document);
    std::vector<std::string> states;
    for (int i = 0; i < 260; ++i) {
        document.beginTurn();
        hand.change();
        // change() may do nothing, but a new group makes every turn a step of its own.
        document.make(kGroupArt, document.currentLayer().group().top());
        document.endTurn();
        states.push_back(stateOf(document));
    }
    int steps = 0;
    while (document.journal().undo()) ++steps;
    EXPECT_EQ(steps, 200);
    // The last state is number 259, and 200 steps before it is 59.
    EXPECT_EQ(stateOf(document), states[59]);
    expectConsistent(document);
    while (document.journal().redo()) --steps;
    EXPECT_EQ(steps, 0);
    EXPECT_EQ(stateOf(document), states.back());
}

/// Changes may join an old step while newer ones wait to be redone, and take away what those speak of.
TEST(Journal, StaysWholeWhenChangesJoinBelowUndoneSteps) {
    Document document;
    RandomHand hand(document);
    for (int i = 0; i < 2000; ++i) {
        document.beginTurn();
        // 0 undoes, 1 redoes, and 2 to 5 make up to four changes, which 4 and 5 join to an earlier
        // step.
        const int what = hand.number(6);
        if (what == 0) document.journal().undo();
        if (what == 1) document.journal().redo();
        for (int changes = what > 1 ? hand.number(5) : 0; changes > 0; --changes) hand.change();
        document.endTurn(what > 3 ? Step::join : Step::ordinary);
        expectConsistent(document);
    }
    // Joined turns leave no list of states to compare, so the end state has to survive going all
    // the way back and forth.
    const std::string state = stateOf(document);
    int steps = 0;
    while (document.journal().undo()) ++steps;
    while (steps-- > 0) document.journal().redo();
    EXPECT_EQ(stateOf(document), state);
}

}  // namespace
}  // namespace platform::host
