#pragma once

#include "framework/art/paths/Bezier.h"

#include <vector>

namespace kel::plugin {

enum class FillRule { nonZero, evenOdd };

/// The area that closed paths fill together, each given by its segments. They may lie in each other, cross and overlap,
/// and run either way round.
double filledArea(const std::vector<std::vector<Bezier>>& paths, FillRule);

}  // namespace kel::plugin
