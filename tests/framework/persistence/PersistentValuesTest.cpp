/*
 * Checks the typed values that the framework keeps in a JSON tree. A value is a view of a node:
 * making one over an incomplete object fills in what is missing, and setting it writes to the
 * node. Asking a dictionary for a member of another kind gives a value that stays apart from the
 * tree until it is written. The tests build a tree from text, work on it through these views and
 * compare the text that results.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "framework/persistence/PersistentArray.h"
#include "framework/persistence/PersistentDictionary.h"
#include "framework/persistence/PersistentVersionedData.h"

#include <cmath>
#include <limits>

#include <gtest/gtest.h>

namespace kel::plugin {

using Type = PersistentData::Type;

/// An object or array that was stored as that text, numbers without decimals.
Ref<json::Node> stored(const std::string& text) {
    Ref<json::Node> node = json::parse(text);
    EXPECT_TRUE(node) << text;
    return node;
}

/// What is stored now, with numbers as short as they go.
std::string text(const PersistentData& value) {
    // Members come out in the order of their names, however they were stored, and the expected
    // texts rely on it.
    std::string text = json::serialize(value.dataNode().get());
    // Whole numbers are written with fifteen zeros after the point. Removing those 16 characters
    // turns 1.000000000000000 into 1 and leaves other fractions alone.
    for (std::size_t at; (at = text.find(".000000000000000")) != std::string::npos;) text.erase(at, 16);
    return text;
}

TEST(PersistentValues, AreTypedByTheirShape) {
    const struct {
        const char* value;
        Type type;
    } cases[] = {
        {"true", Type::boolean},
        {"1", Type::number},
        {R"("a")", Type::string},
        {"[1]", Type::array},
        {"{}", Type::dictionary},
        {R"({"__abx":1,"__aby":2})", Type::artboardPoint},
        {R"({"__aborigin":{"__abx":1,"__aby":2},"__absize":{"__h":1,"__w":1}})", Type::artboardRect},
        {R"({"__r":1,"__g":1,"__b":1,"__o":1})", Type::color},
        {R"({"__face":"Sans","__size":9})", Type::font},
        {R"({"__a":1,"__b":0,"__c":0,"__d":1,"__tx":0,"__ty":0})", Type::matrix},
        {R"({"__origin":{"__x":1,"__y":2},"__size":{"__h":1,"__w":1}})", Type::rect},
        {R"({"__w":1,"__h":2})", Type::size},
        // A point is tested before a size, the kinds of the members do not count, and neither do other members.
        {R"({"__x":1,"__y":2,"__w":1,"__h":2})", Type::point},
        {R"({"__x":"a","__y":null,"Zoom":1,"zoom":2})", Type::point},
        {R"({"__x":1})", Type::dictionary},
        {R"({"__vn":0,"__vs":""})", Type::dictionary},
    };
    for (const auto& [value, type] : cases) {
        // Each value is wrapped as a member, since a bare true or number is no object to start
        // from.
        const PersistentDictionary object(stored(std::string("{\"v\":") + value + "}"));
        const auto found = object.member("v");
        ASSERT_TRUE(found) << value;
        EXPECT_EQ(found->dataType(), type) << value;
        EXPECT_EQ(found->key(), "v");
    }
    // A stored null counts as no member.
    EXPECT_FALSE(PersistentDictionary(stored(R"({"v":null})")).member("v"));
}

TEST(PersistentValues, AddWhatAStoredObjectLacks) {
    const PersistentPoint point(stored(R"({"__x":2})"));
    EXPECT_EQ(point.point().x, 2);
    // Creating the view has already added the y to the stored object, even though the view is
    // const.
    EXPECT_EQ(text(point), R"({"__x":2,"__y":0})");

    const PersistentColor color(stored("{}"));
    // Opacity starts at 1 and the other channels at 0, so an empty object is an opaque black.
    EXPECT_EQ(color.color().a, 1);
    EXPECT_EQ(text(color), R"({"__b":0,"__g":0,"__o":1,"__r":0})");

    const PersistentArtboardRect rect(stored("{}"));
    EXPECT_EQ(text(rect), R"({"__aborigin":{"__abx":0,"__aby":0},"__absize":{"__h":0,"__w":0}})");
}

TEST(PersistentValues, ComeBackAsTheyWereSet) {
    PersistentDictionary object(nullptr, "");
    // Created with an empty rectangle and then set, whereas the others store the value they are
    // created with.
    object.getOrCreateArtboardRectMember("box", {})->setArtboardRect(ArtboardRect::XYWidthHeight(1, 2, 3, 4));
    object.getOrCreateMatrixMember("matrix", TransformMatrix(1, 2, 3, 4, 5, 6));
    object.getOrCreateRectMember("rect", Rect(5, 6, 7, 8));
    object.getOrCreateColorMember("color", Color(0.1, 0.2, 0.3, 0.4));
    object.getOrCreateStringMember("text", "a\"b");

    const PersistentDictionary again(stored(json::serialize(object.dataNode().get())));
    // The rectangle is kept as origin and size, so the bottom edge is 2 + 4 = 6; the right edge
    // below is 5 + 7 = 12 likewise.
    EXPECT_EQ(again.getArtboardRectMember("box")->artboardRect().bottom(), 6);
    EXPECT_EQ(again.getMatrixMember("matrix")->matrix(), TransformMatrix(1, 2, 3, 4, 5, 6));
    EXPECT_EQ(again.getRectMember("rect")->rect().right(), 12);
    EXPECT_EQ(again.getColorMember("color")->color().a, 0.4);
    EXPECT_EQ(again.getStringMember("text")->stringValue(), "a\"b");
    // A member of another kind is not returned, nor converted.
    EXPECT_FALSE(again.getStringMember("rect"));
}

TEST(PersistentValues, KeepNumbersInRange) {
    constexpr double largest = std::numeric_limits<float>::max(), infinity = std::numeric_limits<double>::infinity();
    PersistentNumber number(0.0, "n");
    for (const auto& [value, expected] :
         {std::pair(std::nan(""), 0.0), {infinity, largest}, {1e300, largest}, {-infinity, -largest}}) {
        // NaN is accepted and becomes 0, and infinity becomes the largest float. Setter and
        // constructor must agree on it.
        EXPECT_TRUE(number.setDoubleValue(value));
        EXPECT_EQ(number.doubleValue(), expected);
        EXPECT_EQ(PersistentNumber(value, "n").doubleValue(), expected);
    }
    // Halves are rounded away from zero.
    EXPECT_EQ(PersistentNumber(2.5, "").intValue(), 3);
    EXPECT_EQ(PersistentNumber(-2.5, "").intValue(), -3);
}

TEST(PersistentValues, ReplaceAMemberOfAnotherKindWhenTheyAreWritten) {
    PersistentDictionary object(stored(R"({"k":5,"none":null})"));
    // The 5 is no string, so a separate value with the default comes back. The stored 5 stays
    // until something is written, so merely looking loses no data.
    const auto string = object.getOrCreateStringMember("k", "d");
    EXPECT_EQ(string->stringValue(), "d");
    EXPECT_EQ(text(object), R"({"k":5,"none":null})");
    EXPECT_TRUE(string->setStringValue("new"));
    EXPECT_EQ(text(object), R"({"k":"new","none":null})");

    // A write far below the value puts it in its place as well.
    const auto inner = object.getOrCreateDictMember("none", nullptr);
    // Neither the dictionary nor the point is in the tree yet. Writing the point has to put both
    // in place, the outer one in place of the null.
    const auto point = inner->getOrCreatePointMember("p", Point(1, 2));
    EXPECT_EQ(text(object), R"({"k":"new","none":null})");
    EXPECT_TRUE(point->setPoint(Point(3, 4)));
    EXPECT_EQ(text(object), R"({"k":"new","none":{"p":{"__x":3,"__y":4}}})");
}

TEST(PersistentValues, ReplaceWrongMembersOfTheirShape) {
    PersistentSize size(stored(R"({"__w":"wide","__h":2})"));
    // A width that is no number reads as 0 but stays as it is stored; only setting the size
    // replaces it.
    EXPECT_EQ(size.size().width, 0);
    EXPECT_EQ(text(size), R"({"__h":2,"__w":"wide"})");
    EXPECT_TRUE(size.setSize(Size(7, 8)));
    EXPECT_EQ(text(size), R"({"__h":8,"__w":7})");

    PersistentRect rect(stored(R"({"__origin":1,"__size":{"__h":1,"__w":1}})"));
    // The origin is a number instead of an object, so a whole point has to take its place.
    EXPECT_TRUE(rect.setRect(Rect(1, 2, 3, 4)));
    EXPECT_EQ(text(rect), R"({"__origin":{"__x":1,"__y":2},"__size":{"__h":4,"__w":3}})");
}

TEST(PersistentArray, InsertsInPlace) {
    const PersistentString x("X", "");
    // An index equal to the count appends, as the last case shows.
    for (const auto& [index, expected] :
         {std::pair(0u, R"(["X","A","B"])"), {1u, R"(["A","X","B"])"}, {2u, R"(["A","B","X"])"}}) {
        PersistentArray array(stored(R"(["A","B"])"));
        EXPECT_TRUE(array.insertElement(index, &x));
        EXPECT_EQ(text(array), expected);
    }
    PersistentArray array(stored(R"(["A"])"));
    // Index 2 would leave a gap after the single element.
    EXPECT_FALSE(array.insertElement(2, &x));
    EXPECT_FALSE(array.insertElement(0, nullptr));
    // An array inside itself would make a tree without end.
    EXPECT_FALSE(array.insertElement(0, &array));
    EXPECT_EQ(text(array), R"(["A"])");
}

TEST(PersistentArray, CreatesBeforeAnElementOfAnotherKind) {
    PersistentArray array(stored(R"(["a"])"));
    // The text at 0 is not replaced: 7 is inserted before it. The next call finds that number and
    // ignores its own default.
    EXPECT_EQ(array.getOrCreateIntElement(0, 7)->intValue(), 7);
    EXPECT_EQ(array.getOrCreateIntElement(0, 8)->intValue(), 7);
    // Index 5 lies beyond the end, so the value is handed out but not stored.
    EXPECT_TRUE(array.getOrCreateBoolElement(5, true)->boolValue());
    EXPECT_EQ(text(array), R"([7,"a"])");
}

TEST(PersistentArray, GivesUpItsElements) {
    PersistentArray array(stored(R"([1,null,"c"])"));
    EXPECT_EQ(array.popElement()->dataType(), Type::string);
    // The null is taken off the array although no value stands for it, which brings the count down
    // to 1.
    EXPECT_FALSE(array.popElement());
    EXPECT_EQ(array.count(), 1u);
    EXPECT_FALSE(array.removeElement(1));
    array.clear();
    EXPECT_EQ(array.count(), 0u);
    EXPECT_FALSE(array.popElement());
}

TEST(PersistentDictionary, NeverReplacesAMember) {
    PersistentNumber first(1LL, "a"), second(2LL, "a");
    PersistentItems items{&first, &second};
    // Both items have the key a, and the first one wins.
    PersistentDictionary object(&items, "object");
    EXPECT_EQ(text(object), R"({"a":1})");
    EXPECT_FALSE(object.addMember(&second));
    EXPECT_FALSE(object.removeMember("b"));
    // The removed value shares the node of the first number, so the member was stored without
    // being copied.
    EXPECT_EQ(object.removeMember("a")->dataNode(), first.dataNode());
    EXPECT_FALSE(object.member("a"));
    EXPECT_TRUE(object.addMember(&second));
}

TEST(PersistentVersionedData, KeepsItsVersions) {
    PersistentVersionedData fresh(stored("{}"));
    // Missing versions are filled in as 0 and an empty text.
    EXPECT_EQ(text(fresh), R"({"__vn":0,"__vs":""})");
    EXPECT_TRUE(fresh.setVersionNumber(3) && fresh.setVersionString("8.0.0"));
    EXPECT_EQ(text(fresh), R"({"__vn":3,"__vs":"8.0.0"})");

    // Of the wrong kinds they are readable, but not to be set.
    PersistentVersionedData odd(stored(R"({"__vn":"x","__vs":7})"));
    // Valid means only that both members are there; their kinds do not count.
    EXPECT_TRUE(PersistentVersionedData::validVersionedDataNode(odd.dataNode().get()));
    EXPECT_EQ(odd.versionNumber(), 0);
    EXPECT_EQ(odd.versionString(), "7");
    // Unlike a size, versions of the wrong kind are not replaced when set; the call reports false.
    EXPECT_FALSE(odd.setVersionNumber(1) || odd.setVersionString("1"));
    EXPECT_EQ(PersistentVersionedData(stored(R"({"__vn":999.5})")).versionNumber(), 1000);
    // Tested on the node itself, as a view made over it would have added the missing text.
    EXPECT_FALSE(PersistentVersionedData::validVersionedDataNode(stored(R"({"__vn":1})").get()));
}

TEST(PersistentArtColor, StoresEveryKind) {
    ArtColor spot(0.1, 0.2, 0.3, 0.4);
    spot.makeNamed("Varnish", 0.5, 1);
    // A gradient is a kind that cannot be kept, see the end of the test.
    AIColor gradient;
    gradient.kind = kGradientColor;
    const struct {
        ArtColor color;
        int kind;
    } cases[] = {{ArtColor::gray(), 0},
                 {ArtColor::cyan(), 1},
                 {ArtColor::orange(), 5},
                 {ArtColor::FromLab(50, 6, 7), 64217},
                 {spot, 3}};
    for (const auto& [color, kind] : cases) {
        // Over another colour, of which nothing may stay.
        PersistentArtColor value(ArtColor::FromLab(1, 2, 3), "color");
        EXPECT_TRUE(value.setArtColor(color));
        // The kind is stored as a number under __type and decides how the rest is read.
        EXPECT_EQ(value.dataNode()->member("__type")->intValue(), kind);
        // Compared once through a new view of the node and once through the one that wrote it, so
        // neither may rely on values kept outside the node.
        EXPECT_TRUE(PersistentArtColor(value.dataNode()).artColor() == color) << kind;
        EXPECT_TRUE(value.artColor() == color) << kind;
    }
    EXPECT_EQ(PersistentArtColor(spot, "").artColor().tint(), 0.5);

    PersistentArtColor none(ArtColor::black(), "color");
    // The call succeeds and the black is gone, but only the kind 4 is recorded, and it reads back
    // as no colour.
    EXPECT_TRUE(none.setArtColor(gradient));
    EXPECT_EQ(none.dataNode()->member("__type")->intValue(), 4);
    EXPECT_EQ(none.artColor().colorType(), ArtColor::kNone);
}

}  // namespace kel::plugin
