#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// Stacked dimensions from the first click to each other one, along the line through the first two.
class UnconstDatumDimTool : public Single<UnconstDatumDimTool, RowDimTool> {
public:
    explicit UnconstDatumDimTool(const ToolPlace& place) : Single(place, RowForm::datum, DimensionType::inclined) {}
};

}  // namespace kel::dv
