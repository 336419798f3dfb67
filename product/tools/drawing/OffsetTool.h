#pragma once

#include "product/tools/base/ClickDragTool.h"

#include <optional>

namespace kel::dv {

/// A copy of a path that runs beside it, through the cursor.
class OffsetTool : public Single<OffsetTool, ClickDragTool> {
public:
    explicit OffsetTool(const ToolPlace&);

    // These are the values that were last typed into the dialog. The offset is a real-world distance to the left of the
    // path's direction of travel.
    KEL_PREFERENCE(double, inputOffset, setInputOffset, "Offset_InputOffset", 18);
    KEL_PREFERENCE(bool, inputOffsetDirectionReversed, setInputOffsetDirectionReversed,
                   "Offset_InputOffsetDirectionReversed", false);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    void annotateDrag() override;
    void resetCursorLocs() override;

protected:
    void addInputRows(FormDialog&) override;
    /// A click that hits no path shows no dialog.
    void showInputDialog() override;
    void drawInput() override;

private:
    /// This is the real-world distance of the last preview.
    std::optional<double> shownDistance_;
};

}  // namespace kel::dv
