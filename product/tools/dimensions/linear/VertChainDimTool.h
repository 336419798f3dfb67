#pragma once

#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// The distance of each click from the first, down the page.
class VertChainDimTool : public Single<VertChainDimTool, RowDimTool> {
public:
    explicit VertChainDimTool(const ToolPlace& place) : Single(place, RowForm::chain, DimensionType::vertical) {}
};

}  // namespace kel::dv
