#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/styles/DimensionStyle.h"

namespace kel::dv {

class DovunitsPanel : public SettingsPanel<DovunitsSettings> {
public:
    explicit DovunitsPanel(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().units, item, {.name = "Dovunits", .height = 585, .iconID = 27000}) {}

    bool styledArtSelected() const { return styledArtSelected_; }
    void setStyledArtSelected(bool selected) { styledArtSelected_ = selected; }
    // Null masks mark everything.
    void updateDimensionUnitsSupportWidgets(const DimensionStyle*, const DimensionStyleMap*) {}
    void updateDimensionUnitsPopupWidgets(const UnitsStyle* /*upper*/, const UnitsStyleMap*,
                                          const UnitsStyle* /*lower*/, const UnitsStyleMap*) {}

private:
    bool styledArtSelected_ = false;
};

}  // namespace kel::dv
