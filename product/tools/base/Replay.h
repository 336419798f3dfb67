#pragma once

#include "product/tools/base/DocumentEdit.h"
#include "product/tools/base/DrawRequest.h"
#include "product/tools/base/Outcome.h"

namespace kel::dv {

class Tool;

namespace draw {

/// Hands a drawing on to another tool, as a part of the same edit: `drawWithTool(sibling, request.with(&Keys::option,
/// false), edit)`. The other tool's refusals show no alert and do not end the gesture; its warnings are shown.
Outcome drawWithTool(Tool&, const DrawRequest&, DocumentEdit&);

/// Lets a tool draw on computed clicks, as an edit of its own and without alerts. The user's gesture, keys and
/// selection stay as they are. Returns the art that was added first; null when the tool or the host refused.
AIArtHandle drawWithTool(Tool&, const DrawRequest&);

}  // namespace draw

}  // namespace kel::dv
