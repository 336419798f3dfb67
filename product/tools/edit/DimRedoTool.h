#pragma once

#include "product/markup/LinkedArt.h"
#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// Draws the live dimension or label that is clicked again, from the art that it measures as it is now, and with its
/// line or head where the mouse is released.
class DimRedoTool : public Single<DimRedoTool, ClickDragTool> {
public:
    explicit DimRedoTool(const ToolPlace& place) : Single(place) {}

    void drawPreview() override;
    void drawFinal() override;
    bool offersNewText() const override { return false; }

private:
    /// Calls the function with the markup that was clicked, and the gesture for it. Refuses everything else.
    template <class Function>
    void withMarkup(LinkedArt::News news, const Function& draw);
    MarkupArt* clickedMarkup(DocumentData& data);
};

}  // namespace kel::dv
