#pragma once

#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

class DovtrackerSettingsMap : public plugin::ChangeMask {
public:
    bool moveType = false, constrainProportions = false, displayAcres = false, showCursorInfo = false;
};

class DovtrackerSettings : public PanelSettings<DovtrackerSettings> {
public:
    using Mask = DovtrackerSettingsMap;
    using BoundsPinPointType = plugin::BoundsPinPointType;

    using PanelSettings::PanelSettings;
    DovtrackerSettings(const DovtrackerSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    KEL_MEMBER(bool, constrainProportions, setConstrainProportions, "ConstrainProportions", false);
    KEL_MEMBER(bool, displayAcres, setDisplayAcres, "DisplayAcres", false);
    /// Areas in feet and inches are shown in decimal feet.
    KEL_UNCOPIED_MEMBER(bool, displayFeetAreaDecimal, setDisplayFeetAreaDecimal, "DisplayFeetAreaDecimal", false);
    KEL_UNCOPIED_MEMBER(bool, transformFieldsKeepValue, setTransformFieldsKeepValue, "TransformFieldsKeepValue", false);
    /// Tools show the geometry beside the cursor.
    KEL_MEMBER(bool, showCursorInfo, setShowCursorInfo, "ShowCursorInfo", true);
    /// The point that is read out and moved.
    KEL_MEMBER(BoundsPinPointType, moveType, setMoveType, "MoveType", BoundsPinPointType::midCenter);
};

}  // namespace kel::dv
