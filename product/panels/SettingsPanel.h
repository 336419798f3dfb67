#pragma once

#include "product/events/Events.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

/// Base of the product's panels. A panel borrows the settings that it edits: tools read them whether it is shown or
/// not. A panel has no widgets yet, and takes every call.
template <class Settings>
class SettingsPanel {
public:
    Settings* settings() const { return &settings_; }

    void __populate() {}
    bool visible() const { return false; }
    void show() {}
    void hide() {}
    void toggleVisibility() {}
    void setShowMenuItem() {}
    void setHideMenuItem() {}
    /// Shows the settings again.
    void syncWidgetsWithSettings() {}

protected:
    explicit SettingsPanel(Settings& settings) : settings_(settings) {}
    ~SettingsPanel() = default;

    Subscriptions subscriptions_;

private:
    Settings& settings_;
};

}  // namespace kel::dv
