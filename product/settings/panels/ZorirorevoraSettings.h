#pragma once

#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

/// Of the shortcuts panel: automatic dimensions and presets.
class ZorirorevoraSettings : public PanelSettings<ZorirorevoraSettings> {
public:
    /// Which art a preset changes when it is loaded.
    enum class PresetsUpdateArt : int { none = 0, selected, all };
    enum class AutoDimensionRadial : int { none = 0, radius, diameter };

    using PanelSettings::PanelSettings;
    ZorirorevoraSettings(const ZorirorevoraSettings& other) : PanelSettings(other.versionString()) {
        copyMembers(other);
    }

    KEL_MEMBER(bool, autoDimensionHorizontal, setAutoDimensionHorizontal, "AutoDimHorizontal", true);
    KEL_MEMBER(bool, autoDimensionVertical, setAutoDimensionVertical, "AutoDimVertical", true);
    KEL_MEMBER(bool, autoDimensionUnconstrained, setAutoDimensionUnconstrained, "AutoDimUnconstrained", true);
    KEL_UNCOPIED_MEMBER(bool, autoDimensionBounds, setAutoDimensionBounds, "AutoDimBounds", true);
    KEL_MEMBER(bool, autoDimensionRadialCrosshairs, setAutoDimensionRadialCrosshairs, "AutoDimRadialCrosshairs", true);
    KEL_UNCOPIED_MEMBER(std::string, __currentPresetEntryKey, __setCurrentPresetEntryKey, "CurrentPreset");
    KEL_MEMBER(PresetsUpdateArt, updateWhichArt, setUpdateWhichArt, "UpdateWhichArtType", PresetsUpdateArt::all);
    KEL_MEMBER(AutoDimensionRadial, autoDimensionRadialStyle, setAutoDimensionRadialStyle, "AutoDimensionRadialStyle",
               AutoDimensionRadial::diameter);
};

}  // namespace kel::dv
