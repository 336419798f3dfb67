#pragma once

#include "framework/persistence/TypedValues.h"

namespace kel::plugin {

/// A list of values of any kinds.
class PersistentArray : public PersistentData, public TypedElements<PersistentArray> {
public:
    static constexpr Type type = Type::array;

    explicit PersistentArray(Ref<json::Node> node) : PersistentData(std::move(node), type) {}
    PersistentArray(const PersistentItems* items, const std::string& key);

    unsigned int count() const { return node().elementsCount(); }
    /// Returns null for an index beyond the end, and for a null element.
    std::unique_ptr<PersistentData> element(unsigned int index) const { return valueOf(node().element(index)); }

    bool pushElement(const PersistentData* value);
    /// Elements from the index on move up; an index beyond the end is refused.
    bool insertElement(unsigned int index, const PersistentData* value);
    std::unique_ptr<PersistentData> popElement();
    /// Removes null elements too, but returns null for them.
    std::unique_ptr<PersistentData> removeElement(unsigned int index);
    void clear();

    template <class Value>
    std::unique_ptr<Value> get(unsigned int index) const {
        return valueOf<Value>(node().element(index));
    }
    /// If the element at the index is of another kind, the new value is inserted before it.
    template <class Value, class... Default>
    std::unique_ptr<Value> getOrCreate(unsigned int index, const Default&... value) {
        if (auto stored = get<Value>(index)) return stored;
        auto made = std::make_unique<Value>(value..., std::string());
        if (insert(index, made->dataNode())) enclose(*made);
        return made;
    }

private:
    bool insert(unsigned int index, const Ref<json::Node>& element);
};

}  // namespace kel::plugin
