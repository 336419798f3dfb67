#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// Stacked dimensions from the first click to each other one, down the page.
class VertDatumDimTool : public Single<VertDatumDimTool, RowDimTool> {
public:
    explicit VertDatumDimTool(const ToolPlace& place) : Single(place, RowForm::datum, DimensionType::vertical) {}
};

}  // namespace kel::dv
