/*
 * Ties the guides settings to `SettingsPanel` and gives the grids a color on the first run.
 */
#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovguidesSettings.h"

namespace kel::dv {

class DovguidesPanel : public SettingsPanel<DovguidesSettings> {
public:
    DovguidesPanel() : SettingsPanel("DovguidesSettings", "8.0.0") {
        // Later runs skip this, which keeps a stored color.
        if (isFirstRun()) settings()->setGridsColor(ArtColor(0.31, 0.5, 1, 0));
    }

    void updateArtboardGrids() {}
};

}  // namespace kel::dv
