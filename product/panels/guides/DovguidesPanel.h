#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovguidesSettings.h"

namespace kel::dv {

class DovguidesPanel : public SettingsPanel<DovguidesSettings> {
public:
    DovguidesPanel() : SettingsPanel(*userSettings().guides) {
        events::documentChanged.subscribe(subscriptions_, [this] {
            updateArtboardGrids();
            syncWidgetsWithSettings();
        });
    }

    void updateArtboardGrids() {}
};

}  // namespace kel::dv
