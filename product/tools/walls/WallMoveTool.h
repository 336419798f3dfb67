#pragma once

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/markup/DocumentData.h"
#include "product/tools/walls/WallTool.h"
#include "product/tools/walls/geometry/WallMoves.h"

namespace kel::dv {

/// Drags an end cap along its run, or a whole run sideways.
class WallMoveTool : public Single<WallMoveTool, WallTool> {
public:
    explicit WallMoveTool(const ToolPlace& place) : Single(place) {}

    Outcome draw(const DrawRequest& request, DocumentEdit& edit) override {
        const std::optional<WallHit> wall = WallHit::atClick(request);
        if (!wall || !wall->art->recordFitsPath()) return nothingDrawn();
        const WallOutline& outline = wall->outline;
        const ArtboardPoint& press = request.clicks.front().down;
        const double reach = hitTolerance / plugin::currentDocument()->zoom(), scale = scaleOfLayer(wall->art.get());
        const int segment = outline.pressedSegment(press, wall->segment, reach);
        const ArtboardPoint drag = request.cursor - outline.nearestPoint(segment, press);
        const bool isMereClick = (press | request.cursor) < reach;
        const WallEdit moved = isMereClick ? WallEdit()
                               : outline.isEndCap(segment)
                                   ? moveEndCap(outline, segment, drag, request.keys.option, scale)
                                   : moveRun(outline, segment, drag);
        wall->apply(moved, edit);
        return drawn();
    }
};

}  // namespace kel::dv
