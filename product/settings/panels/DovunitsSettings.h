#pragma once

#include "product/settings/Languages.h"
#include "product/settings/panels/PanelSettings.h"
#include "product/styles/UnitsStyle.h"

namespace kel::dv {

class DovunitsSettingsMap : public plugin::ChangeMask {
public:
    bool unitsLanguage = false, allNonDimensionUnitsFollowDimensionUnits = false;
    UnitsStyleMap input, ruler, panels;
    bool inputAppendLabels = false, rulerAppendLabels = false, panelsAppendLabels = false;
};

/// The settings of the units panel: how lengths are shown and typed everywhere but in dimensions.
class DovunitsSettings : public PanelSettings<DovunitsSettings> {
public:
    using Mask = DovunitsSettingsMap;

    using PanelSettings::PanelSettings;
    DovunitsSettings(const DovunitsSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    KEL_UNCOPIED_MEMBER(std::string, __unitsLanguageEntryKey, __setUnitsLanguageEntryKey, "UnitsLanguage",
                        productLanguageKey());
    /// This is the language of the names of units. An unknown key reads as the host's locale.
    ai::Locale::ID unitsLanguage() const { return languageOfEntryKey(__unitsLanguageEntryKey()); }
    /// A language that the product does not have is stored as English.
    void setUnitsLanguage(ai::Locale::ID language) { __setUnitsLanguageEntryKey(languageEntryKey(language)); }

    KEL_MARKED_MEMBER(bool, allNonDimensionUnitsFollowDimensionUnits, setAllNonDimensionUnitsFollowDimensionUnits,
                      "AllNonDimUnitsFollowDimUnits", true);
    /// The input units apply to what is typed in the dialogs of tools.
    KEL_NESTED(UnitsStyle, input, "InputUnits", UnitsStyle::inches, plugin::mark(&Mask::input));
    KEL_MARKED_MEMBER(bool, inputAppendLabels, setInputAppendLabels, "InputAppendLabels", true);
    /// The ruler units apply to the scaled rulers, the ruler cursor and the grid.
    KEL_NESTED(UnitsStyle, ruler, "RulerUnits", UnitsStyle::inches, plugin::mark(&Mask::ruler));
    KEL_MARKED_MEMBER(bool, rulerAppendLabels, setRulerAppendLabels, "RulerAppendLabels", true);
    /// The panel units apply to the fields of all panels.
    KEL_NESTED(UnitsStyle, panels, "PanelsUnits", UnitsStyle::inches, plugin::mark(&Mask::panels));
    KEL_MARKED_MEMBER(bool, panelsAppendLabels, setPanelsAppendLabels, "PanelsAppendLabels", true);

private:
    static std::string productLanguageKey();
};

}  // namespace kel::dv
