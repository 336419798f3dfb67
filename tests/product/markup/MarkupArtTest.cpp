/*
 * Checks the records that MarkupArt and SourceArt keep in the dictionary of a piece of art, and
 * the geometry worked out from them. The wrappers read a record when built and write when told to
 * save, so tests change the stored entries directly or build a second wrapper to see what was
 * stored. The later tests set up clicks by hand and check which point they yield after the art has
 * moved, and where the gesture that drew a markup would have ended.
 */
#include "foundation/text/Strings.h"
#include "framework/persistence/IllustratorArray.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/MarkupArt.h"
#include "tests/product/ProductTest.h"
#include "tests/product/markup/Dimensioned.h"

#include <cmath>
#include <numbers>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::IllustratorArray;
using plugin::IllustratorDictionary;
using testing::ElementsAre;
using testing::IsEmpty;

struct MarkupArtTest : ProductTest {};

// Asks the host directly, so that the check does not itself go through the wrapper's dictionary().
// If the call fails, the answer stays false.
bool hasDictionary(const Art& art) {
    AIBoolean has = false;
    plugin::host::art()->hasDictionary(art.artHandle(), &has);
    return has;
}

Ref<IllustratorDictionary> markupRecord(Art& art) {
    return art.dictionary()->getDictEntry(utils::rot13("KELDVDimDataDict"));
}

IN_HOST(MarkupArtTest, LookingWritesNothing) {
    const Art group(kGroupArt, kPlaceAboveAll, nullptr);
    Art path(kPathArt, kPlaceInsideOnTop, &group);
    {
        // The wrappers live in a block of their own, so that anything written as they end would
        // also show in the checks after it.
        const MarkupArt markup(&group), inner(&path);
        EXPECT_FALSE(markup.actuallyMarkupArt() || inner.isMarkupArtChild());
        EXPECT_EQ(markup.markupData()->markupType(), MarkupData::None);
        // Changed but not saved, so this must not reach the group either.
        markup.markupData()->setMarkupType(MarkupData::Label);

        const SourceArt source(&path);
        EXPECT_FALSE(source.isSourceArtChild());
        EXPECT_EQ(source.idNum(), -1);
        // Without a record, the layer that the art is on now stands in for the original one.
        EXPECT_TRUE(source.originalLayer()->sameAs(path.layer().get()));
    }
    EXPECT_FALSE(hasDictionary(group) || hasDictionary(path));
    EXPECT_FALSE(MarkupArt::mightBeMarkupArt(&group));
}

IN_HOST(MarkupArtTest, KeepsWhatItCannotRead) {
    const auto square = drawSquare(0, 0);
    // Three clicks on the same square, so that one can be damaged with a readable one on either
    // side.
    const auto dimension = drawDimension({square.get(), square.get(), square.get()});
    const std::string markupKey = utils::rot13("KELDVDimDataJSON");
    const Ref<IllustratorDictionary> record = markupRecord(*dimension);
    const Ref<IllustratorArray> clicks = record->getArrayEntry(utils::rot13("KELDVDimDataArtArray"));
    clicks->getDictEntry(1)->setStringEntry(utils::rot13("KELDVDimDataArtDataJSON"), "{\"");
    // A cut-off object, a number, an array, an empty object and an object whose members are of no
    // use. None makes the group a markup.
    for (const std::string text : {"{\"Glcr\":", "5", "[]", "{}", "{\"QvzFglyr\":7,\"Glcr\":\"x\",\"Obhaqf\":[]}"}) {
        record->setStringEntry(markupKey, text);
        {
            MarkupArt damaged(dimension.get());
            EXPECT_FALSE(damaged.actuallyMarkupArt());
            // The middle click is unreadable and left out, while the stored array must still count
            // 3 below.
            EXPECT_EQ(damaged.sourceArtData().size(), 2);
            ArtboardPoint point(1, 2);
            EXPECT_FALSE(damaged.fakeCursorPoint(point));
            // Even an edit to the style may not replace the unreadable text as long as nothing is
            // saved.
            damaged.markupData()->changeDimensionStyle([](DimensionStyle& style) { style.setCustomText(""); });
        }
        EXPECT_EQ(record->getStringEntry(markupKey), text);
        EXPECT_EQ(clicks->count(), 3);
    }
}

