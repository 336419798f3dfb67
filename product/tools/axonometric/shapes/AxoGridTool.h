#pragma once

#include "product/axonometric/AxoData.h"
#include "product/tools/axonometric/shapes/AxoShapeTool.h"

namespace kel::dv {

/// A grid on a face, spaced in the units of the rulers. The arrow keys make it finer and coarser.
class AxoGridTool : public Single<AxoGridTool, AxoShapeTool> {
public:
    explicit AxoGridTool(const ToolPlace&);

    /// The lines whose distance the size of a grid is rounded to.
    KEL_PREFERENCE(AxoData::GridLineSnapping, snappingType, setSnappingType, "AxoGrid_SnappingType",
                   AxoData::GridLineSnapping::minor);

    void increaseDiameter() override { stepGranularity(1); }
    void decreaseDiameter() override { stepGranularity(-1); }
    void annotateDrag() override;

private:
    Outcome drawShape(const FaceBox&, DocumentEdit&) const override;
    void stepGranularity(int steps);

    /// Runs from 0, where all lines are major ones, to the finest. It is kept until the host quits.
    int granularity_ = 3;
};

}  // namespace kel::dv
