#pragma once

#include "framework/core/BasePlugin.h"
#include "framework/persistence/Preferences.h"

namespace kel::dv {

/// Base of the product's panels: it finds the panel's settings, which tools read whether the panel is shown or not.
/// A panel has no widgets yet, and takes every call.
template <class Settings>
class SettingsPanel {
public:
    Settings* settings() const { return settings_.get(); }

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
    /// The name is that of the settings' class.
    SettingsPanel(const std::string& name, const std::string& version) {
        if (plugin::Preferences* preferences = plugin::BasePlugin::instance()->preferences()) {
            const auto panels = preferences->getOrCreateDictPref("Panels", nullptr);
            isFirstRun_ = !panels->dataNode()->member(name);
            settings_ = Settings::getOrCreate(panels->dataNode().get(), name, version);
        } else {
            settings_ = std::make_unique<Settings>(version);
        }
    }
    ~SettingsPanel() = default;

    /// The settings were made just now, and the panel may give them values of its own.
    bool isFirstRun() const { return isFirstRun_; }

private:
    std::unique_ptr<Settings> settings_;
    bool isFirstRun_ = true;
};

}  // namespace kel::dv
