#pragma once

#include "product/tools/dimensions/linear/ByLineDimTool.h"

namespace kel::dv {

/// How far a segment reaches across the page.
class HorizDimTool : public Single<HorizDimTool, ByLineDimTool> {
public:
    explicit HorizDimTool(const ToolPlace& place) : Single(place, DimensionType::horizontal) {}
};

}  // namespace kel::dv
