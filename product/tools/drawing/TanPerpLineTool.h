#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// A line from a path, along its tangent or square to it: whichever of the four directions is nearest to the drag.
class TanPerpLineTool : public Single<TanPerpLineTool, ClickDragTool> {
public:
    enum class LineDirection : int { tangent = 1, perpendicular };

    explicit TanPerpLineTool(const ToolPlace&);

    // These are the values that were last typed into the dialog. The length is a real-world length.
    KEL_PREFERENCE(double, inputLength, setInputLength, "TanPerpLine_InputHeight", 72);
    KEL_PREFERENCE(LineDirection, inputLineDirection, setInputLineDirection, "TanPerpLine_InputLineDirection",
                   LineDirection::tangent);
    KEL_PREFERENCE(bool, inputLineDirectionReversed, setInputLineDirectionReversed,
                   "TanPerpLine_InputLineDirectionReversed", false);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    void drawInput() override;
};

}  // namespace kel::dv
