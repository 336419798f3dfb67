/*
 * Checks the record that tells which outline segments of a wall are end caps and which are faces,
 * first as plain data, then as text stored in the dictionary of the art. A pair of anchor numbers
 * stands for a segment, and a record fits an outline only if it names each segment once. The host
 * tests follow the record through drawing, duplicating, extending and wrapping.
 */
#include "foundation/json/JsonReader.h"
#include "product/tools/walls/WallArt.h"
#include "tests/framework/art/Paths.h"
#include "tests/product/ProductTest.h"

namespace kel::dv {

namespace {

using plugin::test::drawLines;
using plugin::test::expectAnchors;
using Pairs = WallSegments::Pairs;

struct WallArtTest : ProductTest {};

constexpr char key[] = "XRYQIJnyyQngn";

}  // namespace

TEST(WallSegments, PairsAreSortedShiftedAndFound) {
    WallSegments record;
    WallSegments::addPairs(4, 3, record.endCapArray());
    record.addWallFaceArray({{2, 3}, {2, 0}});
    record.addWallFaceArray({{4, 5}, {7, 6}});
    // Numbers from 4 on rise by 2 and 3 stays. The cap 3, 4 becomes 3, 6 and the face 6, 7 becomes
    // 8, 9, which is then deleted although asked for as 9, 8.
    record.incrementWallPairs(9, 4, 2);
    EXPECT_EQ(record.endCapArray(), (Pairs{{3, 6}}));
    record.deleteWallPair(9, 8);
    EXPECT_EQ(record.wallGroupArray(), (std::vector<Pairs>{{{2, 3}, {0, 2}}, {{6, 7}}}));

    std::vector<int> anchors;
    // Gives the anchors of the whole run that has this face, each once.
    record.getWallFaceArrayPts(3, 2, anchors);
    EXPECT_THAT(anchors, testing::ElementsAre(0, 2, 3));
    unsigned group = 0;
    // An end cap belongs to no run, so the search ends at 2, one past the last run.
    EXPECT_FALSE(record.targetWallGroupNum(3, 6, group));
    EXPECT_EQ(group, 2u);
}

TEST(WallData, OnlyARecordThatNamesEachSegmentOnceFits) {
    const auto fits = [](const std::string& endCaps, const std::string& groups) {
        return WallData(json::parseObject("{\"RaqPncf\":" + endCaps + ",\"Tebhcf\":" + groups + "}")).describes(4);
    };
    // Entries that are not pairs of numbers are passed over, and the rest still covers all four
    // segments.
    EXPECT_TRUE(fits("[[3,0],\"odd\",[1,2],[7]]", "[[[0,1],[2,3]],5]"));
    // In turn a segment is missing, named twice, beyond the last anchor, not between neighbours,
    // negative, or too large: 4294967298 would turn into 2 if cut to 32 bits.
    for (const char* endCaps : {"[[0,3]]", "[[0,3],[1,2],[1,2]]", "[[0,3],[3,4]]", "[[0,2],[1,2]]", "[[-1,0],[1,2]]",
                                "[[0,3],[1,4294967298]]", "7"})
        EXPECT_FALSE(fits(endCaps, "[[[0,1],[2,3]]]")) << endCaps;
    EXPECT_FALSE(fits("[[0,3],[1,2]]", "[[[0,1],[2,3]],[]]"));
}

IN_HOST(WallArtTest, ANewWallStoresItsRecordAndCopiesKeepIt) {
    const auto wall = draw::newWall({0, 0}, {100, 0}, nullptr, 10);
    expectAnchors(*wall, {{0, -5}, {100, -5}, {100, 5}, {0, 5}});
    const auto pair = [](int a, int b) {
        return "[" + std::to_string(a) + ".000000000000000," + std::to_string(b) + ".000000000000000]";
    };
    EXPECT_EQ(wall->dictionary()->getStringEntry(key),
              "{\"Glcr\":1.000000000000000,\"RaqPncf\":[" + pair(0, 3) + "," + pair(1, 2) + "],\"Tebhcf\":[[" +
                  pair(0, 1) + "," + pair(2, 3) + "]],\"__vn\":0.000000000000000,\"__vs\":\"8.0.0\"}");

    WallArt copy(wall->duplicate(kPlaceAboveAll, nullptr).get());
    EXPECT_TRUE(copy.isEndCap(3));
    EXPECT_FALSE(copy.isEndCap(0));
    // Only the part of the drag along the wall counts, so 30 is added and the 20 sideways is
    // dropped.
    draw::extendWall(&copy, 1, {100, 0}, {130, 20}, false, 1);
    expectAnchors(copy, {{0, -5}, {130, -5}, {130, 5}, {0, 5}});
}

IN_HOST(WallArtTest, WrappingMarksPlainArtButSparesAnUnreadableRecord) {
    plugin::Art path = drawLines({{0, 0}, {10, 0}});
    // Asking leaves the dictionary untouched, whereas constructing a WallArt writes a record.
    EXPECT_FALSE(WallArt::ifWall(path));
    EXPECT_FALSE(path.dictionary()->hasKey(key));
    EXPECT_FALSE(WallArt(&path).isHouse());
    EXPECT_TRUE(path.dictionary()->hasKey(key));

    path.dictionary()->setStringEntry(key, "{\"Glcr\":1,");
    EXPECT_FALSE(WallArt(&path).isHouse());
    EXPECT_EQ(path.dictionary()->getStringEntry(key), "{\"Glcr\":1,");
}

}  // namespace kel::dv
