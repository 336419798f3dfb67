#pragma once

#include "product/tools/edit/geometry/Outline.h"

namespace kel::dv {

/// What takes the place of a corner. The numbers are stored in the preferences.
enum class CornerType : int {
    Chamfer = 10,
    SquareInset = 20,
    Round = 30,
    RoundNotched = 40,
    RoundDoubleNotched = 50,
    Cove = 60,
    CoveNotched = 70,
    CoveDoubleNotched = 80,
    Fillet = 1000
};

/// A corner shape with its sizes.
struct CornerShape {
    /// The smallest offset and radius, in points before any drawing scale.
    static constexpr double smallestSize = 1;

    CornerType type = CornerType::Chamfer;
    /// How far from the corner the shape meets the first and the second side. For a fillet both are its radius.
    double first = 0, second = 0;
    double notch = 0;

    /// Where the shape meets a side.
    struct End {
        plugin::ArtboardPoint point;
        /// The side's direction there, towards the corner, of length 1.
        plugin::ArtboardPoint inwards;
    };

    /// Profiles fit only between straight sides at a right angle.
    bool isProfile() const { return type != CornerType::Chamfer && type != CornerType::Fillet; }
    /// A shape has no notch, one at the first side, or one at each side.
    int notchCount() const;
    CornerShape scaled(double factor) const { return {type, first * factor, second * factor, notch * factor}; }

    /// The points lead from the first side to the second, both ends included.
    SegPoints points(const End& from, const End& to) const;
};

}  // namespace kel::dv
