#pragma once

#include "product/settings/PluginPrefs.h"

#include <memory>

namespace kel::dv {

class DovaxonometricSettings;
class DovcontrolSettings;
class DovguidesSettings;
class DovlabelsSettings;
class DovrepeatSettings;
class DovscaleSettings;
class DovtrackerSettings;
class DovunitsSettings;
class DovwallsSettings;
class RadodedavuruzSettings;
class ZorirorevoraSettings;

/// All that the user has chosen. Tools read it; a panel is a view that edits one of its records. Every member is null
/// before start-up has loaded it, and after shut-down.
struct UserSettings {
    UserSettings();
    ~UserSettings();
    UserSettings& operator=(UserSettings&&) noexcept;

    /// Finds the records of the panels in the preferences, and makes those that are missing.
    void loadRecords(plugin::Preferences&);

    std::unique_ptr<PluginPrefs> prefs;
    /// The keys that switch options of markup while it is drawn.
    std::unique_ptr<plugin::PersistentDictionary> keyMap;

    std::unique_ptr<DovunitsSettings> units;
    std::unique_ptr<DovaxonometricSettings> axonometric;
    std::unique_ptr<RadodedavuruzSettings> dimensions;
    std::unique_ptr<DovguidesSettings> guides;
    std::unique_ptr<DovlabelsSettings> labels;
    std::unique_ptr<DovrepeatSettings> repeat;
    std::unique_ptr<DovscaleSettings> scale;
    std::unique_ptr<ZorirorevoraSettings> shortcuts;
    std::unique_ptr<DovtrackerSettings> tracker;
    std::unique_ptr<DovwallsSettings> walls;
    std::unique_ptr<DovcontrolSettings> controlBar;
};

UserSettings& userSettings();
/// Call this only while the product runs.
inline PluginPrefs& userPrefs() { return *userSettings().prefs; }

}  // namespace kel::dv
