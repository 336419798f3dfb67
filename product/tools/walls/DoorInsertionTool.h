/*
 * Supplies the door settings and overrides through which the insertion base class asks for a
 * width, an opening and a style.
 */
#pragma once

#include "product/tools/walls/InsertionTool.h"

namespace kel::dv {

/// Puts a door into a wall. It swings away from the clicked face.
class DoorInsertionTool : public Single<DoorInsertionTool, InsertionTool> {
public:
    using DoorInsertionHingeStyle = DoorStyle;

    explicit DoorInsertionTool(const ToolPlace& place);

    // A real-world length: on drawing, the base class rounds it to a whole number and then applies
    // the scale of the layer.
    KEL_PREFERENCE(double, inputWidth, setInputWidth, "DoorInsertion_InputWidth", 72);
    KEL_PREFERENCE(Angle, inputSwingAngle, setInputSwingAngle, "DoorInsertion_InputSwingAngle",
                   Angle(45, Angle::degrees));
    KEL_PREFERENCE(bool, inputShowSwingLine, setInputShowSwingLine, "DoorInsertion_InputShowSwingLine", true);
    KEL_PREFERENCE(DoorStyle, inputHingeStyle, setInputHingeStyle, "DoorInsertion_InputHingeStyle",
                   DoorStyle::leftHinge);

protected:
    void addInputRows(FormDialog&) override;
    // Hands out the setting itself and not just its value, because the base class also writes to
    // it when the width is stepped by key.
    Bound<double> width() override { return inputWidthSetting(); }
    Opening opening(const OpeningSize&) const override;
    void stepStyle(int step) override;
    std::string styleText() const override;
};

}  // namespace kel::dv
