#pragma once

#include "product/tools/dimensions/round/CircleDimTool.h"

namespace kel::dv {

/// The diameter of a circle.
class DiameterDimTool : public Single<DiameterDimTool, CircleDimTool> {
public:
    explicit DiameterDimTool(const ToolPlace& place) : Single(place, RadialMeasure::diameter) {}
};

}  // namespace kel::dv
