/*
 * Ties the walls settings to `SettingsPanel`, passing their name and version on construction.
 */
#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovwallsSettings.h"

namespace kel::dv {

class DovwallsPanel : public SettingsPanel<DovwallsSettings> {
public:
    DovwallsPanel() : SettingsPanel("DovwallsSettings", "8.0.0") {}

    void resetToPanelUnits() {}
};

}  // namespace kel::dv
