/*
 * Builds a panel with a section for automatic dimensions and one for presets, and handles its
 * buttons. Each preset action first takes an independent copy or a name, lets a dialog confirm,
 * then changes files or settings, and rebuilds the list only if the files changed. Built-in
 * presets come first in the list, and the checks against editing and deleting them rely on that
 * order. The widget pointers are null until the panel is populated, so code that may run earlier
 * tests them.
 */
#include "product/panels/shortcuts/ZorirorevoraPanel.h"

#include "foundation/text/Strings.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Alerts.h"
#include "framework/ui/entries/EntryDataObj.h"
#include "framework/ui/entries/ListView.h"
#include "framework/ui/widgets/Button.h"
#include "product/panels/shortcuts/PresetActions.h"
#include "product/panels/shortcuts/PresetDialogs.h"
#include "product/settings/presets/Preset.h"
#include "product/settings/presets/PresetFiles.h"
#include "product/tools/dimensions/AutoDimensions.h"

#include <utility>

namespace kel::dv {

using plugin::makeOwned;

namespace {

using Settings = ZorirorevoraSettings;
using Radial = Settings::AutoDimensionRadial;

// The layout below is made for this height. The panel starts with it, and the buttons receive it
// as the height that their position belongs to.
constexpr double panelHeight = 342;

constexpr Radio<Radial> radialStyles[] = {
    {Radial::radius, {"ZorIrorevora_AutoDimsRadialRadiusRadioStrKey", {10, 154, 61}}},
    {Radial::diameter, {"ZorIrorevora_AutoDimsRadialDiameterRadioStrKey", {73, 154, 71}}},
    {Radial::none, {"ZorIrorevora_AutoDimsRadialNoneRadioStrKey", {146, 154, 59}}},
};

namespace at {
constexpr Place autoHeading{"ZorIrorevora_AutoDimsSectionLabelStrKey", {2, 4, 236}};
constexpr Place document{"ZorIrorevora_AutoDimsDocumentBtnStrKey", {4, 28, 70}};
constexpr Place selection{"ZorIrorevora_AutoDimsSelectionBtnStrKey", {80, 28, 70}};
constexpr Place linearBox{"ZorIrorevora_AutoDimsLinearBoxStrKey", {2, 60, 234, 68}};
constexpr Place horizontal{"ZorIrorevora_AutoDimsHorzCheckboxStrKey", {10, 76, 73}};
constexpr Place vertical{"ZorIrorevora_AutoDimsVertCheckboxStrKey", {85, 76, 59}};
constexpr Place inclined{"ZorIrorevora_AutoDimsInclCheckboxStrKey", {146, 76, 60}};
constexpr Place bounds{"ZorIrorevora_AutoDimsBoundsCheckboxStrKey", {10, 100, 73}};
constexpr Place radialBox{"ZorIrorevora_AutoDimsRadialBoxStrKey", {2, 138, 234, 68}};
constexpr Place crosshairs{"ZorIrorevora_AutoDimsRadialCrosshairsCheckboxStrKey", {10, 178, 86}};
constexpr Place separator{2, 206, 236};
constexpr Place presetsHeading{"ZorIrorevora_PresetsSectionLabelStrKey", {2, 212, 236}};
// The list ends at 232 + 82 = 314, which leaves 6 above the buttons at 320.
constexpr Spot presets{4, 232, 230, 82};
constexpr double buttons = 320;
}  // namespace at

bool anythingSelected() {
    const plugin::CurrentDocument* document = plugin::currentDocument();
    // The document is tested in the loop condition, so without one the answer is false.
    for (int i = 0; document && i < document->layerCount(); ++i)
        if (const auto layer = document->layerAtIndex(i); layer && layer->hasSelectedArt()) return true;
    return false;
}

std::string textAbout(const std::string& presetName, const char* textKey) {
    return utils::stringReplaceAll(productText(textKey), "[[DV_PRESET_NAME]]", presetName);
}

/// Passes on whether the file of the preset could be changed.
bool reported(bool done, const std::string& presetName) {
    // The result goes back unchanged, so a caller can report a failure and act on it in one
    // expression.
    if (!done) plugin::showErrorDialog(textAbout(presetName, "Zorirorevora_PresetFileErrorKey"));
    return done;
}

}  // namespace

// The base class is built before the members, so settings() can already be given to the dialog
// here.
ZorirorevoraPanel::ZorirorevoraPanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().shortcuts, item,
                    {.name = "Zorirorevora", .height = panelHeight, .iconID = 25000, .resizableHeight = true}),
      loadDialog_(makeOwned<LoadPresetDialog>(*settings())),
      nameDialog_(makeOwned<PresetNameDialog>()) {
    // The host may resize the panel before it is populated; the callback then finds no list and
    // does nothing.
    setResizeCallback(utils::callback([this] { __resizeCallback(); }));
}

