#pragma once

#include "framework/host/values/ArtboardRect.h"

#include <optional>

namespace kel::dv {

/// Returns how far the corner has moved that moved farthest. If several moved equally far, the first of these counts:
/// the lower left, lower right, upper right and upper left one.
plugin::ArtboardPoint displacement(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to);

/// Returns how far the upper left corner has moved; nothing when the box has another size.
std::optional<plugin::ArtboardPoint> wayOfBox(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to);

/// Returns how far a box has moved as a whole; nowhere when it has another size.
plugin::ArtboardPoint movedBy(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to);

}  // namespace kel::dv
