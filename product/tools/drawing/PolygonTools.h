#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// A regular polygon about the click, with a vertex at the cursor. Shift stands it upright; Control stretches it to
/// fill the dragged box. The arrows up and down change the number of sides.
class PolygonTool : public ClickDragTool {
public:
    enum class SizeMethod : int { radius = 1, widthAndHeight };

    // These are the values that were last typed into the dialog. Lengths are real-world lengths.
    KEL_PREFERENCE(SizeMethod, inputSizeMethod, setInputSizeMethod, "Polygon_InputSizeMethod", SizeMethod::radius);
    KEL_PREFERENCE(double, inputRadius, setInputRadius, "Polygon_InputRadius", 36);
    KEL_PREFERENCE(double, inputWidth, setInputWidth, "Polygon_InputWidth", 72);
    KEL_PREFERENCE(double, inputHeight, setInputHeight, "Polygon_InputHeight", 72);
    short inputNumSides() const { return static_cast<short>(numSides_.get()); }
    /// The number is clamped to the range from 3 to 100.
    void setInputNumSides(int);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    void increaseDiameter() override { stepSides(1); }
    void decreaseDiameter() override { stepSides(-1); }
    void annotateDrag() override;

protected:
    explicit PolygonTool(const ToolPlace&);

    void addInputRows(FormDialog&) override;
    void drawInput() override;

private:
    void stepSides(int step);

    Preference<int> numSides_{*section_, "Polygon_InputNumSides", 6};
};

class PolygonCenterTool : public Single<PolygonCenterTool, PolygonTool> {
public:
    explicit PolygonCenterTool(const ToolPlace& place) : Single(place) {}
};

}  // namespace kel::dv
