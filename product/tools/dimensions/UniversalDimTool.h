#pragma once

#include "product/tools/base/ClickDragTool.h"
#include "product/tools/dimensions/DimensionChoice.h"

namespace kel::dv {

/// Stands for the dimension or label tool that suits what lies under the cursor, and passes the mouse on to it. The
/// arrows left and right step through the other tools for the same art.
class UniversalDimTool : public Single<UniversalDimTool, ClickDragTool> {
public:
    explicit UniversalDimTool(const ToolPlace&);

    int trackCursor() override;
    int mouseDown() override;
    int mouseDrag() override;
    int mouseUp() override;
    void resetCursorLocs() override;
    void annotateTrack() override;
    void annotateDrag() override;
    void editTool() override;

protected:
    void arrowPressed(plugin::VirtualKey) override;

private:
    /// Hands a mouse message on to the chosen tool, if there is one.
    void pass(int (Tool::*handler)(), const ArtboardPoint& at) const;

    Dimensionable art_ = Dimensionable::unsuitable;
    Tool* chosen_ = nullptr;
};

}  // namespace kel::dv
