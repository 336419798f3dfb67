/*
 * Keeps a rectangle as two nested objects, a point and a size, which are wrapped in their own
 * value classes at each read or write.
 */
#pragma once

#include "framework/host/values/Rect.h"
#include "framework/persistence/values/PersistentPoint.h"
#include "framework/persistence/values/PersistentSize.h"

namespace kel::plugin {

class PersistentRect : public PersistentShape {
public:
    static constexpr Type type = Type::rect;

    explicit PersistentRect(Ref<json::Node> object) : PersistentShape(std::move(object), type) {}
    PersistentRect(const Rect& value, const std::string& key) : PersistentShape(key, type) { setRect(value); }
    static bool validRectNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    Rect rect() const {
        return {nested<PersistentPoint>("__origin")->point(), nested<PersistentSize>("__size")->size()};
    }
    bool setRect(const Rect& rect) {
        // The origin's result is held back and the size comes first in the `&&`, so the size is
        // written even if the origin fails.
        const bool origin = nested<PersistentPoint>("__origin")->setPoint(rect.origin);
        return nested<PersistentSize>("__size")->setSize(rect.size) && origin;
    }
};

}  // namespace kel::plugin
