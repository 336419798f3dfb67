#pragma once

#include "framework/host/values/Color.h"
#include "framework/persistence/values/PersistentShape.h"

namespace kel::plugin {

/// Reads its members when it is made and when it is set; writes through other values of the node go unseen.
class PersistentColor : public PersistentShape {
public:
    static constexpr Type type = Type::color;

    explicit PersistentColor(Ref<json::Node> object);
    PersistentColor(const Color& value, const std::string& key) : PersistentShape(key, type) { setColor(value); }
    static bool validColorNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    const Color& color() const { return color_; }
    bool setColor(const Color& color);

private:
    Color storedColor() const;

    Color color_;
};

}  // namespace kel::plugin
