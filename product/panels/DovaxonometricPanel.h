/*
 * Ties the axonometric settings to the common behavior of `SettingsPanel`, which gets their name
 * and version on construction.
 */
#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovaxonometricSettings.h"

namespace kel::dv {

class DovaxonometricPanel : public SettingsPanel<DovaxonometricSettings> {
public:
    DovaxonometricPanel() : SettingsPanel("DovaxonometricSettings", "8.0.0") {}

    void redrawPanelProxyCube() {}
    void updateViewsList() {}
    void clearViewsList() {}
};

}  // namespace kel::dv
