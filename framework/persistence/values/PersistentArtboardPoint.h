/*
 * Stores an artboard point as the numbers `__abx` and `__aby` of one object, and keeps no copy of
 * its own beside them.
 */
#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/persistence/values/PersistentShape.h"

namespace kel::plugin {

class PersistentArtboardPoint : public PersistentShape {
public:
    static constexpr Type type = Type::artboardPoint;

    explicit PersistentArtboardPoint(Ref<json::Node> object) : PersistentShape(std::move(object), type) {}
    // The base comes first, since the numbers need an object to be written into.
    PersistentArtboardPoint(const ArtboardPoint& value, const std::string& key) : PersistentShape(key, type) {
        setArtboardPoint(value);
    }
    static bool validArtboardPointNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    ArtboardPoint artboardPoint() const { return {number("__abx"), number("__aby")}; }
    bool setArtboardPoint(const ArtboardPoint& point) { return setNumbers({{"__abx", point.x}, {"__aby", point.y}}); }
};

}  // namespace kel::plugin
