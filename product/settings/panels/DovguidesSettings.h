#pragma once

#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

class DovguidesSettingsMap : public plugin::ChangeMask {
public:
    bool rulersVisible = false, gridsColor = false, cursorsShowFullScreen = false;
};

/// The settings of the guides panel: rulers, grid and full-screen cursor.
class DovguidesSettings : public PanelSettings<DovguidesSettings> {
public:
    using Mask = DovguidesSettingsMap;

    using PanelSettings::PanelSettings;
    DovguidesSettings(const DovguidesSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    KEL_MARKED_MEMBER(bool, rulersVisible, setRulersVisible, "ShowRulers", false);
    KEL_MEMBER(ArtColor, gridsColor, setGridsColor, "GridsColor");
    KEL_MARKED_MEMBER(bool, cursorsShowFullScreen, setCursorsShowFullScreen, "CursorsShowFullScreen", false);

    // A round step in the units of the rulers, in points, and the parts that the grid divides it into.
    double gridSpacing() const;
    int gridSubdivisions() const;

private:
    /// Nothing reads this member, but older versions expect it.
    plugin::Stored<bool> cursorsSnapToObjects_{*this, plugin::memberName<"CursorsSnapToObjects">, [] { return true; },
                                               false};
};

}  // namespace kel::dv
