/*
 * Tests records, which keep their members in a JSON node, by means of a Door that has a Handle
 * nested in it. The tests make a Door from a version or from parsed text, change it through its
 * setters, and compare what the getters return with what the node holds. Masks carry one flag for
 * a marked member: markAll sets the flags, keepCommon clears those whose values differ, and
 * copyMarked copies the members whose flags are set. The last tests store values of the wrong kind
 * and check when they are read, replaced or left alone.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "framework/persistence/records/Nested.h"

#include <gtest/gtest.h>

namespace kel::plugin {

namespace {

struct HandleMask : ChangeMask {
    bool length = false;
};

class Handle : public Record {
public:
    using Mask = HandleMask;
    // Passes false for rotated names, so "Length" stays plain even inside a Door whose own names
    // are rotated.
    explicit Handle(Ref<json::Node> node) : Record(std::move(node), false) {}
    KEL_MARKED_MEMBER(double, length, setLength, "Length", 12.5);
};

// Has no flags for side, number and peephole, which are not declared as marked. The handle
// contributes a whole mask of its own.
struct DoorMask : ChangeMask {
    bool width = false, title = false;
    HandleMask handle;
};

class Door : public Record {
public:
    using Mask = DoorMask;
    enum class Side : int { left = 1, right };

    // With OtherKind::read a value of another kind is converted as far as possible; with
    // OtherKind::missing the member counts as absent and gives its default.
    explicit Door(Ref<json::Node> node, bool rot13Names = false, OtherKind otherKind = OtherKind::read)
        : Record(std::move(node), rot13Names, otherKind) {}
    explicit Door(const std::string& version, bool rot13Names = false) : Record(version, rot13Names) {}
    // Builds a new record with the same version and naming, then copies the members into it. The
    // two therefore have separate nodes, and an uncopied member starts at its default.
    Door(const Door& other) : Door(other.versionString(), other.rot13Names()) { set(other); }
    void set(const Door& other) { copyMembers(other); }
    static Door strict(const std::string& text) { return Door(json::parse(text), false, OtherKind::missing); }
    static std::unique_ptr<Door> getOrCreate(json::Node* parent) {
        return findOrMake<Door>(parent, "Door", [] { return std::make_unique<Door>("1"); });
    }

    KEL_MARKED_MEMBER(double, width, setWidth, "Width", 80);
    KEL_MARKED_MEMBER(std::string, title, setTitle, "Title", "Door");
    KEL_MEMBER(Side, side, setSide, "Side", Side::right);
    KEL_UNCOPIED_MEMBER(long long, number, setNumber, "Number", -1);
    KEL_NESTED(Handle, handle, "Handle", mark(&Mask::handle));
    KEL_OPTIONAL_MEMBER(double, peephole, setPeephole, "Peephole");
};

std::string text(const Record& record) { return json::serialize(record.dataNode().get()); }

}  // namespace

TEST(Record, HoldsItsDefaultsUnderPlainOrRotatedNames) {
    const Door plain("2"), rotated("2", true);
    for (const auto& [name, rotatedName] : {std::pair("Width", "Jvqgu"), {"Title", "Gvgyr"}, {"Handle", "Unaqyr"}}) {
        EXPECT_TRUE(plain.dataNode()->member(name)) << name;
        EXPECT_TRUE(rotated.dataNode()->member(rotatedName)) << name;
    }
    // Width, Title, Side, Number and Handle make five; the others are the record's own, such as
    // the version. Peephole has no default and is not there yet.
    EXPECT_EQ(plain.dataNode()->membersCount(), 7);
    EXPECT_EQ(rotated.dataNode()->member("Unaqyr")->member("Length")->doubleValue(), 12.5);
    // The comparison goes by members and not by their stored names, or "Width" and "Jvqgu" would
    // differ.
    EXPECT_TRUE(sameMembers(plain, rotated));
}

TEST(Record, AddsWhatAStoredOneLacksAndKeepsWhatItDoesNotKnow) {
    // Width is taken from the text, Side is filled in with its default, and the unknown Bell and
    // the old version stay as they are.
    const Door door(json::parse(R"({"Width":70,"Bell":true,"__vs":"0.9"})"));
    EXPECT_EQ(door.width(), 70);
    EXPECT_EQ(door.side(), Door::Side::right);
    EXPECT_EQ(door.versionString(), "0.9");
    EXPECT_TRUE(door.dataNode()->member("Bell")->boolValue());
}

TEST(Record, CopiesShareNothing) {
    Door door("2", true);
    door.setWidth(1);
    door.setNumber(5);
    door.handle()->setLength(2);
    Door copy(door);
    // The number is not carried over, so it is set by hand before the two are compared.
    EXPECT_EQ(copy.number(), -1);
    copy.setNumber(5);
    EXPECT_TRUE(sameMembers(door, copy));
    copy.handle()->setLength(3);
    EXPECT_FALSE(sameMembers(door, copy));
    EXPECT_EQ(door.handle()->length(), 2);
}

TEST(Record, LacksOptionalMembersUntilTheyAreSet) {
    Door door("2");
    EXPECT_FALSE(door.peephole() || door.dataNode()->member("Peephole") || Door(door).peephole());
    // The first call adds the member and the second replaces its value.
    EXPECT_TRUE(door.setPeephole(140) && door.setPeephole(150));
    EXPECT_EQ(Door(door).peephole(), 150);
    EXPECT_EQ(Door(json::parse(text(door))).peephole(), 150);
    EXPECT_FALSE(sameMembers(door, Door("2")));
    // Copying from a record without a peephole takes it away here too, instead of leaving 150
    // behind.
    door.set(Door("2"));
    EXPECT_FALSE(door.peephole() || door.dataNode()->member("Peephole"));
}

TEST(Record, CopiesAndComparesMarkedMembers) {
    Door source("2"), target("2");
    source.setWidth(1);
    source.setTitle("Gate");
    source.setSide(Door::Side::left);
    source.handle()->setLength(2);

    DoorMask common;
    markAll(source, common);
    EXPECT_TRUE(common.width && common.title && common.handle.length);
    // The source differs from the target in width, title and handle length, so the three flags are
    // cleared.
    keepCommon(source, target, common);
    EXPECT_FALSE(common.width || common.title || common.handle.length);

    DoorMask marked;
    marked.title = marked.handle.length = true;
    // Width is not flagged and stays 80. Side has no flag at all, so it stays right although the
    // source says left.
    copyMarked(source, target, marked);
    EXPECT_EQ(target.title(), "Gate");
    EXPECT_EQ(target.handle()->length(), 2);
    EXPECT_EQ(target.width(), 80);
    EXPECT_EQ(target.side(), Door::Side::right);
    markAll(source, common);
    keepCommon(source, target, common);
    // Title and length now agree and keep their flags; width is 1 against 80 and loses its flag.
    EXPECT_TRUE(!common.width && common.title && common.handle.length);
}

TEST(Record, KeepsMembersOfOtherKinds) {
    Door door(json::parse(R"({"Width":"wide","Title":5,"Side":99999999999999999999,"Handle":[7]})"));
    // Taken before the getters and the refused setter run, to show that they leave the node
    // unchanged. The number for Side exceeds 64 bits and has to survive as well.
    const std::string stored = text(door);
    EXPECT_EQ(door.width(), 0);
    EXPECT_FALSE(door.setWidth(3));
    EXPECT_EQ(door.title(), "5");
    // An array cannot serve as a handle, so the nested record answers with its default.
    EXPECT_EQ(door.handle()->length(), 12.5);
    EXPECT_EQ(text(door), stored);
    // The stored handle gives way when there is something to store.
    EXPECT_TRUE(door.handle()->setLength(3));
    EXPECT_EQ(door.dataNode()->member("Handle")->member("Length")->doubleValue(), 3);
}

TEST(Record, TakesOtherKindsForMissingWhenAsked) {
    Door door = Door::strict(R"({"Width":"wide"})");
    EXPECT_EQ(door.width(), 80);
    // Reading the default does not overwrite the stored text. The setter does, whereas a Door that
    // reads other kinds refuses it.
    EXPECT_EQ(door.dataNode()->member("Width")->stringValue(), "wide");
    EXPECT_TRUE(door.setWidth(3));
    EXPECT_EQ(door.dataNode()->member("Width")->doubleValue(), 3);
}

TEST(Record, StandsOnItsOwnInPlaceOfWhatIsNoObject) {
    const auto parent = json::parse(R"({"Door":5})");
    const auto door = Door::getOrCreate(parent.get());
    ASSERT_TRUE(door);
    // The record works, but detached: the parent keeps its 5.
    EXPECT_TRUE(door->setWidth(3));
    EXPECT_EQ(door->width(), 3);
    EXPECT_EQ(parent->member("Door")->intValue(), 5);

    const auto empty = json::Node::create(json::Node::Type::object, "");
    // This Door is gone at the end of the statement. The next one finds 3 because the width was
    // stored in the parent.
    Door::getOrCreate(empty.get())->setWidth(3);
    EXPECT_EQ(Door::getOrCreate(empty.get())->width(), 3);
    // There is no record without a parent, or with a parent that is not an object.
    EXPECT_FALSE(Door::getOrCreate(nullptr));
    EXPECT_FALSE(Door::getOrCreate(parent->member("Door").get()));
}

}  // namespace kel::plugin
