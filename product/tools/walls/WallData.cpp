#include "product/tools/walls/WallData.h"

#include "foundation/text/Strings.h"

#include <limits>

namespace kel::dv {

using json::Node;
using utils::Ref;

namespace {

const std::string endCapsName = utils::rot13("EndCaps"), groupsName = utils::rot13("Groups");

std::vector<Node*> elementsOf(const Node* list) {
    return list && list->elements() ? *list->elements() : std::vector<Node*>();
}

/// A number that no anchor can have becomes -1, which fits no path.
int anchorIndex(const Node& number) {
    const bool possible = number.doubleValue() >= 0 && number.doubleValue() <= std::numeric_limits<short>::max();
    return possible ? static_cast<int>(number.intValue()) : -1;
}

WallSegments::Pairs readPairs(const Node* list) {
    WallSegments::Pairs pairs;
    for (const Node* pair : elementsOf(list)) {
        const std::vector<Node*> ends = elementsOf(pair);
        if (ends.size() == 2 && ends[0]->nodeType() == Node::Type::number && ends[1]->nodeType() == Node::Type::number)
            WallSegments::addPairs(anchorIndex(*ends[0]), anchorIndex(*ends[1]), pairs);
    }
    return pairs;
}

Ref<Node> listOf(const WallSegments::Pairs& pairs, const std::string& name) {
    Ref<Node> list = Node::create(Node::Type::array, name);
    for (const WallSegments::SegNumPair& pair : pairs) {
        const Ref<Node> ends = Node::create(Node::Type::array, "");
        ends->addElement(Node::createInt("", pair.first));
        ends->addElement(Node::createInt("", pair.second));
        list->addElement(ends);
    }
    return list;
}

void replaceMember(Node& object, const Ref<Node>& member) {
    if (const Ref<Node> old = object.member(member->name())) object.removeMember(old.get());
    object.addMember(member);
}

}  // namespace

WallData::WallData(Ref<Node> object) : Record(std::move(object), true, OtherKind::missing) {
    endCapArray() = readPairs(node().member(endCapsName).get());
    for (const Node* group : elementsOf(node().member(groupsName).get()))
        if (group->elements()) addWallFaceArray(readPairs(group));
}

std::string WallData::serialize() const {
    const Ref<Node> groups = Node::create(Node::Type::array, groupsName);
    for (const Pairs& faces : wallGroupArray()) groups->addElement(listOf(faces, ""));
    replaceMember(node(), listOf(endCapArray(), endCapsName));
    replaceMember(node(), groups);
    return Record::serialize();
}

}  // namespace kel::dv
