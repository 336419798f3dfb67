/*
 * Measures the diagonal of a size.
 */
#include "foundation/geometry/Size.h"

#include <cmath>

namespace kel::geo {

// Zero width counts as 1e-5, just off vertical.
Angle Size::diagonalAngle() const { return Angle(std::atan2(-height, width == 0 ? 1e-5 : width)); }

double Size::diagonalLength() const { return std::sqrt(width * width + height * height); }

}  // namespace kel::geo
