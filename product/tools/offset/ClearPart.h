#pragma once

#include "product/tools/edit/geometry/Outline.h"

namespace kel::dv {

/// The part of a parallel that keeps its distance from the source everywhere, or nothing. Where the source bends more
/// tightly than the distance its parallel runs backwards; that stretch is left out, and its neighbours end where they
/// cross. Beside a source that crosses or touches itself no path could keep its distance, so there the parallel stays
/// whole.
SegPoints clearPart(const Outline& parallel, const Outline& source, double distance);

}  // namespace kel::dv
