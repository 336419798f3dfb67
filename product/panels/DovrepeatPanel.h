/*
 * Ties the repeat settings to `SettingsPanel`, passing their name and version on construction.
 */
#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovrepeatSettings.h"

namespace kel::dv {

class DovrepeatPanel : public SettingsPanel<DovrepeatSettings> {
public:
    DovrepeatPanel() : SettingsPanel("DovrepeatSettings", "9.0.0") {}

    void resetToPanelUnits() {}
};

}  // namespace kel::dv
