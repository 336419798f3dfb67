#pragma once

#include "product/tools/axonometric/shapes/AxoShapeTool.h"

namespace kel::dv {

/// A rectangle with round corners on a face. The arrow keys step the radius.
class AxoRoundedRectTool : public Single<AxoRoundedRectTool, AxoShapeTool> {
public:
    explicit AxoRoundedRectTool(const ToolPlace&, Start = Start::corner);

    /// The radius is a real-world length.
    KEL_PREFERENCE(double, inputRadius, setInputRadius, "AxoRect_InputRadius", 18);

    void increaseDiameter() override { stepRadius(1); }
    void decreaseDiameter() override { stepRadius(-1); }
    void annotateDrag() override;

private:
    Outcome drawShape(const FaceBox&, DocumentEdit&) const override;
    void addShapeRows(FormDialog&) override;
    void stepRadius(int units);
};

class AxoRoundedRectCenterTool : public Single<AxoRoundedRectCenterTool, AxoRoundedRectTool> {
public:
    explicit AxoRoundedRectCenterTool(const ToolPlace& place) : Single(place, Start::center) {}
};

}  // namespace kel::dv
