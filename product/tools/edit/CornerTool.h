#pragma once

#include "product/tools/base/ClickDragTool.h"
#include "product/tools/edit/geometry/CornerShape.h"

namespace kel::dv {

/// The gesture of the tools that put a shape in place of a corner: a click on each of its sides, then a dialog, which
/// Option skips. Each tool says which shape it is.
class CornerTool : public ClickDragTool {
public:
    CornerTool(const ToolPlace& place, const plugin::Size& dialog)
        : ClickDragTool(place, {.clicks = 2, .previews = false, .inputDialog = dialog}) {}

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    int mouseDrag() override;

protected:
    /// The shape's sizes are real-world lengths.
    virtual CornerShape shape() const = 0;

    bool takesValues() const override { return !optionKeyDown(); }
    void showInputDialog() override;

private:
    void askForTwoClicks();
};

}  // namespace kel::dv
