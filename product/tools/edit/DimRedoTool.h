#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// Draws the live dimension or label that is clicked again, from the art that it measures as it is now, and with its
/// line or head where the mouse is released.
class DimRedoTool : public Single<DimRedoTool, ClickDragTool> {
public:
    explicit DimRedoTool(const ToolPlace& place)
        : Single(place, ToolTraits{.aim = Aim::topmost, .offersNewText = false}) {}

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
