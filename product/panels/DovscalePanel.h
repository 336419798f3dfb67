#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovscaleSettings.h"

namespace kel::dv {

class DovscalePanel : public SettingsPanel<DovscaleSettings> {
public:
    DovscalePanel() : SettingsPanel("DovscaleSettings", "8.0.0") {}

    void updateLayersAndScalesLists() {}
    void clearLayersAndScalesLists() {}
    /// Asks what a distance on the page stands for.
    void displayCustomScaleDialogForTool(double /*distance*/) {}
};

}  // namespace kel::dv
