/*
 * Checks how art is laid on the faces of an axonometric view and made flat again. project computes
 * the new shape and saveAxoData stores a record with the art; a later AxoArt around the same art
 * reads that record and can undo or repeat the projection. Many tests therefore let the first
 * wrapper go and continue with a new one. Groups, useless records, null art, markup and dimensions
 * follow the same path.
 */
#include "foundation/text/Strings.h"
#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoMarkupArt.h"
#include "product/markup/GestureEnd.h"
#include "tests/product/ProductTest.h"
#include "tests/product/markup/Dimensioned.h"

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using Builtin = AxoView::BuiltinViewType;
using Face = AxoData::Face;

struct AxoArtTest : ProductTest {};

const std::string recordKey = utils::rot13("KELDVAxoData");

std::unique_ptr<AxoView> view(Builtin type) { return AxoView::FromEnum(type, true); }

/// Without any symmetry, so that nothing lands right by chance.
std::unique_ptr<Art> drawTriangle(const Art* parent = nullptr) {
    // With a parent the triangle becomes its topmost member, otherwise it goes above everything.
    auto art = std::make_unique<Art>(kPathArt, parent ? kPlaceInsideOnTop : kPlaceAboveAll, parent);
    art->path()->setSegPoints({{{200, 300}, true}, {{300, 320}, true}, {{230, 350}, true}});
    art->path()->setClosed(true);
    return art;
}

std::vector<ArtboardPoint> corners(Art& art) {
    std::vector<ArtboardPoint> points;
    // The start of segment i is corner i. The count is fixed at three, so this suits only
    // triangles.
    for (short i = 0; i < 3; ++i) points.push_back(art.path()->bezier(i)->startPoint());
    return points;
}

void expectCorners(Art& art, const std::vector<ArtboardPoint>& expected, const std::string& where) {
    const auto found = corners(art);
    for (std::size_t i = 0; i < expected.size(); ++i) {
        EXPECT_TRUE(found[i].closeTo(expected[i], 1e-6)) << where << ": " << found[i].x << ", " << found[i].y;
    }
}

/// Stores the record as the tools do.
void project(AxoArt& art, const AxoView& view, Face face, bool foreshorten = false) {
    // The type is set before and the record saved after projecting, so that the stored record is
    // marked as projected and holds the face and view just used.
    art.axoData()->setAxoType(AxoData::projected);
    art.project(&view, face, foreshorten);
    art.saveAxoData(false);
}

IN_HOST(AxoArtTest, LaysArtOnFaces) {
    // The flat box is 100 wide and 50 high. On the right face seen from above, the width becomes
    // 100 × cos 30° = 86.6025 and the edge climbs 100 × sin 30° = 50, so the top goes from 300 to
    // 250. The top face is 86.6025 + 43.3013 = 129.9038 wide and 50 + 25 = 75 high. Seen from
    // below, the same amounts go downwards, and no face leaves the box alone.
    const struct {
        Builtin view;
        Face face;
        ArtboardRect box;
    } cases[] = {
        {Builtin::isometricAbove, Face::right, ArtboardRect::LeftTopRightBottom(200, 250, 286.6025, 350)},
        {Builtin::isometricAbove, Face::left, ArtboardRect::LeftTopRightBottom(213.3975, 250, 300, 350)},
        {Builtin::isometricAbove, Face::top, ArtboardRect::LeftTopRightBottom(213.3975, 275, 343.3013, 350)},
        {Builtin::isometricBelow, Face::right, ArtboardRect::LeftTopRightBottom(200, 300, 286.6025, 400)},
        {Builtin::isometricBelow, Face::left, ArtboardRect::LeftTopRightBottom(213.3975, 300, 300, 400)},
        {Builtin::isometricBelow, Face::top, ArtboardRect::LeftTopRightBottom(213.3975, 300, 343.3013, 375)},
        {Builtin::isometricAbove, Face::none, ArtboardRect::LeftTopRightBottom(200, 300, 300, 350)},
    };
    for (const auto& [type, face, box] : cases) {
        AxoArt art(plugin::draw::rect(ArtboardRect::LeftTopRightBottom(200, 300, 300, 350), nullptr).get());
        art.project(view(type).get(), face, false);
        const ArtboardRect found = art.noStrokeBounds();
        // The table is rounded to four decimals, so the tolerance has to be wider than that
        // rounding.
        EXPECT_TRUE(found.equalWithinTol(box, 1e-3))
            << static_cast<int>(type) << static_cast<int>(face) << ": " << found.left() << " " << found.top() << " "
            << found.right() << " " << found.bottom();
    }
}

