#pragma once

#include "product/app/Plugin.h"
#include "product/panels/RadodedavuruzPanel.h"

namespace kel::dv {

/// What new dimensions look like. It belongs to the dimensions panel, and keys change it during a drag.
inline DimensionStyle& currentDimensionStyle() { return *Plugin::instance()->Radodedavuruz()->settings()->style(); }

}  // namespace kel::dv
