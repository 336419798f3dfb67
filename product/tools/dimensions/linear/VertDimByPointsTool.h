#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// Dimensions from each click to the next, down the page.
class VertDimByPointsTool : public Single<VertDimByPointsTool, RowDimTool> {
public:
    explicit VertDimByPointsTool(const ToolPlace& place) : Single(place, RowForm::byPoints, DimensionType::vertical) {}
};

}  // namespace kel::dv
