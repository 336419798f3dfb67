#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// Stacked dimensions from the first click to each other one, across the page.
class HorizDatumDimTool : public Single<HorizDatumDimTool, RowDimTool> {
public:
    explicit HorizDatumDimTool(const ToolPlace& place) : Single(place, RowForm::datum, DimensionType::horizontal) {}
};

}  // namespace kel::dv
