/*
 * Stores the choices for repeating art in a grid or along a circle as members of a settings
 * record. Copying the record carries the grid choices, while the rotation along a circle stays the
 * user's own.
 */
#pragma once

#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

class DovrepeatSettingsMap : public plugin::ChangeMask {
public:
    bool repeatType = false, repeatRowUp = false, repeatColRight = false, circleRepeatRotate = false;
};

class DovrepeatSettings : public PanelSettings<DovrepeatSettings> {
public:
    using Mask = DovrepeatSettingsMap;

    /// How the spacing of a grid is measured.
    enum class RepeatType : int { betweenCenters = 1, betweenEdges };

    using PanelSettings::PanelSettings;
    DovrepeatSettings(const DovrepeatSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    KEL_MEMBER(bool, repeatRowUp, setRepeatRowUp, "RepeatRowUp", true);
    KEL_MEMBER(bool, repeatColRight, setRepeatColRight, "RepeatColRt", true);
    /// Each copy is turned along the circle.
    KEL_UNCOPIED_MEMBER(bool, circleRepeatRotate, setCircleRepeatRotate, "CircleRepeatRotate", true);
    KEL_MEMBER(RepeatType, repeatType, setRepeatType, "RepeatType", RepeatType::betweenCenters);

    static std::string entryKeyForRepeatType(RepeatType type) {
        // Any value other than betweenCenters gets the key for edges, so a number outside the enum
        // still yields a usable key and never an empty one.
        return type == RepeatType::betweenCenters ? "gridRepeatBetweenCentersEntryKey"
                                                  : "gridRepeatBetweenEdgesEntryKey";
    }
};

}  // namespace kel::dv
