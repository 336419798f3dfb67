/*
 * Keeps a text as a single string node rather than an object with members, so there is no shape to
 * complete and no default to fall back on here.
 */
#pragma once

#include "framework/persistence/PersistentData.h"

namespace kel::plugin {

class PersistentString : public PersistentData {
public:
    static constexpr Type type = Type::string;

    explicit PersistentString(Ref<json::Node> node) : PersistentData(std::move(node), type) {}
    PersistentString(const std::string& value, const std::string& key)
        : PersistentString(json::Node::createStr(key, value)) {}

    std::string stringValue() const { return node().stringValue(); }
    bool setStringValue(const std::string& value) { return written(node().setStringValue(value)); }
};

}  // namespace kel::plugin
