/*
 * Builds JSON objects from lists of values and takes members out of them.
 */
#include "framework/persistence/PersistentDictionary.h"

namespace kel::plugin {

PersistentDictionary::PersistentDictionary(const PersistentItems* items, const std::string& key)
    : PersistentDictionary(json::Node::create(json::Node::Type::object, key)) {
    if (!items) return;
    for (const PersistentData* item : *items) addMember(item);
}

// A member that is JSON null yields no value and therefore stays in place, unlike a null element
// in `PersistentArray::removeElement`. The removed value carries no claim of the dictionary.
std::unique_ptr<PersistentData> PersistentDictionary::removeMember(const std::string& name) {
    auto removed = persistentValue(node().member(name));
    if (removed) written(node().removeMember(removed->dataNode().get()));
    return removed;
}

}  // namespace kel::plugin
