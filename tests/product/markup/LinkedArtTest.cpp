/*
 * Checks that markup and the art it measures stay linked while art is copied, pasted, deleted and
 * undone. Both sides refer to each other by number: a click holds the number of its source art,
 * and the source art lists the numbers of its markup. Each test edits through host commands or
 * inside a message, then builds a Pass, which loads the maps and settles the numbers of copies.
 * takeTouched() then tells which source art may have changed since it was last asked.
 */
#include "product/markup/LinkedArt.h"
#include "tests/product/ProductTest.h"
#include "tests/product/markup/Dimensioned.h"

namespace kel::dv {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

// Starts each test with one square and one dimension on it, source art 1 and markup 1, so that
// whatever a test links next gets number 2.
struct LinkedArtTest : ProductTest {
    LinkedArtTest() {
        inMessage([&] {
            stopLiveUpdate();
            square = drawSquare(100, 100);
            dimension = drawDimension({square.get()});
            // The temporary Pass ends with this statement. The list outlives it because
            // measuredBy() returns it by value.
            EXPECT_THAT(Pass().measuredBy(1), ElementsAre(1));
        });
    }

    /// As the user does it, with these selected.
    void copy(const std::vector<plugin::Art*>& art, const std::string& command = "duplicate by dragging") {
        select(art);
        host.command("copy");
        host.command(command, {.tx = 50});
    }
    void select(const std::vector<plugin::Art*>& art) {
        // Clears the old selection first, so that the given art is all that is selected.
        host.command("deselect");
        inMessage([&] {
            for (plugin::Art* each : art) each->select();
        });
    }
    // Taking uses the list up, so tests also call this just to discard what their preparation
    // touched. The maps are loaded by a Pass while it is taken.
    LinkedArt::Touched touched() {
        LinkedArt::Touched touched;
        inMessage([&] {
            const Pass pass;
            touched = DocumentData::instance()->linkedArt().takeTouched();
        });
        return touched;
    }

