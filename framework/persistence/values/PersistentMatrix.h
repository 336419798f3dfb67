/*
 * Keeps a transform matrix as a stored object of six numbers, which the base class completes,
 * reads and writes. A coefficient that is not stored as a number reads as the shape's default.
 */
#pragma once

#include "framework/host/values/TransformMatrix.h"
#include "framework/persistence/values/PersistentShape.h"

namespace kel::plugin {

class PersistentMatrix : public PersistentShape {
public:
    static constexpr Type type = Type::matrix;

    explicit PersistentMatrix(Ref<json::Node> object) : PersistentShape(std::move(object), type) {}
    PersistentMatrix(const TransformMatrix& value, const std::string& key) : PersistentShape(key, type) {
        setMatrix(value);
    }
    static bool validMatrixNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    TransformMatrix matrix() const {
        return {number("__a"), number("__b"), number("__c"), number("__d"), number("__tx"), number("__ty")};
    }
    bool setMatrix(const TransformMatrix& m) {
        // The writes are independent, so a false result can leave old and new coefficients side by
        // side.
        return setNumbers({{"__a", m.a}, {"__b", m.b}, {"__c", m.c}, {"__d", m.d}, {"__tx", m.tx}, {"__ty", m.ty}});
    }
};

}  // namespace kel::plugin
