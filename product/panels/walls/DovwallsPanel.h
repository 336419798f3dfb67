#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovwallsSettings.h"

namespace kel::dv {

/// Sets how new walls are drawn: where they lie on the drawn line, and how thick they are.
class DovwallsPanel : public SettingsPanel<DovwallsSettings> {
public:
    explicit DovwallsPanel(plugin::MenuItem*);

    void __populate() override;
    /// Takes the marked values, or all when the mask is null. `copy` stores them in the settings, and `refresh` shows
    /// them in the widgets.
    void updateFromSettings(const DovwallsSettings* other, const DovwallsSettingsMap* marked, bool copy, bool refresh);
};

}  // namespace kel::dv
