#pragma once

#include "framework/art/Art.h"
#include "product/tools/base/DimensionType.h"

namespace kel::dv {

// How the place of the mouse becomes the place of a dimension line and of its text.
namespace draw {

double lengthForDimensionType(const plugin::ArtboardPoint& first, const plugin::ArtboardPoint& second, DimensionType);

/// How far the cursor lies from a point to that side. It is rounded to a multiple of the step, unless that is 0.
double lineOffset(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& cursor, const plugin::Angle& side,
                  double step);
/// Returns how far the cursor lies to the right of the line p1-p2, rounded likewise.
double unconstDimDist(const plugin::ArtboardPoint& p1, const plugin::ArtboardPoint& p2,
                      const plugin::ArtboardPoint& cursor, double step);

/// Where a text stands along a line, from 0 to 1, by its distances from both ends. Beyond an end it stands there; off
/// the line it stands in the middle.
double textAlongDimLine(double fromFirst, double fromSecond, double lineLength);

}  // namespace draw

}  // namespace kel::dv
