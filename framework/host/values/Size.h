#pragma once

#include "foundation/geometry/Size.h"
#include "platform/interface/Types.h"

namespace kel::plugin {

/// A size, measured in pixels in a view and in points in an `ArtboardRect`.
struct Size : geo::Size {
    using geo::Size::Size;
    constexpr Size(const geo::Size& size) : geo::Size(size) {}
    constexpr Size(const AISize& size) : geo::Size(size.width, size.height) {}
    constexpr Size(const CGSize& size) : geo::Size(size.width, size.height) {}

    constexpr CGSize toNSSize() const { return {width, height}; }
    constexpr AISize toAISize() const { return {width, height}; }
};

}  // namespace kel::plugin
