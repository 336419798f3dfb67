#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovcontrolSettings.h"

namespace kel::dv {

class DovcontrolControlBar : public SettingsPanel<DovcontrolSettings> {
public:
    DovcontrolControlBar() : SettingsPanel(*userSettings().controlBar) {
        events::toolSelected.subscribe(subscriptions_, [this] { repopulate(); });
        events::toolDeselected.subscribe(subscriptions_, [this] { depopulate(); });
    }

    /// Shows the widgets of the current tool.
    void repopulate() {}
    void depopulate() {}
};

}  // namespace kel::dv
