#pragma once

#include "product/tools/walls/WallTool.h"

namespace kel::dv {

/// Draws a wall, goes on from the end of one, or branches off from its face.
class WallAddTool : public Single<WallAddTool, WallTool> {
public:
    explicit WallAddTool(const ToolPlace& place);

    // These are the values that were last typed into the dialog. The length is a real-world length.
    KEL_PREFERENCE(double, inputLength, setInputLength, "WallAdd_InputLength", 72);
    KEL_PREFERENCE(Angle, inputAngle, setInputAngle, "WallAdd_InputAngle", Angle(45, Angle::degrees));

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    void drawInput() override;
};

}  // namespace kel::dv
