#pragma once

#include "framework/art/paint/ArtColor.h"
#include "framework/persistence/values/PersistentShape.h"

namespace kel::plugin {

/// Reads its members when it is made and when it is set; writes through other values of the node go unseen. Of patterns
/// and gradients only the kind is stored: they come back as no colour.
class PersistentArtColor : public PersistentShape {
public:
    static constexpr Type type = Type::artColor;

    explicit PersistentArtColor(Ref<json::Node> object);
    PersistentArtColor(const ArtColor& value, const std::string& key) : PersistentShape(key, type) {
        setArtColor(value);
    }
    static bool validArtColorNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    const ArtColor& artColor() const { return color_; }
    bool setArtColor(const ArtColor& color);

private:
    ArtColor storedColor() const;

    ArtColor color_;
};

}  // namespace kel::plugin
