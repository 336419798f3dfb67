#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// Measures something whose real size the user knows, and hands its length on the page to the scale panel.
class SetScaleTool : public Single<SetScaleTool, ClickDragTool> {
public:
    explicit SetScaleTool(const ToolPlace& place) : Single(place, ToolTraits{.aim = Aim::points}) {}

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    int mouseUp() override;

private:
    /// This is the measured length while a gesture is ending, and 0 at other times.
    double length_ = 0;
};

}  // namespace kel::dv
