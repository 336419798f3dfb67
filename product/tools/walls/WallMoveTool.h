#pragma once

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
        const ArtboardPoint drag = request.cursor - wall->point;
        const double scale = scaleOfLayer(wall->art.get());
        const WallEdit moved = wall->outline.isEndCap(wall->segment)
                                   ? moveEndCap(wall->outline, wall->segment, drag, request.keys.option, scale)
                                   : moveRun(wall->outline, wall->segment, drag);
        wall->apply(moved, edit);
        return drawn();
    }
};

}  // namespace kel::dv
