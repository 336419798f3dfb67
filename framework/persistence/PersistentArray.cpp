/*
 * Changes a JSON array through its node. Changes made by callers pass through `written`, so the
 * first one that succeeds also settles a pending claim of the array.
 */
#include "framework/persistence/PersistentArray.h"

#include "framework/persistence/PersistentDictionary.h"

namespace kel::plugin {

PersistentArray::PersistentArray(const PersistentItems* items, const std::string& key)
    : PersistentArray(json::Node::create(json::Node::Type::array, key)) {
    if (!items) return;
    for (const PersistentData* item : *items) pushElement(item);
}

bool PersistentArray::pushElement(const PersistentData* value) {
    return value && written(node().addElement(value->dataNode()));
}

bool PersistentArray::insertElement(unsigned int index, const PersistentData* value) {
    return value && written(insert(index, value->dataNode()));
}

// Works by appending and then moving the tail behind the new element. Inserting x at 1 into a, b,
// c gives a, b, c, x, then a, c, x, b, then a, x, b, c. At an index equal to the size the loop
// does not run. The claim is left alone here: `insertElement` settles it, while `getOrCreate`
// passes it on to the new value.
bool PersistentArray::insert(unsigned int index, const Ref<json::Node>& element) {
    const unsigned int size = count();
    if (index > size || !node().addElement(element)) return false;
    // The elements that belong behind it follow one by one.
    for (unsigned int behind = index; behind < size; ++behind) {
        // The reference keeps the element alive between its removal and its return.
        const Ref<json::Node> next = node().element(index);
        node().removeElement(index);
        node().addElement(next);
    }
    return true;
}

// The test for an empty array also keeps `count() - 1` from wrapping around to the largest
// unsigned number.
std::unique_ptr<PersistentData> PersistentArray::popElement() { return count() ? removeElement(count() - 1) : nullptr; }

std::unique_ptr<PersistentData> PersistentArray::removeElement(unsigned int index) {
    // Made with `persistentValue` rather than `valueOf`, so the removed value does not share the
    // array's claim, and later writes to it cannot settle that claim.
    auto removed = persistentValue(node().element(index));
    written(node().removeElement(index));
    return removed;
}

void PersistentArray::clear() {
    while (count()) written(node().removeElement(count() - 1));
}

}  // namespace kel::plugin