IN_HOST(MarkupArtTest, ReadsBackWhatWasSaved) {
    const auto square = drawSquare(0, 0);
    const auto dimension = drawDimension({square.get()});
    // Ends in a backslash, which would swallow the closing quote of the stored string if it were
    // written unescaped. The text of the click below adds a quote of its own.
    dimension->markupData()->changeDimensionStyle([](DimensionStyle& style) { style.setCustomText("C:\\parts\\"); });
    dimension->sourceArtData()[0]->setOriginalText("\"\\");
    // The markup and its clicks are stored under separate keys and saved by separate calls, so
    // both are needed here.
    dimension->saveMarkupData(false);
    dimension->saveSourceArtData();

    const MarkupArt again(dimension.get());
    EXPECT_EQ(again.markupData()->serialize(), dimension->markupData()->serialize());
    EXPECT_EQ(again.markupData()->dimensionStyle()->customText(), "C:\\parts\\");
    EXPECT_EQ(again.sourceArtData()[0]->originalText(), "\"\\");

    // Another wrapper over a group that was never saved leaves it savable.
    MarkupArt fresh(kGroupArt, kPlaceAboveAll, nullptr);
    { const MarkupArt look(&fresh); }
    fresh.markupData()->setMarkupType(MarkupData::Label);
    fresh.saveMarkupData(false);
    EXPECT_TRUE(MarkupArt(&fresh).actuallyMarkupArt());
}

IN_HOST(MarkupArtTest, KnowsItsPieces) {
    const auto square = drawSquare(0, 0);
    const auto dimension = drawDimension({square.get()});
    MarkupArt piece(kGroupArt, kPlaceInsideOnBottom, dimension.get());
    const Art line(kPathArt, kPlaceInsideOnTop, &piece);
    // The piece has a record of its own but is marked as part of another markup, so it does not
    // count as one itself.
    piece.markupData()->setMarkupType(MarkupData::ChildPiece);
    piece.saveMarkupData(false);

    EXPECT_FALSE(piece.actuallyMarkupArt());
    // The search goes up from the line past the piece to the dimension. A markup that is no piece
    // is its own parent, as the next line shows.
    EXPECT_TRUE(MarkupArt(&line).markupArtParent()->sameAs(dimension.get()));
    EXPECT_TRUE(dimension->markupArtParent()->sameAs(dimension.get()));
    EXPECT_FALSE(MarkupArt(square.get()).isMarkupArtChild());

    dimension->saveMarkupData(true);
    EXPECT_FALSE(hasDictionary(line));
    EXPECT_FALSE(dimension->isOutInSpace());
}

IN_HOST(MarkupArtTest, ConvertsOldLinksOnTheFirstWrite) {
    const auto square = drawSquare(0, 0);
    const auto dimension = drawDimension({square.get()}), other = drawDimension({square.get()});
    // Without a number, this markup cannot be carried over when the old links are turned into
    // numbers.
    other->markupData()->setIDNum(-1);
    other->saveMarkupData(false);
    const Ref<IllustratorDictionary> record = square->dictionary()->getDictEntry(utils::rot13("KELDVSourceArtDict"));
    const std::string idsKey = utils::rot13("KELDVSourceArtMarkupIDArray"),
                      oldKey = utils::rot13("KELDVSourceArtRelativeArray");
    const Ref<IllustratorArray> old = IllustratorArray::create();
    // The old form refers to the art itself where the newer one lists numbers. The newer key is
    // deleted below, so that the old form is all there is to read.
    old->setArtEntry(0, dimension.get());
    old->setArtEntry(1, other.get());
    record->setArrayEntry(oldKey, old.get());
    record->deleteEntry(idsKey);

    SourceArt source(square.get());
    EXPECT_TRUE(source.actuallySourceArt());
    // Of the two old entries the dimension yields 1 and the other one, at -1, yields nothing.
    // Reading alone does not store the converted list.
    EXPECT_THAT(source.markupArtIDs(), ElementsAre(1));
    EXPECT_FALSE(record->hasKey(idsKey));
    source.addMarkupArtID(7);
    // Adding the same number twice leaves one entry. The first call has already stored 1 and 7 in
    // the new form, and the old array keeps its two entries.
    source.addMarkupArtID(7);
    EXPECT_THAT(source.markupArtIDs(), ElementsAre(1, 7));
    EXPECT_EQ(record->getArrayEntry(oldKey)->count(), 2);
}

struct MeasuredArtTest : ProductTest {};

