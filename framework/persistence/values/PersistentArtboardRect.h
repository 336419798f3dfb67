/*
 * Stores an artboard rectangle as two nested objects, `__aborigin` and `__absize`, and leaves
 * their numbers to the classes for points and sizes.
 */
#pragma once

#include "framework/host/values/ArtboardRect.h"
#include "framework/persistence/values/PersistentArtboardPoint.h"
#include "framework/persistence/values/PersistentSize.h"

namespace kel::plugin {

class PersistentArtboardRect : public PersistentShape {
public:
    static constexpr Type type = Type::artboardRect;

    explicit PersistentArtboardRect(Ref<json::Node> object) : PersistentShape(std::move(object), type) {}
    PersistentArtboardRect(const ArtboardRect& value, const std::string& key) : PersistentShape(key, type) {
        setArtboardRect(value);
    }
    static bool validArtboardRectNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    ArtboardRect artboardRect() const {
        return {nested<PersistentArtboardPoint>("__aborigin")->artboardPoint(),
                nested<PersistentSize>("__absize")->size()};
    }
    bool setArtboardRect(const ArtboardRect& rect) {
        // Written before the && below, which tests it last: if the origin fails, the size is still
        // written and the result is false.
        const bool origin = nested<PersistentArtboardPoint>("__aborigin")->setArtboardPoint(rect.origin);
        return nested<PersistentSize>("__absize")->setSize(rect.size) && origin;
    }
};

}  // namespace kel::plugin
