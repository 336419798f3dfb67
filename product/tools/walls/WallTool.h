#pragma once

#include "product/tools/base/ClickDragTool.h"
#include "product/tools/walls/WallArt.h"

#include <optional>

namespace kel::dv {

/// A place on the outline of a wall.
struct WallHit {
    std::unique_ptr<WallArt> art;
    WallOutline outline;
    int segment;
    double t;
    ArtboardPoint point;

    // Returns nothing unless a segment or an anchor of a wall was hit.
    static std::optional<WallHit> atClick(const DrawRequest&);
    static std::optional<WallHit> atCursor(const DrawRequest&);

    /// Gives the wall its new outline and record. Its dimensions keep to their faces. A wall that stays as it is gets
    /// only selected.
    void apply(const WallEdit&, DocumentEdit&) const;
};

/// Base of the tools for walls, doors and windows. Their settings are those of the walls panel.
class WallTool : public ClickDragTool {
public:
    using ClickDragTool::ClickDragTool;

    void editTool() override;

protected:
    /// Returns the thickness on the page.
    static double wallThickness(double scale);
};

}  // namespace kel::dv
