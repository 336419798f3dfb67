#pragma once

#include "product/tools/dimensions/linear/ByLineDimTool.h"

namespace kel::dv {

/// The length of a segment, along the segment itself.
class UnconstDimTool : public Single<UnconstDimTool, ByLineDimTool> {
public:
    explicit UnconstDimTool(const ToolPlace& place) : Single(place, DimensionType::inclined) {}
};

}  // namespace kel::dv
