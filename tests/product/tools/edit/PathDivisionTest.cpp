/*
 * Divides outlines into equal sections or at a fixed increment and checks lengths, anchors and
 * refusals. A PathDivision is made from an outline and told how to divide it; after that it yields
 * the separate pieces, the whole path with anchors added, and the marks. Because both ways of
 * dividing return a Result, requests that make no sense or need too many points can be told apart.
 */
#include "product/tools/edit/geometry/PathDivision.h"
#include "tests/product/tools/edit/Outlines.h"

#include <cmath>

namespace kel::dv::test {
namespace {

using enum DivisionStartStyle;
using Result = PathDivision::Result;

TEST(PathDivision, SectionsAreEqualAndKeepTheShape) {
    // Awkward inputs: a loop that starts and ends in one point, and a path with a segment of no
    // length at (60, 0).
    Outline drop = curve({0, 0}, {200, 100}, {-200, 100}, {0, 0}),
            mixed = lines({{0, 0}, {60, 0}, {60, 0}, {90, 70}}, true);
    drop = Outline::loop(drop.points);
    // Bends the closing segment, so the path mixes straight and curved sides.
    mixed.points[3].out = {20, 140};
    const Outline shapes[] = {lines({{0, 0}, {50, 0}, {50, 250}}), lines({{0, 0}, {72, 0}, {72, 72}, {0, 72}}, true),
                              curve({0, 0}, {0, 0}, {300, 200}, {100, -40}), drop, mixed};
    for (const Outline& shape : shapes) {
        for (const std::size_t count : {1u, 2u, 4u, 6u, 37u}) {
            SCOPED_TRACE(testing::Message() << &shape - shapes << " into " << count);
            PathDivision division(shape);
            ASSERT_EQ(division.intoSections(static_cast<long long>(count)), Result::divided);
            const double length = lengthOf(shape);
            const std::vector<Outline> pieces = division.pieces();
            ASSERT_EQ(pieces.size(), count);
            for (const Outline& piece : pieces)
                EXPECT_NEAR(lengthOf(piece), length / static_cast<double>(count), 0.005);

            const Outline whole = division.whole();
            EXPECT_EQ(whole.closed, shape.closed);
            EXPECT_NEAR(lengthOf(whole), length, 0.005);
            for (std::size_t i = 0; i < whole.segmentCount(); ++i)
                EXPECT_LT(distanceTo(shape, whole.curve(i).cubic().at(0.4)), 1e-6);
            // Ends of an open path get no mark. On a closed one the start is a division too, so
            // one section gives one mark there and none on an open path.
            EXPECT_EQ(division.marks().size(), shape.closed ? count : count - 1);
        }
    }
}

TEST(PathDivision, IncrementsStartWhereAsked) {
    // For 300 the remainder is 300 - 4 * 72 = 12: it comes last, is split into 6 and 6, or comes
    // first. The length 215.9995 counts as three full increments, otherwise nearly a whole
    // increment would be split between the ends.
    const struct {
        double length;
        DivisionStartStyle start;
        std::vector<double> inner;
    } cases[] = {
        {300, beginning, {72, 144, 216, 288}},
        {300, middle, {6, 78, 150, 222, 294}},
        {300, end, {12, 84, 156, 228}},
        {215.9995, middle, {72, 144}},
        {216, end, {72, 144}},
        {50, beginning, {}},
        {50, middle, {25}},
    };
    for (const auto& [length, start, inner] : cases) {
        PathDivision division(lines({{0, 0}, {length, 0}}));
        division.byIncrement(72, start);
        std::vector<ArtboardPoint> expected{{0, 0}};
        for (const double x : inner) expected.emplace_back(x, 0);
        expected.emplace_back(length, 0);
        expectAnchors(division.whole(), expected);
        EXPECT_EQ(division.marks().size(), inner.size());
    }
}

TEST(PathDivision, UsesAnAnchorThatIsThere) {
    PathDivision division(lines({{0, 0}, {6.001, 0}, {300, 0}}));
    division.byIncrement(72, middle);
    // The first mark falls at 6, and the anchor 0.001 away serves for it instead of a second one
    // beside it.
    expectAnchors(division.whole(), {{0, 0}, {6.001, 0}, {78, 0}, {150, 0}, {222, 0}, {294, 0}, {300, 0}});
}

TEST(PathDivision, RefusesWhatCannotBeDone) {
    PathDivision division(lines({{0, 0}, {1000, 0}}));
    for (const long long count : {0, -3}) EXPECT_EQ(division.intoSections(count), Result::nothingToDo);
    for (const double increment : {0.001, -72.0, std::nan("")})
        EXPECT_EQ(division.byIncrement(increment, middle), Result::nothingToDo);
    // An open path of 32766 sections has 32767 anchors, which is the most that is accepted.
    EXPECT_EQ(division.intoSections(32766), Result::divided);
    EXPECT_EQ(division.intoSections(32767), Result::tooManyPoints);
    EXPECT_EQ(division.intoSections(1'000'000'000'000), Result::tooManyPoints);
    // About 333,333 sections, so the increment itself passes but the number of points does not.
    EXPECT_EQ(division.byIncrement(0.003, end), Result::tooManyPoints);
}

}  // namespace
}  // namespace kel::dv::test
