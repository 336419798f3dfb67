/*
 * Checks how a Scale is made from typed text, from the built-in list and from stored JSON, and how
 * it is written out again. Typed text that makes no sense yields no scale, while stored data that
 * makes no sense yields a scale of 1.
 */
#include "foundation/json/JsonReader.h"
#include "product/units/Scale.h"
#include "tests/product/ProductTest.h"
#include "tests/support/Records.h"

namespace kel::dv {

struct ScaleTest : ProductTest {};

IN_HOST(ScaleTest, ReadsWhatIsTyped) {
    const struct {
        const char *text, *description;
        // Drawn length over real length, both in points at 72 to the inch: 1/4 inch is 18 and one
        // foot 864, and 5'6" is 66 * 72 = 4752.
        double factor;
    } cases[] = {
        {"1:50", "1:50", 0.02},
        {" 1 : 2.5 ", "1:2.5", 0.4},
        {"1/2:10", "1/2:10", 0.05},
        {"1/4 in = 1 ft", "1/4\" = 1'", 18.0 / 864},
        {"1 cm = 2 m", "1 cm = 2 m", 0.005},
        {"1 inch = 5'6\"", "1\" = 5' 6\"", 72.0 / 4752},
        {"1e-9:1,000,000", "0:1,000,000", 1e-15},
    };
    for (const auto& [text, description, factor] : cases) {
        const auto scale = Scale::FromString(text, false);
        ASSERT_TRUE(scale) << text;
        EXPECT_EQ(scale->description(), description);
        // Compared as a ratio, because a plain difference would accept almost anything for a
        // factor as small as 1e-15.
        EXPECT_NEAR(scale->scaler() / factor, 1, 1e-12) << text;
    }
    // Missing sides, a zero on either side, too many separators and numbers that are not finite.
    for (const char* text : {"", "1", ":", "1:", "1:x", "1:0", "0:1", "0/1:5", "1:2:3", "1=2=3", "1:1e999", "inf:1"}) {
        EXPECT_FALSE(Scale::FromString(text, false)) << text;
    }
    // One equals sign counts when there are two colons, but its sides must be lengths.
    EXPECT_FALSE(Scale::FromString(":1=2:", false));
}

IN_HOST(ScaleTest, OffersBuiltInScales) {
    const auto scales = Scale::builtinScales(true);
    std::string all;
    for (const auto& scale : scales) all += scale->description() + ", ";
    EXPECT_EQ(
        all,
        "1/16\" = 1', 3/32\" = 1', 1/8\" = 1', 3/16\" = 1', 1/4\" = 1', 3/8\" = 1', 1/2\" = 1', 3/4\" = 1', 1\" = 1', "
        "1 1/2\" = 1', 3\" = 1', 1\" = 1\", 1:100, 1:50, 1:25, 1:20, 1:10, 1:5, 1:4, 1:3, 1:2, 1:1, 2:1, 3:1, 4:1, "
        "5:1, 10:1, 100:1, ");
    EXPECT_EQ(Scale::entryKeyFromEnum(Scale::BuiltinScaleType::fullSize), "IDE6MQ==");
    // The list above has 28 scales, numbered 0 to 27, so 28 is just past the end and -1 just
    // before the start.
    EXPECT_EQ(Scale::entryKeyFromEnum(Scale::BuiltinScaleType{28}), "");
    EXPECT_FALSE(Scale::FromEnum(Scale::BuiltinScaleType{-1}, true));
}

IN_HOST(ScaleTest, SurvivesWhatIsStored) {
    const auto stored = [](const char* text) { return Scale(json::parse(text), false); };
    EXPECT_EQ(stored("{}").description(), "1.0:1.0");
    // A zero or unreadable side, or no object at all, gives 1 instead of a scale of zero or a
    // division by zero.
    for (const char* useless : {R"({"ToVal": 0})", R"({"FromVal": 0})", R"({"FromVal": "x"})", "[]"}) {
        EXPECT_EQ(stored(useless).scaler(), 1) << useless;
    }
    EXPECT_EQ(stored(R"({"ToVal": -4})").scaler(), 1);
    // The unusable units are ignored and the value still counts: 1 / 4 = 0.25, with the missing
    // first value taken as 1.
    EXPECT_EQ(stored(R"({"ToVal": 4, "ToUnits": 5})").scaler(), 0.25);

    const auto scale = Scale::FromEnum(Scale::BuiltinScaleType::quarterInchToFoot, true);
    scale->setName("Plan");
    EXPECT_EQ(listed(*scale->dataNode(), true),
              "Name Plan, Relationship 2, ToUnits {}, ToVal 1, FromUnits {}, FromVal 0.25, __vn 0, __vs 8.0.0");
    const Scale again(json::parse(scale->serialize()), true);
    EXPECT_TRUE(plugin::sameMembers(*scale, again));
    EXPECT_EQ(again.nameAndDescription(), "Plan (1/4\" = 1')");
}

}  // namespace kel::dv
