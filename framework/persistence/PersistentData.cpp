/*
 * Turns JSON nodes into typed values and puts new values into their containers. `storedType` picks
 * the class, and `valueOf` adds the container's claim to the result. A value whose name is taken
 * stays outside the tree until a write reaches `written`, which settles the chain of claims.
 */
#include "framework/persistence/PersistentData.h"

#include "framework/persistence/PersistentArray.h"
#include "framework/persistence/PersistentDictionary.h"
#include "framework/persistence/StoredShape.h"

namespace kel::plugin {

// Suppose "a" holds a number and a dictionary is requested under that name, then a boolean "b"
// inside it. The boolean joins the detached dictionary and shares its claim; writing to it puts
// the dictionary in the number's place. Outer claims go first, so that the container is itself in
// the tree by then.
void PersistentData::Claim::settle() {
    if (outer) outer->settle();
    if (!container) return;
    // The old member has to go first, because `addMember` does not replace one.
    container->removeMember(container->member(node->name()).get());
    container->addMember(node);
    // A null container marks the claim as settled, so later writes change nothing here.
    container = nullptr;
}

// If the node accepts the member, the value needs no claim of its own and shares the container's,
// which may be null.
void PersistentData::place(PersistentData& value) const {
    value.claim_ = node_->addMember(value.node_) ? claim_ : std::make_shared<Claim>(Claim{node_, value.node_, claim_});
}

std::unique_ptr<PersistentData> PersistentData::valueOf(const Ref<json::Node>& node) const {
    auto value = persistentValue(node);
    if (value) enclose(*value);
    return value;
}

std::unique_ptr<PersistentData> persistentValue(const Ref<json::Node>& node) {
    using Type = PersistentData::Type;
    const std::optional<Type> type = storedType(node.get());
    if (!type) return nullptr;
    switch (*type) {
        case Type::array:
            return std::make_unique<PersistentArray>(node);
        case Type::artboardPoint:
            return std::make_unique<PersistentArtboardPoint>(node);
        case Type::artboardRect:
            return std::make_unique<PersistentArtboardRect>(node);
        case Type::artColor:
            return std::make_unique<PersistentArtColor>(node);
        case Type::boolean:
            return std::make_unique<PersistentBool>(node);
        case Type::color:
            return std::make_unique<PersistentColor>(node);
        case Type::font:
            return std::make_unique<PersistentFont>(node);
        case Type::matrix:
            return std::make_unique<PersistentMatrix>(node);
        case Type::number:
            return std::make_unique<PersistentNumber>(node);
        case Type::point:
            return std::make_unique<PersistentPoint>(node);
        case Type::rect:
            return std::make_unique<PersistentRect>(node);
        case Type::size:
            return std::make_unique<PersistentSize>(node);
        case Type::string:
            return std::make_unique<PersistentString>(node);
        // `storedType` reports records as dictionaries or as one of the fixed shapes, so
        // `Type::record` does not come from there.
        case Type::dictionary:
        case Type::record:
            break;
    }
    return std::make_unique<PersistentDictionary>(node);
}

}  // namespace kel::plugin
