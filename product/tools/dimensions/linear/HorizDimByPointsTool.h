#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// Dimensions from each click to the next, across the page.
class HorizDimByPointsTool : public Single<HorizDimByPointsTool, RowDimTool> {
public:
    explicit HorizDimByPointsTool(const ToolPlace& place)
        : Single(place, RowForm::byPoints, DimensionType::horizontal) {}
};

}  // namespace kel::dv
