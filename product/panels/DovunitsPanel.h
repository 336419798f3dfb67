/*
 * Ties the units settings to `SettingsPanel`, and remembers whether styled art is selected.
 */
#pragma once

#include "product/markup/styles/DimensionStyle.h"
#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovunitsSettings.h"

namespace kel::dv {

class DovunitsPanel : public SettingsPanel<DovunitsSettings> {
public:
    DovunitsPanel() : SettingsPanel("DovunitsSettings", "8.0.0") {}

    // `Panels::showAnew` checks at compile time whether a panel has a method of this name, and
    // leaves out `syncWidgetsWithSettings` for one that does.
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
