#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovwallsSettings.h"

namespace kel::dv {

class DovwallsPanel : public SettingsPanel<DovwallsSettings> {
public:
    DovwallsPanel() : SettingsPanel(*userSettings().walls) {}

    void resetToPanelUnits() {}
};

}  // namespace kel::dv
