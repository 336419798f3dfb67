/*
 * Checks the parts that dimensions are built from, with real art in the host: the outlines and
 * fills of terminators, the size and height of each character in a text, the arithmetic that
 * places lines and texts, and dimensions with blank texts. The tests change the current dimension
 * style itself, and within a test each setting adds to those made before it, so the order of the
 * checks matters.
 */
#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextRange.h"
#include "product/settings/CurrentStyles.h"
#include "product/styles/LinePathStyle.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/linear/LinePlacement.h"
#include "product/tools/dimensions/linear/LinearDimension.h"
#include "product/tools/pieces/Terminators.h"
#include "tests/product/ProductTest.h"

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;

struct DimensionPiecesTest : ProductTest {};

IN_HOST(DimensionPiecesTest, TerminatorsHaveTheirShapes) {
    using Type = TerminatorStyle::Type;
    // A mark of size 10 opened by 15 degrees has its corners at 10 cos 15° = 9.659 and 10 sin 15°
    // = 2.588. A slash reaches 5 to either side at 45 degrees, and 5 / √2 = 3.536.
    const double x = 9.659, y = 2.588, slant = 3.536;
    const ArtColor ink = ArtColor::red();
    // A type outside the known ones, such as 42, has to come out like the hollow arrow. An empty
    // fill means that the path has no fill at all, whereas ArtColor::none() is a fill whose colour
    // is none.
    struct {
        Type type;
        std::vector<ArtboardPoint> points;
        bool closed;
        std::optional<ArtColor> fill;
    } const cases[] = {
        {Type::filledArrow, {{x, -y}, {0, 0}, {x, y}}, true, ink},
        {Type::hollowArrow, {{x, -y}, {0, 0}, {x, y}}, true, ArtColor::none()},
        {Type{42}, {{x, -y}, {0, 0}, {x, y}}, true, ArtColor::none()},
        {Type::openArrow, {{x, -y}, {0, 0}, {x, y}}, false, {}},
        {Type::halfArrow, {{0, 0}, {x, -y}, {7, 0}}, true, ink},
        {Type::slash, {{slant, -slant}, {-slant, slant}}, false, {}},
        {Type::backslash, {{slant, slant}, {-slant, -slant}}, false, {}},
        {Type::filledDot, {{0, 5}, {-5, 0}, {0, -5}, {5, 0}}, true, ink},
        {Type::whiteDot, {{0, 5}, {-5, 0}, {0, -5}, {5, 0}}, true, ArtColor::white()},
    };
    const Art group(kGroupArt, kPlaceAboveAll, nullptr);
    for (const auto& [type, points, closed, fill] : cases) {
        SCOPED_TRACE(static_cast<int>(type));
        const Terminator mark(type, 10, geo::Angle(15, geo::Angle::degrees));
        const auto art = draw::terminator({0, 0}, mark, geo::Angle::Zero(), linePathStyle(ink, 1), group);
        const std::vector<plugin::PathSegPoint> drawn = art->path()->segPoints();
        ASSERT_EQ(drawn.size(), points.size());
        // The points may come in any order, as only their number and places are checked.
        for (const ArtboardPoint& point : points)
            EXPECT_TRUE(std::ranges::any_of(drawn, [&](const auto& p) { return p.anchor.closeTo(point, 0.001); }));
        EXPECT_EQ(art->path()->closed(), closed);
        const AIPathStyle style = art->path()->style();
        EXPECT_EQ(style.fillPaint != 0, fill.has_value());
        if (fill) {
            const ArtColor paint(style.fill.color);
            // Two colours of kind none count as equal here even if the comparison of the colours
            // themselves says otherwise.
            EXPECT_TRUE(paint == *fill || (paint.kind() == kNoneColor && fill->kind() == kNoneColor));
        }
    }
    EXPECT_FALSE(draw::terminator({0, 0}, {Type::noTerminator, 10, {}}, {}, {}, group));
}

/// Marks each character: "^" small and raised, "v" small, "." as large as the text.
std::string dressed(const std::string& text) {
    // The size of 24 is the base for the numbers below: small characters are 70 percent of it,
    // 16.8, and raised ones are shifted by a fifth, 4.8.
    const auto art = plugin::draw::text(text, {}, nullptr, 24, ATE::centreJustified, ArtColor::black(), nullptr);
    draw::dimensionTextPostProcess(*art, text, currentDimensionStyle());
    std::string marks;
    const auto range = art->text()->textRange();
    // The size is read once, before the loop, because setRange narrows this same range to one
    // character.
    for (int i = 0, size = range->size(); i < size; ++i) {
        range->setRange(i, i + 1);
        const auto look = range->localCharFeatures();
        double fontSize = 0, shift = 0;
        look->fontSize(fontSize);
        if (!look->baselineShift(shift)) shift = 0;
        marks += fontSize > 23                      ? '.'
                 : std::abs(fontSize - 16.8) > 0.01 ? '?'
                 : std::abs(shift - 4.8) < 0.01     ? '^'
                                                    : 'v';
    }
    return marks;
}

