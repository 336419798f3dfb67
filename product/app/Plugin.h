#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/plugin/BasePlugin.h"
#include "product/panels/Panels.h"
#include "product/settings/UserSettings.h"
#include "product/settings/presets/PresetFiles.h"

namespace kel::dv {

class DelayedSteps;
class DocumentEvents;
class DrawingAids;
class NetSessionsTimer;
class PluginDialogs;
class PluginMenuItems;
class PluginNetworking;
class Tool;

/// The product inside the host: starts it, runs it and takes it down.
class Plugin : public plugin::BasePlugin {
public:
    // These result codes of the life cycle add to those of the framework.
    static constexpr int unsupportedHost = 1002, wrongBuild = 1003, wrongFolder = 1004, noPreferences = 1005,
                         noPresets = 1000002;

    explicit Plugin(SPPluginRef);
    ~Plugin() override;

    /// Returns null before the start-up message and after the shut-down message.
    static Plugin* instance() { return dynamic_cast<Plugin*>(BasePlugin::instance()); }
    /// Creates the instance when there is none.
    static Plugin* instance(SPPluginRef);

    int startup() override;
    int postStartup() override;
    int preShutdown() override;
    int shutdown() override;
    void addLocalizedStrings() override;
    void updateMenuItems() override;

    /// Returns null before start-up has loaded them.
    PluginPrefs* envPrefs() const { return userSettings().prefs.get(); }
    /// Both return false when the preferences cannot be written; loading also when they are loaded already.
    bool loadPrefs();
    bool savePrefs();
    /// Tells whether the preferences had never been saved.
    bool firstLaunch() const { return firstLaunch_; }
    /// The keys that switch options of markup while it is drawn.
    plugin::PersistentDictionary* keyMapDict() const { return userSettings().keyMap.get(); }

    // The user's own presets.
    bool loadPresets() { return presetFiles().load(); }
    bool savePresets() { return presetFiles().save(); }
    Presets customPresets() const;
    /// A null list changes nothing.
    void setCustomPresets(const Presets* presets) {
        if (presets) presetFiles().setPresets(*presets);
    }

    // The panels are null before start-up has made them, and while the host closes.
    DovaxonometricPanel* Dovaxonometric() const { return panels().axonometric.get(); }
    DovcontrolControlBar* Dovcontrol() const { return panels().controlBar.get(); }
    DovguidesPanel* Dovguides() const { return panels().guides.get(); }
    DovlabelsPanel* Dovlabels() const { return panels().labels.get(); }
    DovrepeatPanel* Dovrepeat() const { return panels().repeat.get(); }
    DovscalePanel* Dovscale() const { return panels().scale.get(); }
    DovtrackerPanel* Dovtracker() const { return panels().tracker.get(); }
    DovunitsPanel* Dovunits() const { return panels().units.get(); }
    DovwallsPanel* Dovwalls() const { return panels().walls.get(); }
    RadodedavuruzPanel* Radodedavuruz() const { return panels().dimensions.get(); }
    ZorirorevoraPanel* Zorirorevora() const { return panels().shortcuts.get(); }
    bool anyPanelVisible() const { return panels().anyVisible(); }
    bool allPanelsVisible() const { return panels().allVisible(); }
    /// The plug-in is running between start-up and the closing of the host, while there are preferences and panels.
    bool running() const { return envPrefs() && panels().units; }

    /// Returns null while no tool of the product is chosen.
    Tool* currentDovTool() const;
    // These are null before start-up has made them.
    PluginDialogs* dialogs() const { return dialogs_.get(); }
    PluginMenuItems* menuItems() const { return menuItems_.get(); }
    DrawingAids* drawingAids() const { return drawingAids_.get(); }
    DelayedSteps* delayedSteps() const { return delayedSteps_.get(); }
    PluginNetworking* networking() const { return networking_.get(); }

    // Whoever changes art while it looks at the selection has the host's news of that passed over. The flag holds for
    // one notification, and for no longer than the current second.
    bool ignoreNextArtChangeNotifier() const;
    void setIgnoreNextArtChangeNotifier(bool ignore);
    void brightnessChanged() { adjustBrightness(); }

    // Tool messages
    void _selectTool() override;
    void _deselectTool() override;
    void _reselectTool() override;
    void _toolMouseDown() override;
    void _toolMouseDrag() override;
    void _toolMouseUp() override;
    void _trackToolCursor() override;

private:
    /// Where the host says that the cursor is, before it is snapped.
    plugin::ArtboardPoint cursorPoint();
    /// Checks whether the product can run in this host, and tells the user why if it cannot.
    int checkHost() const;
    int __checkAICompatibility() const;
    /// Records in the preferences the latest version that has used them.
    void stampVersion();
    void deleteOwnObjects();

    bool firstLaunch_ = false;
    std::unique_ptr<PluginMenuItems> menuItems_;
    std::unique_ptr<PluginDialogs> dialogs_;
    std::unique_ptr<DocumentEvents> documentEvents_;
    std::unique_ptr<DrawingAids> drawingAids_;
    std::unique_ptr<DelayedSteps> delayedSteps_;
    std::unique_ptr<PluginNetworking> networking_;
    std::unique_ptr<NetSessionsTimer> netSessionsTimer_;
    plugin::ArtboardPoint mouseDownPoint_;
};

}  // namespace kel::dv
