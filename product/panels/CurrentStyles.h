#pragma once

#include "product/app/Plugin.h"
#include "product/panels/DovlabelsPanel.h"
#include "product/panels/RadodedavuruzPanel.h"

namespace kel::dv {

// What new markup looks like. The styles belong to the panels, and keys change them during a drag.

inline DimensionStyle& currentDimensionStyle() { return *Plugin::instance()->Radodedavuruz()->settings()->style(); }
inline LabelStyle& currentLabelStyle() { return *Plugin::instance()->Dovlabels()->settings()->style(); }

}  // namespace kel::dv
