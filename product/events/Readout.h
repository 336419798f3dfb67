#pragma once

#include "foundation/containers/Vector.h"
#include "framework/host/values/ArtboardPoint.h"

#include <cstdint>

namespace kel::plugin {
class Art;
}

namespace kel::dv {

/// The measurements of a gesture, for the tracker, the control bar and the box beside the cursor.
struct Readout {
    /// The values to show.
    enum Options : std::uint32_t {
        nothing = 0,
        boundsX = 0x1,
        pointX = 0x2,  ///< Rather than that of the bounds; `pointY` likewise.
        boundsY = 0x4,
        pointY = 0x8,
        width = 0x10,
        height = 0x20,
        angle = 0x40,
        length = 0x80,
        perimeter = 0x100,
        openPathsHavePerimeter = 0x200,
        radius = 0x400,
        diameter = 0x800,
        circumference = 0x1000,
        area = 0x2000,
        openPathsHaveNoArea = 0x4000,
        givenScale = 0x8000,
        layerScale = 0x10000,
        keepOthers = 0x20000,
        message = 0x40000  ///< The text of the scale alone.
    };

    Options options = nothing;
    /// The first click and the cursor.
    plugin::ArtboardPoint from, to;
    /// The preview; null while the cursor only moves.
    utils::Vector<plugin::Art*>* art = nullptr;
};

constexpr Readout::Options operator|(Readout::Options a, Readout::Options b) {
    return static_cast<Readout::Options>(static_cast<std::uint32_t>(a) | static_cast<std::uint32_t>(b));
}

}  // namespace kel::dv
