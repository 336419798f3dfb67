#pragma once

#include "product/resources/program/Image.h"

#include <span>

namespace kel::pictures {

/// Draws the sections line by line, once on the host's light grey and once on its dark one.
Image sheetOf(std::span<const Section>, int zoom);

}  // namespace kel::pictures
