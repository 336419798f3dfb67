#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// The radius of curvature at the place of a curve that the cursor is dragged to. Control leaves out the arc.
class BezCurveRadiusTool : public Single<BezCurveRadiusTool, MarkupTool> {
public:
    explicit BezCurveRadiusTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
