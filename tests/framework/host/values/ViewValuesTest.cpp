/*
 * Checks the values that pass between the framework and the host's dialogs, colours and texts.
 * Unlike artboard coordinates, view coordinates keep the sign of y in both directions. Colour
 * channels run from 0 to 1 here and up to 65535 in the host's RGB colour, and whatever lies
 * outside is limited on the way.
 */
#include "framework/host/values/Color.h"
#include "framework/host/values/Rect.h"
#include "framework/host/values/TextConversion.h"
#include "framework/host/values/TransformMatrix.h"

#include <gtest/gtest.h>

namespace kel::plugin {
namespace {

TEST(ViewValues, RoundEachEdgeToWholePixels) {
    // Halves are rounded away from zero, on both sides of it.
    const AIPoint point = Point(2.5, -2.5).toAIPoint();
    EXPECT_EQ(point.h, 3);
    EXPECT_EQ(point.v, -3);
    // Edges are rounded, not the size: left 0.5 becomes 1 and right 10.5 becomes 11, while top 0.4
    // and bottom 10.4 become 0 and 10.
    const AIRect rect = Rect(0.5, 0.4, 10, 10).toAIRect();
    EXPECT_EQ(rect.left, 1);
    EXPECT_EQ(rect.top, 0);
    EXPECT_EQ(rect.right, 11);
    EXPECT_EQ(rect.bottom, 10);
}

TEST(ViewValues, KeepTheirSignBetweenSystems) {
    const Rect dialog(ADMRect{10, 20, 30, 60});
    EXPECT_EQ(dialog.origin.y, 20);
    EXPECT_EQ(dialog.size.width, 20);
    EXPECT_EQ(dialog.size.height, 40);
    const CGRect cocoa = dialog.toNSRect();
    EXPECT_EQ(cocoa.origin.y, 20);
    EXPECT_EQ(cocoa.size.height, 40);
    const AIRealMatrix matrix = TransformMatrix(AIRealMatrix{1, 0, 0, 1, 5, 7}).toAIRealMatrix();
    EXPECT_EQ(matrix.tx, 5);
    EXPECT_EQ(matrix.ty, 7);
}

void expectColor(const Color& color, double r, double g, double b, double a) {
    EXPECT_DOUBLE_EQ(color.r, r);
    EXPECT_DOUBLE_EQ(color.g, g);
    EXPECT_DOUBLE_EQ(color.b, b);
    EXPECT_DOUBLE_EQ(color.a, a);
}

TEST(Color, TravelsToTheHostAndBack) {
    expectColor(AIRGBColor{65535, 0, 32768}, 1, 0, 32768 / 65535.0, 1);
    const struct {
        double channel;
        int host;
    } cases[] = {{0, 0}, {0.5, 32768}, {1, 65535}, {1.00001, 65535}, {7, 65535}, {-0.1, 0}};
    for (const auto& [channel, host] : cases) {
        EXPECT_EQ(Color(0, channel, 0, 1).toAIRGBColor().green, host) << channel;
    }
    const AIUIThemeColor theme = Color(0.1, 0.2, 0.3, 0.4).toAIUIThemeColor();
    EXPECT_EQ(theme.alpha, 0.4);
    expectColor(theme, 0.1, 0.2, 0.3, 0.4);
}

TEST(Color, GrowsLighterAndDarker) {
    Color color(0.95, 0.5, 0, 0.3);
    // Channels are multiplied by 1 + 0.1, so 0 stays 0 and 0.95 stops at 1. Alpha is left alone.
    color.lighten(0.1);
    expectColor(color, 1, 0.55, 0, 0.3);
    color = {0.8, 0.4, 0.2, 1};
    color.darken(0.5);
    expectColor(color, 0.4, 0.2, 0.1, 1);
    // The factor 1 - 2 is negative, and the channels stop at 0.
    color.darken(2);
    expectColor(color, 0, 0, 0, 1);
}

TEST(TextConversion, KeepsTextUnchanged) {
    for (const std::string text : {"", "12' 6 1/2\"", "Größe Ø 12 µm", "寸法 𝛼"}) {
        EXPECT_EQ(uStringToStdString(stdStringToUString(text)), text);
    }
    // The letter lies beyond the first 65536 code points and takes two UTF-16 units.
    EXPECT_EQ(stdStringToUString("𝛼").length(), 2u) << "lengths are those of the host";
}

}  // namespace
}  // namespace kel::plugin
