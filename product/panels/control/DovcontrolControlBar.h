#pragma once

#include "framework/ui/ControlBar.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovcontrolSettings.h"

#include <cstddef>
#include <memory>

namespace kel::dv {

/// Shows what belongs to the current tool in one row: copies of the widgets of its panel, then copies of lines of the
/// read-out. Using a copy is using the panel's own widget.
class DovcontrolControlBar : public SettingsPanel<DovcontrolSettings, plugin::ControlBar> {
public:
    explicit DovcontrolControlBar(plugin::MenuItem*);
    ~DovcontrolControlBar() override;

    void show() override;
    void hide() override;

    /// Does nothing while a copy hands its value over.
    void repopulate();
    void depopulate();

    /// Tells whether the current tool has read-outs here.
    bool hasTrackableWidgets() const;
    void updateTrackerWidgets();

private:
    void layOut();
    /// Passes each use of the copy on to the source.
    void connect(plugin::Widget& source, plugin::Widget& copy);

    /// This is null while the bar is empty.
    std::unique_ptr<ControlBarWidgets> widgets_;
    /// The pairs from this one on belong to the tracker.
    std::size_t firstReadout_ = 0;
    bool busy_ = false;
};

}  // namespace kel::dv
