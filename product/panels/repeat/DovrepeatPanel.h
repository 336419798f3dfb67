#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovrepeatSettings.h"

namespace kel::dv {

class DovrepeatPanel : public SettingsPanel<DovrepeatSettings> {
public:
    DovrepeatPanel() : SettingsPanel(*userSettings().repeat) {}

    void resetToPanelUnits() {}
};

}  // namespace kel::dv
