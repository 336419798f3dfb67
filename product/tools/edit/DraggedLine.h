#pragma once

#include "product/tools/base/DrawRequest.h"
#include "product/tools/pieces/Line.h"

namespace kel::dv {

/// From the press to the cursor. Shift turns it to the nearest multiple of 45° and keeps its length.
Line draggedLine(const DrawRequest&);
/// The same, with both ends snapping to anchors.
Line measuredLine(const DrawRequest&);

}  // namespace kel::dv
