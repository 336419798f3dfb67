/*
 * Two dialogs for presets: one binds its radio buttons to the settings, the other hands a checked
 * name to a function that makes the change. That function runs while the name dialog is still
 * open, so a failed change lets the user try again.
 */
#include "product/panels/shortcuts/PresetDialogs.h"

#include "foundation/text/Strings.h"
#include "framework/plugin/Alerts.h"
#include "product/settings/presets/Preset.h"
#include "product/settings/presets/PresetFiles.h"

#include <algorithm>

namespace kel::dv {

namespace {

using Update = ZorirorevoraSettings::PresetsUpdateArt;

constexpr Radio<Update> updates[] = {
    {Update::all, {"ZorIrorevora_PresetsModalUpdateAllArtStrKey", {10, 40, 480}}},
    {Update::selected, {"ZorIrorevora_PresetsModalUpdateSelectedArtStrKey", {10, 70, 480}}},
    {Update::none, {"ZorIrorevora_PresetsModalDoNotUpdateArtStrKey", {10, 100, 480}}},
};

namespace at {
constexpr Place loadNote{"ZorIrorevora_PresetsModalLoadStrKey", {10, 10, 480}};
constexpr Place nameLabel{"ZorIrorevora_PresetsModalNameStrKey", {12, 12, 50}};
constexpr Place name{64, 12, 284};
constexpr Place nameNote{"Zorirorevora_PresetCreationNote", {12, 38, 426}};
}  // namespace at

bool isTaken(const std::string& name) {
    // Built-in presets and those with files share one set of names.
    return std::ranges::count(Preset::builtinPresets(), name, &Preset::name) > 0 || presetFiles().find(name);
}

}  // namespace

LoadPresetDialog::LoadPresetDialog(ZorirorevoraSettings& settings)
    : FormDialog(productText("ZorIrorevora_LoadPresetsModalStrKey"), {500, 140}) {
    label(at::loadNote);
    radios(updates, bound(settings, ZorirorevoraSettings::updateWhichArtMember));
}

PresetNameDialog::PresetNameDialog() : FormDialog("", {450, 80}) {
    name_ = &text(at::name).caption(at::nameLabel);
    italicLabel(at::nameNote);
    checkedBy([this] { return acceptName(); });
}

bool PresetNameDialog::ask(const char* titleKey, const std::string& name, UseName use) {
    // A dialog that is already open keeps its title and its function.
    if (visible()) return false;
    setTitle(productText(titleKey));
    // This has to be stored before run(), since acceptName() calls it while the dialog is open.
    use_ = std::move(use);
    return run([&] { name_->show(name); });
}

bool PresetNameDialog::acceptName() const {
    // A name of spaces only becomes empty and is refused, and " Plan " is checked and used as
    // "Plan".
    const std::string name = utils::stringTrim(*name_->value());
    if (!name.empty() && !isTaken(name)) return use_(name);
    plugin::showMessageDialog(
        productText(name.empty() ? "Zorirorevora_PresetsMustBeNamedKey" : "Zorirorevora_PresetAlreadyExistsKey"));
    return false;
}

}  // namespace kel::dv
