#pragma once

#include "framework/host/values/ArtboardRect.h"

namespace kel::dv {

/// The way of the corner that has moved farthest; of equal ones the lower, then the left one.
plugin::ArtboardPoint displacement(const plugin::ArtboardRect& from, const plugin::ArtboardRect& to);

}  // namespace kel::dv
