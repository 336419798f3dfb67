#pragma once

#include "product/tools/edit/CornerTool.h"

namespace kel::dv {

/// Cuts a corner off with a straight line. The offsets are measured along the sides, be they straight or curved.
class ChamferTool : public Single<ChamferTool, CornerTool> {
public:
    explicit ChamferTool(const ToolPlace& place) : Single(place, plugin::Size(260, 80)) {}

    KEL_PREFERENCE(double, inputFirstClickOffset, setInputFirstClickOffset, "Chamfer_InputFirstClickOffset", 72);
    KEL_PREFERENCE(double, inputSecondClickOffset, setInputSecondClickOffset, "Chamfer_InputSecondClickOffset", 72);

protected:
    void addInputRows(FormDialog&) override;
    CornerShape shape() const override {
        return {CornerType::Chamfer, inputFirstClickOffset(), inputSecondClickOffset()};
    }
};

}  // namespace kel::dv