/// Also after it was moved, and with nothing but the stored record.
IN_HOST(AxoArtTest, LaysArtFlatAgain) {
    for (const auto& view : AxoView::builtinViews(true)) {
        for (const Face face : {Face::none, Face::top, Face::left, Face::right}) {
            for (const bool foreshorten : {false, true}) {
                const std::string where = view->nameAndDescription() + " " + std::to_string(static_cast<int>(face));
                const auto triangle = drawTriangle();
                const auto flat = corners(*triangle);
                {
                    // This wrapper ends with the block, so the next one has nothing but the stored
                    // record to go by.
                    AxoArt projected(triangle.get());
                    project(projected, *view, face, foreshorten);
                }
                const auto onFace = corners(*triangle);
                // The third corner must move by more than a point on a real face and stay put on
                // none. Otherwise the comparisons below would prove nothing.
                EXPECT_EQ(onFace[2].closeTo(flat[2], 1), face == Face::none) << where;

                AxoArt same(triangle.get());
                same.flatten();
                expectCorners(*triangle, flat, where);
                same.project(view.get(), face, foreshorten);
                expectCorners(*triangle, onFace, where);

                // The art moves while its record stays as saved. The expected corners take the
                // same step, for instance from (200, 300) to (1200, 230).
                triangle->offset(1000, -70, true);
                auto moved = flat;
                for (ArtboardPoint& corner : moved) corner += ArtboardPoint(1000, -70);
                AxoArt elsewhere(triangle.get());
                for (std::size_t i = 0; i < moved.size(); ++i) {
                    // Maps a point on the face to its flat place without changing the art, so this
                    // has to be tried before flatten.
                    const ArtboardPoint landed = elsewhere.flattenCursorPt(corners(*triangle)[i]);
                    EXPECT_TRUE(landed.closeTo(moved[i], 1e-6)) << where;
                }
                elsewhere.flatten();
                expectCorners(*triangle, moved, where);
                triangle->dispose();
            }
        }
    }
}

IN_HOST(AxoArtTest, ProjectsTheMembersOfABox) {
    AxoArt box(kGroupArt, kPlaceAboveAll, nullptr);
    // All three are drawn in the same place, so one set of flat corners serves for each of them.
    const auto plain = drawTriangle(&box), left = drawTriangle(&box), right = drawTriangle(&box);
    const auto flat = corners(*plain);
    {
        AxoArt onLeft(left.get()), onRight(right.get());
        project(onLeft, *view(Builtin::isometricAbove), Face::left);
        project(onRight, *view(Builtin::isometricAbove), Face::right);
    }
    // The box is marked as projected through its members. It has no face of its own, and the
    // members keep theirs in their own records.
    box.axoData()->setAxoType(AxoData::projected | AxoData::ofMembers);
    box.saveAxoData(true);

    // Turned to another view and back again, as the panel does.
    for (const Builtin type : {Builtin::trimetric, Builtin::isometricBelow}) {
        box.flatten();
        expectCorners(*left, flat, "left");
        expectCorners(*right, flat, "right");
        // The face given here does not reach the members: left stays left and right stays right,
        // while both take the new view. The box still has no face at the end.
        box.project(view(type).get(), Face::top, true);
        EXPECT_EQ(AxoArt(left.get()).axoData()->face(), Face::left);
        EXPECT_EQ(AxoArt(right.get()).axoData()->view()->name(), view(type)->name());
    }
    expectCorners(*plain, flat, "plain");
    EXPECT_EQ(box.axoData()->face(), Face::none);
    // A member without a record stays flat but still finds the box as its parent.
    EXPECT_TRUE(AxoArt(plain.get()).axoArtParent()->sameAs(&box));
    EXPECT_FALSE(AxoArt(plain.get()).actuallyAxoArt());
}

IN_HOST(AxoArtTest, LookingWritesNothing) {
    const auto triangle = drawTriangle();
    const auto has = [&] {
        AIBoolean any = false;
        // Asks the host whether there is any dictionary at all, which is stricter than looking for
        // the record.
        plugin::host::art()->hasDictionary(triangle->artHandle(), &any);
        return any;
    };
    {
        AxoArt art(triangle.get());
        EXPECT_FALSE(art.actuallyAxoArt() || art.isAxoArtChild());
        // Changes the data in memory only. Without saveAxoData nothing may reach the art, even
        // when the wrapper ends.
        art.axoData()->setAxoType(AxoData::projected);
    }
    EXPECT_FALSE(has());
    // Cut JSON, a number and an array are not records. The art counts as plain, and the foreign
    // text must survive being read.
    for (const char* text : {"{\"", "5", "[]"}) {
        triangle->dictionary()->setStringEntry(recordKey, text);
        EXPECT_FALSE(AxoArt(triangle.get()).isAxoArtChild());
        EXPECT_EQ(triangle->dictionary()->getStringEntry(recordKey), text);
    }
}

