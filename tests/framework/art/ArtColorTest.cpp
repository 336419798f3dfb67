/*
 * Checks how colours, patterns and gradients pass between the plugin's types and the host's. Most
 * tests run inside the host fixture, because conversions and paint objects go through the host;
 * comparing plain colours needs none of it. Scales and signs change on the way: ink against light,
 * percent against fractions, and a vertical axis that is turned round. A named colour stays out of
 * the document until it is converted for painting.
 */
#include "framework/art/Art.h"
#include "framework/art/paint/ArtColor.h"
#include "framework/art/paint/Gradient.h"
#include "framework/art/paint/Pattern.h"
#include "framework/persistence/values/PersistentArtColor.h"
#include "platform/host/document/Resources.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

struct ArtColors : HostTest {
    static void expectChannels(const AIFourColorStyle& c, double cyan, double magenta, double yellow, double black) {
        EXPECT_NEAR(c.c, cyan, 0.001);
        EXPECT_NEAR(c.m, magenta, 0.001);
        EXPECT_NEAR(c.y, yellow, 0.001);
        EXPECT_NEAR(c.k, black, 0.001);
    }
};

IN_HOST(ArtColors, ConvertBetweenModels) {
    // Gray is ink here, light in the host's conversion.
    EXPECT_NEAR(ArtColor::white().toAIThreeColor().g, 1, 0.001);
    // Light gray carries 0.25 of ink, so its red is 1 - 0.25 = 0.75, while the four-colour form
    // keeps the 0.25 in black alone.
    EXPECT_NEAR(ArtColor::lightGray().toAIThreeColor().r, 0.75, 0.001);
    expectChannels(ArtColor::lightGray().toAIFourColor(), 0, 0, 0, 0.25);
    EXPECT_NEAR(ArtColor(0, 0, 0, 1).toAIGrayColor(), 1, 0.001);
    EXPECT_NEAR(ArtColor::FromRGB(1, 1, 1).toAIGrayColor(), 0, 0.001);
    expectChannels(ArtColor::red().toAIFourColor(), 0, 1, 1, 0);

    // A Lab colour keeps its own type, but what goes to the host is a four-colour value.
    const ArtColor lab = ArtColor::FromLab(50, 0, 0);
    EXPECT_EQ(lab.colorType(), ArtColor::kLab);
    EXPECT_EQ(lab.toAIColor().kind, kFourColor);
    EXPECT_TRUE(lab.asLab() == lab);

    // No colour at all converts to full black in each model: gray ink 1, red light 0, black ink 1.
    const ArtColor none = ArtColor::none();
    EXPECT_NEAR(none.toAIGrayColor(), 1, 0.001);
    EXPECT_NEAR(none.toAIThreeColor().r, 0, 0.001);
    expectChannels(none.toAIFourColor(), 0, 0, 0, 1);
}

TEST(ArtColor, ComparesWithinItsKind) {
    // A difference of 1e-7 is within the tolerance. Black as gray and black as four inks are
    // different kinds and so unequal, and "none" does not even equal another "none".
    EXPECT_TRUE(ArtColor::black() == ArtColor(1 - 1e-7));
    EXPECT_FALSE(ArtColor::black() == ArtColor(0, 0, 0, 1));
    EXPECT_TRUE(ArtColor::none() != ArtColor::none());
}

IN_HOST(ArtColors, ComeIntoTheDocumentWhenSomethingIsPainted) {
    const auto customColours = [&] { return host.document()->resources().colours().size(); };
    ArtColor varnish(0.1, 0.2, 0.3, 0.4);
    // None of these names is taken, so the colour stays an unnamed mix of four inks.
    for (const char* name : {"", "Black", "All"}) varnish.makeNamed(name, 1, 1);
    EXPECT_FALSE(varnish.isNamed());
    varnish.makeNamed("Varnish", 0.5, 1);
    EXPECT_EQ(varnish.colorType(), ArtColor::kCustomCMYK);

    // Storing and reading leave the document as it is.
    const PersistentArtColor stored(varnish, "color");
    // Goes by way of the stored dictionary data alone, so the name, the tint and the inks must all
    // be in there.
    const ArtColor read = PersistentArtColor(stored.dataNode()).artColor();
    EXPECT_TRUE(read == varnish);
    EXPECT_EQ(customColours(), 0u);

    // This conversion is what adds the custom colour. The conversions further down find it again
    // and share one handle, which is why the count ends at 1 and not at 3.
    const ArtColor painted = read.toAIColor();
    EXPECT_EQ(painted.name(), "Varnish");
    EXPECT_EQ(painted.tint(), 0.5);
    EXPECT_TRUE(painted == varnish);
    EXPECT_EQ(varnish.toAIColor().c.c.color, painted.toAIColor().c.c.color);
    EXPECT_EQ(customColours(), 1u);
}

