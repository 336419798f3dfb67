/*
 * Checks the tree of JSON values: reading and setting values, adding and removing children, and
 * searching. Mismatched calls do not throw; they answer with a neutral value, null or false and
 * leave the node unchanged. Containers own their children, while a child only knows its parent as
 * long as that exists. Objects keep their members sorted by the name that each had when it was
 * added.
 */
#include "foundation/json/Node.h"

#include <cmath>
#include <limits>

#include <gmock/gmock.h>

namespace kel::json {

using testing::ElementsAre;
using Type = Node::Type;

constexpr double infinity = std::numeric_limits<double>::infinity();

TEST(Node, AnswersValuesOfOtherKindsNeutrally) {
    const auto number = Node::createFloat("n", -2.5);
    const auto truth = Node::createBool("b", true);
    const auto text = Node::createStr("s", "12");
    // Halves are rounded away from zero, so -2.5 gives -3 and not -2.
    EXPECT_EQ(number->intValue(), -3);
    EXPECT_EQ(number->stringValue(), "-2.5");
    EXPECT_EQ(truth->intValue(), 1);
    EXPECT_EQ(truth->stringValue(), "true");
    // A text is not converted, even when it holds digits.
    EXPECT_EQ(text->doubleValue(), 0);
    EXPECT_FALSE(number->setBoolValue(true));
    EXPECT_FALSE(text->setIntValue(3));
    EXPECT_EQ(text->stringValue(), "12");
    EXPECT_EQ(text->elements(), nullptr);
    EXPECT_FALSE(text->element(0));
}

TEST(Node, CleansNumbersOnlyWhenTheyAreSet) {
    // Creating keeps the number as given, here NaN. Only the setter replaces it, so readers of new
    // nodes may still meet such values.
    const auto number = Node::createFloat("n", std::nan(""));
    EXPECT_TRUE(std::isnan(number->doubleValue()));
    EXPECT_TRUE(number->setDoubleValue(-infinity));
    EXPECT_EQ(number->doubleValue(), std::numeric_limits<double>::lowest());
    EXPECT_TRUE(number->setDoubleValue(std::nan("")));
    EXPECT_EQ(number->doubleValue(), 0);
}

TEST(Node, KeepsTheFirstMemberUnderTheNameItCameWith) {
    const auto object = Node::create(Type::object, "o");
    const auto first = Node::createInt("b", 1);
    EXPECT_TRUE(object->addMember(first));
    EXPECT_FALSE(object->addMember(Node::createInt("b", 2)));
    EXPECT_TRUE(object->addMember(Node::createInt("a", 3)));

    // Renaming does not move the entry: the object still finds it under "b". Removal fails as long
    // as the node's own name differs from that key, and works once the name is back.
    first->setName("renamed");
    EXPECT_EQ(object->member("b"), first);
    EXPECT_FALSE(object->member("renamed"));
    EXPECT_FALSE(object->removeMember(first.get()));
    first->setName("b");
    EXPECT_TRUE(object->removeMember(first.get()));
    EXPECT_FALSE(first->parent());
    EXPECT_EQ(object->membersCount(), 1);
}

TEST(Node, FindsMembersOfLargeObjects) {
    const auto object = Node::create(Type::object, "");
    // 37 and 200 share no factor, so the 200 names are all different and arrive out of order: 0,
    // 37, 74 and so on.
    const auto name = [](int i) { return "member " + std::to_string(i * 37 % 200); };
    for (int i = 0; i < 200; ++i) {
        ASSERT_TRUE(object->addMember(Node::createInt(name(i), i)));
        // Looks up an older member after each insertion, so lookups are also checked while the
        // object grows.
        ASSERT_EQ(object->member(name(i / 2))->intValue(), i / 2);
    }
    for (int i = 0; i < 200; i += 2) ASSERT_TRUE(object->removeMember(object->member(name(i)).get()));
    for (int i = 0; i < 200; ++i) ASSERT_EQ(bool(object->member(name(i))), i % 2 == 1);

    Name last;
    for (const auto& [key, member] : *object->members()) {
        // Strictly ascending keys also prove that none occurs twice. A default name has to sort
        // before all of them.
        EXPECT_LT(last, key);
        last = key;
    }
}

TEST(Node, RefusesCycles) {
    const auto root = Node::create(Type::array, "");
    const auto child = Node::create(Type::array, "");
    const auto grandchild = Node::create(Type::array, "");
    EXPECT_TRUE(root->addElement(child));
    EXPECT_TRUE(child->addElement(grandchild));
    EXPECT_FALSE(root->addElement(root));
    // The root is two levels above, so the check has to follow the whole chain of parents and not
    // just the nearest one.
    EXPECT_FALSE(grandchild->addElement(root));
    EXPECT_FALSE(root->addElement(nullptr));
    EXPECT_FALSE(root->addMember(Node::createInt("a", 1)));
    EXPECT_EQ(grandchild->parent(), child);
}

TEST(Node, ChildrenOutliveTheirContainerWhileHeld) {
    Ref<Node> child;
    {
        const auto array = Node::create(Type::array, "");
        array->addElement(Node::createInt("", 1));
        array->addElement(Node::createInt("", 2));
        EXPECT_FALSE(array->removeElement(2));
        EXPECT_TRUE(array->removeElement(0));
        // The removal moved the second element to index 0. Holding it here keeps it alive when the
        // array goes away at the end of the block, after which its parent must read as empty.
        child = array->element(0);
    }
    EXPECT_EQ(child->intValue(), 2);
    EXPECT_FALSE(child->parent());
}

TEST(Node, FindsTheFirstOfThatNameDepthFirst) {
    const auto root = Node::create(Type::object, "root");
    const auto inner = Node::create(Type::object, "a");
    inner->addMember(Node::createInt("wanted", 1));
    root->addMember(Node::createInt("wanted", 2));
    root->addMember(inner);
    // Member "a" sorts before "wanted", and its children are searched first. The deeper 1 is
    // therefore found before the root's own 2.
    EXPECT_EQ(root->find("wanted")->intValue(), 1);
    EXPECT_EQ(root->find("root"), root);
    EXPECT_FALSE(root->find("missing"));
}

}  // namespace kel::json
