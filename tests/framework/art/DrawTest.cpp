/*
 * Draws shapes and text through the draw functions and compares the anchors, bounds or text
 * attributes that the host then reports. Coordinates grow to the right and downwards, while angles
 * turn counter-clockwise on the screen. Most shapes go into a group or, with a null parent, into
 * the layer. The failure tests make a chosen host call fail and count the art before and after,
 * since a shape that could not be finished must not stay in the document.
 */
#include "framework/art/Draw.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/art/paths/PathArt.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextPara.h"
#include "framework/text/TextRange.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

using testing::ElementsAre;
using testing::Pointwise;

// Pointwise hands over a pair of found and expected point. The expected values are rounded, hence
// the tolerance of 0.001.
MATCHER(Near, "") { return std::get<0>(arg).closeTo(std::get<1>(arg), 1e-3); }

struct DrawTest : HostTest {
    // Leaves out the handles, so a test that compares anchors says nothing about how the segments
    // bend.
    static std::vector<ArtboardPoint> anchors(Art& art) {
        std::vector<ArtboardPoint> anchors;
        for (const PathSegPoint& point : art.path()->segPoints()) anchors.push_back(point.anchor);
        return anchors;
    }
    static void expectAnchors(const draw::Drawn& art, const std::vector<ArtboardPoint>& expected) {
        EXPECT_THAT(anchors(*art), Pointwise(Near(), expected));
    }
    static void expectBounds(const draw::Drawn& art, const ArtboardRect& expected) {
        // A failed ASSERT leaves just this helper, not the calling test, but it does so before the
        // null art is used.
        ASSERT_TRUE(art);
        const ArtboardRect found = art->noStrokeBounds();
        EXPECT_TRUE(found.equalWithinTol(expected, 0.01))
            << found.left() << ", " << found.top() << ", " << found.size.width << ", " << found.size.height;
    }
    // Counts art of any type in the whole document, so a leftover shows up as a difference
    // wherever it was placed.
    static int pieces() {
        return static_cast<int>(Illustrator::instance()->currentDocument()->artOfType(kAnyArt).size());
    }
};

IN_HOST(DrawTest, DrawsPathsFromTheirCorners) {
    AIPathStyle style;
    style.strokePaint = true;
    style.stroke.width = 2.5;
    style.stroke.color = ArtColor::red().toAIColor();
    const Art group(kGroupArt, kPlaceAboveAll, nullptr);

    const auto point = draw::point({3, 4}, &group);
    expectAnchors(point, {{3, 4}});
    const auto line = draw::line({10, 20}, {110, 20}, &group, &style);
    expectAnchors(line, {{10, 20}, {110, 20}});
    EXPECT_FALSE(line->path()->closed() || line->centerPointVisible());
    EXPECT_EQ(line->path()->style().stroke.width, 2.5);
    EXPECT_TRUE(group.firstChild()->sameAs(line.get())) << "on top";

    // The size is the length of a side: the corners lie 6 / sqrt(3) = 3.4641 from the centre, and
    // the base is half of that, 1.73205, below it.
    const auto triangle = draw::triangle({0, 0}, 6, &group);
    expectAnchors(triangle, {{0, -3.4641}, {-3, 1.73205}, {3, 1.73205}});
    EXPECT_TRUE(triangle->path()->closed() && triangle->centerPointVisible());
    // Left and right are swapped on purpose: the result is the same as for a box from 0 to 40.
    // Each corner gives way to two anchors 5 away from it.
    const auto chamfered = draw::chamferedRect(ArtboardRect::LeftTopRightBottom(40, 0, 0, 20), 5, &group);
    expectAnchors(chamfered, {{0, 15}, {0, 5}, {5, 0}, {35, 0}, {40, 5}, {40, 15}, {35, 20}, {5, 20}});

    // No corners still make a valid closed path, one without points.
    const auto nothing = draw::polygon({}, &group);
    EXPECT_TRUE(nothing->path()->closed());
    EXPECT_EQ(nothing->path()->segPointCount(), 0);
    const int before = pieces();
    // 32768 points are one more than a signed 16-bit count can hold. The result is art that is not
    // valid, and the document stays as it was.
    EXPECT_FALSE(draw::polygon(std::vector<ArtboardPoint>(32768), &group)->valid());
    EXPECT_EQ(pieces(), before);
}

IN_HOST(DrawTest, TurnsArcsCounterClockwise) {
    // The start point sets the radius, 10. The end point gives just a direction, which is why it
    // may lie 99 away.
    const auto arc = [](double from, double to) {
        const ArtboardPoint center(50, 50);
        return draw::arc(center, center.move(10, Angle(from, Angle::degrees)),
                         center.move(99, Angle(to, Angle::degrees)), nullptr);
    };
    // Turns the length into the degrees swept: length / radius is the angle in radians.
    const auto lengthOf = [](const draw::Drawn& arc) { return arc->path()->length() / 10 / std::numbers::pi * 180; };
    expectAnchors(arc(0, 180), {{60, 50}, {50, 40}, {40, 50}});
    // A rounding error in the angles must not add a sliver of a segment: the half circle keeps its
    // three anchors.
    expectAnchors(arc(1e-6, 180 + 1e-6), {{60, 50}, {50, 40}, {40, 50}});
    // Equal directions give an empty arc of two coinciding points, not a full circle.
    expectAnchors(arc(90, 90), {{50, 40}, {50, 40}});
    expectAnchors(arc(30, 60), {{58.6603, 45}, {55, 41.3397}});
    expectAnchors(arc(-90, 0), {{50, 60}, {60, 50}});
    // The sweep wraps round at 360: from 350 to 20 it is (20 - 350 + 360) % 360 = 30 degrees, and
    // from 270 to 269 it is 359.
    for (const auto& [from, to] : {std::pair{10, 5}, {350, 20}, {45, 225}, {0, 90}, {100, 170}, {270, 269}})
        EXPECT_NEAR(lengthOf(arc(from, to)), (to - from + 360) % 360, 0.06) << from << " to " << to;
    EXPECT_FALSE(arc(10, 5)->path()->closed());
    // The two points are computed at different distances, so their directions may differ by
    // rounding. That must not turn an empty arc into a full turn.
    for (int angle = 0; angle < 360; angle += 15) EXPECT_NEAR(lengthOf(arc(angle, angle)), 0, 1e-6) << angle;
}

