#pragma once

#include "product/tools/edit/geometry/Outline.h"

namespace kel::dv {

/// The closed outline of a cylinder's side: the half of its end that looks along the axis, and the same half moved by
/// `length` steps along it. The end is a closed convex path that has an area.
SegPoints cylinderBody(const Outline& end, const plugin::ArtboardPoint& axis, double length);

}  // namespace kel::dv
