#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovrepeatSettings.h"

#include <memory>

namespace kel::dv {

/// Copies the selected art in a grid or around a circle. The tracker decides when it can be used.
class DovrepeatPanel : public SettingsPanel<DovrepeatSettings> {
public:
    explicit DovrepeatPanel(plugin::MenuItem*);
    ~DovrepeatPanel() override;

    void __populate() override;
    /// Takes the marked values, or all when the mask is null. `copy` stores them in the settings, and `refresh` shows
    /// them in the widgets.
    void updateFromSettings(const DovrepeatSettings* other, const DovrepeatSettingsMap* marked, bool copy,
                            bool refresh);
    void syncWidgetsWithSettings() override { updateFromSettings(settings(), nullptr, false, true); }

    /// Enables or disables all widgets except the arrows.
    void setWidgetsEnabled(bool);
    /// While the buttons are off, Return repeats nothing either.
    void setButtonsEnabled(bool);
    /// Sets all fields to zero, and the end angle to a full turn.
    void clearWidgets();

private:
    struct Rows;

    void __gridRepeatBtnCallback() const;
    void __circleRepeatBtnCallback() const;

    /// This is null until the panel is populated.
    std::unique_ptr<Rows> rows_;
};

}  // namespace kel::dv
