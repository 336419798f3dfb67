#pragma once

#include "foundation/containers/Vector.h"
#include "product/panels/SettingsPanel.h"
#include "product/panels/tracker/GeometrySection.h"
#include "product/panels/tracker/UpdateOptions.h"
#include "product/settings/panels/DovtrackerSettings.h"

#include <memory>
#include <string>

namespace kel::plugin {
class Timer;
}

namespace kel::dv {

/// Shows the geometry of the selection or of what a tool is drawing, and changes the selection by typed values. All
/// lengths are real-world lengths. The control bar and the box beside the cursor show its texts too.
class DovtrackerPanel : public SettingsPanel<DovtrackerSettings> {
public:
    using UpdateOptions = dv::UpdateOptions;

    explicit DovtrackerPanel(plugin::MenuItem*);
    ~DovtrackerPanel() override;

    void __populate() override;
    /// Takes the marked values, or all when the mask is null. `copy` stores them in the settings, and `refresh` shows
    /// them in the widgets.
    void updateFromSettings(const DovtrackerSettings* other, const DovtrackerSettingsMap* marked, bool copy,
                            bool refresh);
    void syncWidgetsWithSettings() override;
    /// Leaves no pin point marked.
    void resetPinPointIcons();

    /// The read-out follows on the third tick of a timer, once for a whole burst of calls.
    void updateGeometryFromSelection();
    /// Shows the geometry of art that belongs to no gesture.
    void updateGeometry(UpdateOptions, utils::Vector<plugin::Art*>*);
    /// Null art still shows the point and the angle; art of which nothing can be measured clears the read-out.
    void updateGeometry(UpdateOptions, const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to,
                        utils::Vector<plugin::Art*>*);
    /// Shows values that are worked out already.
    void updateGeometry(UpdateOptions, const plugin::ArtboardPoint&, const Readout::Values&);
    void clearGeometry();
    /// Sets the Move section and the repeat panel to zero.
    void clearTransform();

    // The texts that are shown; empty for those that are not.
    std::string geoXString() const { return geometry_.text(Line::x); }
    std::string geoYString() const { return geometry_.text(Line::y); }
    std::string geoWidthString() const { return geometry_.text(Line::width); }
    std::string geoHeightString() const { return geometry_.text(Line::height); }
    std::string geoAngleString() const { return geometry_.text(Line::angle); }
    std::string geoLengthString() const { return geometry_.text(Line::length); }
    std::string geoPerimString() const { return geometry_.text(Line::perimeter); }
    std::string geoAreaString() const { return geometry_.text(Line::area); }
    std::string geoCurrentScaleString() const { return geometry_.text(Line::scale); }

    // Each appends the caption and the value of one line of the read-out.
    void getControlBarXWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::x); }
    void getControlBarYWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::y); }
    void getControlBarWWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::width); }
    void getControlBarHWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::height); }
    void getControlBarAngleWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::angle); }
    void getControlBarLWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::length); }
    void getControlBarPWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::perimeter); }
    void getControlBarAreaWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::area); }
    void getControlBarScaleWidgets(ControlBarWidgets& bar) const { geometry_.copyTo(bar, Line::scale); }

private:
    using Line = GeometrySection::Line;
    struct Sections;

    /// Which of the controls that change the selection are enabled.
    struct Offer {
        bool fields = true, actions = true, area = true;
    };

    void addFlyout();
    void __flyoutChanged();

    void __updateGeometryFromSelection();
    /// Reads the selection again when the rulers count from another place, of which the host does not tell.
    void followOrigin();
    /// Tells whether anybody sees the read-out.
    bool __geoWidgetsVisible() const;
    bool canShow(UpdateOptions) const;
    void showValues(UpdateOptions, const plugin::ArtboardPoint&, const Readout::Values&);
    void showPlace(UpdateOptions, const plugin::ArtboardPoint&, const Readout::Values&);
    void showSums(UpdateOptions, const Readout::Values&);
    void __clearGeometry();
    /// Shows the read-out, also in the control bar.
    void present();
    void offer(const Offer&);

    GeometrySection geometry_;
    /// This is null until the panel is populated.
    std::unique_ptr<Sections> sections_;
    /// The dispatcher owns the timers.
    plugin::Timer *timer_ = nullptr, *originTimer_ = nullptr;
    /// The place that the shown positions are counted from.
    plugin::ArtboardPoint origin_;
    int ticks_ = 0;
    bool hadSelection_ = true;
};

}  // namespace kel::dv
