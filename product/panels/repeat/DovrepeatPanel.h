#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovrepeatSettings.h"

namespace kel::dv {

class DovrepeatPanel : public SettingsPanel<DovrepeatSettings> {
public:
    explicit DovrepeatPanel(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().repeat, item, {.name = "Dovrepeat", .height = 206, .iconID = 31000}) {}
};

}  // namespace kel::dv
