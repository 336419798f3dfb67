#pragma once

#include "product/tools/axonometric/solids/AxoMultiStageTool.h"

namespace kel::dv {

/// A box, as a group of the three faces that can be seen.
class AxoCubeTool : public Single<AxoCubeTool, AxoMultiStageTool> {
public:
    explicit AxoCubeTool(const ToolPlace&);

    // These are the values that were last typed into the dialog. Lengths are real-world lengths.
    KEL_PREFERENCE(double, inputWidth, setInputWidth, "AxoCube_InputWidth", 72);
    KEL_PREFERENCE(double, inputHeight, setInputHeight, "AxoCube_InputHeight", 72);
    KEL_PREFERENCE(double, inputDepth, setInputDepth, "AxoCube_InputDepth", 72);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    /// Draws a box whose left face starts at the point, and ends the gesture. The sizes are those of the flat faces.
    void drawCube(const ArtboardPoint&, double width, double height, double depth);

private:
    void addInputRows(FormDialog&) override;
    void drawInput(const ArtboardPoint&) override;
};

}  // namespace kel::dv