ZorirorevoraPanel::~ZorirorevoraPanel() = default;

void ZorirorevoraPanel::__populate() {
    addAutoDimensions();
    addPresets();
    // The host may have given the panel the height that it had last time.
    __resizeCallback();
}

void ZorirorevoraPanel::addAutoDimensions() {
    const auto dimension = [](bool wholeDocument) {
        // The flag is copied into the inner function, which is kept by the button and runs long
        // after this call. The document is looked up at each click, since it may have been closed
        // meanwhile.
        return [wholeDocument] {
            if (plugin::currentDocument()) draw::autoDimensions(wholeDocument);
        };
    };
    form_.heading(at::autoHeading);
    form_.button(at::document, dimension(true));
    // This button is remembered because it is enabled only while art is selected.
    selectionButton_ = &form_.button(at::selection, dimension(false)).widget();
    form_.box(at::linearBox);
    form_.check(at::horizontal, setting(Settings::autoDimensionHorizontalMember));
    form_.check(at::vertical, setting(Settings::autoDimensionVerticalMember));
    form_.check(at::inclined, setting(Settings::autoDimensionUnconstrainedMember));
    form_.check(at::bounds, setting(Settings::autoDimensionBoundsMember));
    form_.box(at::radialBox);
    form_.radios(radialStyles, setting(Settings::autoDimensionRadialStyleMember));
    form_.check(at::crosshairs, setting(Settings::autoDimensionRadialCrosshairsMember));
}

void ZorirorevoraPanel::addPresets() {
    form_.separator(at::separator);
    form_.heading(at::presetsHeading);
    presets_ = &form_.add(makeOwned<plugin::ListView>(at::presets.frame())).widget();
    buttons_.addTo(form_, at::buttons, panelHeight,
                   {.apply = [this] { __applyPresetCallback(); },
                    .edit = [this] { __editPresetCallback(); },
                    .add = [this] { __addPresetCallback(); },
                    .remove = [this] { __deletePresetCallback(); }});
    // The list widget has to exist by now, since listPresets() does not test the pointer.
    listPresets();
}

void ZorirorevoraPanel::__resizeCallback() {
    const double height = frame().size.height;
    // A height of 0 is no real size to lay out for, and is ignored.
    if (presets_ && height > 0) buttons_.followResize(height, *presets_);
}

void ZorirorevoraPanel::updateFromSettings(const Settings* other, const ZorirorevoraSettingsMap* marked, bool copy,
                                           bool refresh) {
    if (!other) return;
    ZorirorevoraSettingsMap all;
    plugin::markAll(*other, all);
    // A null mask stands for all values here, while showSettings() below is given the null itself.
    if (copy) plugin::copyMarked(*other, *settings(), marked ? *marked : all);
    if (refresh) showSettings(*other, marked);
}

void ZorirorevoraPanel::syncWidgetsWithSettings() {
    SettingsPanel::syncWidgetsWithSettings();
    // The selection is no setting, so the base class does not cover the button that depends on it.
    setAutoDimSelectionButtonState(anythingSelected());
}

