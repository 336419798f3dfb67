/*
 * Sets, reads and clears character attributes on features taken from a new text, without applying
 * them to it. `newFeatures()` supplies an empty set, and the attribute macro expands the same
 * check for each entry. The other tests pin down how values change on the way through: numbers
 * lose precision, colours are converted and long dash lists are cut. They also fix what a failed
 * read does to the caller's variable.
 */
#include "tests/framework/text/TextTest.h"

#include <limits>

namespace kel::plugin {

struct TextCharFeaturesTest : TextTest {
    static Ref<TextCharFeatures> newFeatures() {
        const Ref<TextRange> range = newRange("x");
        range->clearLocalCharFeatures();
        return range->localCharFeatures();
    }
    static Ref<Font> anyFont() { return sample<Ref<Font>>(0); }
};

IN_HOST(TextCharFeaturesTest, SetsReadsAndClearsEveryAttributeAlone) {
    const Ref<TextCharFeatures> features = newFeatures();
    // Counts by reading every attribute, so a setter or clearer that reaches beyond its own one
    // shows up.
    const auto assigned = [&] {
        int count = 0;
#define COUNT(name, Name, Value) \
    if (Value value{}; features->name(value)) ++count;
        KEL_CHAR_ATTRIBUTES(COUNT)
        return count;
    };
    // The loop of checks below expects exactly one attribute, then none, and needs an empty start.
    ASSERT_EQ(assigned(), 0);
    int attributes = 0;
// The braces give each expansion its own `wanted` and `found`, whose types differ between
// attributes.
#define TRY(name, Name, Value)                                          \
    {                                                                   \
        ++attributes;                                                   \
        Value wanted{}, found{};                                        \
        give(wanted, 0);                                                \
        features->set##Name(wanted);                                    \
        EXPECT_TRUE(features->name(found) && found == wanted) << #name; \
        EXPECT_EQ(assigned(), 1) << #name;                              \
        features->clear##Name();                                        \
        EXPECT_EQ(assigned(), 0) << #name;                              \
    }
    KEL_CHAR_ATTRIBUTES(TRY)
    EXPECT_EQ(attributes, 47);
}

IN_HOST(TextCharFeaturesTest, KeepsSinglePrecision) {
    const Ref<TextCharFeatures> features = newFeatures();
    double size = 0;
    features->setFontSize(8.4);
    EXPECT_TRUE(features->fontSize(size));
    EXPECT_EQ(size, 8.399999618530273);
    features->setLeading(std::numeric_limits<double>::quiet_NaN());
    // NaN is stored as 0, and values beyond the range of a float end at its limit, as -1e300 does
    // next.
    EXPECT_TRUE(features->leading(size) && size == 0);
    features->setLeading(-1e300);
    EXPECT_TRUE(features->leading(size) && size == std::numeric_limits<float>::lowest());
}

IN_HOST(TextCharFeaturesTest, LeavesObjectsAloneThatAreNotAssigned) {
    const Ref<TextCharFeatures> features = newFeatures();
    double size = 99;
    EXPECT_FALSE(features->fontSize(size));
    EXPECT_NE(size, 99) << "plain values are overwritten";
    ArtColor color = ArtColor::red();
    std::vector<double> dashes{1};
    Ref<Font> font = anyFont();
    // Unlike plain numbers, colours, vectors and references keep what they held when the read
    // fails.
    EXPECT_FALSE(features->fillColor(color) || features->lineDashArray(dashes) || features->font(font));
    EXPECT_TRUE(color == ArtColor::red() && dashes.size() == 1 && font == anyFont());
}

IN_HOST(TextCharFeaturesTest, ConvertsColoursAndDashes) {
    const Ref<TextCharFeatures> features = newFeatures();
    std::vector<double> dashes{1};
    features->setLineDashArray({});
    EXPECT_TRUE(features->lineDashArray(dashes) && dashes.empty()) << "none is a value";
    features->setLineDashArray({1, 2, 3, 4, 5, 6, 7, 8});
    EXPECT_TRUE(features->lineDashArray(dashes));
    // Eight dashes were given, but only the first six are kept.
    EXPECT_THAT(dashes, testing::ElementsAre(1, 2, 3, 4, 5, 6));

    ArtColor color;
    features->setFillColor(ArtColor::FromLab(50, 20, 10));
    EXPECT_TRUE(features->fillColor(color));
    // The Lab colour is not kept as such; it comes back as CMYK.
    EXPECT_EQ(color.colorType(), ArtColor::kCMYK);

    host.fail("AIATE Paint Suite", "", {});
    features->setFillColor(ArtColor::red());
    features->setLineDashArray({9});
    EXPECT_FALSE(features->fillColor(color));
    // Ends the failure, so that the features can be read again.
    host.fail("AIATE Paint Suite", "", {.times = 0});
    EXPECT_TRUE(features->fillColor(color) && color.colorType() == ArtColor::kCMYK) << "nothing was set";
    // No font was assigned before, and setting null does not assign one.
    features->setFont(nullptr);
    Ref<Font> font;
    EXPECT_FALSE(features->font(font));
}

}  // namespace kel::plugin
