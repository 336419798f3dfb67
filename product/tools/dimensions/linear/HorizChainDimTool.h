#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// The distance of each click from the first, across the page.
class HorizChainDimTool : public Single<HorizChainDimTool, RowDimTool> {
public:
    explicit HorizChainDimTool(const ToolPlace& place) : Single(place, RowForm::chain, DimensionType::horizontal) {}
};

}  // namespace kel::dv
