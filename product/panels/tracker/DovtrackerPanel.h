#pragma once

#include "foundation/containers/Vector.h"
#include "product/events/Readout.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovtrackerSettings.h"

namespace kel::dv {

class DovtrackerPanel : public SettingsPanel<DovtrackerSettings> {
public:
    using UpdateOptions = Readout::Options;

    explicit DovtrackerPanel(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().tracker, item, {.name = "Dovtracker", .height = 508, .iconID = 26000}) {
        for (auto* event : {&events::selectionChanged, &events::toolDeselected, &events::toolSuspended})
            event->subscribe(subscriptions_, [this] { updateGeometryFromSelection(); });
        events::readout.subscribe(subscriptions_, [this](const Readout& shown) {
            updateGeometry(shown.options, shown.from, shown.to, shown.art);
        });
    }

    /// The art may be null.
    void updateGeometry(UpdateOptions, const plugin::ArtboardPoint& /*from*/, const plugin::ArtboardPoint& /*to*/,
                        utils::Vector<plugin::Art*>*) {}
    void updateGeometry(UpdateOptions, const plugin::ArtboardPoint&, double /*x*/, double /*y*/, double /*width*/,
                        double /*height*/, const geo::Angle&, double /*length*/, double /*perimeter*/, double /*area*/,
                        const std::string& /*scaleText*/, double /*scaleFactor*/) {}
    void updateGeometryFromSelection() {}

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

}  // namespace kel::dv
