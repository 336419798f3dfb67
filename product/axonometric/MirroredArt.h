#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/axonometric/FacePlane.h"

namespace kel::dv {

/// The face on which projected art lies now. The host mirrors art without changing its record, but the shape shows it.
FacePlane faceNow(const AxoArt&, const FacePlane& recorded);
/// The axis along which a segment runs, if it is straight.
AxoAxis axisOfSegment(const plugin::Bezier&, const AxoView&);

}  // namespace kel::dv
