#pragma once

#include "product/tools/walls/WallTool.h"
#include "product/tools/walls/geometry/WallRemoval.h"

namespace kel::dv {

/// Removes the clicked run of a wall, and with the last run the wall.
class WallRemoveTool : public Single<WallRemoveTool, WallTool> {
public:
    explicit WallRemoveTool(const ToolPlace& place) : Single(place) {}

    Outcome draw(const DrawRequest& request, DocumentEdit& edit) override {
        const std::optional<WallHit> wall = WallHit::atClick(request);
        if (!wall || !wall->art->recordFitsPath()) return nothingDrawn();
        const WallEdit rest = removeRun(wall->outline, wall->segment);
        if (!rest) return nothingDrawn();
        if (rest->outline.points.empty())
            edit.remove(*wall->art);
        else
            wall->apply(rest, edit);
        return drawn();
    }
};

}  // namespace kel::dv
