#pragma once

#include "product/settings/Languages.h"
#include "product/settings/panels/PanelSettings.h"
#include "product/styles/UnitsStyle.h"

namespace kel::dv {

/// Of the units panel: how lengths are shown and typed everywhere but in dimensions.
class DovunitsSettings : public PanelSettings<DovunitsSettings> {
public:
    using PanelSettings::PanelSettings;
    DovunitsSettings(const DovunitsSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    KEL_UNCOPIED_MEMBER(std::string, __unitsLanguageEntryKey, __setUnitsLanguageEntryKey, "UnitsLanguage",
                        productLanguageKey());
    /// Of the names of units. The host's locale for an unknown key.
    ai::Locale::ID unitsLanguage() const { return languageOfEntryKey(__unitsLanguageEntryKey()); }
    /// English for a language that the product does not have.
    void setUnitsLanguage(ai::Locale::ID language) { __setUnitsLanguageEntryKey(languageEntryKey(language)); }

    KEL_MEMBER(bool, allNonDimensionUnitsFollowDimensionUnits, setAllNonDimensionUnitsFollowDimensionUnits,
               "AllNonDimUnitsFollowDimUnits", true);
    /// Of what is typed in the dialogs of tools.
    KEL_NESTED(UnitsStyle, input, "InputUnits", UnitsStyle::inches);
    KEL_MEMBER(bool, inputAppendLabels, setInputAppendLabels, "InputAppendLabels", true);
    /// Of the scaled rulers, the ruler cursor and the grid.
    KEL_NESTED(UnitsStyle, ruler, "RulerUnits", UnitsStyle::inches);
    KEL_MEMBER(bool, rulerAppendLabels, setRulerAppendLabels, "RulerAppendLabels", true);
    /// Of the fields of all panels.
    KEL_NESTED(UnitsStyle, panels, "PanelsUnits", UnitsStyle::inches);
    KEL_MEMBER(bool, panelsAppendLabels, setPanelsAppendLabels, "PanelsAppendLabels", true);

private:
    static std::string productLanguageKey();
};

}  // namespace kel::dv