IN_HOST(DrawTest, DrawsShapesOfTheHost) {
    const Art group(kGroupArt, kPlaceAboveAll, nullptr);
    // The flag tells whether the point is the centre or a corner. From a corner, negative sizes
    // reach left and up: 100 - 20 = 80 and 100 - 10 = 90.
    expectBounds(draw::ellipse({100, 100}, 20, 10, true, &group), ArtboardRect::XYWidthHeight(90, 95, 20, 10));
    expectBounds(draw::ellipse({100, 100}, 20, 10, false, &group), ArtboardRect::XYWidthHeight(100, 100, 20, 10));
    expectBounds(draw::ellipse({100, 100}, -20, -10, false, &group), ArtboardRect::XYWidthHeight(80, 90, 20, 10));
    const ArtboardRect box = ArtboardRect::XYWidthHeight(10, 20, 30, 40);
    expectBounds(draw::rect(box, &group), box);
    expectBounds(draw::roundedRect(box, 5, &group), box);
    EXPECT_EQ(draw::star({0, 0}, 5, 10, 4, &group)->path()->segPointCount(), 10);
    EXPECT_EQ(group.childCount(), 6);

    // Without a parent the shape lands directly in the layer, next to the group: two children.
    const auto loose = draw::rect(box, nullptr);
    EXPECT_TRUE(loose->centerPointVisible());
    EXPECT_TRUE(loose->parent()->isLayerGroup());
    EXPECT_EQ(loose->parent()->childCount(), 2) << "nothing else is left behind";
    // A star of one point is refused, and again nothing may remain in the layer.
    EXPECT_FALSE(draw::star({0, 0}, 1, 10, 4, nullptr)->valid());
    EXPECT_EQ(loose->parent()->childCount(), 2);
}

IN_HOST(DrawTest, WritesTextWithItsCornerAtThePoint) {
    // Justification normally shifts text sideways from its origin, yet the top left corner of the
    // bounds must stay at the given point in all three cases. "\r\n" counts as one break, so there
    // are three paragraphs.
    for (const auto justification : {ATE::leftJustified, ATE::rightJustified, ATE::centreJustified}) {
        const auto text =
            draw::text("12.5\r\nmm\nwide", {100, 200}, nullptr, 10, justification, ArtColor::blue(), nullptr);
        ASSERT_TRUE(text);
        EXPECT_TRUE(text->noStrokeBounds().topLeft().closeTo({100, 200}, 0.001)) << justification;
        const Ref<TextRange> range = text->text()->textRange();
        EXPECT_EQ(range->paragraphs().size(), 3);
        EXPECT_EQ(range->contents("|"), "12.5|mm|wide");

        const Ref<TextCharFeatures> look = range->localCharFeatures();
        double size = 0;
        EXPECT_TRUE(look->fontSize(size) && size == 10);
        ArtColor color;
        EXPECT_TRUE(look->fillColor(color) && color == ArtColor::blue());
        Ref<Font> font;
        EXPECT_TRUE(look->font(font) && font == Font::acquireDefault());
    }
    // An unknown font name must still give text. The size is held between 0.1 and 1296.
    const auto sizeOf = [](double wanted) {
        double size = 0;
        const auto text = draw::text("x", {}, "No Such Font", wanted, ATE::leftJustified, ArtColor::black(), nullptr);
        EXPECT_TRUE(text->text()->textRange()->localCharFeatures()->fontSize(size));
        return size;
    };
    EXPECT_FLOAT_EQ(sizeOf(0), 0.1);
    EXPECT_EQ(sizeOf(2000), 1296);
}

IN_HOST(DrawTest, LeavesNoHalfDrawnShape) {
    const int before = pieces();
    const AIPathStyle style;
    // The art must be reported as not valid when its style cannot be set, and the count at the end
    // shows that no unstyled ellipse stays behind.
    host.fail("AI Path Style Suite", "setStyle", {});
    EXPECT_FALSE(draw::ellipse({}, 20, 10, true, nullptr, &style)->valid());
    host.fail("AI Path Suite", "setClosed", {});
    EXPECT_FALSE(draw::triangle({}, 6, nullptr)->valid());
    EXPECT_EQ(pieces(), before);
}

IN_HOST(DrawTest, LeavesNoHalfWrittenText) {
    const int before = pieces();
    const auto text = [] { return draw::text("1", {}, nullptr, 10, ATE::leftJustified, ArtColor::black(), nullptr); };
    // Failing once keeps this failure out of the next part.
    host.fail("AIATE Paint Suite", "fromColour", {.times = 1});
    EXPECT_FALSE(text()->valid());
    EXPECT_EQ(pieces(), before);
    // This failure reaches the caller as an exception instead of as art that is not valid, but the
    // text must be removed all the same.
    host.fail("ATE TextRange Suite", "insertAfter", {});
    EXPECT_THROW(text(), ATE::Exception);
    EXPECT_EQ(pieces(), before);
}

}  // namespace kel::plugin
