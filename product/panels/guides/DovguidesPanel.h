#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovguidesSettings.h"

namespace kel::dv {

class DovguidesPanel : public SettingsPanel<DovguidesSettings> {
public:
    explicit DovguidesPanel(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().guides, item, {.name = "Dovguides", .height = 182, .iconID = 22000}) {
        events::documentChanged.subscribe(subscriptions_, [this] {
            updateArtboardGrids();
            syncWidgetsWithSettings();
        });
    }

    void updateArtboardGrids() {}
};

}  // namespace kel::dv
