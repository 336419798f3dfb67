#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovcontrolSettings.h"

namespace kel::dv {

class DovcontrolControlBar : public SettingsPanel<DovcontrolSettings> {
public:
    DovcontrolControlBar() : SettingsPanel("DovcontrolSettings", "8.0.6") {}

    /// Shows the widgets of the current tool.
    void repopulate() {}
    void depopulate() {}
};

}  // namespace kel::dv
