#pragma once

#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovlabelsSettings.h"
#include "product/settings/panels/RadodedavuruzSettings.h"

namespace kel::dv {

// What new markup looks like. The panels edit these styles, and keys change them during a drag.

inline DimensionStyle& currentDimensionStyle() { return *userSettings().dimensions->style(); }
inline LabelStyle& currentLabelStyle() { return *userSettings().labels->style(); }

}  // namespace kel::dv
