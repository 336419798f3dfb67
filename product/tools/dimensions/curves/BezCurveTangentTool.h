#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// The direction of a curve at the place that the cursor is dragged to. Option draws the line to the centre of
/// curvature in place of the tangent, Shift draws both, and Control turns that line outwards and the text inwards.
class BezCurveTangentTool : public Single<BezCurveTangentTool, MarkupTool> {
public:
    explicit BezCurveTangentTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
