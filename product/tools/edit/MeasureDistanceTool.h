#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// Tells how long a dragged line is in reality, as a dimension would write it. It leaves nothing in the document.
class MeasureDistanceTool : public Single<MeasureDistanceTool, ClickDragTool> {
public:
    explicit MeasureDistanceTool(const ToolPlace& place) : Single(place, ToolTraits{.aim = Aim::points}) {}

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    /// The units are those of the dimensions panel.
    void editTool() override;
};

}  // namespace kel::dv
