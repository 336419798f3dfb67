#pragma once

#include "product/tools/dimensions/round/CircleDimTool.h"

namespace kel::dv {

/// The radius of a circle.
class RadiusDimTool : public Single<RadiusDimTool, CircleDimTool> {
public:
    explicit RadiusDimTool(const ToolPlace& place) : Single(place, RadialMeasure::radius) {}
};

}  // namespace kel::dv
