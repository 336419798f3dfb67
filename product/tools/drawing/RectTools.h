#pragma once

#include "product/tools/drawing/BoxTool.h"

namespace kel::dv {

/// A rectangle from a corner. The arrows up and down change the radius of round corners, in all four rectangle tools.
class RectTool : public Single<RectTool, BoxTool> {
public:
    explicit RectTool(const ToolPlace& place) : RectTool(place, Origin::corner, Corners::square) {}

    // These are the values that were last typed into the dialog. Lengths are real-world lengths.
    KEL_PREFERENCE(double, inputWidth, setInputWidth, "Rect_InputWidth", 72);
    KEL_PREFERENCE(double, inputHeight, setInputHeight, "Rect_InputHeight", 72);
    KEL_PREFERENCE(double, inputRadius, setInputRadius, "Rect_InputRadius", 18);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    void increaseDiameter() override { stepRadius(1); }
    void decreaseDiameter() override { stepRadius(-1); }
    void annotateDrag() override;

protected:
    enum class Corners { square, round };

    RectTool(const ToolPlace&, Origin, Corners);

    void addInputRows(FormDialog&) override;
    void drawInput() override { drawSize(inputWidth(), inputHeight()); }

private:
    void stepRadius(int units);

    const bool rounded_;
};

class RectCenterTool : public Single<RectCenterTool, RectTool> {
public:
    explicit RectCenterTool(const ToolPlace& place) : Single(place, Origin::center, Corners::square) {}
};

class RoundedRectTool : public Single<RoundedRectTool, RectTool> {
public:
    explicit RoundedRectTool(const ToolPlace& place) : Single(place, Origin::corner, Corners::round) {}
};

class RoundedRectCenterTool : public Single<RoundedRectCenterTool, RectTool> {
public:
    explicit RoundedRectCenterTool(const ToolPlace& place) : Single(place, Origin::center, Corners::round) {}
};

}  // namespace kel::dv
