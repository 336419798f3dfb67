#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// The distance of each click from the first, along the line through the first two.
class UnconstChainDimTool : public Single<UnconstChainDimTool, RowDimTool> {
public:
    explicit UnconstChainDimTool(const ToolPlace& place) : Single(place, RowForm::chain, DimensionType::inclined) {}
};

}  // namespace kel::dv
