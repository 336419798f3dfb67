/*
 * On the first run the lower units are set to the style's units, so that both start alike;
 * otherwise they are left alone.
 */
#pragma once

#include "product/panels/StylePanel.h"
#include "product/panels/settings/RadodedavuruzSettings.h"

namespace kel::dv {

/// The dimensions panel.
class RadodedavuruzPanel : public StylePanel<RadodedavuruzSettings, DimensionStyle> {
public:
    RadodedavuruzPanel() : StylePanel("RadodedavuruzSettings", "Radodedavuruz_CustomDefaultStrKey") {
        if (isFirstRun()) settings()->style()->setLowerUnits(settings()->style()->units());
    }
};

}  // namespace kel::dv
