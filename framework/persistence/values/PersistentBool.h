/*
 * Wraps a boolean node and keeps no copy of the value; making one from a value creates the node
 * first and then wraps it like a stored one.
 */
#pragma once

#include "framework/persistence/PersistentData.h"

namespace kel::plugin {

class PersistentBool : public PersistentData {
public:
    static constexpr Type type = Type::boolean;

    explicit PersistentBool(Ref<json::Node> node) : PersistentData(std::move(node), type) {}
    PersistentBool(bool value, const std::string& key) : PersistentBool(json::Node::createBool(key, value)) {}

    bool boolValue() const { return node().boolValue(); }
    bool setBoolValue(bool value) { return written(node().setBoolValue(value)); }
};

}  // namespace kel::plugin
