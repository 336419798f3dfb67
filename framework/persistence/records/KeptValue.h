#pragma once

#include "foundation/geometry/Angle.h"
#include "foundation/numbers/Numbers.h"
#include "framework/persistence/TypedValues.h"

#include <limits>
#include <type_traits>

namespace kel::plugin {

/// How a member's value is kept in its node. A stored integer or enumeration that is too large for its type reads as
/// the type's largest value.
template <class T>
struct KeptValue {
    static constexpr bool isWhole = std::is_integral_v<T> || std::is_enum_v<T>;
    static constexpr auto type = std::is_same_v<T, bool>          ? json::Node::Type::boolean
                                 : std::is_same_v<T, std::string> ? json::Node::Type::string
                                                                  : json::Node::Type::number;

    static T read(const Ref<json::Node>& node) {
        if constexpr (type == json::Node::Type::boolean) {
            return node->boolValue();
        } else if constexpr (type == json::Node::Type::string) {
            return node->stringValue();
        } else if constexpr (isWhole) {
            using Integer =
                typename std::conditional_t<std::is_enum_v<T>, std::underlying_type<T>, std::type_identity<T>>::type;
            constexpr std::numeric_limits<Integer> range;
            return static_cast<T>(utils::checkRange(node->intValue(), range.min(), range.max()));
        } else {
            return T(node->doubleValue());
        }
    }

    static bool write(const Ref<json::Node>& node, const T& value) {
        if constexpr (type == json::Node::Type::boolean) {
            return node->setBoolValue(value);
        } else if constexpr (type == json::Node::Type::string) {
            return node->setStringValue(value);
        } else if constexpr (isWhole) {
            return node->setIntValue(static_cast<long long>(value));
        } else {
            return node->setDoubleValue(storableReal(value));
        }
    }
};

/// Angles are stored in radians.
template <>
struct KeptValue<geo::Angle> {
    static constexpr auto type = json::Node::Type::number;
    static geo::Angle read(const Ref<json::Node>& node) { return geo::Angle(node->doubleValue()); }
    static bool write(const Ref<json::Node>& node, geo::Angle value) {
        return node->setDoubleValue(storableReal(value.asRadians()));
    }
};

/// Stores a value as an object of a fixed shape, through the `Persistent…` class for that shape.
template <class Shape, auto getter, auto setter>
struct KeptShape {
    static constexpr auto type = json::Node::Type::object;
    static auto read(const Ref<json::Node>& node) {
        return std::decay_t<decltype((Shape(node).*getter)())>((Shape(node).*getter)());
    }
    template <class T>
    static bool write(const Ref<json::Node>& node, const T& value) {
        return (Shape(node).*setter)(value);
    }
};

template <>
struct KeptValue<ArtColor>
    : KeptShape<PersistentArtColor, &PersistentArtColor::artColor, &PersistentArtColor::setArtColor> {};
template <>
struct KeptValue<ArtboardPoint> : KeptShape<PersistentArtboardPoint, &PersistentArtboardPoint::artboardPoint,
                                            &PersistentArtboardPoint::setArtboardPoint> {};
template <>
struct KeptValue<ArtboardRect> : KeptShape<PersistentArtboardRect, &PersistentArtboardRect::artboardRect,
                                           &PersistentArtboardRect::setArtboardRect> {};
template <>
struct KeptValue<Size> : KeptShape<PersistentSize, &PersistentSize::size, &PersistentSize::setSize> {};
template <>
struct KeptValue<TransformMatrix>
    : KeptShape<PersistentMatrix, &PersistentMatrix::matrix, &PersistentMatrix::setMatrix> {};

template <class T, class... Arguments>
constexpr T valueFrom(const Arguments&... arguments) {
    return T(arguments...);
}

template <class T>
bool sameValue(const T& a, const T& b) {
    return a == b;
}
inline bool sameValue(const ArtboardRect& a, const ArtboardRect& b) { return a.origin == b.origin && a.size == b.size; }
inline bool sameValue(const ArtColor& a, const ArtColor& b) {
    return a == b || (a.colorType() == ArtColor::kNone && b.colorType() == ArtColor::kNone);
}

}  // namespace kel::plugin
