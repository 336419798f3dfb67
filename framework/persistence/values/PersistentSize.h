/*
 * Keeps a width and a height as a stored object of two numbers, with defaults and writing left to
 * the base class.
 */
#pragma once

#include "framework/host/values/Size.h"
#include "framework/persistence/values/PersistentShape.h"

namespace kel::plugin {

class PersistentSize : public PersistentShape {
public:
    static constexpr Type type = Type::size;

    explicit PersistentSize(Ref<json::Node> object) : PersistentShape(std::move(object), type) {}
    PersistentSize(const Size& value, const std::string& key) : PersistentShape(key, type) { setSize(value); }
    static bool validSizeNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    Size size() const { return {number("__w"), number("__h")}; }
    // Both numbers are tried, so after a false result one of them may already be the new one.
    bool setSize(const Size& size) { return setNumbers({{"__w", size.width}, {"__h", size.height}}); }
};

}  // namespace kel::plugin
