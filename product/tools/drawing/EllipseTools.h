#pragma once

#include "product/tools/drawing/BoxTool.h"

namespace kel::dv {

/// An ellipse from a corner of its box.
class EllipseTool : public Single<EllipseTool, BoxTool> {
public:
    explicit EllipseTool(const ToolPlace& place) : EllipseTool(place, Origin::corner) {}

    // These are the values that were last typed into the dialog. Lengths are real-world lengths.
    KEL_PREFERENCE(double, inputWidth, setInputWidth, "Ellipse_InputWidth", 72);
    KEL_PREFERENCE(double, inputHeight, setInputHeight, "Ellipse_InputHeight", 72);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    EllipseTool(const ToolPlace&, Origin);

    void addInputRows(FormDialog&) override;
    void drawInput() override { drawSize(inputWidth(), inputHeight()); }
};

class EllipseCenterTool : public Single<EllipseCenterTool, EllipseTool> {
public:
    explicit EllipseCenterTool(const ToolPlace& place) : Single(place, Origin::center) {}
};

/// The outcome for an ellipse of that size. Its read-out gains the perimeter, or a circle's diameter and circumference.
Outcome drawnEllipse(double width, double height);

}  // namespace kel::dv