void ZorirorevoraPanel::setAutoDimSelectionButtonState(bool enabled) const {
    if (selectionButton_) selectionButton_->setEnabled(enabled);
}

// Presets

void ZorirorevoraPanel::listPresets() {
    plugin::Entries entries;
    const auto list = [&](Presets presets) {
        for (std::unique_ptr<Preset>& preset : presets) {
            // Both strings are read before the preset is moved into its entry. Within the call
            // below, the order in which the arguments are evaluated would not be certain.
            const std::string hash = preset->hash(), name = preset->name();
            entries.push_back(std::make_unique<plugin::EntryDataObj<Preset>>(hash, name, std::move(preset)));
        }
    };
    // The built-in presets have to stay in front, because chosenCustomPreset() tells them by their
    // index.
    list(Preset::builtinPresets());
    list(presetFiles().presets());
    presets_->setEntries(std::move(entries));
}

std::unique_ptr<Preset> ZorirorevoraPanel::chosenPreset() const {
    const auto* entry = presets_->currentEntry<Preset*>();
    // A new preset is made from the data of the entry, so rebuilding the list cannot leave the
    // caller with a dangling pointer.
    return entry ? std::make_unique<Preset>(entry->userData()->dataNode()) : nullptr;
}

std::unique_ptr<Preset> ZorirorevoraPanel::chosenCustomPreset(const char* refusalKey) const {
    const int index = presets_->currentIndex();
    // The built-in presets have the indexes from 0 to builtinCount - 1, so builtinCount itself is
    // the first custom one. A negative index means no choice, for which chosenPreset() answers
    // null without a message.
    if (index < 0 || index >= Preset::builtinCount) return chosenPreset();
    plugin::showMessageDialog(productText(refusalKey));
    return nullptr;
}

void ZorirorevoraPanel::__applyPresetCallback() {
    const std::unique_ptr<Preset> preset = chosenPreset();
    if (!loadDialog_->run() || !preset) return;
    loadPresetSettings(*preset);
    // The answer that the dialog stored is still there, since loadPresetSettings() puts it back
    // after taking the preset.
    loadPresetStyles(*preset, settings()->updateWhichArt());
}

void ZorirorevoraPanel::__addPresetCallback() {
    const auto define = [](const std::string& name) {
        // The settings are read when the name is accepted. If the file cannot be written, false
        // goes back to the dialog, which then stays open.
        return reported(presetFiles().add(*presetFromSettings(name)), name);
    };
    if (nameDialog_->ask("Zorirorevora_DefinePresetKey", "", define)) listPresets();
}

void ZorirorevoraPanel::__editPresetCallback() {
    const std::unique_ptr<Preset> preset = chosenCustomPreset("Zorirorevora_NoEditingBuiltInsKey");
    if (!preset) return;
    const std::string former = preset->name();
    // The former name is captured by value. It identifies the preset to rename, and the error
    // message uses it because the new name has not taken effect.
    const auto rename = [former](const std::string& name) {
        return reported(presetFiles().rename(former, name), former);
    };
    if (nameDialog_->ask("Zorirorevora_EditPresetKey", former, rename)) listPresets();
}

void ZorirorevoraPanel::__deletePresetCallback() {
    const std::unique_ptr<Preset> preset = chosenCustomPreset("Zorirorevora_NoDeletingBuiltInsKey");
    if (!preset) return;
    const std::string name = preset->name();
    if (!confirmDeletion("Zorirorevora", textAbout(name, "Zorirorevora_DeleteConfirmationKey"))) return;
    // After a failure the preset still exists, so the list and the selection stay as they are.
    if (!reported(presetFiles().remove(name), name)) return;
    // The selection would otherwise stay on its line, where another preset may now stand, and a
    // second click would aim at that one.
    presets_->deselectAll();
    listPresets();
}

}  // namespace kel::dv
