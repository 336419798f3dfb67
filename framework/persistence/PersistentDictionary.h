#pragma once

#include "framework/persistence/TypedValues.h"

namespace kel::plugin {

/// Values by name. Stands for every object that has none of the fixed shapes, records included.
class PersistentDictionary : public PersistentData, public TypedMembers<PersistentDictionary> {
public:
    static constexpr Type type = Type::dictionary;

    explicit PersistentDictionary(Ref<json::Node> node) : PersistentData(std::move(node), type) {}
    /// When several items have the same key, the first one counts.
    PersistentDictionary(const PersistentItems* items, const std::string& key);

    /// Returns null for a missing member and for a null one.
    std::unique_ptr<PersistentData> member(const std::string& name) const { return valueOf(node().member(name)); }
    /// Never replaces a member.
    bool addMember(const PersistentData* value) { return value && written(node().addMember(value->dataNode())); }
    std::unique_ptr<PersistentData> removeMember(const std::string& name);

    template <class Value>
    std::unique_ptr<Value> get(const std::string& name) const {
        return valueOf<Value>(node().member(name));
    }
    /// A member of another kind stays until the new value is written to.
    template <class Value, class... Default>
    std::unique_ptr<Value> getOrCreate(const std::string& name, const Default&... value) {
        if (auto stored = get<Value>(name)) return stored;
        auto made = std::make_unique<Value>(value..., name);
        place(*made);
        return made;
    }
};

}  // namespace kel::plugin
