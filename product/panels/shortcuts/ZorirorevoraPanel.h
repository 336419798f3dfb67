#pragma once

#include "product/panels/ListButtons.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/ZorirorevoraSettings.h"

#include <memory>
#include <string>

namespace kel::plugin {
class ListView;
}

namespace kel::dv {

class LoadPresetDialog;
class Preset;
class PresetNameDialog;

/// The shortcuts panel: dimensions many objects at once, and keeps the settings of all panels as presets.
class ZorirorevoraPanel : public SettingsPanel<ZorirorevoraSettings> {
public:
    explicit ZorirorevoraPanel(plugin::MenuItem*);
    ~ZorirorevoraPanel() override;

    void __populate() override;
    void syncWidgetsWithSettings() override;
    /// Takes the marked values, or all when the mask is null. `copy` stores them in the settings, and `refresh` shows
    /// them in the widgets.
    void updateFromSettings(const ZorirorevoraSettings* other, const ZorirorevoraSettingsMap* marked, bool copy,
                            bool refresh);
    void setAutoDimSelectionButtonState(bool enabled) const;

private:
    void addAutoDimensions();
    void addPresets();
    void __resizeCallback();

    /// The selection stays on its line.
    void listPresets();
    /// The preset is independent of the list, which may change while a dialog is open. It is null when none is
    /// selected.
    std::unique_ptr<Preset> chosenPreset() const;
    /// Shows the message for a built-in preset, and then answers null as well.
    std::unique_ptr<Preset> chosenCustomPreset(const char* refusalKey) const;

    void __applyPresetCallback();
    void __addPresetCallback();
    void __editPresetCallback();
    void __deletePresetCallback();

    plugin::Owned<LoadPresetDialog> loadDialog_;
    plugin::Owned<PresetNameDialog> nameDialog_;
    // These are null until the panel is populated.
    plugin::Button* selectionButton_ = nullptr;
    plugin::ListView* presets_ = nullptr;
    ListButtons buttons_;
};

}  // namespace kel::dv