IN_HOST(ArtColors, TellTheirPatternAndGradient) {
    AIColor color;
    const Pattern pattern;
    color.kind = kPatternColor;
    color.c.p.pattern = pattern.patternHandle();
    // The host counts the scale in percent, the wrapper in fractions: 50 becomes 0.5.
    color.c.p.scaleX = 50;
    color.c.p.rotate = 90;
    EXPECT_EQ(ArtColor(color).pattern().scale.width, 0.5);
    EXPECT_EQ(ArtColor(color).pattern().pattern->patternType(), Pattern::fillPattern);
    EXPECT_NEAR(ArtColor(color).pattern().rotation.asDegrees(), 90, 1e-9);
    EXPECT_FALSE(ArtColor(color).gradient().gradient);

    const Gradient gradient;
    color.kind = kGradientColor;
    color.c.b.gradient = gradient.gradientHandle();
    // The vertical coordinate changes its sign, since artboard points count downwards: (1, 2)
    // becomes (1, -2).
    color.c.b.gradientOrigin = {1, 2};
    EXPECT_EQ(ArtColor(color).gradient().origin, ArtboardPoint(1, -2));
    EXPECT_TRUE(ArtColor(color).gradient().gradient->valid());
    EXPECT_TRUE(ArtColor(color) == ArtColor(color));
}

IN_HOST(ArtColors, AHostThatDoesNotTellDeletesNoPatternOrGradient) {
    Pattern pattern;
    Gradient gradient;
    // The failure lasts for one call and is used up by valid() below. An unanswered question
    // counts as valid, so that the later dispose() still reaches the real object.
    host.fail("AI Pattern Suite", "valid", {.times = 1});
    host.fail("AI Gradient Suite", "valid", {.times = 1});
    EXPECT_TRUE(pattern.valid() && gradient.valid());
    EXPECT_TRUE(pattern.dispose() && gradient.dispose());
    EXPECT_FALSE(pattern.valid() || gradient.valid());
}

IN_HOST(ArtColors, GradientsCountInFractions) {
    Gradient gradient;
    Gradient::Stop stop;
    // With two stops the readable indices are 0 and 1. Each call with an index outside the range
    // returns false.
    ASSERT_EQ(gradient.stopCount(), 2);
    EXPECT_FALSE(gradient.stopAtIndex(-1, stop) || gradient.stopAtIndex(2, stop) ||
                 gradient.insertStopAtIndex(3, stop));
    // The new stop lands half-way between its neighbours at 0 and 1 and is written back into the
    // argument.
    EXPECT_TRUE(gradient.insertStopAtIndex(1, stop));
    EXPECT_NEAR(stop.position, 0.5, 1e-9);
    // The values 1.5 and 2 are cut to 1, so the sum below is 1 + 0.25 + 1 = 2.25.
    EXPECT_TRUE(gradient.setStopAtIndex(1, Gradient::Stop(1.5, 0.25, ArtColor::red(), 2)));
    EXPECT_TRUE(gradient.stopAtIndex(1, stop));
    EXPECT_EQ(stop.midpoint + stop.position + stop.opacity, 2.25);
    EXPECT_TRUE(stop.color == ArtColor::red());

    ArtColor color;
    EXPECT_TRUE(gradient.colorAtPosition(0.25, color));
    EXPECT_NEAR(color.toAIThreeColor().r, 1, 0.001);
    EXPECT_TRUE(gradient.removeStopAtIndex(1, stop));

    gradient.setGradientType(Gradient::radial);
    // 15 is no known type, so the call changes nothing and the gradient stays radial.
    gradient.setGradientType(static_cast<Gradient::Type>(15));
    EXPECT_EQ(gradient.gradientType(), Gradient::radial);
    EXPECT_TRUE(gradient.dispose());
    EXPECT_FALSE(gradient.dispose() || gradient.valid());
    EXPECT_EQ(gradient.stopCount(), 0);
}

}  // namespace kel::plugin
