#pragma once

#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

class DovwallsSettingsMap : public plugin::ChangeMask {
public:
    bool wallThickness = false, wallShowInfo = false, wallDatum = false;
};

class DovwallsSettings : public PanelSettings<DovwallsSettings> {
public:
    using Mask = DovwallsSettingsMap;

    /// Where a wall lies on the line that is drawn.
    enum class WallDatumType : int { inside = 0, middle, outside };

    using PanelSettings::PanelSettings;
    DovwallsSettings(const DovwallsSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    /// Tools show information about the wall while it is moved.
    KEL_MEMBER(bool, wallShowInfo, setWallShowInfo, "ShowInfo", true);
    /// The thickness is in points.
    KEL_MEMBER(double, wallThickness, setWallThickness, "Thickness", 18);
    KEL_MEMBER(std::string, __wallDatumEntryKey, __setWallDatumEntryKey, "DatumType", "WallDatumMiddle");
    /// An unknown key reads as the middle.
    WallDatumType wallDatum() const;
    void setWallDatum(WallDatumType);
    KEL_ACCESSORS(WallDatumType, wallDatum, setWallDatum);
};

}  // namespace kel::dv