IN_HOST(MeasuredArtTest, FindsTheSameFeatureAgain) {
    const auto square = drawSquare(0, 0);
    const auto dimension = drawDimension({square.get()});
    // Not used by name, but it keeps the maps loaded until the test ends.
    const Pass pass;
    SourceArtData& click = *dimension->sourceArtData()[0];
    EXPECT_EQ(click.segCount(), 4);
    EXPECT_TRUE(click.segWasClicked() && click.pathClosed());
    square->offset(20, 5, true);
    // The click was halfway along the first side, at (5, 0). Moving the square by (20, 5) takes it
    // to (25, 5).
    EXPECT_TRUE(click.ptOnSegAtTValue().closeTo({25, 5}, 1e-6));

    plugin::PathSegPoint first, second;
    // The closing side, from the last corner back to the first: (0, 10) to (0, 0) before the move.
    // Sides count from 0, so 4 names none.
    click.setSegNum(3);
    EXPECT_TRUE(click.clickedSeg(first, second));
    EXPECT_EQ(first.anchor, ArtboardPoint(20, 15));
    EXPECT_EQ(second.anchor, ArtboardPoint(20, 5));
    click.setSegNum(4);
    EXPECT_FALSE(click.clickedSeg(first, second)) << "The path has lost that segment";

    click.setSegWasClicked(false);
    click.setTX(0.5);
    click.setTY(1);
    // Without a segment, the click is a share of the bounds. These now run from 20 to 30 and from
    // 5 to 15, so 0.5 and 1 give (25, 15).
    EXPECT_TRUE(click.clickedPoint().closeTo({25, 15}, 1e-6));
    // Cut loose, the click falls back on its recorded point and no longer follows the art.
    click.delink();
    EXPECT_EQ(click.clickedPoint(), click.point());
    EXPECT_EQ(click.segNum(), -2);
}

/// Two free clicks at (10, 20) and (90, 60), the dimension line 30 to that side of the first.
struct GestureEndCase {
    // The function under test. It returns nothing where the clicks do not determine a point.
    std::optional<ArtboardPoint> (*find)(const MarkupArt&);
    double side, placement;
    ArtboardPoint end;
};

IN_HOST(MarkupArtTest, TellsWhereTheGestureEnded) {
    constexpr double up = std::numbers::pi / 2;
    // The y axis points down, so "up" at distance 30 takes y from 20 to -10. Placement 0 gives the
    // middle of the span, (10 + 90) / 2 = 50, and placement 1 its far end, 90. The slanted row
    // runs along (2, 1), so its normal is (1, -2) / sqrt(5), and 30 times that is added to (90,
    // 60).
    for (const auto& [find, side, placement, end] : std::initializer_list<GestureEndCase>{
             {gestureEnd::alongX, up, 0, {50, -10}},
             {gestureEnd::alongX, up, 1, {90, -10}},
             {gestureEnd::alongY, 0, 0, {40, 40}},
             // At right angles to the row, on the side that was recorded.
             {gestureEnd::alongClicks, up, 1, {90 + 30 / std::sqrt(5.0), 60 - 60 / std::sqrt(5.0)}},
             {gestureEnd::atClick, up, 0, {10, 20}},
             {gestureEnd::fromClick, up, 0, {10, -10}},
             {gestureEnd::fromCenterOfArt, up, 0, {1, 2}},
         }) {
        MarkupArt markup(kGroupArt, kPlaceAboveAll, nullptr);
        for (const ArtboardPoint& at : {ArtboardPoint(10, 20), ArtboardPoint(90, 60)}) {
            auto click = std::make_unique<SourceArtData>("8.0.0");
            click->setPoint(at);
            click->setDistance(30);
            click->setAngle(plugin::Angle(side));
            click->setTextPlacement(placement);
            markup.addSourceArtData(std::move(click));
        }
        // The point (1, 2) stands for no answer, as expected of fromCenterOfArt, because these
        // clicks lie on no art.
        const ArtboardPoint point = find(markup).value_or(ArtboardPoint(1, 2));
        EXPECT_TRUE(point.closeTo(end, 1e-6)) << point.x << ", " << point.y;
    }
}

IN_HOST(MeasuredArtTest, SpansStraightRuns) {
    // Three segments in one line, then a corner.
    Art line(kPathArt, kPlaceAboveAll, nullptr);
    line.path()->setSegPoints({{{0, 0}, true}, {{10, 0}, true}, {{20, 0}, true}, {{40, 0}, true}, {{40, 9}, true}});
    const auto dimension = drawDimension({&line});
    const Pass pass;
    SourceArtData& click = *dimension->sourceArtData()[0];
    // The segment from x = 10 to x = 20. Placement 1 puts the point at its end, 20, or, when
    // straight runs are spanned, at the corner, 40.
    click.setSegNum(1);
    click.setTextPlacement(1);
    for (const auto& [spans, end] : {std::pair{false, 20}, {true, 40}}) {
        dimension->markupData()->setByLineDimSpansSegments(spans);
        ArtboardPoint point;
        EXPECT_TRUE(dimension->fakeCursorPoint(point));
        EXPECT_NEAR(point.x, end, 1e-6);
    }
}

}  // namespace kel::dv
