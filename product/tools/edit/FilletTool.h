#pragma once

#include "product/tools/edit/CornerTool.h"

namespace kel::dv {

/// Rounds a corner with an arc that touches both of its sides, be they straight or curved.
class FilletTool : public Single<FilletTool, CornerTool> {
public:
    explicit FilletTool(const ToolPlace& place) : Single(place, plugin::Size(220, 60)) {}

    KEL_PREFERENCE(double, inputRadius, setInputRadius, "Fillet_InputRadius", 72);

protected:
    void addInputRows(FormDialog&) override;
    CornerShape shape() const override { return {CornerType::Fillet, inputRadius(), inputRadius()}; }
};

}  // namespace kel::dv
