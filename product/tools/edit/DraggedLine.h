#pragma once

#include "product/tools/base/DrawRequest.h"
#include "product/tools/pieces/Line.h"

namespace kel::dv {

/// The line runs from the press to the cursor. Shift turns it to the nearest multiple of 45° and keeps its length.
Line draggedLine(const DrawRequest&);
/// This is like `draggedLine`, but both ends snap to anchors.
Line measuredLine(const DrawRequest&);

}  // namespace kel::dv
