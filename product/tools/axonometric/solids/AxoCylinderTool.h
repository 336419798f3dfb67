#pragma once

#include "product/tools/axonometric/solids/AxoMultiStageTool.h"
#include "product/tools/pieces/RectangleSide.h"

#include <string>

namespace kel::dv {

/// A cylinder, as a group of its elliptical end and the outline of its side.
class AxoCylinderTool : public Single<AxoCylinderTool, AxoMultiStageTool> {
public:
    explicit AxoCylinderTool(const ToolPlace&);

    // These are the values that were last typed into the dialog. Lengths are real-world lengths.
    KEL_PREFERENCE(double, inputWidth, setInputWidth, "AxoCylinder_InputWidth", 72);
    KEL_PREFERENCE(double, inputHeight, setInputHeight, "AxoCylinder_InputHeight", 72);
    KEL_PREFERENCE(double, inputLength, setInputLength, "AxoCylinder_InputLength", 72);
    KEL_PREFERENCE(std::string, inputFaceEntryKey, setInputFaceEntryKey, "AxoCylinder_InputFace", "LeftSide");
    /// An unknown stored name reads as no side.
    RectangleSide inputFace() const;
    void setInputFace(RectangleSide);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    /// Draws a cylinder whose end has a corner of its box at the point, and ends the gesture. The sizes are flat ones.
    void drawCylinder(const ArtboardPoint&, double width, double height, double length, RectangleSide);

private:
    void addInputRows(FormDialog&) override;
    void drawInput(const ArtboardPoint&) override;
};

}  // namespace kel::dv
