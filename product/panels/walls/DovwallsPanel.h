#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovwallsSettings.h"

namespace kel::dv {

/// Sets how new walls are drawn: where they lie on the drawn line, and how thick they are.
class DovwallsPanel : public SettingsPanel<DovwallsSettings> {
public:
    explicit DovwallsPanel(plugin::MenuItem*);

    void __populate() override;
    /// The marked values, or all without a mask, go into the settings with `copy` and into the widgets with `refresh`.
    void updateFromSettings(const DovwallsSettings* other, const DovwallsSettingsMap* marked, bool copy, bool refresh);
};

}  // namespace kel::dv
