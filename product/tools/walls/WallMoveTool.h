#pragma once

#include "product/markup/DocumentData.h"
#include "product/tools/walls/WallTool.h"
#include "product/tools/walls/geometry/WallMoves.h"

namespace kel::dv {

/// Drags an end cap along its run, or a whole run sideways. The segment that is nearest to the press tells which; of
/// two that are as near, the end cap.
class WallMoveTool : public Single<WallMoveTool, WallTool> {
public:
    explicit WallMoveTool(const ToolPlace& place) : Single(place) {}

    Outcome draw(const DrawRequest& request, DocumentEdit& edit) override {
        const std::optional<WallHit> wall = WallHit::atClick(request);
        if (!wall || !wall->art->recordFitsPath()) return nothingDrawn();
        const ArtboardPoint drag = request.cursor - wall->point;
        const double scale = scaleOfLayer(wall->art.get());
        const int segment = wall->outline.nearestSegment(request.clicks.front().down, wall->segment);
        const WallEdit moved = wall->outline.isEndCap(segment)
                                   ? moveEndCap(wall->outline, segment, drag, request.keys.option, scale)
                                   : moveRun(wall->outline, segment, drag);
        wall->apply(moved, edit);
        return drawn();
    }
};

}  // namespace kel::dv
