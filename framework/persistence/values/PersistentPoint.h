/*
 * Keeps a point as a stored object of two numbers, and leaves defaults and writing to the base
 * class.
 */
#pragma once

#include "framework/host/values/Point.h"
#include "framework/persistence/values/PersistentShape.h"

namespace kel::plugin {

class PersistentPoint : public PersistentShape {
public:
    static constexpr Type type = Type::point;

    explicit PersistentPoint(Ref<json::Node> object) : PersistentShape(std::move(object), type) {}
    PersistentPoint(const Point& value, const std::string& key) : PersistentShape(key, type) { setPoint(value); }
    static bool validPointNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    Point point() const { return {number("__x"), number("__y")}; }
    // False means that at least one coordinate was not written; the other may have changed all the
    // same.
    bool setPoint(const Point& point) { return setNumbers({{"__x", point.x}, {"__y", point.y}}); }
};

}  // namespace kel::plugin