/// Records of foreign documents never squash art, or throw it out of the page.
IN_HOST(AxoArtTest, IgnoresUselessMatrices) {
    const auto triangle = drawTriangle();
    const auto flat = corners(*triangle);
    // The first squashes art to a point and the second to a line, as 1 × 1 - 1 × 1 = 0 leaves no
    // inverse. In the third, the product of two entries of 1e300 exceeds the range of a double.
    // With each of them, flatten and flattenCursorPt leave their input as it is.
    for (const plugin::TransformMatrix& matrix : std::initializer_list<plugin::TransformMatrix>{
             {0, 0, 0, 0, 0, 0}, {1, 1, 1, 1, 0, 0}, {1e300, 0, 0, 1e300, 0, 0}}) {
        AxoArt art(triangle.get());
        art.axoData()->setAxoType(AxoData::projected);
        art.axoData()->setFace(Face::left);
        art.axoData()->setMatrix(matrix);
        art.flatten();
        expectCorners(*triangle, flat, "matrix");
        EXPECT_EQ(art.flattenCursorPt({1, 2}), ArtboardPoint(1, 2));
    }
    // A wrapper around no art: each call must do nothing, and the data and the duplicate are null.
    AxoArt none(AIArtHandle(nullptr));
    none.project(view(Builtin::trimetric).get(), Face::left, true);
    none.flatten();
    none.saveAxoData(true);
    EXPECT_FALSE(none.axoData() || none.isAxoArtChild() || none.duplicate(kPlaceAboveAll, nullptr));
    EXPECT_EQ(none.flattenCursorPt({1, 2}), ArtboardPoint(1, 2));
}

IN_HOST(AxoArtTest, MarkupLiesOnFacesToo) {
    AxoMarkupArt markup(kGroupArt, kPlaceAboveAll, nullptr);
    const auto triangle = drawTriangle(&markup);
    markup.markupData()->setMarkupType(MarkupData::AxoCenterLine);
    project(markup, *view(Builtin::isometricAbove), Face::right);
    markup.saveMarkupData(false);

    const auto copy = markup.duplicate(kPlaceAbove, &markup);
    // duplicate returns a plain Art pointer, and the cast shows that the copy kept the full type.
    const auto* both = dynamic_cast<AxoMarkupArt*>(copy.get());
    ASSERT_TRUE(both);
    EXPECT_FALSE(both->sameAs(&markup));
    EXPECT_EQ(both->axoData()->face(), Face::right);
    // Fresh wrappers read the copy's own records, so both the markup and the projection must have
    // been copied with the art.
    EXPECT_TRUE(MarkupArt(copy.get()).actuallyMarkupArt() && AxoArt(copy.get()).actuallyAxoArt());
}

/// A dimension from the first corner of a square to another: where the text stands at the end of the dimension line. On
/// the top face, one without a recorded axis runs along the one that its points suit.
IN_HOST(AxoArtTest, DimensionsRunAlongTheFace) {
    // Each row gives the corner of the second click and the corner where the text must stand. From
    // corner 0 to the opposite corner 2, the line runs along the edge to corner 1. On the top
    // face, clicks 0 and 1 choose one axis, and clicks 0 and 3 the other.
    const struct {
        Face face;
        short to, end;
    } cases[] = {{Face::right, 2, 1}, {Face::left, 2, 1}, {Face::top, 1, 1}, {Face::top, 3, 3}};
    for (const auto& [face, to, end] : cases) {
        const auto square = drawSquare(100, 100);
        {
            AxoArt art(square.get());
            project(art, *view(Builtin::isometricAbove), face);
        }
        const auto dimension = drawDimension({square.get(), square.get()}, MarkupData::AxoHorizDimByPoints);
        const Pass pass;
        // The value 0 puts a click at the start of its segment, which is a corner of the square.
        for (const auto& click : dimension->sourceArtData()) click->setTValue(0);
        dimension->sourceArtData()[0]->setTextPlacement(1);
        dimension->sourceArtData()[1]->setSegNum(to);
        // Comes after the segments and values are set, since the point is computed from both.
        for (const auto& click : dimension->sourceArtData()) click->setPoint(click->ptOnSegAtTValue());
        AxoArt lying(dimension.get());
        lying.setAxoData(AxoArt(square.get()).axoData());
        lying.axoData()->setAxoType(AxoData::projected);
        // Leaves the axis open, so that it has to be worked out from the points.
        lying.axoData()->setAxis(AxoAxis::unknown);
        // acrossFace is handed only the dimension, so the projection has to be stored with the art
        // first.
        lying.saveAxoData(false);

        const ArtboardPoint point = gestureEnd::acrossFace(*dimension).value();
        // Taken from the square after its projection, so the corner is already where it lies on
        // the face.
        const ArtboardPoint expected = square->path()->bezier(end)->startPoint();
        EXPECT_TRUE(point.closeTo(expected, 1e-6)) << static_cast<int>(face) << ": " << point.x << ", " << point.y;
    }
}

}  // namespace kel::dv
