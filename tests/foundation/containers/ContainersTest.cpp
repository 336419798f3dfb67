/*
 * Exercises the container wrappers, the callback and the reference holder with small literal
 * cases. The containers answer changes and lookups with a bool, and some overloads also hand back
 * a value or position through an out parameter, which the tests read after failed calls too. Two
 * small helper types make effects visible: one records which override ran, the other counts its
 * holders.
 */
#include "foundation/containers/Callback.h"
#include "foundation/containers/List.h"
#include "foundation/containers/Map.h"
#include "foundation/containers/Ref.h"
#include "foundation/containers/Set.h"
#include "foundation/containers/Vector.h"

#include <gmock/gmock.h>

namespace kel::utils {

using testing::ElementsAre;

TEST(Vector, ErasesByIndexOnlyWhatExists) {
    Vector<int> numbers{1, 2, 3};
    EXPECT_FALSE(numbers.erase(3));
    EXPECT_TRUE(numbers.erase(0));
    EXPECT_THAT(numbers, ElementsAre(2, 3));
    EXPECT_TRUE(numbers.contains(3));
    EXPECT_FALSE(numbers.contains(1));
    // After the erasure two elements are left, so index 2 is the first one past the end.
    EXPECT_THROW(static_cast<void>(numbers.at(2)), std::out_of_range);
}

TEST(List, RemovesEveryEqualElement) {
    List<int> numbers{7, 1, 7, 7};
    numbers.remove(7);
    EXPECT_THAT(numbers, ElementsAre(1));
    EXPECT_FALSE(numbers.contains(7));
}

TEST(Map, KeepsTheFirstValueOfAKey) {
    Map<std::string, int> map;
    Map<std::string, int>::iterator position;
    EXPECT_TRUE(map.insert("b", 1));
    // A refused insert still sets the position, here to the entry that blocks it. The next line
    // depends on that, as it dereferences the iterator.
    EXPECT_FALSE(map.insert("b", 2, position));
    EXPECT_EQ(position->second, 1);
    EXPECT_TRUE(map.insert({"a", 3}, position));
    // Entries are ordered by key, so "a" goes before "b" although it came later.
    EXPECT_EQ(position, map.first());
    EXPECT_EQ(map.last()->first, "b");
}

TEST(Map, LeavesTheValueAloneWhenTheKeyIsMissing) {
    Map<std::string, int> map{{"a", 1}};
    Map<std::string, int>::iterator position;
    int value = 42;
    EXPECT_FALSE(map.find("x", value));
    EXPECT_EQ(value, 42);
    EXPECT_TRUE(map.find("a", value));
    EXPECT_EQ(value, 1);
    EXPECT_FALSE(map.find("x", position));
    EXPECT_EQ(position, map.end());
    EXPECT_FALSE(map.erase("x"));
    EXPECT_TRUE(map.erase(map.first()));
    EXPECT_TRUE(map.empty());
}

TEST(Set, AnswersWhetherAValueIsNew) {
    Set<std::string> names;
    Set<std::string>::const_iterator position;
    EXPECT_TRUE(names.insert("a"));
    EXPECT_FALSE(names.insert("a", position));
    EXPECT_EQ(*position, "a");
    EXPECT_TRUE(names.find("a"));
    EXPECT_FALSE(names.find("b", position));
    EXPECT_EQ(position, names.end());
    EXPECT_TRUE(names.erase("a"));
    EXPECT_FALSE(names.erase("a"));
}

struct Listener {
    virtual ~Listener() = default;
    virtual void hear() { heard = "base"; }
    std::string heard;
};

struct LoudListener : Listener {
    void hear() override { heard = "loud"; }
};

TEST(Callback, CallsVirtualMembersOfTheReceiver) {
    LoudListener listener;
    std::unique_ptr<Callback> copy;
    {
        // The original is destroyed at the end of this block, so the clone must carry the receiver
        // and the member pointer itself.
        const auto original = callback(static_cast<Listener*>(&listener), &Listener::hear);
        copy = original->clone();
    }
    EXPECT_EQ(listener.heard, "");
    copy->execute();
    EXPECT_EQ(listener.heard, "loud");
}

TEST(Callback, DoesNothingWithoutReceiver) {
    const auto inert = callback(static_cast<Listener*>(nullptr), &Listener::hear);
    inert->execute();
    inert->clone()->execute();
}

struct Counted {
    void acquire() { ++holders; }
    void release() { --holders; }
    // Starts at 1 for the reference that the test itself owns and that `adopt` takes over later.
    int holders = 1;
};

TEST(Ref, GivesBackEveryReferenceThatItHolds) {
    Counted object;
    {
        auto first = Ref<Counted>::share(&object);
        Ref<Counted> second = first;
        EXPECT_EQ(object.holders, 3);
        // Drops the reference that `second` held and takes that of `first`, so 3 becomes 2 and
        // `first` has nothing left to release.
        second = std::move(first);
        EXPECT_EQ(object.holders, 2);
        second = nullptr;
        EXPECT_EQ(object.holders, 1);
        second = Ref<Counted>::adopt(&object);
        EXPECT_EQ(object.holders, 1);
    }
    EXPECT_EQ(object.holders, 0);
}

}  // namespace kel::utils
