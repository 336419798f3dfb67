#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovguidesSettings.h"

namespace kel::dv {

inline constexpr char commandAfterShowHideGridsNotifier[] = "KELDVCommandAfterShowHideGridsNotifier";

/// Switches the drawing aids: the host's grid in the units of the rulers, the scaled rulers and the cross-hair.
class DovguidesPanel : public SettingsPanel<DovguidesSettings> {
public:
    explicit DovguidesPanel(plugin::MenuItem*);

    void __populate() override;
    /// Takes the marked values, or all when the mask is null. `copy` stores them in the settings, and `refresh` shows
    /// them in the widgets.
    void updateFromSettings(const DovguidesSettings* other, const DovguidesSettingsMap* marked, bool copy,
                            bool refresh);
    /// A grid that was taken over follows the units of the rulers.
    void updateArtboardGrids();

private:
    void addGridRows();
    void __gridCheckboxCallback(bool ticked);
    void __afterShowHideGrids();

    /// These are null until the panel is populated.
    CheckRow *grid_ = nullptr, *rulers_ = nullptr;
};

}  // namespace kel::dv
