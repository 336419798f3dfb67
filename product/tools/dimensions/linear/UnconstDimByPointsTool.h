#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// Dimensions from each click to the next, along the line through the first two.
class UnconstDimByPointsTool : public Single<UnconstDimByPointsTool, RowDimTool> {
public:
    explicit UnconstDimByPointsTool(const ToolPlace& place)
        : Single(place, RowForm::byPoints, DimensionType::inclined) {}
};

}  // namespace kel::dv