IN_HOST(DimensionPiecesTest, FractionsAndTolerancesAreSmall) {
    DimensionStyle& style = currentDimensionStyle();
    EXPECT_EQ(dressed("1 3/4 in"), "........") << "no fractional units";

    style.units()->setValueFormat(ValueFormatType::fractional);
    // Only the digits of the fraction change: the 3 is small and raised, the 4 is small, and the
    // slash stays as large as the text.
    EXPECT_EQ(dressed("1 3/4 in"), "..^.v...");
    EXPECT_EQ(dressed("13/16"), "^^.vv");
    // Without a numerator it is no fraction, so nothing is made small.
    EXPECT_EQ(dressed("/16"), "...");
    EXPECT_EQ(dressed("1 in\n13/16"), "..........") << "the lower line has units of its own";
    style.lowerUnits()->setValueFormat(ValueFormatType::fractional);
    EXPECT_EQ(dressed("3/4\n13/16"), "^.v.^^.vv");

    style.setUpperUnitsToleranceSuperscript(true);
    // Within a tolerance the fraction is not dressed as one: from the ± onwards everything is
    // small and raised, even the slash and the denominator.
    EXPECT_EQ(dressed("2±1/8"), ".^^^^") << "as large as any tolerance";
    style.setUpperUnitsAddReferenceParens(true);
    EXPECT_EQ(dressed("(2±0.1)\n(5±0.2)"), "..^^^^.........");
    style.setLowerUnitsToleranceSuperscript(true);
    // Reference parentheses are on for the upper units alone. Their closing one stays large, but
    // in the lower line the last character is raised as a part of the tolerance, which makes five
    // marks instead of four.
    EXPECT_EQ(dressed("(2±0.1)\n(5±0.2)"), "..^^^^....^^^^^");
}

IN_HOST(DimensionPiecesTest, LinesStandWhereTheCursorIs) {
    const auto offset = [](const ArtboardPoint& cursor, double step) {
        return draw::unconstDimDist({0, 0}, {100, 0}, cursor, step);
    };
    EXPECT_NEAR(offset({50, 20}, 0), 20, 1e-6) << "to the right of the line's direction";
    // Only the distance across the line counts, so a cursor beyond its end, at x -70, still gives
    // -20.
    EXPECT_NEAR(offset({-70, -20}, 0), -20, 1e-6);
    // With a step the distance goes to the nearest multiple: 20 / 6 is about 3.3, which gives 3
    // steps or 18. The half in -21 / 6 = -3.5 goes away from zero, to -24.
    EXPECT_EQ(offset({50, 20}, 6), 18);
    EXPECT_EQ(offset({50, -21}, 6), -24);

    EXPECT_EQ(draw::textAlongDimLine(3, 7, 10), 0.3);
    // The result stays between 0 and 1, so this gives 1 and not 1.2.
    EXPECT_EQ(draw::textAlongDimLine(12, 2, 10), 1);
    EXPECT_EQ(draw::textAlongDimLine(2, 12, 10), 0);
    EXPECT_EQ(draw::textAlongDimLine(3, 3, 10), 0.5);
}

IN_HOST(DimensionPiecesTest, TextsMayBeBlank) {
    DimensionStyle& style = currentDimensionStyle();
    style.setFormat(DimensionStyle::Format::custom);
    SourceArtData click("8.0.0");
    LinearDimension dimension;
    dimension.second = {100, 0};
    dimension.offset = 20;
    dimension.text = {50, 20};
    for (const char* text : {"", " ", "-", "."}) {
        // Each text gets a group of its own, so that the bounds below do not include the dimension
        // drawn before.
        const Art markup(kGroupArt, kPlaceAboveAll, nullptr);
        style.setCustomText(text);
        draw::dimension(dimension, NewMarkup({.type = MarkupData::HorizDim}, {}, markup), markup, click);
        const plugin::ArtboardRect box = markup.noStrokeBounds();
        // The box is that of lines and text together. A blank text that lay elsewhere would
        // stretch it and pull its centre away from x 50.
        EXPECT_TRUE(box.midCenter().closeTo({50, 16.75}, 0.01)) << '"' << text << "\" lies in the middle";
    }
    // The style is a reference to the current one, so the custom format would otherwise stay in
    // force.
    style.setFormat(DimensionStyle::Format::measurement);
}

}  // namespace kel::dv
