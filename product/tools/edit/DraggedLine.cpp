/*
 * Turns the press and the cursor into a line, on request with snapped ends, and applies Shift
 * last.
 */
#include "product/tools/edit/DraggedLine.h"

namespace kel::dv {

namespace {

Line constrained(const Line& line, const Keys& keys) {
    return keys.shift ? Line{line.start, atNearest45(line.start, line.end)} : line;
}

}  // namespace

Line draggedLine(const DrawRequest& request) {
    return constrained({request.clicks.front().down, request.cursor}, request.keys);
}

Line measuredLine(const DrawRequest& request) {
    Line line{request.clicks.front().down, request.cursor};
    request.hit(0, HitData::AnchorHitRequest).snapForHitType(HitData::AnchorHit, line.start);
    request.cursorHit(HitData::AnchorHitRequest).snapForHitType(HitData::AnchorHit, line.end);
    // Shift is applied after the snapping, so the end may leave the anchor it had snapped to.
    return constrained(line, request.keys);
}

}  // namespace kel::dv
