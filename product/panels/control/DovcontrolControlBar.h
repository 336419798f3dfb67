#pragma once

#include "framework/ui/ControlBar.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovcontrolSettings.h"

namespace kel::dv {

class DovcontrolControlBar : public SettingsPanel<DovcontrolSettings, plugin::ControlBar> {
public:
    explicit DovcontrolControlBar(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().controlBar, item, "Dovcontrol", plugin::Rect(200, 200, 1200, typicalHeight),
                        1200.0, 100000.0) {
        events::toolSelected.subscribe(subscriptions_, [this] { repopulate(); });
        events::toolDeselected.subscribe(subscriptions_, [this] { depopulate(); });
    }

    /// Shows the widgets of the current tool.
    void repopulate() {}
    void depopulate() {}
};

}  // namespace kel::dv
