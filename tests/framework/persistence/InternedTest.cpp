/*
 * Checks how wrappers of host objects are shared and how their references are counted. A registry
 * keeps one wrapper for each handle; further requests add a holder, and the last one to let go
 * ends both wrapper and entry. The two rules differ in whether the wrapper takes over a reference
 * it was given or adds one of its own.
 */
#include "framework/persistence/Interned.h"

#include <gtest/gtest.h>

namespace kel::plugin {

/// An object of some host, which counts the references to it.
struct HostObject {
    // Starts at 1 for the reference that exists before any wrapper does.
    int references = 1;
};

template <HostReference rule>
class Wrapper : public Interned<Wrapper<rule>, HostObject*, rule> {
public:
    explicit Wrapper(HostObject* const& object) : Interned<Wrapper, HostObject*, rule>(object) {}
    // Gives back the one reference that the wrapper owned, however many holders shared it.
    ~Wrapper() { --this->handle()->references; }

    static void addHostReference(HostObject* object) { ++object->references; }
    static void releaseHostReference(HostObject* object) { --object->references; }
};

TEST(Interned, AdoptsTheReferenceItIsGiven) {
    using Adopting = Wrapper<HostReference::adopted>;
    HostObject object;
    auto first = Adopting::adopt(&object);
    ++object.references;  // The host hands the object out again.
    auto second = Adopting::adopt(&object);
    EXPECT_EQ(first, second);
    // The wrapper already owns one reference, so the second one handed out is surplus and is given
    // back at once: 2 becomes 1.
    EXPECT_EQ(object.references, 1);
    first = nullptr;
    EXPECT_EQ(object.references, 1);
    second = nullptr;
    EXPECT_EQ(object.references, 0);
    EXPECT_FALSE(Adopting::Registry::__map);
    EXPECT_FALSE(Adopting::adopt(nullptr));
}

TEST(Interned, AddsAReferenceOfItsOwn) {
    using Adding = Wrapper<HostReference::added>;
    HostObject object;
    auto first = Adding::acquire(&object), second = Adding::acquire(&object);
    EXPECT_EQ(first, second);
    // One from the start and one added by the wrapper; the second holder adds none.
    EXPECT_EQ(object.references, 2);
    first = second = nullptr;
    EXPECT_EQ(object.references, 1);
}

TEST(RefCountMap, KeepsTheFirstWrapperOfAKey) {
    using Map = RefCountMap<int, int*>;
    auto* first = new int;
    int other = 0;
    Map::acquire(1, first);
    // Counts a second holder of key 1 but ignores the other pointer.
    Map::acquire(1, &other);
    EXPECT_EQ(Map::find(1), first);
    Map::release(1);
    // Releasing a key that is not there changes nothing, and neither does the release after the
    // map has gone.
    Map::release(2);
    EXPECT_EQ(Map::find(1), first);
    Map::release(1);
    EXPECT_FALSE(Map::__map);
    Map::release(1);
}

}  // namespace kel::plugin
