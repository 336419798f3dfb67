#pragma once

#include "product/panels/StylePanel.h"
#include "product/settings/panels/RadodedavuruzSettings.h"

namespace kel::dv {

/// The dimensions panel.
class RadodedavuruzPanel : public StylePanel<RadodedavuruzSettings, DimensionStyle> {
public:
    RadodedavuruzPanel() : StylePanel(*userSettings().dimensions, MarkupFamily::dimension) {}
};

}  // namespace kel::dv
