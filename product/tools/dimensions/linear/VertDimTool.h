#pragma once

#include "product/tools/dimensions/linear/ByLineDimTool.h"

namespace kel::dv {

/// How far a segment reaches down the page.
class VertDimTool : public Single<VertDimTool, ByLineDimTool> {
public:
    explicit VertDimTool(const ToolPlace& place) : Single(place, DimensionType::vertical) {}
};

}  // namespace kel::dv
