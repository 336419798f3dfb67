#pragma once

#include "foundation/containers/Vector.h"
#include "framework/host/values/ArtboardPoint.h"

#include <cstdint>
#include <optional>
#include <string>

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
        pointX = 0x2,  ///< Shows the x of the point rather than that of the bounds; `pointY` likewise.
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
        message = 0x40000  ///< Shows only the text of the scale.
    };

    /// Values that a tool has worked out itself, in points on the page.
    struct Values {
        double x = 0, y = 0, width = 0, height = 0;
        geo::Angle angle = {};
        double length = 0, perimeter = 0, area = 0;
        std::string scaleText = {};
        double scaleFactor = 1;
    };

    Options options = nothing;
    /// The first click and the cursor.
    plugin::ArtboardPoint from = {}, to = {};
    /// The preview; null while the cursor only moves.
    utils::Vector<plugin::Art*>* art = nullptr;
    /// If these values are set, they are shown in place of measurements of the art.
    std::optional<Values> values = {};
};

constexpr Readout::Options operator|(Readout::Options a, Readout::Options b) {
    return static_cast<Readout::Options>(static_cast<std::uint32_t>(a) | static_cast<std::uint32_t>(b));
}

}  // namespace kel::dv
