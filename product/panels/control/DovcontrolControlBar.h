#pragma once

#include "framework/ui/ControlBar.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovcontrolSettings.h"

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

    void repopulate();
    void depopulate();

    /// Tells whether the bar shows copies of the panel's widgets. Those of the tracker's read-out do not count.
    bool copiesFrom(const plugin::HostWindow& panel) const { return widgets_ && source_ == &panel; }
    /// Tells whether the current tool has read-outs here.
    bool hasTrackableWidgets() const;
    /// Shows in the copies what their sources show now.
    void updateCopies();

private:
    void layOut();

    /// This is null while the bar is empty.
    std::unique_ptr<ControlBarWidgets> widgets_;
    const plugin::HostWindow* source_ = nullptr;
};

}  // namespace kel::dv