    std::unique_ptr<plugin::Art> square;
    std::unique_ptr<MarkupArt> dimension;
};

TEST_F(LinkedArtTest, LinksCopiesWithOneAnother) {
    copy({square.get(), dimension.get()});
    inMessage([&] {
        const Pass pass;
        // The copies arrive with the numbers of the originals, 1 and 1. The load gives them 2 and
        // 2 and points them at each other, while the originals keep theirs, as the sameAs() checks
        // below confirm.
        EXPECT_THAT(pass.markup(), ElementsAre(1, 2));
        EXPECT_THAT(pass.sources(), ElementsAre(1, 2));
        EXPECT_THAT(pass.measuredBy(1), ElementsAre(1));
        EXPECT_THAT(pass.measuredBy(2), ElementsAre(2));
        EXPECT_THAT(pass.source(1).markupArtIDs(), ElementsAre(1));
        EXPECT_THAT(pass.source(2).markupArtIDs(), ElementsAre(2));
        EXPECT_TRUE(pass.source(1).sameAs(square.get()));
        EXPECT_TRUE(pass.markup(1).sameAs(dimension.get()));
        EXPECT_TRUE(pass.markup(2).sourceArtData()[0]->sourceArt()->sameAs(&pass.source(2)));
    });
}

TEST_F(LinkedArtTest, UnlinksCopiesOfOneSideAlone) {
    copy({dimension.get()});
    inMessage([&] {
        const Pass pass;
        EXPECT_THAT(pass.markup(), ElementsAre(1, 2));
        EXPECT_THAT(pass.measuredBy(1), ElementsAre(1));
        // The copy of the markup came without its square, so its click is cut loose with -1
        // instead of measuring the original square as well.
        EXPECT_THAT(pass.measuredBy(2), ElementsAre(-1));
        EXPECT_EQ(pass.markup(2).sourceArtData()[0]->sourceArt(), nullptr);
    });
    copy({square.get()});
    inMessage([&] {
        const Pass pass;
        // A copy of the square that no markup measures is no source art, so it does not enter the
        // map.
        EXPECT_THAT(pass.sources(), ElementsAre(1));
        EXPECT_TRUE(pass.source(1).sameAs(square.get()));
        EXPECT_EQ(DocumentData::instance()->nextSourceArtID(), 3) << "The number of the copy is used up";
    });
}

/// Their identifiers are those of the other document, and would come up here again.
TEST_F(LinkedArtTest, KeepsArtFromOtherDocumentsApart) {
    std::unique_ptr<MarkupArt> second;
    // This is markup 2 on source art 1. Pasted as a pair below, it keeps both numbers, since
    // nothing in the new document has them yet.
    inMessage([&] { second = drawDimension({square.get()}); });
    select({square.get(), second.get()});
    host.command("copy");
    host.newDocument();
    host.command("paste");
    inMessage([&] { EXPECT_THAT(Pass().measuredBy(2), ElementsAre(1)); });
    host.command("deselect");
    for (int i = 0; i < 3; ++i) {
        inMessage([&] { drawDimension({drawSquare(100 * i, 300).get()}); });
        inMessage([&] {
            const Pass pass;
            // The pasted markup and the i + 1 drawn so far: 2, 3 and 4 over the rounds. A number
            // given out twice would leave the map one short.
            EXPECT_EQ(pass.markup().size(), i + 2);
            EXPECT_EQ(pass.sources().size(), i + 2);
            for (const long long id : pass.markup())
                for (const long long measured : pass.measuredBy(id))
                    EXPECT_THAT(pass.source(measured).markupArtIDs(), Contains(id));
        });
    }
}

/// Of the pair only the markup has an identifier that is taken.
TEST_F(LinkedArtTest, KeepsPairsFromOtherDocumentsLinked) {
    std::unique_ptr<plugin::Art> otherSquare;
    std::unique_ptr<MarkupArt> otherDimension;
    inMessage([&] {
        otherSquare = drawSquare(200, 100);
        otherDimension = drawDimension({otherSquare.get()});
    });
    select({otherSquare.get(), otherDimension.get()});
    host.command("copy");
    host.newDocument();
    inMessage([&] {
        const auto here = drawSquare(0, 300);
        drawDimension({here.get()});
        drawDimension({here.get()});
    });
    // The pair arrives as markup 2 on source art 2. Markup 2 is taken here, so the pasted one
    // becomes 3, while source art 2 is free and stays. Its list must then change from 2 to 3,
    // although its own number did not.
    host.command("paste");
    inMessage([&] {
        const Pass pass;
        EXPECT_THAT(pass.markup(), ElementsAre(1, 2, 3));
        EXPECT_THAT(pass.measuredBy(2), ElementsAre(1));
        EXPECT_THAT(pass.measuredBy(3), ElementsAre(2));
        EXPECT_THAT(pass.source(1).markupArtIDs(), ElementsAre(1, 2));
        EXPECT_THAT(pass.source(2).markupArtIDs(), ElementsAre(3));
    });
}

TEST_F(LinkedArtTest, SettlesManyCopiesInOnePass) {
    std::vector<std::unique_ptr<plugin::Art>> copies;
    inMessage([&] {
        for (int i = 0; i < 4; ++i) {
            copies.push_back(square->plugin::Art::duplicate(kPlaceAboveAll, nullptr));
            // The qualified name calls the duplicate() of Art itself, whatever MarkupArt may
            // define under that name.
            copies.push_back(dimension->plugin::Art::duplicate(kPlaceAboveAll, nullptr));
        }
        for (const auto& copy : copies) copy->select();
    });
    inMessage([&] {
        const Pass pass;
        // Four pairs that all carry number 1 are settled by this one load: the original keeps 1
        // and the copies get 2 to 5.
        EXPECT_THAT(pass.markup(), ElementsAre(1, 2, 3, 4, 5));
        EXPECT_THAT(pass.sources(), ElementsAre(1, 2, 3, 4, 5));
        for (long long id = 1; id <= 5; ++id) {
            EXPECT_THAT(pass.measuredBy(id), ElementsAre(id));
            EXPECT_THAT(pass.source(id).markupArtIDs(), ElementsAre(id));
        }
        // Each pair was made together.
        for (std::size_t i = 0; i < copies.size(); i += 2) {
            // Even places hold squares and odd places the dimension copied right after, so the two
            // must have ended up with the same number.
            EXPECT_EQ(SourceArt(copies[i].get()).idNum(), MarkupArt(copies[i + 1].get()).markupData()->idNum());
        }
    });
}

TEST_F(LinkedArtTest, FollowsUndoAndRedo) {
    inMessage([&] { drawDimension({square.get()}); });
    inMessage([&] { EXPECT_THAT(Pass().source(1).markupArtIDs(), ElementsAre(1, 2)); });
    // The undo takes back the markup, its entry in the list of the square and the counter
    // together, so that 2 is the next number again.
    host.command("undo");
    inMessage([&] {
        EXPECT_THAT(Pass().markup(), ElementsAre(1));
        EXPECT_THAT(Pass().source(1).markupArtIDs(), ElementsAre(1));
        EXPECT_EQ(DocumentData::instance()->nextMarkupArtID(), 2);
    });
    host.command("redo");
    inMessage([&] { EXPECT_THAT(Pass().markup(), ElementsAre(1, 2)); });
}

TEST_F(LinkedArtTest, TouchesWhatMayHaveChanged) {
    std::unique_ptr<plugin::Art> far, free;
    inMessage([&] {
        far = drawSquare(300, 300);
        free = drawSquare(400, 300);
        // The far square becomes source art 2. The free one is not measured, so selecting it
        // concerns no link.
        drawDimension({far.get()});
    });
    touched();

    select({free.get()});
    EXPECT_THAT(touched().sourceArt, IsEmpty()) << "Another selection alone";
    select({square.get()});
    EXPECT_THAT(touched().sourceArt, ElementsAre(1)) << "Selected art may have changed in any way";
    select({free.get()});
    // Discards what leaving the square touched, so that the move below is all there is to tell.
    touched();
    inMessage([&] { far->offset(1, 0, true); });
    EXPECT_THAT(touched().sourceArt, ElementsAre(2)) << "Moved without being selected";
    EXPECT_THAT(touched().sourceArt, ElementsAre(1, 2)) << "An unexplained change may be anywhere";
    inMessage([&] { far->dispose(); });
    inMessage([&] { EXPECT_THAT(Pass().sources(), ElementsAre(1)); });
}

/// The square is mirrored, so that only its points tell.
TEST_F(LinkedArtTest, MissesNothingBesideADeletionOrACopy) {
    std::unique_ptr<plugin::Art> other, idle;
    inMessage([&] {
        drawDimension({(other = drawSquare(300, 300)).get()});
        drawDimension({(idle = drawSquare(500, 300)).get()});
    });
    // The copy comes first, because the second edit disposes of the art that both of them need.
    const std::function<void()> edits[] = {[&] { other->duplicate(kPlaceAboveAll, nullptr)->select(); },
                                           [&] { other->dispose(); }};
    for (const auto& edit : edits) {
        select({other.get()});
        touched();
        touched();
        inMessage([&] {
            edit();
            square->scale(-1, 1, true);
        });
        // The square is 1 and must be found beside the other edit; the idle one is 3 and must not
        // be reported. Number 2, the art that was copied or deleted, is left open.
        EXPECT_THAT(touched().sourceArt, AllOf(Contains(1), Not(Contains(3))));
    }
}

TEST_F(LinkedArtTest, ReadsOnlyWhatAnUndoConcerns) {
    std::unique_ptr<plugin::Art> far;
    inMessage([&] { drawDimension({(far = drawSquare(300, 300)).get()}); });
    touched();
    // The far square is source art 2 with markup 2, and this adds markup 3. The step after it
    // removes 2 from the list, which leaves 3.
    inMessage([&] { drawDimension({far.get()}); });
    touched();
    // No identifier is taken for this step.
    inMessage([&] { SourceArt(far.get()).removeMarkupArtID(2); });
    touched();
    // The list expected after each command: the first undo brings the removed 2 back, the second
    // takes markup 3 away, and the two redos repeat both steps forward. Each may touch source art
    // 2 alone.
    const std::pair<const char*, std::vector<long long>> steps[] = {
        {"undo", {2, 3}}, {"undo", {2}}, {"redo", {2, 3}}, {"redo", {3}}};
    for (const auto& step : steps) {
        host.command(step.first);
        inMessage([&] {
            const Pass pass;
            EXPECT_THAT(DocumentData::instance()->linkedArt().takeTouched().sourceArt, ElementsAre(2)) << step.first;
            EXPECT_EQ(pass.source(2).markupArtIDs(), step.second) << step.first;
        });
    }
}

/// Nothing is loaded between the deletion and the undo.
TEST_F(LinkedArtTest, TakesBackArtThatWasChangedWhileItWasGone) {
    std::unique_ptr<plugin::Art> far;
    inMessage([&] { drawDimension({(far = drawSquare(300, 300)).get()}); });
    touched();
    inMessage([&] {
        const Pass pass;
        square->dispose();
        // The maps were loaded before the deletion, so the square is still found here although it
        // is gone. Both changes lie in one message, and the single undo below must restore the art
        // together with its link.
        pass.source(1).removeMarkupArtID(1);
    });
    host.command("undo");
    inMessage([&] { EXPECT_THAT(Pass().source(1).markupArtIDs(), ElementsAre(1)); });
}

TEST_F(LinkedArtTest, LosesNoLinkWhenTheHostFails) {
    for (int call = 1; call < 150; ++call) {
        inMessage([&] {
            DocumentData& data = *DocumentData::instance();
            // Makes the load read everything from the host again, so that the failing call falls
            // among those reads.
            data.linkedArt().forget();
            host.fail("", "", {.at = call, .times = 1});
            // Called directly rather than through a Pass, so that the failure can be switched off
            // between loading and cleaning up.
            data.reloadMarkupSourceArtMaps();
            host.fail("", "", {.times = 0});
            // A failed assertion leaves just this lambda, so the loop goes on with the next call.
            ASSERT_TRUE(data.allSourceArt()->contains(1) && data.allMarkupArt()->contains(1)) << call;
            EXPECT_NE(data.allMarkupArt()->at(1)->sourceArtData().at(0)->sourceArt(), nullptr) << call;
            data.cleanupMarkupSourceArtMaps();
        });
    }
}

TEST_F(LinkedArtTest, LeavesArtOutThatWasUnlinked) {
    // -1 is the number of art that is not linked. The list of markup is still there, but that
    // alone does not bring the square into the map.
    inMessage([&] { SourceArt(square.get()).setIDNum(-1); });
    inMessage([&] { EXPECT_THAT(Pass().sources(), IsEmpty()); });
    // With the last markup number gone as well, the square no longer even looks like source art.
    inMessage([&] { SourceArt(square.get()).removeMarkupArtID(1); });
    inMessage([&] { EXPECT_FALSE(SourceArt::mightBeSourceArt(square.get())); });
}

}  // namespace kel::dv
