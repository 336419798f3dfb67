#pragma once

#include "product/tools/base/ClickDragTool.h"

#include <optional>

namespace kel::dv {

/// A copy of a path that runs beside it, through the cursor.
class OffsetTool : public Single<OffsetTool, ClickDragTool> {
public:
    explicit OffsetTool(const ToolPlace&);

    // Typed last. The distance counts in reality, to the left of the path's direction of travel.
    KEL_PREFERENCE(double, inputOffset, setInputOffset, "Offset_InputOffset", 18);
    KEL_PREFERENCE(bool, inputOffsetDirectionReversed, setInputOffsetDirectionReversed,
                   "Offset_InputOffsetDirectionReversed", false);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    void annotateDrag() override;
    void resetCursorLocs() override;

protected:
    void addInputRows(FormDialog&) override;
    /// A click beside all paths asks for nothing.
    void showInputDialog() override;
    void drawInput() override;

private:
    /// Of the last preview, in reality.
    std::optional<double> shownDistance_;
};

}  // namespace kel::dv
