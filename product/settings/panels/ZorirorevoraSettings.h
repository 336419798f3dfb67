/*
 * Stores which dimensions are added automatically, which preset is current, and how much art a
 * loaded preset changes.
 */
#pragma once

#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

// Holds one flag for each member below that can be marked, under the same name. The key of the
// current preset has none.
class ZorirorevoraSettingsMap : public plugin::ChangeMask {
public:
    bool updateWhichArt = false, autoDimensionHorizontal = false, autoDimensionVertical = false,
         autoDimensionUnconstrained = false, autoDimensionBounds = false, autoDimensionRadialCrosshairs = false,
         autoDimensionRadialStyle = false;
};

/// The settings of the shortcuts panel: automatic dimensions and presets.
class ZorirorevoraSettings : public PanelSettings<ZorirorevoraSettings> {
public:
    using Mask = ZorirorevoraSettingsMap;

    /// Which art a preset changes when it is loaded.
    enum class PresetsUpdateArt : int { none = 0, selected, all };
    enum class AutoDimensionRadial : int { none = 0, radius, diameter };

    using PanelSettings::PanelSettings;
    // The base is built from the version alone, so the new record starts with defaults, and
    // copyMembers then brings over only the members that may be copied.
    ZorirorevoraSettings(const ZorirorevoraSettings& other) : PanelSettings(other.versionString()) {
        copyMembers(other);
    }

    KEL_MARKED_MEMBER(bool, autoDimensionHorizontal, setAutoDimensionHorizontal, "AutoDimHorizontal", true);
    KEL_MARKED_MEMBER(bool, autoDimensionVertical, setAutoDimensionVertical, "AutoDimVertical", true);
    KEL_MARKED_MEMBER(bool, autoDimensionUnconstrained, setAutoDimensionUnconstrained, "AutoDimUnconstrained", true);
    /// This member can be marked, but copies of the record start with its default.
    KEL_STORED_MEMBER(bool, autoDimensionBounds, setAutoDimensionBounds, "AutoDimBounds", false,
                      plugin::mark(&Mask::autoDimensionBounds), true);
    KEL_MARKED_MEMBER(bool, autoDimensionRadialCrosshairs, setAutoDimensionRadialCrosshairs, "AutoDimRadialCrosshairs",
                      true);
    // Loading a preset takes over copied members. If this key were one of them, the user's current
    // choice would be replaced by whatever the preset's own record holds.
    KEL_UNCOPIED_MEMBER(std::string, __currentPresetEntryKey, __setCurrentPresetEntryKey, "CurrentPreset");
    // Until the user chooses otherwise, loading a preset changes all art.
    KEL_MARKED_MEMBER(PresetsUpdateArt, updateWhichArt, setUpdateWhichArt, "UpdateWhichArtType", PresetsUpdateArt::all);
    KEL_MARKED_MEMBER(AutoDimensionRadial, autoDimensionRadialStyle, setAutoDimensionRadialStyle,
                      "AutoDimensionRadialStyle", AutoDimensionRadial::diameter);
};

}  // namespace kel::dv
