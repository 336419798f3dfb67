#pragma once

#include "foundation/containers/Vector.h"
#include "product/panels/SettingsPanel.h"
#include "product/panels/settings/DovtrackerSettings.h"

namespace kel::plugin {
class Art;
}

namespace kel::dv {

class DovtrackerPanel : public SettingsPanel<DovtrackerSettings> {
public:
    /// What is shown of a gesture or of the selection.
    enum UpdateOptions : std::uint32_t {
        nothing = 0,
        boundsX = 0x1,
        pointX = 0x2,  ///< Rather than that of the bounds; `pointY` likewise.
        boundsY = 0x4,
        pointY = 0x8,
        width = 0x10,
        height = 0x20,
        angle = 0x40,
        length = 0x80,
        perimeter = 0x100,
        openPathsHavePerimeter = 0x200,
        radius = 0x400,
        diameter = 0x800,
        circumference = 0x1000,
        area = 0x2000,
        openPathsHaveNoArea = 0x4000,
        givenScale = 0x8000,
        layerScale = 0x10000,
        keepOthers = 0x20000,
        message = 0x40000  ///< The text of the scale alone.
    };

    DovtrackerPanel() : SettingsPanel("DovtrackerSettings", "8.0.0") {}

    /// The art may be null.
    void updateGeometry(UpdateOptions, const plugin::ArtboardPoint& /*from*/, const plugin::ArtboardPoint& /*to*/,
                        utils::Vector<plugin::Art*>*) {}
    void updateGeometry(UpdateOptions, const plugin::ArtboardPoint&, double /*x*/, double /*y*/, double /*width*/,
                        double /*height*/, const geo::Angle&, double /*length*/, double /*perimeter*/, double /*area*/,
                        const std::string& /*scaleText*/, double /*scaleFactor*/) {}
    void updateGeometryFromSelection() {}
    void resetToPanelUnits() {}

    // The texts that are shown; empty for those that are not.
    std::string geoXString() const { return {}; }
    std::string geoYString() const { return {}; }
    std::string geoWidthString() const { return {}; }
    std::string geoHeightString() const { return {}; }
    std::string geoLengthString() const { return {}; }
    std::string geoPerimString() const { return {}; }
    std::string geoAreaString() const { return {}; }
    std::string geoAngleString() const { return {}; }
};

constexpr DovtrackerPanel::UpdateOptions operator|(DovtrackerPanel::UpdateOptions a, DovtrackerPanel::UpdateOptions b) {
    return static_cast<DovtrackerPanel::UpdateOptions>(static_cast<std::uint32_t>(a) | static_cast<std::uint32_t>(b));
}

}  // namespace kel::dv
