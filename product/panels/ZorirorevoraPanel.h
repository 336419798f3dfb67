/*
 * Adds no behaviour to its base: the state passed for the button is accepted and has no effect.
 */
#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/ZorirorevoraSettings.h"

namespace kel::dv {

class ZorirorevoraPanel : public SettingsPanel<ZorirorevoraSettings> {
public:
    ZorirorevoraPanel() : SettingsPanel("ZorirorevoraSettings", "8.0.0") {}

    void setAutoDimSelectionButtonState(bool /*enabled*/) const {}
};

}  // namespace kel::dv
