#pragma once

#include "framework/art/paths/Bezier.h"

#include <optional>

namespace kel::dv {

/// The parameters at which a circle touches two curves.
struct TouchingPlaces {
    double first, second;
};

/// Fits a circle between two curves that start in one corner, as near to it as it goes.
std::optional<TouchingPlaces> fitFillet(const plugin::Bezier& first, const plugin::Bezier& second, double radius);

}  // namespace kel::dv
